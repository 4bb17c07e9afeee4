namespace OBRIN;

public sealed class Friend
{
    public string id { get; set; } = "";

    public string? facebookId { get; set; }

    public string name { get; set; } = "";

    public string? country { get; set; }

    public UserStatus status { get; set; } = UserStatus.Offline;

    public UserData? userData { get; set; }

    public int? league { get; set; }

    /// <summary>Counted from 0.</summary>
    public int? level { get; set; }

    public PlayerPlatform playerPlatform { get; set; }

    /// <summary>Category of a duel to which he has challenged the player, who can drive it now; null: none.</summary>
    public string? challenge { get; set; }

    /// <summary>To begin it.</summary>
    public int challengeSecondsLeft { get; set; }
}

/// <summary>The answer when friends are asked for or change.</summary>
public sealed class GetFriendsArgs
{
    public Friend[] friends { get; set; } = [];
}

/// <summary>Makes or ends a friendship; both sides have it at once. Only who has ended one can begin it again.</summary>
public sealed class FriendChange
{
    /// <summary>Number plate or id of the other one.</summary>
    public string who { get; set; } = "";

    public bool isOver { get; set; }
}

public enum UserStatus
{
    /// <summary>In a room, where he waits for others to drive with.</summary>
    Busy = 0,
    Active = 1,
    Offline = 2,

    /// <summary>On the road, in a duel or any other drive.</summary>
    Playing = 3,

    /// <summary>Looks for an opponent, and can be given to somebody else who does.</summary>
    Waiting = 4,
}

public enum PlayerPlatform
{
    Unknown = 0,
    IOS = 1,
    Android = 2,
    Amazon = 3,
    Windows = 4,
    Facebook = 5,
}
