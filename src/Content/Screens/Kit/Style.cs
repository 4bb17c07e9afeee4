using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>
/// The measures of all screens, what letters are used for what, and how plates look. In units of a picture of 1920 x 1080. Single
/// colours stand in <see cref="Palette"/>.
/// </summary>
public static class Style
{
    // Places
    public const float SideMargin = 64;
    public const float Right = 1920 - SideMargin;
    public const float TitleMiddle = 84;

    /// <summary>Upper edge of the second buttons at the bottom.</summary>
    public const float BottomBar = 952;
    public const float BottomGap = 20;

    // Sizes
    public const float SecondHeight = 80;
    public const float SecondLeast = 200;
    public const float RowHeight = 76;
    public const float RowPitch = 88;
    public const float IconButtonSize = 64;
    public static readonly Vector2 MainButton = new(420, 96);
    public static readonly Vector2 Toggle = new(84, 44);
    public static readonly Vector2 MissionCard = new(145, 116);
    public const float SegmentsHeight = 62;

    // Corners
    public const float PanelRadius = 20;
    public const float CardRadius = 14;
    public const float ButtonRadius = 12;
    public const float ListRadius = 10;
    public const float BadgeRadius = 8;

    /// <summary>What cannot be used is covered down to this share.</summary>
    public const float OffCover = 0.38f;

    /// <summary>A pressed button shrinks a little.</summary>
    public const float PressedScale = 0.97f;

    // Seconds
    public const float ScreenTime = 0.25f;
    public const float PopupTime = 0.18f;

    /// <summary>What comes by itself answers only when it has been seen: a hand may be on its way to a pedal, or to a button below.</summary>
    public const float UnaskedTime = 0.5f;
    public const float MarksTime = 0.12f;

    // Letters
    public static readonly TextStyle Hero = TextStyles.Strong(120);
    public static readonly TextStyle Title = TextStyles.Strong(62);
    public static readonly TextStyle PopupTitle = TextStyles.Strong(56);
    public static readonly TextStyle Heading = TextStyles.Strong(44);
    public static readonly TextStyle MainCaption = TextStyles.Strong(40, 0.012f);
    public static readonly TextStyle RowCaption = TextStyles.Strong(36, 0.012f);
    public static readonly TextStyle SecondCaption = TextStyles.Strong(32, 0.012f);
    public static readonly TextStyle Value = TextStyles.Value(34);
    public static readonly TextStyle Tab = TextStyles.Value(29);
    public static readonly TextStyle Body = TextStyles.Text(28);
    public static readonly TextStyle Bold = TextStyles.Bold(28);
    public static readonly TextStyle Soft = TextStyles.Text(24);
    public static readonly TextStyle SmallCapitals = TextStyles.Value(24, 0.035f);

    // Plates
    private static readonly Color shade = Color.Hex(0x03060C);

    public static PlateStyle Panel { get; } = new(Color.Hex(0x1C2942, 0.98f))
    {
        FillBelow = Color.Hex(0x151F33, 0.98f),
        Radius = PanelRadius,
        Edge = Palette.Edge,
        EdgeWidth = 1.5f,
        Shadow = shade.WithAlpha(0.38f),
        ShadowDrop = 10,
        ShadowBlur = 28,
    };

    /// <summary>Dark ground for bars, fields and groups of choices.</summary>
    public static PlateStyle Track { get; } = new(Color.Hex(0x0B111D))
    {
        Radius = ButtonRadius,
        Edge = Color.Hex(0x33456A),
        EdgeWidth = 2,
    };

    public static PlateStyle Chosen { get; } = new(Color.Hex(0xFFC247)) { FillBelow = Color.Hex(0xFFA818), Radius = 9 };

    /// <summary>Over the picture behind a pop-up.</summary>
    public static Color Veil { get; } = Palette.DeepInk.WithAlpha(0.66f);

    /// <summary>The plate of a button in one of its states. What is off looks like the resting one, but covered.</summary>
    public static PlateStyle Button(ButtonLook look, ControlState state)
    {
        bool isHovered = state == ControlState.Hovered;
        bool isPressed = state == ControlState.Pressed;
        bool isFocused = state == ControlState.Focused;
        return look switch
        {
            ButtonLook.Main => new PlateStyle(Color.Hex(isPressed ? 0xF0A41E : isHovered ? 0xFFD06A : 0xFFC247))
            {
                FillBelow = Color.Hex(isPressed ? 0xE0930A : isHovered ? 0xFFBC3C : 0xFFA818),
                Radius = ButtonRadius,
                Shadow = shade.WithAlpha(isPressed || state == ControlState.Off ? 0 : 0.4f),
                ShadowDrop = 8,
                ShadowBlur = 26,
            },
            ButtonLook.Quiet => new PlateStyle(
                isPressed ? Palette.DeepInk.WithAlpha(0.5f) : isHovered ? Color.White.WithAlpha(0.12f) : Color.Clear)
            {
                Radius = ButtonRadius,
            },
            ButtonLook.Danger => new PlateStyle(Color.Hex(isHovered ? 0x5A2A36 : 0x40202B))
            {
                Radius = ButtonRadius,
                Edge = Color.Hex(0xD94345),
                EdgeWidth = 2,
            },
            ButtonLook.Row => new PlateStyle(Color.Hex(isPressed ? 0x141E33 : isHovered ? 0x2B3C5C : 0x1B2740, 0.94f))
            {
                Radius = ButtonRadius,
            },
            ButtonLook.ListRow => new PlateStyle(
                isFocused ? Color.Hex(0x33476D) : isHovered || isPressed ? Color.Hex(0x2B3C5C) : Color.White.WithAlpha(0.05f))
            {
                Radius = ListRadius,
            },
            ButtonLook.Card => new PlateStyle(Color.Hex(isFocused ? 0x34486E : isHovered ? 0x2B3C5C : 0x24334F))
            {
                Radius = CardRadius,
                Edge = Palette.ButtonEdge,
                EdgeWidth = 2,
            },
            _ => new PlateStyle(Color.Hex(isPressed ? 0x1A273F : isHovered ? 0x334769 : 0x23324E))
            {
                Radius = ButtonRadius,
                Edge = isHovered ? Color.Hex(0x5C73A0) : Palette.ButtonEdge,
                EdgeWidth = 2,
            },
        };
    }
}

/// <summary>What a button is for, and so how it looks.</summary>
public enum ButtonLook
{
    /// <summary>The one thing that the screen is about; there is one on each.</summary>
    Main,
    Second,
    Quiet,

    /// <summary>Something is lost by it.</summary>
    Danger,
    Icon,

    /// <summary>A line of a menu.</summary>
    Row,

    /// <summary>A line of settings.</summary>
    ListRow,
    Card,
}
