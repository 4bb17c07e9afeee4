using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>A hoop of light to drive through, with sparks in it: golden while it waits, green when it is the next.</summary>
internal sealed class LitRing : ParticleWaypointVisualCircle
{
    /// <summary>Metres; built ten times as large, because gates show rings at a tenth.</summary>
    private const float Radius = 2.5f;
    private const float Scale = 10;

    private static readonly Color waiting = new(1, 0.92156863f, 0.015686275f), next = new(0, 1, 0);

    private static readonly PerRun<Mesh> mesh = new(Make);

    public Model hoop = null!;

    public override Color Color
    {
        get => base.Color;
        set
        {
            base.Color = value == WaypointManager.Instance?.activeWaypointColor ? next : waiting;
            hoop.Tint = value.WithAlpha(1);
        }
    }

    public override float Visibility
    {
        get => base.Visibility;
        set
        {
            base.Visibility = value;
            hoop.Set(ValueName.Alpha, base.Visibility);
        }
    }

    public static void Build(SceneObject root)
    {
        var hoop = root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh.Value, Signs.Material, false));
        Particles[] sparks = [AddSparks(root, "Waiting", Color.Hex(0xFFD76A)), AddSparks(root, "Next", Color.Hex(0x8CFFC0))];
        root.Add<LitRing>(ring => (ring.hoop, ring.particles, ring.allowColorChanges, ring.defaultColor) = (hoop, sparks, true, Color.Hex(0xFFD76A)));
    }

    private static Particles AddSparks(SceneObject root, string name, Color color)
    {
        var place = new SceneObject(name, root.Transform);
        place.Transform.LocalPosition = new Vector3(0, Radius * Scale, 0);
        return place.Add<Particles>(sparks =>
        {
            (sparks.Materials, sparks.Rate, sparks.Most, sparks.Source) = (Signs.Sparks, 9, 24, new Vector3(1.5f, 1.5f, 0.05f) * Radius * Scale);
            (sparks.Life, sparks.Growth, sparks.Speed, sparks.Weight) = (new Spread(0.8f, 1.4f), 0.2f, new Spread(0), -0.05f);
            (sparks.StartColor, sparks.EndColor) = (color.WithAlpha(0.7f), color.WithAlpha(0));
        });
    }

    private static Mesh Make()
    {
        const int sides = 40;
        const float thickness = 0.16f;
        var light = new LightMesh { IsTinted = true };
        for (int i = 0; i < sides; i++)
        {
            Vector3 from = At(i), to = At(i + 1), deep = new(0, 0, 2 * thickness * Scale), inwards = (new Vector3(0, Radius * Scale, 0) - from) * 0.07f;
            light.Sheet(from - deep / 2, to - deep / 2, deep, 0.9f);
            light.Sheet(from, to, inwards, 0.95f, 0);
        }

        return light.Build("Ring");

        static Vector3 At(int side)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
            return new Vector3(sin * Radius, cos * Radius + Radius, 0) * Scale;
        }
    }
}
