using Velmorin.Hosting;

namespace OBRIN;

/// <summary>
/// Agrees with one other player to drive against each other: invitation, response, confirmation, the last within 5 seconds. Keeps
/// further invitations until the player is free. Sits on the client's object and lives as long as it does.
/// </summary>
/// <remarks>
/// The inviting side: Sent, a yes makes it Accepted, <see cref="ConfirmInvitation"/> completes it. The invited side: Received,
/// <see cref="AcceptInvitation"/>, then the other one's confirmation completes it. Both invite each other: each takes the other's
/// invitation for a yes; when they want different stakes, one of them is asked.
/// </remarks>
public sealed class Matchmaking : Behaviour
{
    private const float timeToConfirm = 5; // seconds

    /// <summary>The other one's question closes by itself, and its answer is on its way.</summary>
    private const float timeToAnswer = AcceptInvitationWindowControl.Patience + 5;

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

    /// <summary>Does nothing while the player waits for somebody else. Questions that he has not answered come later.</summary>
    public void SendInvitation(string opponentId, string category)
    {
        if (currentInvitation is { state: not InvitationState.Received })
            return;

        var data = MessageManager.GetFirebaseInvitation(opponentId, category, false);
        var message = OBRINRequests.SendDirectPhotonInvitation(null, data.opponentId, data.roomId!, category);
        Client.Instance!.requestQueue.Add(message);
        WaitForAnswer(data, message);
    }

    /// <summary>The same.</summary>
    public void SendRematchProposal(string opponentId, string category)
    {
        if (currentInvitation is { state: not InvitationState.Received })
            return;

        var data = MessageManager.GetFirebaseInvitation(opponentId, category, true);
        WaitForAnswer(data, MessageManager.SendFirebaseRematchProposal(data));
    }

    public void AcceptInvitation()
    {
        if (currentInvitation is not { isSender: false } invitation)
        {
            Log.Info("no pending invitation");
            return;
        }

        if (invitation.state != InvitationState.Received)
            return;

        invitation.state = InvitationState.Accepted;
        MessageManager.SendFirebaseResponse(invitation.data, true);
        WaitFor(invitation, timeToConfirm);
    }

    public void ConfirmInvitation()
    {
        if (currentInvitation is not { isSender: true, state: InvitationState.Accepted } invitation)
            return;

        MessageManager.SendFirebaseConfirmation(invitation.data, true);
        Succeed();
    }

    /// <summary>Withdraws or refuses the current one.</summary>
    public void CancelInvitation()
    {
        if (currentInvitation is { } invitation)
        {
            if (invitation.isSender)
                MessageManager.SendFirebaseConfirmation(invitation.data, false);
            else
                MessageManager.SendFirebaseResponse(invitation.data, false);

            Remove(invitation);
        }

        CheckForPendingInvitations();
    }

    /// <summary>The service has found somebody; puts him before all others, as if accepted.</summary>
    public void SetPendingRandomInvitation(GameConnectionData data, bool waitForConfirm)
    {
        var invitation = new Invitation(data, false, InvitationState.Accepted);
        pendingInvitations.Insert(0, invitation);
        if (waitForConfirm)
            WaitFor(invitation, timeToConfirm);
    }

    public void CheckForPendingInvitations()
    {
        if (!locked)
            OfferCurrent();
    }

    public void Lock() => locked = true;

    /// <summary>Offers what has come meanwhile.</summary>
    public void Unlock()
    {
        if (!locked)
            return;

        locked = false;
        OfferCurrent();
    }

    protected override void Created()
    {
        MessageManager.DirectInvitationReceived += HandleInvitation;
        MessageManager.InvitationResponseReceived += HandleResponse;
        MessageManager.InvitationConfirmReceived += HandleConfirmation;
        MessageManager.RandomInvitationReceived += HandleRandomInvitation;
        MessageManager.PlayerSettingsReceived += HandleSettings;
    }

    protected override void Destroyed()
    {
        MessageManager.DirectInvitationReceived -= HandleInvitation;
        MessageManager.InvitationResponseReceived -= HandleResponse;
        MessageManager.InvitationConfirmReceived -= HandleConfirmation;
        MessageManager.RandomInvitationReceived -= HandleRandomInvitation;
        MessageManager.PlayerSettingsReceived -= HandleSettings;
    }

    private static void HandleSettings(string id, string name, string text) =>
        EachHandler.Call(settings.Value, handler => handler(id, name, text));

