using VirovovIror.Cameras;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Zones on the ground that change how one sees the vehicle; a level stretches them.</summary>
internal static class CameraZones
{
    /// <summary>Where a stunt is watched from the side, and where that ends.</summary>
    public static void Action(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<ActionCameraTriggerController>();
    }

    /// <summary>Under a low roof.</summary>
    public static void Low(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<CameraSettingsCollider>();
    }

    /// <summary>The view turns with the vehicle.</summary>
    public static void Turning(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<VirovovIror.Levels.LevelElement>();
        root.Add<VehicleCameraModeTrigger>();
    }
}
