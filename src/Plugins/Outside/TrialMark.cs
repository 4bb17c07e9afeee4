using Kerbline.Engine.Developer;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>A small tab at the lower edge, over everything, so that nobody takes a simulated shop for a real one. Its key opens the developer panels.</summary>
public sealed class TrialMark : Widget
{
    private static readonly TextStyle style = TrialLook.Strong(22, 0.06f);

    public static void Show()
    {
        var ground = new SceneObject("Trial mark");
        World.KeepAcrossLoads(ground);
        ground.Add<Sheet>(sheet => (sheet.Order, sheet.TakesPointers) = (OverlayLayers.TrialMark, false));
        var area = ground.Get<Area>()!.Add<TrialMark>("Tab").Area;
        area.LowerAnchor = area.UpperAnchor = area.Pivot = new Vector2(0.5f, 0);
        (area.Position, area.Size) = (Vector2.Zero, new Vector2(132, 30));
    }

    protected override void Frame()
    {
        if (Keyboard.WentDown(Keys.F1))
            DeveloperPanels.Visible = !DeveloperPanels.Visible;
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, -10, size.X, size.Y + 10), TrialLook.Special, radius: 10);
        painter.Text("TRIAL  F1", style, new Vector2(size.X / 2, 7), TrialLook.Ink, TextAlign.Centre);
    }
}
