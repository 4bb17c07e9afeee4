using Kerbline.Engine.Developer;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>A small tab at the lower edge, over everything, so that nobody takes a simulated shop for a real one. Its keys open
/// what developers need: panels, the tester screen, the console.</summary>
public sealed class TrialMark : Widget
{
    private static readonly TextStyle style = TrialLook.Strong(22, 0.06f);

    public static void Show()
    {
        DeveloperPanels.Add(new MessagesPanel());
        DeveloperPanels.Add(new FriendsPanel());
        PMTesterGUI.Open();
        PMHelper.StartDebug("");
        var ground = new SceneObject("Trial mark");
        World.KeepAcrossLoads(ground);
        ground.Add<Sheet>(sheet => (sheet.Order, sheet.TakesPointers) = (OverlayLayers.TrialMark, false));
        var area = ground.Get<Area>()!.Add<TrialMark>("Tab").Area;
        area.LowerAnchor = area.UpperAnchor = area.Pivot = new Vector2(0.5f, 0);
        (area.Position, area.Size) = (Vector2.Zero, new Vector2(196, 30));
    }

    protected override void Frame()
    {
        if (Keyboard.WentDown(Keys.F1))
            DeveloperPanels.Visible = !DeveloperPanels.Visible;
        else if (Keyboard.WentDown(Keys.F2))
            PMTesterGUI.Toggle();
        else if (Keyboard.WentDown(Keys.F3))
            PMHelper.Toggle();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, -10, size.X, size.Y + 10), TrialLook.Special, radius: 10);
        painter.Text("TRIAL  F1 F2 F3", style, new Vector2(size.X / 2, 7), TrialLook.Ink, TextAlign.Centre);
    }
}
