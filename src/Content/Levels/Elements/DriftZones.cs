using FrozenLakeCustoms;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Where sliding counts: the judge, zones in which it counts more, and the line behind which it counts no more.</summary>
internal static class DriftZones
{
    private static readonly PerRun<Mesh> carpet = new(Make);

    /// <summary>Makes a level one of drifts.</summary>
    public static void Judge(SceneObject root)
    {
        root.Add<LevelElement>();
        root.Add<PointsManager>();
        root.Add<SlidingCar>();
    }

    /// <summary>1 x 1 m; a level stretches it.</summary>
    public static void Boost(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<DriftBoostTrigger>();
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (carpet.Value, Signs.Material, false));
    }

    /// <summary>Lies on the finish.</summary>
    public static void End(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<LevelElement>();
        root.Add<EndDriftTrigger>();
    }

    private static Mesh Make()
    {
        const float half = 0.5f, rim = 0.02f, high = 0.06f; // above the snow field and the traces in it
        var mesh = new LightMesh { Color = Color.Hex(0xB07BFF) };
        mesh.Strip((-half, half), (-half, half), high, 0.22f);
        foreach (float side in (ReadOnlySpan<float>)[-half, half - rim])
        {
            mesh.Strip((side, side + rim), (-half, half), high + 0.005f, 0.85f);
            mesh.Strip((-half, half), (side, side + rim), high + 0.005f, 0.85f);
        }

        return mesh.Build("Boost");
    }
}
