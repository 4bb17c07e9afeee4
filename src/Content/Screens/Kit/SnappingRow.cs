using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Pieces side by side, of which one stands in the middle. The player turns them with keys, wheel, drags and arrows.</summary>
public sealed record SnappingRow(Scroller Scroller, ScrollRectSnap Snap, Area Content)
{
    /// <param name="parent">Where the view lies; place it by its scroller.</param>
    /// <param name="gap">Between the pieces; may be negative.</param>
    public static SnappingRow Make(Area parent, float gap)
    {
        var view = parent.Add<TouchGround>("Pages").Area;
        var content = view.Add<Area>("Content");
        (content.LowerAnchor, content.UpperAnchor) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        (content.Position, content.ExtraSize) = (Vector2.Zero, Vector2.Zero);
        content.Object.Add<StackLayout>(row =>
            (row.IsRow, row.Gap, row.FitsWidth, row.StretchesAcross, row.VerticalAlign) = (true, gap, true, false, VerticalAlign.Middle));
        var scroller = view.Object.Add<Scroller>(made => (made.Content, made.Sideways, made.UpAndDown) = (content, true, false));
        return new SnappingRow(scroller, view.Object.Add<ScrollRectSnap>(), content);
    }

    /// <summary>Takes drags and the wheel between the pieces.</summary>
    public sealed class TouchGround : ClearWidget;
}
