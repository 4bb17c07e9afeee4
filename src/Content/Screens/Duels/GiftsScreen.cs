using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Gifts that came, and friends who can get one. What the sender gives costs him nothing.</summary>
internal static class GiftsScreen
{
    private const float top = 240;
    private const float height = 680;
    private const float width = Style.Right - Style.SideMargin;

    public static void Build(SceneObject root) => Build(root, "Gifts", isInbox: true);

    public static void BuildSend(SceneObject root) => Build(root, "GiftsSend", isInbox: false);

    public static void BuildEmpty(SceneObject root) => Build(root, "GiftsEmpty", isInbox: true, isEmpty: true);

    private static void Build(SceneObject root, string name, bool isInbox, bool isEmpty = false) => root.Window<StandardWindow>(name, WindowGroups.Menu, (_, page) =>
    {
        page.Backdrop();
        page.Title("duelsGifts");
        var tabs = page.Held(0, 1);
        var group = tabs.Segments(("giftsInbox", Icons.DailyBonus), ("giftSend", Icons.Next), ("giftsAsk", Icons.Talk)).At(Style.SideMargin + 76, 150, 1100, 66);
        if (!isInbox)
            (group.choices[0].isOn, group.choices[1].isOn) = (false, true);

        tabs.Add<KeySign>("Previous").At(Style.SideMargin, 160, 60, 46).Shortcut = Shortcut.PreviousPage;
        tabs.Add<KeySign>("Next").At(Style.SideMargin + 1196, 160, 60, 46).Shortcut = Shortcut.NextPage;
        var panel = page.Held(0.5f, 0.5f).Panel("Gifts").At(Style.SideMargin, top, width, height);
        if (isEmpty)
            panel.StateField(Icons.DailyBonus, "giftsNone", "giftsNoneText", Palette.Special);
        else if (isInbox)
            AddInbox(panel);
        else
            AddFriends(panel);

        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        page.MainCorner().MainButton(isEmpty ? "giftSend" : isInbox ? "giftsOpenAll" : "giftsSendAll", Icons.DailyBonus).Key(Shortcut.Confirm).Wish(Style.MainButton.X);
    });

    private static void AddInbox(Area panel)
    {
        (Person Person, bool IsGift)[] messages = [(SamplePeople.Room[2], true), (SamplePeople.Room[5], true), (SamplePeople.Room[3], false)];
        var list = panel.Column(12).At(24, 24, width - 48, height - 48);
        foreach (var (person, isGift) in messages)
        {
            var row = list.PersonLine(person with { Slot = -1, Medal = 0 }, height: 116, remark: isGift ? "giftsCame" : "giftsWants");
            if (isGift)
            {
                row.Add<Coin>("Coin").Wish(56, 56);
                row.Text(Caption.Plain("+50"), TextStyles.Strong(60), Palette.Main).Wish(170);
            }

            row.SecondButton(isGift ? "giftsOpen" : "giftsGive", isGift ? Icons.DailyBonus : Icons.Next).Wish(300, 80);
        }

        panel.Icon(Icons.Information, Palette.Info, 2.1f).At(36, height - 74, 36, 36);
        panel.Text("giftsFree", Style.Body, Palette.SoftText).FromLeft(92, height - 56, width - 140);
    }

    /// <summary>Cards, since one gives to several in a row. A card goes once its gift is on the way.</summary>
    private static void AddFriends(Area panel)
    {
        const int columns = 5;
        const float gap = 20, wide = (width - 48 - (columns - 1) * gap) / columns, high = 292;
        Person[] friends = [.. SamplePeople.Room.Where(person => person != SamplePeople.Me), .. SamplePeople.Others.Skip(3).Take(4)];
        for (int i = 0; i < friends.Length; i++)
        {
            var card = panel.Card(friends[i].Name).At(24 + i % columns * (wide + gap), 24 + i / columns * (high + gap), wide, high);
            card.Area.Add<Face>("Face").At(wide / 2 - 66, 24, 132, 132).Number = friends[i].Face;
            card.Area.Text(Caption.Plain(friends[i].Name), TextStyles.Strong(36)).Centred(wide / 2, 190, wide - 24);
            var give = card.Area.Row(12, TextAlign.Centre).At(0, 220, wide, 56);
            give.Add<Coin>("Coin").Wish(34, 34);
            give.Text("giftsGive50", Style.Bold with { Size = 26 }, Palette.Main);
        }
    }
}
