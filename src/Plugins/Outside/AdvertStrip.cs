using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>A test banner at an edge of the window, over the game. Its cross takes it away.</summary>
internal sealed class AdvertStrip : Widget, IClickTarget
{
    private const float width = 996, height = 120, cross = 84, edge = 16;

    private static readonly TextStyle title = TrialLook.Strong(38), small = new(26);

    private string network = "", unit = "";
    private Action<AdvertNews>? pressed;

    /// <param name="network">Written on it.</param>
    /// <param name="unit">Below that.</param>
    /// <param name="position">The lower ones leave room for the mark of the trial.</param>
    /// <param name="pressed">Clicked, or Left by the cross.</param>
    public static SceneObject Show(string network, string unit, BannerPosition position, Action<AdvertNews> pressed)
    {
        var ground = new SceneObject("Test banner");
        World.KeepAcrossLoads(ground);
        var sheet = ground.Add<Sheet>(made => made.Order = OverlayLayers.Promotions);
        float left = edge + (int)position % 3 / 2f * (sheet.Size.X - width - 2 * edge);
        float top = position >= BannerPosition.up_left ? edge : sheet.Size.Y - height - 36;
        var strip = ground.Get<Area>()!.Add<AdvertStrip>("Strip");
        (strip.network, strip.unit, strip.pressed) = (network, unit, pressed);
        strip.Area.SetFromTop(left, top, width, height);
        return ground;
    }

    public void Clicked(Pointer pointer)
    {
        bool isCross = Area.ToLocal(pointer.Position).X > Area.Rect.Max.X - height;
        if (isCross)
            World.Destroy(Object.GetInParents<Sheet>()!.Object);

        pressed?.Invoke(isCross ? AdvertNews.Left : AdvertNews.Clicked);
    }

    protected override void Frame() => OverlayLayers.MakeRoomForQuestions(Object.GetInParents<Sheet>()!);

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), TrialLook.Special, radius: 6);
        painter.Fill(new Rect(3, 3, size.X - 6, size.Y - 6), TrialLook.Ground, radius: 4);
        TrialLook.PaintCard(painter, new Rect(3, 3, 220, size.Y - 6));
        painter.Text($"{network}  ·  banner", title, new Vector2(248, 66), TrialLook.Text);
        painter.Text(unit, small, new Vector2(248, 26), TrialLook.SoftText);
        var field = new Rect(size.X - cross - 18, (size.Y - cross) / 2, cross, cross);
        painter.Fill(field, TrialLook.Button, radius: 12);
        var (middle, arm) = (field.Centre, 14f);
        painter.Line(middle - new Vector2(arm), middle + new Vector2(arm), TrialLook.Text, 5);
        painter.Line(middle + new Vector2(-arm, arm), middle + new Vector2(arm, -arm), TrialLook.Text, 5);
    }
}
