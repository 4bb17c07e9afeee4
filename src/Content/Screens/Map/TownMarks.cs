using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>
/// The signs over the town that maps paint, and the radar round the small one. Whatever carries a <see cref="MRObjectDetectedOnRadar"/>
/// finds its way there.
/// </summary>
internal static class TownMarks
{
    private const string sign = "Prefabs/Map/Sign", farSign = "Prefabs/Map/FarSign", vehicle = "Prefabs/Map/Vehicle";

    /// <summary>Metres; higher than all houses, so that it can be looked at from above with a camera.</summary>
    private const float height = 100;

    public static void Register()
    {
        Assets.RegisterTemplate(sign, root => AddPointer<SignFace>(root));
        Assets.RegisterTemplate(farSign, root => AddPointer<SignFace>(root).isFar = true);
        Assets.RegisterTemplate(vehicle, root => AddPointer<VehicleFace>(root));
    }

    public static void Add()
    {
        var plane = new SceneObject("Map plane");
        plane.Transform.Position = new Vector3(0, height, 0);
        plane.Add<MRMap>(map =>
        {
            map.mapPlane = plane.Transform;
            map.pointerTemplates =
            [
                new() { objectType = Radar3DObjectType.TARGET, pointer = Load(sign) },
                new() { objectType = Radar3DObjectType.ENEMY, pointer = Load(vehicle) }
            ];
        });
        new SceneObject("Map camera").Add<MRCameraFollowAfterTarget>().Transform.Position = new Vector3(0, 2 * height, 0);

        var dial = new SceneObject("Radar");
        dial.Add<MRRadar>(radar =>
        {
            (radar.targetRadarObject, radar.enemyRadarObject) = (Load(farSign), Load(vehicle));
            radar.radarDistance = 0; // whatever the small map itself does not show has one
            radar.dotsParent = new SceneObject("Dots", dial.Transform).Transform;
        });

        const float farthest = 1e6f;
        var north = new SceneObject("North");
        north.Transform.Position = new Vector3(0, 0, farthest);
        north.Add<MapMark>().sign = MapSignKind.North;
        new SceneObject("Chosen place").Add<ChosenPlace>();
    }

    private static MRRadarPointer Load(string path) => Assets.Load<SceneObject>(path)!.Get<MRRadarPointer>()!;

    private static T AddPointer<T>(SceneObject root) where T : PointerFace, new()
    {
        var face = root.Add<T>();
        root.Add<MRRadarPointer>().drawnParts = [face];
        return face;
    }
}