    private void HandleInvitation(GameConnectionData data)
    {
        if (currentInvitation is { } current && current.IsSame(data))
        {
            // Both invite each other.
            if (current.isSender)
            {
                current.data.opponentData = data.opponentData;
                MessageManager.SendFirebaseResponse(data, true);
            }

            return;
        }

        if (pendingInvitations.Exists(known => known.state == InvitationState.Received && known.data.opponentId == data.opponentId))
            return; // one question of each is enough

        if (currentInvitation is { state: InvitationState.Sent } own && own.data.opponentId == data.opponentId
            && string.CompareOrdinal(own.data.roomId, data.roomId) > 0) // for the other one it is the other way round
            GiveUp(own);

        if (Betting.config.disableInvitationQueue && (pendingInvitations.Count > 0 || locked))
        {
            MessageManager.SendFirebaseResponse(data, false);
            return;
        }

        pendingInvitations.Add(new Invitation(data, false, InvitationState.Received));
        if (pendingInvitations.Count == 1 && !locked)
            EachHandler.Call(received.Value, data);
    }

    private void HandleResponse(GameConnectionData data, bool isYes)
    {
        if (currentInvitation is not { state: InvitationState.Sent } current || !current.IsSame(data))
        {
            MessageManager.SendFirebaseConfirmation(data, false);
            Forget(data);
            return;
        }

        if (!isYes)
        {
            Fail(current);
            return;
        }

        current.state = InvitationState.Accepted;
        (current.data.opponentData, current.data.region) = (data.opponentData, data.region);
        EachHandler.Call(accepted.Value, data);
    }

    private void HandleConfirmation(GameConnectionData data, bool isYes)
    {
        if (currentInvitation is not { } current)
            return;

        bool isUnheard = locked && current.state == InvitationState.Received; // the player is busy and was not asked yet
        if (!current.IsSame(data) || isUnheard)
        {
            if (!isYes)
                Forget(data);

            return;
        }

        if (isYes && current.state is InvitationState.Accepted or InvitationState.Sent)
        {
            current.data.opponentData ??= data.opponentData;
            Succeed();
        }
        else if (!isYes && current.state is InvitationState.Accepted or InvitationState.Received)
            Fail(current);
    }

    private void HandleRandomInvitation(GameConnectionData data)
    {
        SetPendingRandomInvitation(data, waitForConfirm: false);
        currentInvitation!.isSender = true;
        if (Client.Instance!.userStatus == UserStatus.Waiting)
            ConfirmInvitation();
        else
            CancelInvitation();
    }

    /// <summary>There is none when the service refuses to ask him, when he drives, and when his program has ended.</summary>
    private void WaitForAnswer(GameConnectionData data, Request message)
    {
        var invitation = new Invitation(data, true, InvitationState.Sent);
        pendingInvitations.Insert(0, invitation);
        message.RequestFailed += () =>
        {
            if (currentInvitation != invitation)
                return;

            MatchmakingManager.isServiceAway = message.Refusal == null;
            Fail(invitation);
        };
        WaitFor(invitation, timeToAnswer);
    }

    /// <summary>One wait for each invitation, which goes with it.</summary>
    private void WaitFor(Invitation invitation, float seconds)
    {
        invitation.Patience?.Stop();
        invitation.Patience = RunTask(GiveUpLater(invitation, seconds));
    }

    private IEnumerator<Wait> GiveUpLater(Invitation invitation, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        GiveUp(invitation);
    }

    private void GiveUp(Invitation invitation)
    {
        if (invitation.state == InvitationState.Sent)
            MessageManager.SendFirebaseConfirmation(invitation.data, false);

        Fail(invitation);
    }

    private void OfferCurrent()
    {
        if (currentInvitation is { state: InvitationState.Received } invitation)
            EachHandler.Call(received.Value, invitation.data);
    }

    private void Remove(Invitation invitation)
    {
        invitation.Patience?.Stop();
        pendingInvitations.Remove(invitation);
    }

    private void Forget(GameConnectionData data)
    {
        if (pendingInvitations.Find(invitation => invitation.IsSame(data)) is { } known)
            Remove(known);
    }

    private void Succeed()
    {
        var data = currentInvitation!.data;
        locked = true;
        pendingInvitations.FindAll(invitation => invitation.IsSame(data)).ForEach(Remove);
        EachHandler.Call(succeeded.Value, data);
        if (playerSettings != null)
            MessageManager.SendPlayerSettings(data.opponentId, playerSettings);
    }

    /// <summary>Only the current one concerns anybody.</summary>
    private void Fail(Invitation invitation)
    {
        bool isCurrent = invitation == currentInvitation;
        Remove(invitation);
        if (!isCurrent)
            return;

        EachHandler.Call(failed.Value, invitation.data);
        CheckForPendingInvitations();
    }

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

    /// <summary>How long it waits for the other one.</summary>
    internal FrameTask? Patience { get; set; }

    /// <summary>Room ids tell them apart. Anybody can name a room, so it also has to come from the same player.</summary>
    public bool IsSame(GameConnectionData other) => data.roomId == other.roomId && data.opponentId == other.opponentId;
}

public enum InvitationState
{
    None = 0,
    Sent = 1,
    Received = 2,
    Accepted = 3,
}
