using Kerbline.Content.Levels.Elements;
using Kerbline.Engine.Drawing;
using VirovovIror.Traffic;

namespace Kerbline.Content.Guide;

/// <summary>The arrows on the road that lead the player.</summary>
internal static class RoadArrows
{
    // Metres: half the width of an arrow, how far its tip is ahead of its ends, and how wide its arms are.
    private const float Side = 0.95f;
    private const float Tip = 0.95f;
    private const float Arm = 0.8f;

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Add()
    {
        var home = new SceneObject("Road arrows");
        home.Add<ManyModels>(arrows => (arrows.Mesh, arrows.Material, arrows.CastsShadow) = (mesh.Value, Signs.Material, false));
        home.Add<GPSPathDrawer>(drawer =>
            (drawer.baseArrowColor, drawer.highlightArrowColor) = (Color.Hex(0xFFC21F, 0.8f), Color.Hex(0xFFF3C4, 1)));
    }

    private static Mesh Make()
    {
        var arrow = new LightMesh { IsTinted = true };
        var tip = new Vector3(0, 0, Tip);
        foreach (float side in (ReadOnlySpan<float>)[-Side, Side])
            arrow.Sheet(tip, new Vector3(side, 0, 0), new Vector3(0, 0, -Arm), 1);

        return arrow.Build("Road arrow");
    }
}
