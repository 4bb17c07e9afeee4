namespace Kerbline.Contracts.Rooms;

/// <summary>
/// What game and room server say to each other. All that one side sends arrives in the order of sending, whatever kind it is; only
/// <see cref="ObjectState"/> may get lost, since the next one follows.
/// The numbers never change.
/// </summary>
public enum RoomMessage : ushort
{
    // Game to server

    /// <summary><see cref="RoomGreeting"/>; first of all. Answer: <see cref="Welcome"/>.</summary>
    Greeting = 1,

    /// <summary><see cref="RoomWish"/>. Answer: <see cref="Entered"/> or <see cref="Refused"/>.</summary>
    Wish = 2,

    /// <summary>Empty. Answer: <see cref="Welcome"/>.</summary>
    Leave = 3,

    /// <summary><see cref="RoomClockQuestion"/>. Answer: <see cref="Clock"/>.</summary>
    AskClock = 4,

    /// <summary><see cref="RoomGroup"/>: send me the objects of this group from now on, or no longer.</summary>
    Group = 5,

    /// <summary><see cref="RoomPass"/>: who the player is at the service, for it alone. No answer.</summary>
    Pass = 6,

    // Both ways: the server checks it, then tells it to those whom it concerns

    /// <summary>
    /// <see cref="RoomProperties"/>. The server tells all, the sender included; its order is the truth for everybody. A sender who may not set
    /// them gets what holds.
    /// </summary>
    Properties = 16,

    /// <summary><see cref="RoomFlags"/>; from the master alone. Told to all others; back to a sender who may not.</summary>
    Flags = 17,

    /// <summary><see cref="RoomMaster"/>: a game may name itself, the server tells all who it is now.</summary>
    Master = 18,

    /// <summary><see cref="RoomCall"/>. Never sent back to its sender.</summary>
    Call = 19,

    /// <summary><see cref="RoomObjectState"/>; from the controller of the object, to all others who want its group.</summary>
    ObjectState = 20,

    // Server to game

    /// <summary>Empty: you stand in no room and may wish for one.</summary>
    Welcome = 32,

    /// <summary><see cref="RoomEntered"/>.</summary>
    Entered = 33,

    /// <summary><see cref="RoomRefused"/>.</summary>
    Refused = 34,

    /// <summary><see cref="RoomPlayer"/>: somebody has come.</summary>
    Came = 35,

    /// <summary><see cref="RoomMaster"/>'s form: the number of somebody who has left. A new master is told after it.</summary>
    Went = 36,

    /// <summary><see cref="RoomClock"/>.</summary>
    Clock = 37,
}
