using Kerbline.Content.Levels.Elements;
using Kerbline.Engine.Drawing;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using VirovovIror.Traffic;

namespace Kerbline.Content.Guide;

/// <summary>The arrow over the player's car.</summary>
internal static class OverheadArrow
{
    // Metres. The notch makes the chevron 0.17 m wide.
    private const float Tip = 0.42f;
    private const float Notch = 0.2f;
    private const float Wing = 0.56f;
    private const float WingFront = -0.06f;
    private const float WingRear = -0.28f;
    private const float Thickness = 0.08f;

    private static readonly PerRun<Mesh> mesh = new(Make);

    public static void Add()
    {
        var home = new SceneObject("Pointing arrow").Transform;
        var arrow = new SceneObject("Arrow", home);
        arrow.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh.Value, Signs.Material, false));
        var effect = arrow.Add<Effect>(effect =>
        {
            effect.durationTime = 0.2f;
            effect.data = new EffectData
            {
                effectorData = [new ScaleEffectorData { UseUnifiedScale = true, UnifiedFrom = 0, UnifiedTo = 1 }],
                behaviour = [new BehaviourData()]
            };
        });
        home.Object.Add<PointingArrow>(pointer => (pointer.arrowTransform, pointer.showEffect) = (arrow.Transform, effect));
    }

    /// <summary>Unlit, so each of its sides has a shade of its own.</summary>
    private static Mesh Make()
    {
        var arrow = new LightMesh();
        Vector2[] outline = [new(0, Tip), new(Wing, WingFront), new(Wing, WingRear), new(0, Notch), new(-Wing, WingRear), new(-Wing, WingFront)];
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var side = Vector2.Normalize(to - from);
            arrow.Color = Shade(0.72f + 0.14f * side.X);
            Quad(arrow, At(from, 1), At(to, 1), At(to, -1), At(from, -1));
        }

        foreach (int face in (ReadOnlySpan<int>)[1, -1])
        {
            arrow.Color = Shade(face > 0 ? 1 : 0.6f);
            Triangle(arrow, face, outline[0], outline[1], outline[2]);
            Triangle(arrow, face, outline[0], outline[2], outline[3]);
            Triangle(arrow, face, outline[0], outline[3], outline[4]);
            Triangle(arrow, face, outline[0], outline[4], outline[5]);
        }

        return arrow.Build("Pointing arrow");
    }

    private static Color Shade(float light) => new(1 * light, 0.76f * light, 0.16f * light);

    private static Vector3 At(Vector2 corner, int face) => new(corner.X, face * Thickness / 2, corner.Y);

    /// <summary>Corners clockwise, seen from above.</summary>
    private static void Triangle(LightMesh arrow, int face, Vector2 a, Vector2 b, Vector2 c)
    {
        if (face > 0)
            arrow.Side(At(a, face), At(b, face), At(c, face));
        else
            arrow.Side(At(a, face), At(c, face), At(b, face));
    }

    private static void Quad(LightMesh arrow, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        arrow.Side(a, c, b);
        arrow.Side(a, d, c);
    }
}
