using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Buttons in all looks. What they do follows behind: see <see cref="ButtonActions"/>.</summary>
public static class Buttons
{
    private const float gap = 20;
    private const float rowStart = 32;
    private const float rowGap = 32; // captions of a menu begin 104 from its edge

    /// <summary>
    /// The screen's own action. Enter and the pad's main button press it when the focused control has no use for them.
    /// </summary>
    public static PlateButton MainButton(this Area parent, Caption caption, Outline? icon = null) =>
        parent.MakeMain(parent.Button(ButtonLook.Main, caption, Style.MainCaption, icon, isCentred: true));

    /// <summary>The same as the first line of a menu, with room for what it leads to.</summary>
    /// <param name="parent">The menu's column, or the page.</param>
    /// <param name="caption">Large.</param>
    /// <param name="icon">At the left, above those of the other lines.</param>
    /// <param name="note">Small, below the caption; null: none.</param>
    public static PlateButton MainRow(this Area parent, Caption caption, Outline icon, Caption? note = null)
    {
        var style = Style.MainCaption with { Size = 46 };
        var button = parent.MakeMain(parent.Button(ButtonLook.Main, caption, style, icon, isCentred: false));
        if (note == null)
            return button;

        var lines = button.Area.Column(2).Wish(least: 0);
        button.caption!.Transform.SetParent(lines.Transform, keepWorldPlace: false);
        button.note = lines.Text(note.Value, Style.Bold with { Size = 25 }, Palette.Ink.WithAlpha(0.78f)).Wish(least: 0);
        return button;
    }

    private static PlateButton MakeMain(this Area parent, PlateButton button)
    {
        if (parent.Object.GetInParents<FocusableWindow>(inactiveToo: true) is { firstControl: null } window)
        {
            window.firstControl = button;
            window.Object.Add<MainAction>(action => action.button = button);
        }

        return button;
    }

    public static PlateButton SecondButton(this Area parent, Caption caption, Outline? icon = null) =>
        parent.Button(ButtonLook.Second, caption, Style.SecondCaption, icon, isCentred: true);

    public static PlateButton QuietButton(this Area parent, Caption caption, Outline? icon = null) =>
        parent.Button(ButtonLook.Quiet, caption, Style.SecondCaption, icon, isCentred: true);

    public static PlateButton DangerButton(this Area parent, Caption caption, Outline? icon = null) =>
        parent.Button(ButtonLook.Danger, caption, Style.SecondCaption, icon, isCentred: true);

    public static PlateButton IconButton(this Area parent, Outline icon)
    {
        var button = parent.Plate(ButtonLook.Icon, "Icon button");
        button.icon = button.Area.Icon(icon, Palette.Text);
        button.icon.Area.Fill(new Margins(14));
        button.Dress();
        return button;
    }

    /// <summary>A line of a menu. Those of one menu write their captions equally large.</summary>
    public static PlateButton MenuRow(this Area parent, Caption caption, Outline icon)
    {
        var button = parent.Button(ButtonLook.Row, caption, Style.RowCaption, icon, isCentred: false);
        button.caption!.SameSizeAs("menu");
        return button;
    }

    /// <summary>A line of a list, with its value or keys at the right.</summary>
    public static PlateButton ListRow(this Area parent, Caption caption, Outline icon)
    {
        var button = parent.Button(ButtonLook.ListRow, caption, Style.Body, icon, isCentred: false);
        button.caption!.CaseFormat = Velmorin.Utility.TextCaseFormat.Raw;
        return button;
    }

    /// <summary>A field for a mission, car or lesson; its content is up to the screen.</summary>
    public static PlateButton Card(this Area parent, string name)
    {
        var card = parent.Plate(ButtonLook.Card, name);
        card.Dress();
        return card;
    }

