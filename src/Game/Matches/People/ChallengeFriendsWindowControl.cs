namespace OBRIN;

/// <summary>Friends: what they do now, what they want, and how one finds new ones.</summary>
public class ChallengeFriendsWindowControl : StandardWindow, IChallengeFriendsWindow
{
    /// <summary>Friends in the order of the list.</summary>
    private List<object> rows = [];

    public ScrollableList friendsList = null!;

    /// <summary>Takes the number plate of a new friend.</summary>
    public InputField plateField = null!;

    /// <summary>Nobody has that plate, no service answers, or a duel is over before it began.</summary>
    public Label plateProblem = null!;

    protected static IEnumerable<Friend> Friends => FriendList.All.OrderBy(friend => friend.status == UserStatus.Offline).ThenBy(friend => friend.name);

    [Callable]
    public void AddFriend()
    {
        string plate = plateField.Text.Replace(" ", "", StringComparison.Ordinal).ToUpperInvariant();
        if (plate == "")
        {
            plateField.Begin();
            return;
        }

        if (plate == PlayerProfile.plate.Replace(" ", "", StringComparison.Ordinal))
        {
            plateProblem.SetText("friendsYourself");
            return;
        }

        plateProblem.SetText("empty", "");
        FriendList.Add(plate, refusal => plateProblem.Alive()?.SetText(refusal == null ? "offlineTitle" : "friendsUnknown"));
        plateField.Text = "";
    }

    /// <summary>Drives what a friend has driven before.</summary>
    [Callable]
    public void AcceptChallenge()
    {
        if (FriendList.Challenger is not { } friend)
            return;

        if (Duel.StakeOf(friend) is { } stake && !BettingManager.CanPay(stake))
        {
            StakePanel.AskForShop();
            return;
        }

        Duel.Answer(friend);
    }

    public static void Challenge(Friend friend)
    {
        BettingManager.friendToChallenge = friend;
        FriendList.Refresh(); // he may be on the road since the list was made
        ScreenControl.GetWindow<IChooseStakeWindow>()?.Show();
    }

    /// <summary>Anybody whom the player has met.</summary>
    public static void Challenge(PlayerData player) => Challenge(FriendList.All.FirstOrDefault(friend => friend.id == player.id) ?? new Friend
    {
        id = player.id,
        name = player.name,
        country = player.country,
        level = player.level,
        userData = player.userData,
        status = UserStatus.Active,
    });

    protected override void Initialize()
    {
        base.Initialize();
        FriendList.Changed += Refresh;
        Duel.Failed += TellNoDuel;
    }

    protected override void Deinitialize()
    {
        FriendList.Changed -= Refresh;
        Duel.Failed -= TellNoDuel;
        base.Deinitialize();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        FriendList.Refresh();
        Refresh();
    }

    protected override void OnShown()
    {
        base.OnShown();
        RunTask(Follow());
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        Refresh(); // for the next opening
    }

    /// <summary>Friends come, go and drive while the player looks at the page.</summary>
    private IEnumerator<Wait> Follow()
    {
        const float pause = 10; // seconds
        while (true)
        {
            yield return Wait.RealSeconds(pause);
            FriendList.Refresh();
        }
    }

    /// <summary>He has accepted what the other one had given up by then.</summary>
    private void TellNoDuel()
    {
        if (!IsVisible)
            return;

        plateProblem.SetText("friendsTooLate");
        FriendList.Refresh();
    }

    /// <summary>
    /// While he looks, each friend stays in his row: else a press would mean somebody else. So it is when he comes back from another page.
    /// </summary>
    protected virtual void Refresh()
    {
        var friends = Friends.ToList();
        bool isOpen = Core.UI.GetWindowsHistory().Contains(this);
        if (!isOpen || friends.Count != rows.Count || !rows.TrueForAll(row => friends.Exists(friend => IsSame(friend, row))))
        {
            friendsList.SetValue(rows = [.. friends]);
            return;
        }

        for (int i = 0; i < rows.Count; i++)
            rows[i] = friends.Find(friend => IsSame(friend, rows[i]))!;

        friendsList.RefreshElements();

        static bool IsSame(Friend friend, object row) => friend.id == ((Friend)row).id;
    }
}
