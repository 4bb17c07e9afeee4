using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Duels;

/// <summary>What others see of the player: picture, and one choice of each further group. A try shows at once at the left.</summary>
internal static class LookScreen
{
    private const float top = 152;
    private const float height = 768;
    private const float viewWidth = 480;
    private const float left = Style.SideMargin + viewWidth + 24;
    private const float width = Style.Right - left;

    private enum Rarity { Common, Silver, Gold, Epic }

    public static void Build(SceneObject root) => root.Window<StandardWindow>("Look", WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("profileLook");
        var part = page.Held(0.5f, 0.5f);
        AddView(part.Panel("View").At(Style.SideMargin, top, viewWidth, height));
        var panel = part.Panel("Groups").At(left, top, width, height);
        panel.Text("lookPicture", Style.Heading with { Size = 40 }).Capitals().FromLeft(32, 54, 300);
        panel.Segments(("lookAll", null), ("lookCommon", null), ("lookSilver", null), ("lookGold", null), ("lookEpic", null)).At(width - 32 - 760, 24, 760, Style.SegmentsHeight);
        window.firstControl = AddFaces(panel);
        panel.Dashes(32, 462, width - 64);
        AddPlates(panel);
        var bottom = page.BottomBar();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        bottom.SecondButton("lookMore", Icons.Coins).Key(Shortcut.Skip);
        page.MainCorner().MainButton("lookTake", Icons.Yes).Key(Shortcut.Confirm).Wish(Style.MainButton.X);
    });

    private static void AddView(Area panel)
    {
        var face = panel.Add<Face>("Face").At(90, 56, 300, 300);
        (face.Number, face.Ring) = (2, Palette.Info);
        panel.Text(Caption.Plain(SamplePeople.Me.Name), TextStyles.Strong(64)).Centred(viewWidth / 2, 412, viewWidth - 40);
        panel.Text("faceOwl", Style.Body, Palette.SoftText).Centred(viewWidth / 2, 462, viewWidth - 40);
        panel.Dashes(32, 516, viewWidth - 64);
        panel.Text("lookSoOthers", Style.Soft, Palette.SoftText).Centred(viewWidth / 2, 556, viewWidth - 40);
        var tag = panel.Row(0, TextAlign.Centre).At(20, 592, viewWidth - 40, 70).Add<PlateWidget>("Tag").Wish(height: 70);
        tag.Style = new PlateStyle(Color.Hex(0x0A101C)) { Radius = 35, Edge = Palette.Info, EdgeWidth = 4 };
        tag.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.Padding, stack.StretchesAcross, stack.VerticalAlign) =
            (true, 12, new Margins(7, 0, 26, 0), false, VerticalAlign.Middle));
        var small = tag.Area.Add<Face>("Face").Wish(56, 56);
        (small.Number, small.Ring) = (2, Palette.Info);
        tag.Area.Text(Caption.Plain(SamplePeople.Me.Name), TextStyles.Strong(40));
        tag.Area.Add<WorldMedal>("Medal").Wish(30, 40).Medal = 2;
        AddPlate(panel.Add<Area>("Frame").At(112, 680, 256, 72), 1);
    }

    private static PlateButton AddFaces(Area panel)
    {
        const float side = 158, gap = 17;
        Rarity[] rarities = [Rarity.Common, Rarity.Common, Rarity.Common, Rarity.Common, Rarity.Common, Rarity.Silver, Rarity.Silver, Rarity.Silver, Rarity.Gold, Rarity.Gold, Rarity.Gold, Rarity.Epic];
        PlateButton? chosen = null;
        for (int i = 0; i < 14; i++)
        {
            var card = panel.Card($"Picture {i}").At(32 + i % 7 * (side + gap), 110 + i / 7 * (side + gap), side, side);
            if (i >= Faces.All.Count)
            {
                card.Object.Active = false;
                continue;
            }

            bool isLocked = i is > 6 and not 8;
            card.isMainAction = true;
            var face = card.Area.Add<Face>("Face").At(24, 16, side - 48, side - 48);
            (face.Number, face.Ring) = (i, Tint(rarities[i]));
            if (isLocked)
            {
                face.Object.Add<ElementGroup>().Opacity = 0.3f;
                card.Area.Icon(Icons.Locked, Palette.Text).At(side / 2 - 24, side / 2 - 34, 48, 48);
            }

            AddRarity(card.Area, rarities[i], side);
            if (i == 8)
                card.NewsDot(side - 30, 10);

            if (i != 2)
                continue;

            chosen = card;
            card.Area.Frame("Chosen", Color.Clear, Palette.Main, 3);
        }

        return chosen!;
    }

    /// <summary>One to four leaning bars, so that colour is not needed to read it.</summary>
    private static void AddRarity(Area card, Rarity rarity, float side)
    {
        int count = (int)rarity + 1;
        for (int i = 0; i < count; i++)
        {
            var bar = card.Add<PlateWidget>("Bar").At(side / 2 - count * 11 + i * 22 + 1, side - 20, 20, 7);
            (bar.Style, bar.TakesPointer) = (new PlateStyle(Tint(rarity)) { Radius = 3 }, false);
        }
    }

    private static Color Tint(Rarity rarity) => rarity switch
    {
        Rarity.Silver => Color.Hex(0xD5DFF0),
        Rarity.Gold => Color.Hex(0xFFC247),
        Rarity.Epic => Palette.Special,
        _ => Color.Hex(0x6E86B5)
    };

    private static void AddPlates(Area panel)
    {
        panel.Text("lookFrames", Style.Heading with { Size = 40 }).Capitals().FromLeft(32, 508, 500);
        const float wide = 288, gap = 17;
        string[] names = ["framePlain", "frameKerb", "frameNight", "frameTaxi"];
        for (int i = 0; i < names.Length; i++)
        {
            var card = panel.Card(names[i]).At(32 + i * (wide + gap), 548, wide, 184);
            card.isMainAction = true;
            var place = card.Area.Add<Area>("Frame").At((wide - 256) / 2, 30, 256, 72);
            AddPlate(place, i);
            card.Area.Text(names[i], Style.Bold with { Size = 26 }, i == 3 ? Palette.SoftText : Palette.Text).Centred(wide / 2, 144, wide - 40);
            if (i == 1)
                card.Area.Frame("Chosen", Color.Clear, Palette.Main, 3);

            if (i != 3)
                continue;

            place.Object.Add<ElementGroup>().Opacity = 0.35f;
            card.Area.Icon(Icons.Locked, Palette.Text).At(wide / 2 - 24, 40, 48, 48);
        }
    }

    private static void AddPlate(Area place, int frame)
    {
        (place.Clips, place.ClipRadius) = (true, 12);
        if (frame > 0)
        {
            var kerb = place.Add<Kerb>("Kerb").Covering();
            (kerb.First, kerb.Second, kerb.Block) = frame switch
            {
                1 => (Palette.Main, Color.White, 24),
                2 => (Color.Hex(0x3B2C7A), Palette.Special, 24),
                _ => (Color.Hex(0x1A1F2B), Color.Hex(0xF4E04D), 24)
            };
        }

        place.Add<NumberPlate>("Plate").Covering(new Margins(9)).Code = "JNN12";
    }
}