    /// <summary>A field for one mission; <see cref="Kit.MissionCard.Show"/> fills it.</summary>
    public static MissionCard MissionCard(this Area parent)
    {
        var plate = parent.Add<PlateWidget>("Mission");
        var card = plate.Object.Add<MissionCard>(made => (made.look, made.plate) = (ButtonLook.Card, plate));
        card.number = card.Area.Text("", Style.Hero with { Size = 56 });
        card.number.Align = TextAlign.Centre;
        Hang(card.number, 0.5f, 0.64f, 120, 66);
        card.stars = card.Area.Add<Stars>("Stars");
        Hang(card.stars, 0.5f, 0.22f, 84, 28);
        card.lockedNumber = card.Area.Text("", Style.Tab with { Size = 27 }, Palette.Off).FromLeft(20, 26, 60);
        card.padlock = card.Area.Icon(Icons.Locked, Palette.Off);
        Hang(card.padlock, 0.5f, 0.45f, 40, 40);
        return card;
    }

    /// <summary>What the row says at its right end.</summary>
    public static PlateButton Note(this PlateButton button, Caption note, Color? color = null)
    {
        Part(button);
        button.note = button.Area.Text(note, Style.Soft, color ?? Palette.SoftText).Wish(least: 0);
        return button;
    }

    /// <summary>Shows which key presses it, and listens to that key.</summary>
    public static PlateButton Key(this PlateButton button, Shortcut shortcut)
    {
        Part(button);
        var sign = button.Area.Add<KeySign>("Key");
        sign.Shortcut = shortcut;
        if (shortcut == Shortcut.Back)
            button.soundKey = ScreenSounds.Back;

        (sign.Look, sign.Height) = KeySign.On(button.look);
        if (shortcut == Shortcut.Confirm)
            button.Object.Add<ConfirmSign>(made => (made.sign, made.button) = (sign, button));

        if (!shortcut.IsSignOnly)
            button.Object.Add<ShortcutReader>(reader => reader.shortcut = shortcut);

        return button;
    }

    private static PlateButton Button(
        this Area parent, ButtonLook look, Caption caption, TextStyle style, Outline? icon, bool isCentred)
    {
        var button = parent.Plate(look, caption.Text);
        bool isRow = look != ButtonLook.ListRow && !isCentred;
        button.Object.Add<StackLayout>(stack =>
        {
            (stack.IsRow, stack.StretchesAcross, stack.VerticalAlign) = (true, false, VerticalAlign.Middle);
            stack.Align = isCentred ? TextAlign.Centre : TextAlign.Left;
            (stack.Gap, stack.Padding) = (isRow ? rowGap : gap, new Margins(isRow ? rowStart : gap, 0, gap, 0));
        });
        if (icon != null)
        {
            float size = isRow ? 40 : look == ButtonLook.ListRow ? 30 : MathF.Round(style.Size * 1.15f);
            button.icon = button.Area.Icon(icon, lineWidth: look == ButtonLook.Main ? 2.3f : 2).Wish(size, size);
        }

        bool isDark = look == ButtonLook.Main;
        button.caption = button.Area.Text(caption, style, isDark ? Palette.Ink : Palette.Text).Capitals().Wish(least: 0);
        button.Dress();
        return button;
    }

    /// <summary>What follows stands at the right end; icon and caption keep the middle or the left of the rest.</summary>
    private static void Part(PlateButton button)
    {
        const string spring = "Spring";
        if (button.Transform.FindChild(spring) != null || button.Object.Get<StackLayout>() is not { } stack)
            return;

        if (stack.Align == TextAlign.Centre)
            button.Area.Spring().Transform.ChildIndex = 0;

        button.Area.Spring();
    }

    private static void Hang(Component piece, float x, float y, float width, float height)
    {
        var area = piece.AreaOf();
        area.LowerAnchor = area.UpperAnchor = new Vector2(x, y);
        (area.Position, area.Size) = (Vector2.Zero, new Vector2(width, height));
    }

    private static PlateButton Plate(this Area parent, ButtonLook look, string name)
    {
        var plate = parent.Add<PlateWidget>(name);
        return plate.Object.Add<PlateButton>(button => (button.look, button.plate) = (look, plate));
    }
}
