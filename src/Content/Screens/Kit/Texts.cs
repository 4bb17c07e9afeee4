using System.Globalization;
using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;
using Velmorin.Utility;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Texts and signs.</summary>
public static class Texts
{
    /// <summary>One line that grows smaller, down to four fifths, where a language needs more room.</summary>
    public static Label Text(this Area parent, Caption caption, TextStyle style, Color? color = null)
    {
        var label = parent.Add<Label>("Text");
        (label.fitToTransform, label.SmallestShare) = (false, 0.8f);
        (label.Style, label.Color) = (style, color ?? Palette.Text);
        caption.ShowOn(label);
        return label;
    }

    /// <summary>Several lines from the top; the text begins a new one where the area ends.</summary>
    public static Label Paragraph(this Area parent, Caption caption, TextStyle style, Color? color = null)
    {
        var label = parent.Text(caption, style, color);
        (label.Wrap, label.VerticalAlign) = (true, VerticalAlign.Top);
        return label;
    }

    public static Label Capitals(this Label label)
    {
        label.CaseFormat = TextCaseFormat.Upper;
        return label;
    }

    /// <summary>For what players call themselves: where it needs more room than there is, it ends in dots.</summary>
    public static Label OfPlayer(this Label label)
    {
        label.Overflow = TextOverflow.Dots;
        return label;
    }

    /// <summary>A line about a player. Where it needs more room than there is, his name ends in dots, and not what is said of him.</summary>
    /// <param name="key">Of a text with his name at {0}.</param>
    public static void TellOf(this Label label, [KeyOf(KeyKind.Text)] string key, string name)
    {
        float room = label.Area.Size.X / label.SmallestShare;
        string shown = name;
        for (int length = name.Length - 1; length > 0 && Width(shown) > room; length--)
        {
            if (!char.IsLowSurrogate(name[length]))
                shown = $"{name.AsSpan(0, length).TrimEnd()}…";
        }

        label.SetText(key, shown);

        float Width(string name) => label.Style.Measure(TextUtility.ToCase(
            string.Format(CultureInfo.InvariantCulture, Core.Locale.GetString(key), name), label.CaseFormat)).X;
    }

    /// <summary>Texts of one group are written equally large, as small as the longest needs it.</summary>
    public static Label SameSizeAs(this Label label, string group)
    {
        label.SizeGroup = group;
        return label;
    }

    /// <param name="middle">Of the line, from the top.</param>
    public static Label FromLeft(this Label label, float left, float middle, float width) =>
        label.Line(left, middle, width, TextAlign.Left);

    public static Label FromRight(this Label label, float right, float middle, float width) =>
        label.Line(right - width, middle, width, TextAlign.Right);

    public static Label Centred(this Label label, float centre, float middle, float width) =>
        label.Line(centre - width / 2, middle, width, TextAlign.Centre);

    /// <summary>Three bars and the screen's name at the upper left.</summary>
    public static Label Title(this Area page, Caption caption, float middle = Style.TitleMiddle)
    {
        var part = page.Edge(0, 1);
        part.Add<TitleBars>("Bars").At(Style.SideMargin, middle - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        return part.Text(caption, Style.Title).Capitals().FromLeft(146, middle, 900);
    }

    public static IconWidget Icon(this Area parent, Outline icon, Color? color = null, float lineWidth = 2)
    {
        var sign = parent.Add<IconWidget>("Icon");
        (sign.Icon, sign.LineWidth, sign.TakesPointer) = (icon, lineWidth, false);
        sign.Color = color ?? Palette.SoftText;
        return sign;
    }

    /// <summary>A short word on a coloured field, such as "new".</summary>
    public static Label Badge(this Area parent, Caption caption, Color color)
    {
        var field = parent.Add<PlateWidget>("Badge");
        (field.Style, field.TakesPointer) = (new PlateStyle(color) { Radius = Style.BadgeRadius }, false);
        field.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Padding) = (true, new Margins(11, 0, 11, 0)));
        field.Wish(height: 32);
        return field.Area.Text(caption, Style.SmallCapitals with { Size = 23, Weight = 700 }, Palette.Ink).Capitals();
    }

    private static Label Line(this Label label, float left, float middle, float width, TextAlign align)
    {
        float height = MathF.Ceiling(label.Style.LineHeight);
        label.Align = align;
        return label.At(left, middle - height / 2, width, height);
    }
}
