namespace OBRIN;

/// <summary>
/// Agrees with one other player to drive against each other: invitation, response, confirmation, the last within 5 seconds. Keeps
/// further invitations until the player is free. Sits on the client's object and lives as long as it does.
/// </summary>
/// <remarks>
/// The inviting side: Sent, a yes makes it Accepted, <see cref="ConfirmInvitation"/> completes it. The invited side: Received,
/// <see cref="AcceptInvitation"/>, then the other one's confirmation completes it. Both invite each other: each takes the other's
/// invitation for a yes.
/// </remarks>
public sealed class Matchmaking : Behaviour
{
    /// <summary>Null until the client was made.</summary>
    public static Matchmaking? Instance => World.Single<Matchmaking>();

    /// <summary>Sent to the opponent when they have agreed; null: nothing.</summary>
    public string? playerSettings;

    /// <summary>An opponent is being found, or a duel runs: invitations wait.</summary>
    public bool locked;

    /// <summary>The first one is the current one.</summary>
    public List<Invitation> pendingInvitations = [];

    public Invitation? currentInvitation => pendingInvitations.FirstOrDefault();

    /// <summary>Somebody invites the player, who is free to answer.</summary>
    public static event Action<GameConnectionData>? InvitationReceived
    {
        add => received.Value += value;
        remove => received.Value -= value;
    }

    /// <summary>The other one has said yes; confirm it.</summary>
    public static event Action<GameConnectionData>? InvitationAccepted
    {
        add => accepted.Value += value;
        remove => accepted.Value -= value;
    }

    /// <summary>Refused, cancelled or too late.</summary>
    public static event Action<GameConnectionData>? InvitationFailed
    {
        add => failed.Value += value;
        remove => failed.Value -= value;
    }

    /// <summary>Both have agreed.</summary>
    public static event Action<GameConnectionData>? InvitationSucceeded
    {
        add => succeeded.Value += value;
        remove => succeeded.Value -= value;
    }

    /// <summary>Id, name, settings.</summary>
    public static event Action<string, string, string>? OpponentSettingsReceived
    {
        add => settings.Value += value;
        remove => settings.Value -= value;
    }

    /// <summary>Does nothing while any invitation is pending.</summary>
    public void SendInvitation(string opponentId, string category) => throw new NotImplementedException();

    /// <summary>The same.</summary>
    public void SendRematchProposal(string opponentId, string category) => throw new NotImplementedException();

    public void AcceptInvitation() => throw new NotImplementedException();

    public void ConfirmInvitation() => throw new NotImplementedException();

    /// <summary>Withdraws or refuses the current one.</summary>
    public void CancelInvitation() => throw new NotImplementedException();

    /// <summary>The service has found somebody; puts him before all others, as if accepted.</summary>
    public void SetPendingRandomInvitation(GameConnectionData data, bool waitForConfirm) => throw new NotImplementedException();

    public void CheckForPendingInvitations() => throw new NotImplementedException();

    public void Lock() => locked = true;

    /// <summary>Offers what has come meanwhile.</summary>
    public void Unlock() => throw new NotImplementedException();

    private static readonly PerRun<Action<GameConnectionData>?> received = new();
    private static readonly PerRun<Action<GameConnectionData>?> accepted = new();
    private static readonly PerRun<Action<GameConnectionData>?> failed = new();
    private static readonly PerRun<Action<GameConnectionData>?> succeeded = new();
    private static readonly PerRun<Action<string, string, string>?> settings = new();
}

public sealed class Invitation(GameConnectionData data, bool isSender, InvitationState state)
{
    public GameConnectionData data = data;

    /// <summary>This side confirms.</summary>
    public bool isSender = isSender;
    public InvitationState state = state;

    /// <summary>Room ids tell them apart.</summary>
    public bool IsSame(GameConnectionData other) => data.roomId == other.roomId;
}

public enum InvitationState
{
    None = 0,
    Sent = 1,
    Received = 2,
    Accepted = 3,
}
