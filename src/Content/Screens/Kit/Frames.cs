using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Windows, and the plates on which their pieces lie.</summary>
public static class Frames
{
    /// <summary>Makes the root of a template a window that fills the screen.</summary>
    /// <param name="root">The sleeping root that the builder of the template got.</param>
    /// <param name="key">Unique among all windows.</param>
    /// <param name="group">Windows of one group are dropped together.</param>
    /// <param name="build">Gets the window, to bind its fields, and the area for the pieces.</param>
    public static T Window<T>(this SceneObject root, string key, string group, Action<T, Area> build) where T : Window, new()
    {
        var window = root.Add<T>(made => (made.key, made.groupIdentifier) = (key, group));
        window.Area.Fill();
        root.GetOrAdd<ElementGroup>();
        Motions.AddTo(window);
        build(window, window.Area);
        return window;
    }

    /// <summary>The plain ground; reaches over the edges that windows leave free.</summary>
    public static Backdrop Backdrop(this Area page)
    {
        var ground = page.Add<Backdrop>("Backdrop").Covering();
        ground.Object.Add<SafeAreaStretch>(stretch => stretch.smallPadding = Motions.Rise + 2);
        return ground;
    }

    public static Area Panel(this Area parent, string name = "Panel")
    {
        var panel = parent.Add<PlateWidget>(name);
        panel.Style = Style.Panel;
        return panel.Area;
    }

    /// <summary>A panel in the middle, over the blurred and darkened picture of what was there before.</summary>
    /// <param name="page">The window's own area.</param>
    /// <param name="width">Of the panel.</param>
    /// <param name="height">Of the panel.</param>
    /// <param name="isUnasked">It comes by itself, also over buttons that somebody is about to press.</param>
    public static Area Popup(this Area page, float width, float height, bool isUnasked = false)
    {
        var whole = page.Add<ElementGroup>("Popup").Covering().AreaOf();
        whole.Add<BlurredPicture>("Behind").Covering().Object.Add<SafeAreaStretch>();
        var panel = whole.Panel();
        Motions.Grow(panel, page.Object.GetInParents<Window>(inactiveToo: true), isUnasked);
        (panel.LowerAnchor, panel.UpperAnchor) = (new Vector2(0.5f), new Vector2(0.5f));
        (panel.Position, panel.Size) = (Vector2.Zero, new Vector2(width, height));
        return panel;
    }

    /// <summary>Second buttons at the lower left, as wide as their words.</summary>
    public static Area BottomBar(this Area page) =>
        page.Edge(0, 0).ButtonRow().At(Style.SideMargin, Style.BottomBar, 1200, Style.SecondHeight);

    /// <summary>Buttons side by side: as wide as their words, as high as the row.</summary>
    public static Area ButtonRow(this Area parent, TextAlign align = TextAlign.Left)
    {
        var row = parent.Row(Style.BottomGap, align);
        row.Object.Get<StackLayout>()!.StretchesAcross = true;
        return row;
    }

    /// <summary>Room for the main button at the lower right; it grows to the left with its words, and moves what stands beside it.</summary>
    public static Area MainCorner(this Area page) =>
        page.Edge(1, 0).ButtonRow(TextAlign.Right).At(Style.Right - 1200, 944, 1200, Style.MainButton.Y);

    /// <summary>Lies over a card and shows one of its states.</summary>
    public static PlateWidget Frame(this Area card, string name, Color fill, Color edge, float width)
    {
        var frame = card.Add<PlateWidget>(name).Covering();
        (frame.Style, frame.TakesPointer) = (new PlateStyle(fill) { Radius = Style.CardRadius, Edge = edge, EdgeWidth = width }, false);
        return frame;
    }

    public static Area Dashes(this Area parent, float left, float middle, float width)
    {
        var dashes = parent.Add<LaneDashes>("Dashes");
        return dashes.At(left, middle - LaneDashes.Height / 2, width, LaneDashes.Height).Area;
    }
}
