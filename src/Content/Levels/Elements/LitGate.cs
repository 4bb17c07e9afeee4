using Kerbline.Engine.Drawing;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A gate to drive through: a low curtain of light between two slim posts.</summary>
internal sealed class LitGate : ParticleWaypointVisual
{
    private const float CurtainHeight = 1.1f;
    private const float PostWidth = 0.14f;
    private const float PostHeight = 2.4f;
    private const float LineHeight = 0.1f;

    /// <summary>Of the shine on the ground, before and behind it: for those who look from above.</summary>
    private const float StripWidth = 0.8f;

    private Vector3 size;

    public override Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Object.Get<Model>()!.Mesh = Make(value.X / 2, Math.Min(PostHeight, value.Y));
        }
    }

    /// <summary>Only the light takes it, its white core stays.</summary>
    public override Color Color
    {
        get => base.Color;
        set
        {
            base.Color = value;
            renderers[0].Tint = value.WithAlpha(1);
        }
    }

    public static void Build(SceneObject root)
    {
        var model = root.Add<Model>(model => (model.Material, model.CastsShadow) = (Signs.Material, false));
        root.Add<LitGate>(visual => (visual.renderers, visual.defaultColor) = ([model], Color.Hex(0xBFE6FF)));
    }

    private static Mesh Make(float side, float height)
    {
        var mesh = new LightMesh { IsTinted = true };
        Vector3 left = new(-side, 0, 0), right = new(side, 0, 0), up = Vector3.UnitY;
        mesh.Sheet(left, right, up * CurtainHeight, 0.5f, 0);
        mesh.Strip((-side, side), (-StripWidth, 0), 0, 0, 0.5f);
        mesh.Strip((-side, side), (0, StripWidth), 0, 0.5f, 0);
        foreach (float x in (ReadOnlySpan<float>)[-side, side])
            AddPost(mesh, x, height);

        mesh.IsTinted = false;
        mesh.Sheet(left, right, up * LineHeight, 0.95f);
        return mesh.Build("Lit gate");
    }

    /// <summary>Two sheets across each other, so that it is seen from all sides.</summary>
    private static void AddPost(LightMesh mesh, float x, float height)
    {
        const float half = PostWidth / 2;
        var up = new Vector3(0, height, 0);
        mesh.IsTinted = true;
        mesh.Sheet(new(x - half, 0, 0), new(x + half, 0, 0), up, 0.95f, 0.1f);
        mesh.Sheet(new(x, 0, -half), new(x, 0, half), up, 0.95f, 0.1f);
        mesh.IsTinted = false;
        mesh.Sheet(new(x - half / 3, 0, 0), new(x + half / 3, 0, 0), up, 0.95f, 0.2f);
        mesh.Sheet(new(x, 0, -half / 3), new(x, 0, half / 3), up, 0.95f, 0.2f);
    }
}
