using GameStateRecording;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Points of the route.</summary>
internal static class Gates
{
    public const string Visual = "Prefabs/Particles/waypoint";

    /// <summary>Metres across, up and along. A level stretches it to the width it wants.</summary>
    public static Vector3 Size { get; } = new(6, 3, 1);

    public static void Gate(SceneObject root)
    {
        AddBox(root, Size);
        root.Add<Waypoint>(gate => gate.waypointVisualPathTab = GateSigns.Paths);
        root.Add<WaypointStateRecorder>();
        root.Add<GateMark>().sign = MapSignKind.Gate;
    }

    public static void AddBox(SceneObject root, Vector3 size)
    {
        root.Layer = Layers.Number(LayerNames.Waypoints);
        root.Add<BoxShape>(box => (box.IsVolume, box.Size, box.Centre) = (true, size, new Vector3(0, size.Y / 2, 0)));
    }
}
