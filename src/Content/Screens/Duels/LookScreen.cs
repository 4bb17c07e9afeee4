using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>What others see of the player: picture, and one choice of each further group. A try shows at once at the left.</summary>
internal static class LookScreen
{
    private const float top = 152;
    private const float height = 768;
    private const float viewWidth = 480;
    private const float left = Style.SideMargin + viewWidth + 24;
    private const float width = Style.Right - left;
    private const float card = 158;
    private const float gap = 17;
    private const float wide = 288;

    public static void Build(SceneObject root) => root.Window<PersonalizationWindowControlExtension>(DuelsPlans.Look, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("profileLook");
        var part = page.Held(0.5f, 0.5f);
        AddView(part.Panel("View").At(Style.SideMargin, top, viewWidth, height), window);
        var panel = part.Panel("Groups").At(left, top, width, height);
        window.mainFrame = panel;
        window.avatarsScroller = AddGroup(
            panel, 54, ("Picture of a player", BuildFace), new Rect(32, 110, width - 64, 2 * (card + gap)));
        window.rarity = panel.Segments(("lookAll", null), ("lookCommon", null), ("lookSilver", null), ("lookGold", null), ("lookEpic", null))
            .At(width - 32 - 760, 24, 760, Style.SegmentsHeight);
        panel.Dashes(32, 472, width - 64);
        window.itemsScrollers = [AddGroup(panel, 512, ("Frame of a plate", BuildFrame), new Rect(32, 548, width - 64, 186))];
        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(DuelsPlans.Look);
        bottom.SecondButton("lookMore", Icons.Wheel).Key(Shortcut.Skip).Do(window.GetMoreStuffButton);
        bottom.SecondButton("lookShop", Icons.Shop).Key(new Shortcut(Keys.B, PadButton.North)).Do(window.MainItemShopButton);
        page.MainCorner().MainButton("lookTake", Icons.Yes).Key(Shortcut.Confirm).Wish(Style.MainButton.X).Closes(DuelsPlans.Look);
    });

    private static VanityItemsScroller AddGroup(Area panel, float titleMiddle, (string, Action<SceneObject>) element, Rect place)
    {
        var all = panel.Add<Area>("Group").Covering();
        return all.Object.Add<VanityItemsScroller>(group =>
        {
            group.titleLabel = all.Text("", Style.Heading with { Size = 40 }).Capitals().FromLeft(32, titleMiddle, 480);
            group.itemsList = all.List(element, gap: gap).At(place.X, place.Y, place.Width, place.Height);
            group.itemsList.grid = true;
            group.itemsList.staticList = true;
        });
    }

    private static void AddView(Area panel, PersonalizationWindowControlExtension window)
    {
        window.face = panel.Add<Portrait>("Face").At(90, 56, 300, 300);
        window.face.Ring = Palette.Info;
        window.faceName = panel.Text("", Style.Body, Palette.SoftText).Centred(viewWidth / 2, 388, viewWidth - 40);
        window.nameField = panel.Field("Your name", isLine: true).At(32, 420, viewWidth - 64, 72);
        window.nameField.MostCharacters = PlayerChange.LongestName;
        panel.Dashes(32, 516, viewWidth - 64);
        panel.Text("lookSoOthers", Style.Soft, Palette.SoftText).Centred(viewWidth / 2, 556, viewWidth - 40);
        var tag = panel.Row(0, TextAlign.Centre).At(20, 592, viewWidth - 40, 70).Add<PlateWidget>("Tag").Wish(height: 70);
        tag.Style = new PlateStyle(Color.Hex(0x0A101C)) { Radius = 35, Edge = Palette.Info, EdgeWidth = 4 };
        tag.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.Padding, stack.StretchesAcross, stack.VerticalAlign) =
            (true, 12, new Margins(7, 0, 26, 0), false, VerticalAlign.Middle));
        window.smallFace = tag.Area.Add<Portrait>("Face").Wish(56, 56);
        window.smallFace.Ring = Palette.Info;
        window.smallName = tag.Area.Text("", TextStyles.Strong(40));
        window.medal = tag.Area.Add<WorldMedal>("Medal").Wish(30, 40);
        (window.frame, window.plate) = panel.FramedPlate();
        window.frame.At(112, 680, PlateFrame.Width, PlateFrame.Height);
    }

    private static void BuildFace(SceneObject root) => BuildItem(root, card, card, (area, panel) =>
    {
        var face = area.Add<Portrait>("Face").At(24, 14, card - 48, card - 48);
        (panel.itemImage, panel.face) = (face, face);
        panel.padlock = area.Icon(Icons.Locked, Palette.Text).At(card / 2 - 24, card / 2 - 34, 48, 48).Object;
        panel.asks = area.Icon(Icons.Nearer, Palette.Main, 3).At(card - 62, card - 66, 44, 44);
        panel.bars = [.. Enumerable.Range(0, 4).Select(_ => AddBar(area))];
    });

    private static void BuildFrame(SceneObject root) => BuildItem(root, wide, 184, (area, panel) =>
    {
        (panel.itemImage, panel.plate) = area.FramedPlate();
        panel.itemImage.At((wide - PlateFrame.Width) / 2, 30, PlateFrame.Width, PlateFrame.Height);
        panel.itemName = area.Text("", Style.Bold with { Size = 26 }).Centred(wide / 2, 144, wide - 40);
        panel.padlock = area.Icon(Icons.Locked, Palette.Text).At(wide / 2 - 24, 40, 48, 48).Object;
    });

    private static void BuildItem(SceneObject root, float width, float height, Action<Area, VanityItemPanelExtension> fill)
    {
        var area = root.GetOrAdd<Area>();
        area.Size = new Vector2(width, height);
        var button = area.Card("Item").Covering();
        root.Add<VanityItemPanelExtension>(panel =>
        {
            fill(button.Area, panel);
            panel.highlightImage = button.Area.Frame("Chosen", Color.Clear, Palette.Main, 3);
            panel.highlightImage.Enabled = false;
            button.NewsDot(width - 30, 10);
            panel.newIndicator = button.Transform.FindChild("News")!.Object;
            button.Do(panel.PanelButton);
        });
    }

    /// <summary>One to four leaning bars tell how rare it is, so that colour is not needed to read it.</summary>
    private static PlateWidget AddBar(Area area)
    {
        var bar = area.Add<PlateWidget>("Bar");
        bar.TakesPointer = false;
        return bar;
    }
}
