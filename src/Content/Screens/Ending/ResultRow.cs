using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>One line of the result: a sign, what it is about, a remark, and a number at the right.</summary>
public sealed class ResultRow : Element
{
    public const float Height = 60;

    private const float textLeft = 84;

    public IconWidget icon = null!;

    /// <summary>The title, and room for a badge beside it.</summary>
    public Area head = null!;
    public Label title = null!;
    public Label remark = null!;
    public Label value = null!;

    internal static ResultRow Make(Area parent, Caption title, Outline icon, float left, float top, float width)
    {
        var row = parent.Add<ResultRow>("Row").At(left, top, width, Height);
        var field = row.Area.Add<PlateWidget>("Field").At(0, 0, Height, Height);
        (field.Style, field.TakesPointer) = (new PlateStyle(Palette.Raised) { Radius = Style.ListRadius }, false);
        row.icon = field.Area.Icon(icon, Color.Hex(0xC9D6EA)).Covering(new Margins(14));
        row.head = row.Area.Row(18).At(textLeft, -5, width - 340, 36);
        row.title = row.head.Text(title, Style.Bold);
        row.remark = row.Area.Text("", Style.Soft, Palette.SoftText).FromLeft(textLeft, 49, width - textLeft - 170);
        row.remark.SmallestShare = 0.8f;
        row.value = row.Area.Text(Caption.Plain(""), TextStyles.Strong(44)).FromRight(width, 30, 240);
        return row;
    }
}
