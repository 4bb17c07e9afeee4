using GameStateRecording;
using VirovovIror.Traffic;

namespace Kerbline.Content.Levels.Elements;

/// <summary>What a level changes in the traffic of its scenery.</summary>
internal static class Streets
{
    /// <summary>Routes of its own and closed lanes; stands anywhere.</summary>
    public static void Routes(SceneObject root) => root.Add<TrafficRouteSerializer>();

    /// <summary>The cars of a route wait until the player comes here.</summary>
    public static void Start(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<TrafficGroupTrigger>();
        root.Add<TrafficGroupTriggerStateRecorder>();
    }
}
