using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Puts pieces where the design has them: in units of a picture of 1920 x 1080, from its upper left corner.</summary>
public static class Placing
{
    private static readonly Vector2 picture = new(1920, 1080);

    /// <summary>
    /// The whole design once more, held at a corner, side or the middle of the screen. What is measured in it keeps its distance
    /// from there in windows of any shape.
    /// </summary>
    /// <param name="x">0 left, 0.5 middle, 1 right.</param>
    /// <param name="y">0 bottom, 1 top.</param>
    public static Area Held(this Area page, float x, float y)
    {
        var part = page.Add<Area>($"Held {x} {y}");
        part.LowerAnchor = part.UpperAnchor = part.Pivot = new Vector2(x, y);
        (part.Position, part.Size) = (Vector2.Zero, picture);
        return part;
    }

    /// <summary>
    /// The same for what frames a page, as its title. On a plain ground nothing but panels in the middle is seen, so all keeps to their edges
    /// there, however wide the window is.
    /// </summary>
    public static Area Edge(this Area page, float x, float y) => page.Held(IsPlain(page.Transform) ? 0.5f : x, y);

    internal static bool IsPlain(Transform page) => page.FindChild("Backdrop") != null;

    public static T At<T>(this T piece, float left, float top, float width, float height) where T : Component
    {
        piece.AreaOf().SetFromTop(left, top, width, height);
        return piece;
    }

    public static T Covering<T>(this T piece, Margins margins = default) where T : Component
    {
        piece.AreaOf().Fill(margins);
        return piece;
    }

    /// <summary>Pieces side by side, as wide as they wish.</summary>
    public static Area Row(
        this Area parent, float gap, TextAlign align = TextAlign.Left, VerticalAlign upright = VerticalAlign.Middle) =>
        parent.Stack(isRow: true, gap, align, upright);

    /// <summary>Pieces below each other, as high as they wish.</summary>
    public static Area Column(this Area parent, float gap) =>
        parent.Stack(isRow: false, gap, TextAlign.Left, VerticalAlign.Top);

    /// <summary>Inside a row or column: the wished size.</summary>
    public static T Wish<T>(this T piece, float width = -1, float height = -1, float least = -1) where T : Component
    {
        var size = piece.Object.GetOrAdd<LayoutSize>();
        (size.Preferred, size.Least) = (new Vector2(width, height), new Vector2(least, -1));
        return piece;
    }

    /// <summary>Inside a row: takes the room that is left over.</summary>
    public static Area Spring(this Area row)
    {
        var spring = row.Add<Area>("Spring");
        spring.Object.Add<LayoutSize>(size => (size.Preferred, size.Growth) = (Vector2.Zero, Vector2.One));
        return spring;
    }

    internal static Area AreaOf(this Component piece) => piece.Object.GetOrAdd<Area>();

    private static Area Stack(this Area parent, bool isRow, float gap, TextAlign align, VerticalAlign upright)
    {
        var area = parent.Add<Area>(isRow ? "Row" : "Column");
        area.Object.Add<StackLayout>(stack =>
        {
            (stack.IsRow, stack.Gap, stack.Align, stack.VerticalAlign) = (isRow, gap, align, upright);
            stack.StretchesAcross = !isRow;
        });
        return area;
    }
}
