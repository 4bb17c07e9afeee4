namespace OBRIN;

/// <summary>Gifts that came, wishes of friends, and friends who can get a gift or be asked for one.</summary>
public class GiftsWindowControl : StandardWindow, IGiftsWindow
{
    public enum State
    {
        Inbox = 0,
        SendGifts = 1,
        SendingGifts = 2,
        RequestingGifts = 3,
    }

    public ScrollableList giftsList = null!;
    public ScrollableList friendsList = null!;
    public SceneObject inboxFrame = null!;
    public SceneObject friendsListFrame = null!;

    /// <summary>No gift has come.</summary>
    public SceneObject? nothingFrame;

    /// <summary>Stays for the next opening.</summary>
    [Copied(false)] public State state { get; private set; } = State.SendingGifts;

    /// <summary>Those that can be shown: each friend's gifts are one, his wish comes once.</summary>
    public static int unreadMessages => Merged().Count(static message => !message.IsForTomorrow);

    [Callable]
    public virtual void InboxTabButton() => Open(State.Inbox);

    [Callable]
    public virtual void SendGiftTabButton() => Open(State.SendingGifts);

    [Callable]
    public void SendMoney() => Open(State.SendingGifts);

    [Callable]
    public void SendMoneyRequest() => Open(State.RequestingGifts);

    /// <summary>Opens all gifts, or gives to all friends.</summary>
    [Callable]
    public void DoAll()
    {
        if (state != State.Inbox)
        {
            foreach (var friend in Offered().ToArray())
                GiftManager.Send(Offer, friend.id);

            RefreshState();
            return;
        }

        foreach (var message in Merged().Where(message => message.type == GiftType.Standard).ToArray())
            GiftManager.AcceptGift(message);

        LoadMessages();
    }

    /// <summary>A gift for a wish.</summary>
    public void SendBack(GiftMessage message)
    {
        GiftManager.Grant(message);
        LoadMessages();
    }

    public void AcceptGift(GiftMessage message)
    {
        GiftManager.AcceptGift(message);
        LoadMessages();
    }

    /// <summary>Somebody less can get something.</summary>
    internal void ShowRest() => RefreshState();

    protected override void Initialize()
    {
        base.Initialize();
        GiftManager.GiftRecieved += OnGiftReceived;
        GiftManager.NotSent += RefreshState;
        FriendList.Changed += RefreshState;
    }

    protected override void Deinitialize()
    {
        GiftManager.GiftRecieved -= OnGiftReceived;
        GiftManager.NotSent -= RefreshState;
        FriendList.Changed -= RefreshState;
        base.Deinitialize();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        FriendList.Refresh();
        Open(state);
    }

    protected virtual void OnGiftReceived(GiftMessage gift)
    {
        if (state == State.Inbox)
            RefreshState();
    }

    protected virtual void RefreshState()
    {
        if (this.Alive() == null)
            return;

        inboxFrame.Active = state == State.Inbox;
        friendsListFrame.Active = state != State.Inbox;
        if (state == State.Inbox)
            LoadMessages();
        else
            friendsList.ChangeValue(Offered());
    }

    /// <summary>Who has got something today, or was asked, is left out.</summary>
    protected IEnumerable<Friend> Offered() => FriendList.All.Where(friend => !GiftManager.IsSentToday(Offer, friend.id));

    private GiftType Offer => state == State.RequestingGifts ? GiftType.Request : GiftType.Standard;

    protected virtual void LoadMessages()
    {
        var messages = Merged();
        giftsList.ChangeValue(messages);
        nothingFrame?.Active = messages.Count == 0;
    }

    private void Open(State next)
    {
        state = next;
        giftsList.ScrollTo(0, 0, animate: false);
        friendsList.ScrollTo(0, 0, animate: false);
        RefreshState();
    }

    /// <summary>Stored like this, too. Messages of players who are no friends (yet) stay stored and are not shown.</summary>
    private static List<GiftMessage> Merged()
    {
        var stored = GiftManager.gifts;
        var wishes = stored.Where(message => message.type == GiftType.Request).DistinctBy(message => message.friendId).ToList();
        var gifts = new List<GiftMessage>();
        foreach (var group in stored.Where(message => message.type == GiftType.Standard).GroupBy(message => message.friendId))
        {
            var first = group.First();
            first.giftAmount = group.Sum(message => message.giftAmount);
            gifts.Add(first);
        }

        if (wishes.Count + gifts.Count != stored.Count)
            GiftManager.gifts = [.. wishes, .. gifts];

        return [.. wishes.Concat(gifts).Where(message => FriendList.All.Any(friend => friend.id == message.friendId))];
    }
}
