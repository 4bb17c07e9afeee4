using Kerbline.Content.Sceneries.Ground;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Nobody drives on along the ground of a lake: who gets in too deep has left the map, as behind its edge. He is told so as soon as his wheels get wet.
/// Trailers do not count: boats are put into the water.
/// </summary>
internal static class DeepWater
{
    /// <summary>Metres below the surface: the wheels may get wet, and a boat needs water to swim.</summary>
    private const float Wading = 0.7f;

    private const float Height = 40;

    public static void Add(SceneryParts parts)
    {
        if (parts.WaterLevel is not { } surface)
            return;

        var (least, most) = parts.Terrain.Bounds;
        var (middle, size) = ((least + most) / 2, most - least);
        Fill("Shore", LayerNames.WarningArea, surface).Add<ShoreWarning>(warning => warning.levelEndZoneWarningLocaleKey = "deepWater");
        Fill("Deep water", LayerNames.EndGameArea, surface - Wading).Add<DeepEnd>(end => end.reasonKey = "lostWater");

        SceneObject Fill(string name, string layer, float top)
        {
            var water = new SceneObject(name) { Layer = Layers.Number(layer), Fixed = true };
            water.Add<BoxShape>(box => (box.IsVolume, box.Centre, box.Size) =
                (true, new Vector3(middle.X, top - Height / 2, middle.Y), new Vector3(size.X, Height, size.Y)));
            return water;
        }
    }

    private static bool IsTrailer(Collider collider) => collider.Object.GetInParents<Trailer>() != null;

    private sealed class ShoreWarning : EndGameWarningTrigger
    {
        protected override void VehicleEnteredTrigger(Collider collider)
        {
            if (!IsTrailer(collider))
                base.VehicleEnteredTrigger(collider);
        }
    }

    private sealed class DeepEnd : EndGameTrigger
    {
        protected override void VehicleEnteredTrigger(Collider collider)
        {
            if (!IsTrailer(collider))
                base.VehicleEnteredTrigger(collider);
        }
    }
}
