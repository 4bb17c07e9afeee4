using Kerbline.Content.Look;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>
/// What to press, as it is printed on the device that the player used last. The mouse changes nothing, and a device that was
/// chosen for good stays.
/// </summary>
public sealed class KeySign : Sign
{
    private const float padRing = 2.5f;

    private string text = "";
    private Outline? arrow;
    private TextStyle? letters;

    public Shortcut Shortcut
    {
        get;
        set
        {
            Change(ref field, value);
            Refresh();
        }
    }

    /// <summary>Shows exactly this in place of a shortcut.</summary>
    public InputSource? Source
    {
        get;
        set
        {
            Change(ref field, value);
            Shortcut = value switch
            {
                { Device: InputDevice.Keyboard, Code: var key } => new Shortcut((Keys)key, default),
                { Device: InputDevice.Pad, Side: 0, Code: var button } => new Shortcut(default, (PadButton)button),
                _ => new Shortcut(default, PadButton.Back),
            };
        }
    }

    /// <summary>Null: the one used last.</summary>
    public InputDevice? Always { get; set => Change(ref field, value); }

    /// <summary>Height of the sign; its width follows from the text.</summary>
    public float Height { get; set => Change(ref field, value); } = 36;

    public KeySignLook Look { get; set => Change(ref field, value); }

    /// <summary>How it looks on a button.</summary>
    public static (KeySignLook Look, float Height) On(ButtonLook button) => button switch
    {
        ButtonLook.Main => (KeySignLook.OnMain, 38),
        ButtonLook.ListRow => (KeySignLook.Field, 38),
        _ => (KeySignLook.OnButton, 34),
    };

    public override Vector2 PreferredSize
    {
        get
        {
            bool isWide = arrow == null && text.Length > 1;
            return new Vector2(isWide ? Letters.Measure(text).X + Height * 0.6f : Height, Height);
        }
    }

    internal bool ShowsPad { get; private set; }

    /// <summary>Kept, since layouts ask for the size in every frame.</summary>
    private TextStyle Letters
    {
        get
        {
            float size = MathF.Round(Height * 0.64f);
            return letters?.Size == size ? letters : letters = TextStyles.Value(size);
        }
    }

    protected override void Switched(bool on)
    {
        if (on)
        {
            InputDevices.LastChanged += Follow;
            Keyboard.LabelsChanged += Refresh;
            Core.Locale?.LanguageChanged += Translate;
            Refresh();
        }
        else
        {
            InputDevices.LastChanged -= Follow;
            Keyboard.LabelsChanged -= Refresh;
            Core.Locale?.LanguageChanged -= Translate;
        }
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        var wish = PreferredSize;
        var rect = new Rect((size.X - wish.X) / 2, (size.Y - wish.Y) / 2, wish.X, wish.Y);
        var color = Look switch
        {
            KeySignLook.OnMain => Palette.Ink,
            KeySignLook.OnButton => Palette.SoftText,
            _ => Palette.Text,
        };
        if (ShowsPad)
            color = PaintPad(painter, rect);
        else
            PaintKey(painter, rect);

        if (arrow != null)
            painter.Shape(arrow, rect.Inset(Height * 0.2f), color, 2.6f);
        else
            painter.Text(text, Letters, rect.Centre - new Vector2(0, 0.356f * Letters.Size), color, TextAlign.Centre);
    }

    private void PaintKey(Painter painter, Rect rect)
    {
        if (Look == KeySignLook.Field)
            painter.Fill(rect, Color.Hex(0x0C121F), Style.BadgeRadius);

        painter.Frame(rect, Look == KeySignLook.OnMain ? Palette.Ink.WithAlpha(0.6f) : Color.Hex(0x5A6E96), 2, Style.BadgeRadius);
    }

    /// <returns>Colour of the letter.</returns>
    private Color PaintPad(Painter painter, Rect rect)
    {
        var color = Shortcut.Pad switch
        {
            PadButton.South => Palette.Go,
            PadButton.East => Palette.Stop,
            PadButton.West => Palette.Info,
            PadButton.North => Palette.Main,
            _ => Color.Hex(0xC6D2E6),
        };
        bool isRound = Shortcut.Pad <= PadButton.North;
        float radius = isRound ? rect.Height / 2 : Style.ButtonRadius;
        painter.Fill(rect, Color.Hex(0x0C121F), radius);
        painter.Frame(rect, color, padRing, radius);
        return color;
    }

    private void Refresh() => Follow(InputDevices.Last);

    private void Translate(string language) => Refresh();

    private void Follow(InputDevice device)
    {
        device = Always ?? device;
        if (Source is { } exact)
            ShowsPad = exact.Device == InputDevice.Pad;
        else if (device is InputDevice.Keyboard or InputDevice.Pad)
            ShowsPad = device == InputDevice.Pad;

        arrow = ArrowOf();
        string onPad = Pads.Current?.Label(Shortcut.Pad) ?? ((InputSource)Shortcut.Pad).Label;
        text = Source switch
        {
            { Device: InputDevice.Mouse, Code: (int)MouseButton.Left } => Core.Locale.GetString("signMouseLeft"),
            { Device: InputDevice.Mouse, Code: (int)MouseButton.Right } => Core.Locale.GetString("signMouseRight"),
            { Side: not 0 } or { Device: InputDevice.Mouse } => Source.Value.Label,
            _ => ShowsPad ? onPad : Written(Keyboard.Label(Shortcut.Key))
        };
        Redraw();
    }

    private Outline? ArrowOf() => ShowsPad
        ? Shortcut.Pad switch
        {
            PadButton.Up => Icons.Up,
            PadButton.Down => Icons.Down,
            PadButton.Left => Icons.Back,
            PadButton.Right => Icons.Next,
            _ => null,
        }
        : Shortcut.Key switch
        {
            Keys.Up => Icons.Up,
            Keys.Down => Icons.Down,
            Keys.Left => Icons.Back,
            Keys.Right => Icons.Next,
            _ => null,
        };

    /// <summary>Whole words read better in small letters: Enter, Right Shift.</summary>
    internal static string Written(string label) => string.Join(' ', label.Split(' ').Select(static word =>
        word.Length > 2 && word.All(char.IsAsciiLetter) ? word[..1] + word[1..].ToLowerInvariant() : word));
}

public enum KeySignLook
{
    /// <summary>A key in a list or a hint.</summary>
    Field,
    OnButton,

    /// <summary>Dark, on amber.</summary>
    OnMain,
}
