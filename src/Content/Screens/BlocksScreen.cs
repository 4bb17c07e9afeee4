using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>All building blocks in all their states, for whoever builds a screen or changes a block.</summary>
internal static class BlocksScreen
{
    private const float firstColumn = 216;
    private const float pitch = 212;
    private const float cell = 192;

    private static readonly ControlState[] states =
        [ControlState.Normal, ControlState.Hovered, ControlState.Pressed, ControlState.Focused, ControlState.Off];

    public static void Build(SceneObject root) => root.Window<StandardWindow>("Blocks", WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        var part = page.Held(0, 1);
        page.Title("sampleBlocks", middle: 72);
        window.firstControl = AddButtons(part);
        AddValues(part);
        AddRows(part);
        AddSigns(part);
        AddTexts(page.Held(1, 1));
    });

    /// <returns>The button that really has the focus.</returns>
    private static PlateButton AddButtons(Area part)
    {
        string[] names = ["sampleNormal", "sampleHover", "samplePressed", "sampleFocus", "sampleOff"];
        for (int i = 0; i < states.Length; i++)
            part.Text(names[i], Style.Bold with { Size = 24, Width = 75 }, Palette.SoftText).Centred(Centre(i), 134, cell);

        var focused = Line(part, "sampleMain", 190, area => area.MainButton("sampleDrive"));
        Line(part, "sampleSecond", 274, area => area.SecondButton("sampleGarage"));
        Line(part, "sampleQuiet", 358, area => area.QuietButton("sampleSkip", Icons.Skip));
        Line(part, "sampleDanger", 442, area => area.DangerButton("sampleDelete"));
        Line(part, "sampleIcon", 526, area => area.IconButton(Icons.Settings), 58);
        return focused;
    }

    /// <returns>The one that shows the focus.</returns>
    private static PlateButton Line(Area part, string name, float middle, Func<Area, PlateButton> make, float width = cell)
    {
        Name(part, name, middle);
        var focused = (PlateButton?)null;
        for (int i = 0; i < states.Length; i++)
        {
            var button = make(part).At(Centre(i) - width / 2, middle - 29, width, 58);
            if (button.caption != null)
                button.caption.Style = button.caption.Style with { Size = 32 };

            button.ShownState = states[i];
            button.Dress();
            Mark(button, states[i]);
            if (states[i] == ControlState.Focused)
                focused = button;
        }

        return focused!;
    }

    private static void AddValues(Area part)
    {
        Name(part, "sampleToggle", 602);
        Name(part, "sampleSlider", 666);
        for (int i = 0; i < states.Length; i++)
        {
            var toggle = part.Switch()
                .At(Centre(i) - Style.Toggle.X / 2, 602 - Style.Toggle.Y / 2, Style.Toggle.X, Style.Toggle.Y);
            (toggle.isOn, toggle.ShownState) = (i != 1, states[i]);
            Mark(toggle, states[i]);

            var slider = part.ValueBar().At(Centre(i) - 86, 649, 172, 34);
            (slider.value, slider.ShownState) = (0.6f, states[i]);
            Mark(slider, states[i]);
        }
    }

    private static void AddRows(Area part)
    {
        Name(part, "sampleTab", 734);
        part.Segments(("sampleKeyboard", null), ("sampleMouse", null), ("sampleGamepad", null)).At(216, 705, 480, 58);
        var units = part.Segments((Caption.Plain("km/h"), null), (Caption.Plain("mph"), null)).At(816, 705, 440, 58);
        units.choices[1].isOn = true;
        units.choices[0].isOn = false;
        Mark((Choice)units.choices[1], ControlState.Focused);

        Name(part, "sampleListRow", 812);
        for (int i = 0; i < 3; i++)
        {
            var row = part.ListRow("sampleHorn", Icons.Horn)
                .Key(new Shortcut(Keys.H, PadButton.LeftStick)).At(216 + 353 * i, 783, 333, 58);
            row.ShownState = i switch { 0 => ControlState.Normal, 1 => ControlState.Hovered, _ => ControlState.Focused };
            row.Dress();
            Mark(row, row.ShownState.Value);
        }

        Name(part, "sampleProgress", 878);
        var plain = part.Add<ProgressBar>("Plain").At(216, 870, 333, 16);
        (plain.Share, plain.Needed) = (0.62f, 0.85f);
        var rank = part.Add<ProgressBar>("Rank").At(569, 870, 333, 16);
        (rank.Share, rank.Filling) = (0.72f, Palette.Info);
        var loading = part.Add<ProgressBar>("Loading").At(922, 868, 333, 20);
        (loading.Share, loading.IsKerb) = (0.66f, true);
    }

    private static void AddSigns(Area part)
    {
        Name(part, "sampleSigns", 936);
        var badges = part.Row(16).At(216, 920, 460, 32);
        badges.Badge("sampleNewBest", Palette.Main);
        badges.Badge("sampleOwned", Palette.Go);
        badges.Badge("sampleNew", Palette.Info);
        badges.Badge("sampleLocked", Palette.Off);
        part.Add<Coin>("Coin").At(683, 916, 40, 40);
        part.Add<Stars>("Stars").At(745, 916, 117, 40).Won = 2;
        part.Add<RankShield>("Rank").At(885, 912, 48, 48).Rank = 7;
        part.Add<LimitSign>("Limit").At(960, 913, 46, 46);
        part.Icon(Icons.BlinkerLeft, Palette.Edge, 0).At(1038, 916, 40, 40);
        var glow = part.Add<PlateWidget>("Glow").At(1086, 922, 28, 28);
        glow.Style = new PlateStyle(Color.Clear) { Shadow = Palette.Go.WithAlpha(0.4f), ShadowBlur = 22, Radius = 14 };
        part.Icon(Icons.BlinkerRight, Palette.Go, 0).At(1080, 916, 40, 40);

        Name(part, "sampleKeys", 996);
        var keys = part.Row(10).At(216, 976, 400, 40);
        Shortcut[] onKeys = [Shortcut.Confirm, Shortcut.Back, Shortcut.NextPage, Shortcut.Left, Shortcut.Right];
        foreach (var shortcut in onKeys)
            Sign(keys, shortcut, InputDevice.Keyboard);

        var pad = part.Row(13).At(556, 976, 400, 40);
        PadButton[] onPads =
        [
            PadButton.South, PadButton.East, PadButton.West, PadButton.North, PadButton.LeftShoulder, PadButton.RightShoulder,
        ];
        foreach (var button in onPads)
            Sign(pad, new Shortcut(Keys.None, button), InputDevice.Pad);

        part.Text("sampleFollow", Style.Soft, Palette.SoftText).FromRight(1256, 996, 340);
    }

    private static void AddTexts(Area part)
    {
        part.Text("sampleText", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(1330, 134, 300);
        part.Text(Caption.Plain("HERO 120"), Style.Hero).FromLeft(1330, 208, 540);
        part.Text(Caption.Plain("TITLE 62"), Style.Title).FromLeft(1330, 302, 300);
        part.Text(Caption.Plain("1:18.25"), Style.Value).FromRight(1856, 312, 200);
        part.Text(Caption.Plain("HEADING 44"), Style.Heading).FromLeft(1330, 365, 300);
        part.Text(Caption.Plain("BUTTON 32"), Style.SecondCaption).FromRight(1856, 369, 240);
        part.Text("sampleBody", Style.Body).FromLeft(1330, 421, 180);
        part.Text("sampleBold", Style.Bold).FromLeft(1522, 421, 180);
        part.Text("sampleSoft", Style.Soft, Palette.SoftText).FromRight(1856, 422, 150);

        part.Text("sampleColours", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(1330, 483, 300);
        (string Name, Color Color)[] colors =
        [
            ("Ink", Palette.Ink), ("Panel", Palette.Panel), ("Raised", Palette.Raised), ("Edge", Palette.Edge),
            ("Off", Palette.Off), ("Soft", Palette.SoftText), ("Text", Palette.Text), ("Main", Palette.Main),
            ("Go", Palette.Go), ("Stop", Palette.Stop), ("Info", Palette.Info), ("Special", Palette.Special),
        ];
        for (int i = 0; i < colors.Length; i++)
            AddColor(part, colors[i].Name, colors[i].Color, 1330 + 134 * (i % 4), 508 + 94 * (i / 4), isDark: i < 4);

        part.Text("sampleMissions", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(1330, 825, 300);
        (string Name, int Stars)[] cards = [("sampleGold", 3), ("samplePassed", 1), ("sampleFocus", 0), ("sampleLocked", -1)];
        for (int i = 0; i < cards.Length; i++)
        {
            var card = part.MissionCard().At(1330 + 134 * i, 852, 124, 116);
            card.Show(i + 3, cards[i].Stars);
            card.ShownState = i == 2 ? ControlState.Focused : null;
            card.Dress();
            Mark(card, i == 2 ? ControlState.Focused : ControlState.Normal);
            part.Text(cards[i].Name, Style.Bold with { Size = 24, Width = 75 }, Palette.SoftText)
                .Centred(1392 + 134 * i, 999, 124);
        }
    }

    private static void AddColor(Area part, string name, Color color, float left, float top, bool isDark)
    {
        var field = part.Add<PlateWidget>(name).At(left, top, 124, 84);
        field.Style = new PlateStyle(color) { Radius = Style.ButtonRadius, Edge = isDark ? Color.Hex(0x4A5F8C) : Color.Clear };
        var letters = isDark ? Palette.Text : Palette.Ink;
        field.Area.Text(Caption.Plain(name), Style.Bold with { Size = 25, Width = 75 }, letters).FromLeft(12, 27, 110);
        string value = $"{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}";
        field.Area.Text(Caption.Plain(value), TextStyles.Value(23) with { Weight = 500 }, letters).FromLeft(12, 59, 110);
    }

    private static int ToByte(float share) => (int)MathF.Round(share * 255);

    private static float Centre(int column) => firstColumn + cell / 2 + pitch * column;

    private static void Name(Area part, string name, float middle) =>
        part.Text(name, Style.Soft, Palette.SoftText).FromLeft(64, middle, 145);

    private static void Sign(Area row, Shortcut shortcut, InputDevice device)
    {
        var sign = row.Add<KeySign>("Sign");
        (sign.Always, sign.Height, sign.Shortcut) = (device, 40, shortcut);
    }

    /// <summary>The marks of the focus, which only one control can really have.</summary>
    private static void Mark(IFocusShape shape, ControlState state)
    {
        if (state != ControlState.Focused)
            return;

        var marks = shape.MarkedArea.Add<BayMarks>("Marks").Covering(new Margins(-shape.MarkGap));
        marks.Radius = shape.MarkRadius + shape.MarkGap;
        marks.Object.Add<LayoutSize>(size => size.Ignored = true);
    }
}
