using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Gifts that came, and friends who can get one. What the sender gives costs him nothing.</summary>
internal static class GiftsScreen
{
    private const float top = 240;
    private const float height = 680;
    private const float width = Style.Right - Style.SideMargin;
    private const float listHeight = 4 * 128;

    public static void Build(SceneObject root) => root.Window<GiftsWindowControlExtension>(DuelsPlans.Gifts, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("duelsGifts");
        window.choice = BoardsScreen.AddTabs(page, 1100, ("giftsInbox", Icons.DailyBonus), ("giftSend", Icons.Next), ("giftsAsk", Icons.Talk));
        var panel = page.Held(0.5f, 0.5f).Panel("Gifts").At(Style.SideMargin, top, width, height);
        var inbox = panel.Add<Area>("Inbox").Covering();
        window.inboxFrame = inbox.Object;
        window.giftsList = inbox.List(("Gift", BuildGift), gap: 12).At(24, 24, width - 48, listHeight);
        window.nothingFrame = inbox.Add<Area>("Nothing").Covering().Object;
        window.nothingFrame.GetOrAdd<Area>().StateField(Icons.DailyBonus, "giftsNone", "giftsNoneText", Palette.Special);

        var friends = panel.Add<Area>("Friends").Covering();
        window.friendsListFrame = friends.Object;
        window.friendsList = friends.List(("Friend for a gift", BuildFriend), gap: 20).At(24, 24, width - 48, listHeight);
        window.friendsList.grid = true;
        window.nobody = friends.Add<Area>("Nobody").Covering().Object;
        window.nobody.GetOrAdd<Area>().StateField(Icons.Multiplayer, "giftsNobody", "giftsNobodyText", Palette.Info);
        window.friendless = friends.Add<Area>("Friendless").Covering().Object;
        window.friendless.GetOrAdd<Area>().StateField(Icons.Multiplayer, "friendsNone", "friendsNoneText", Palette.Info)
            .SecondButton("duelsFriends", Icons.Multiplayer).Do(window.FindFriends);

        panel.Icon(Icons.Information, Palette.Info, 2.1f).At(36, height - 74, 36, 36);
        window.terms = panel.Text("", Style.Body, Palette.SoftText).FromLeft(92, height - 56, width - 140);

        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(DuelsPlans.Gifts);
        window.all = page.MainCorner().MainButton("giftsOpenAll", Icons.DailyBonus).Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(window.DoAll);
    });

    /// <summary>On pages that offer a gift to one friend: what he has got today, and a dead button until tomorrow.</summary>
    public static void ShowGift(this PlateButton button, string friendId)
    {
        button.Interactive = !GiftManager.IsSentToday(GiftType.Standard, friendId);
        button.caption!.SetText(button.Interactive ? "giftSend" : "giftSent", TextUtils.IntFormater(BettingConfig.Current.giftAmount));
    }

    private static void BuildGift(SceneObject root)
    {
        var area = root.GetOrAdd<Area>();
        area.Size = new Vector2(width - 48, 116);
        area.Add<PlateWidget>("Plate").Covering().Style = new PlateStyle(Color.White.WithAlpha(0.045f)) { Radius = Style.ListRadius };
        var row = area.Row(18).Covering(new Margins(16, 0, 24, 0));
        root.Add<GiftPanelExtension>(gift =>
        {
            gift.playerAvatar = row.Add<Portrait>("Face").Wish(86, 86);
            var words = row.Column(0).Wish(height: 84, least: 0);
            gift.nameLabel = words.Text("", Style.Bold with { Size = 30 }).OfPlayer().Wish(height: 40, least: 0);
            var message = words.Row(12).Wish(height: 44);
            gift.messageLabel = message.Text("", Style.Bold with { Size = 30 }, Palette.Main).Wish(least: 0);
            gift.coin = message.Add<Coin>("Coin").Wish(36, 36).Object;
            row.Spring();
            gift.acceptButton = row.SecondButton("giftsOpen", Icons.DailyBonus).Wish(300, 80).Do(gift.AcceptButton).Object;
            gift.sendButton = row.SecondButton("giftsGive", Icons.Next).Wish(300, 80).Do(gift.SendButton).Object;
        });
    }

    /// <summary>Cards, since one gives to several in a row. A card goes once its gift is on the way.</summary>
    private static void BuildFriend(SceneObject root)
    {
        const int columns = 5;
        const float gap = 20, wide = (width - 48) / columns - gap, high = listHeight / 2 - gap;
        var area = root.GetOrAdd<Area>();
        area.Size = new Vector2(wide, high);
        var card = area.Card("Friend").Covering();
        card.isMainAction = true;
        root.Add<FriendPanelExtension>(friend =>
        {
            friend.playerAvatar = card.Area.Add<Portrait>("Face").At(wide / 2 - 56, 14, 112, 112);
            friend.nameLabel = card.Area.Text("", TextStyles.Strong(36)).OfPlayer().Centred(wide / 2, 151, wide - 24);
            var give = card.Area.Row(12, TextAlign.Centre).At(0, 172, wide, 56);
            give.Add<Coin>("Coin").Wish(34, 34);
            give.Text("giftsGive", Style.Bold with { Size = 26 }, Palette.Main);
            friend.sendButton = give.Object;
            friend.requestButton = card.Area.Text("giftsAsk", Style.Bold with { Size = 26 }, Palette.Main).Centred(wide / 2, 200, wide - 24).Object;
            card.Do(friend.Give);
        });
    }
}
