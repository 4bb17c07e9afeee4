using Kerbline.Content.Screens.Kit;

namespace OBRIN;

/// <summary>Its tabs are fields side by side; the main button does all at once.</summary>
public sealed class GiftsWindowControlExtension : GiftsWindowControl
{
    /// <summary>Inbox, give, ask.</summary>
    public ChoiceGroup choice = null!;

    /// <summary>Nobody is left to give something to.</summary>
    public SceneObject nobody = null!;

    /// <summary>There are no friends yet.</summary>
    public SceneObject friendless = null!;
    public PlateButton all = null!;

    /// <summary>How much a gift is worth, and who pays.</summary>
    public Label terms = null!;

    [Callable]
    public void FindFriends() => ScreenControl.GetWindow<IChallengeFriendsWindow>()?.Show();

    protected override void Initialize()
    {
        base.Initialize();
        Action[] tabs = [InboxTabButton, SendMoney, SendMoneyRequest];
        choice.WhenChosen(tab => tabs[tab]());
    }

    protected override void RefreshState()
    {
        base.RefreshState();
        if (this.Alive() == null)
            return;

        terms.SetText("giftsFree", TextUtils.IntFormater(BettingConfig.Current.giftAmount));
        int tab = state switch { State.Inbox => 0, State.RequestingGifts => 2, _ => 1 };
        choice.Choose(tab);
        bool isInbox = state == State.Inbox, hasFriends = Offered().Any();
        friendless.Active = !isInbox && FriendList.All.Count == 0;
        nobody.Active = !isInbox && !hasFriends && !friendless.Active;
        all.caption!.SetText(isInbox ? "giftsOpenAll" : state == State.SendingGifts ? "giftsSendAll" : "giftsAskAll");
        all.Interactive = isInbox ? unreadMessages > 0 : hasFriends;
        firstControl = all.Interactive ? all : choice.choices[tab];
    }

    protected override void LoadMessages()
    {
        base.LoadMessages();
        if (state == State.Inbox)
            all.Interactive = unreadMessages > 0;
    }
}

/// <summary>The sign of the currency stands behind the sum.</summary>
public sealed class GiftPanelExtension : GiftPanel
{
    public SceneObject coin = null!;

    protected override void DisplayGift(GiftMessage message)
    {
        base.DisplayGift(message);
        coin.Active = message.type == GiftType.Standard;
    }
}

/// <summary>The whole card is the button.</summary>
public sealed class FriendPanelExtension : FriendPanel
{
    [Callable]
    public void Give()
    {
        if (sendButton!.Active)
            SendButton();
        else
            RequestButton();
    }
}
