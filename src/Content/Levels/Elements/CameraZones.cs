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

    /// <summary>Under a low roof, or one would see nothing but that.</summary>
    public static void Low(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<CameraSettingsCollider>(zone => (zone.heightMax, zone.pitchAngleMin, zone.pitchAngleMax, zone.distanceMax) = (2.6f, 2, 9, 6.5f));
    }

    /// <summary>The view turns with the vehicle.</summary>
    public static void Turning(SceneObject root)
    {
        Zones.AddVolume(root);
        root.Add<VirovovIror.Levels.LevelElement>();
        root.Add<VehicleCameraModeTrigger>();
    }
}
