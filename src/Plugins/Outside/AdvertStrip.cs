using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>A test banner at an edge of the window, over the game. It takes no clicks.</summary>
internal sealed class AdvertStrip : Widget
{
    private const float Width = 728, Height = 90;

    private static readonly TextStyle style = TrialLook.Strong(30);

    private string text = "";

    public static SceneObject Show(string text, BannerPosition position)
    {
        var ground = new SceneObject("Test banner");
        World.KeepAcrossLoads(ground);
        var sheet = ground.Add<Sheet>(made => (made.Order, made.TakesPointers) = (OverlayLayers.Promotions, false));
        float left = ((int)position % 3) / 2f * (sheet.Size.X - Width);
        float top = position >= BannerPosition.up_left ? 0 : sheet.Size.Y - Height;
        var strip = ground.Get<Area>()!.Add<AdvertStrip>("Strip");
        strip.text = text;
        strip.Area.SetFromTop(left, top, Width, Height);
        return ground;
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), TrialLook.Special, radius: 4);
        painter.Fill(new Rect(3, 3, size.X - 6, size.Y - 6), TrialLook.Ground, radius: 3);
        TrialLook.PaintCard(painter, new Rect(3, 3, 130, size.Y - 6));
        painter.Text(text, style, new Vector2(156, 34), TrialLook.Text);
    }
}
