using Kerbline.Content.Sceneries.Ground;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Nobody drives on along the ground of a lake: who gets in too deep has left the map, as behind its edge.</summary>
internal static class DeepWater
{
    /// <summary>Metres below the surface: the wheels may get wet, and a boat needs water to swim.</summary>
    private const float Wading = 0.7f;

    private const float Height = 40;

    public static void Add(SceneryParts parts)
    {
        if (parts.Water == null)
            return;

        float surface = parts.Terrain.HasLake ? Landscape.WaterLevel : Waterside.Level;
        var (least, most) = parts.Terrain.Bounds;
        var (middle, size) = ((least + most) / 2, most - least);
        var water = new SceneObject("Deep water") { Layer = Layers.Number(LayerNames.EndGameArea), Fixed = true };
        water.Add<BoxShape>(box => (box.IsVolume, box.Centre, box.Size) =
            (true, new Vector3(middle.X, surface - Wading - Height / 2, middle.Y), new Vector3(size.X, Height, size.Y)));
        water.Add<EndGameTrigger>();
    }
}
