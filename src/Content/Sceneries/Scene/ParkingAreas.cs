using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Tells the guide where the car parks and yards are, and where one drives in.</summary>
internal static class ParkingAreas
{
    private const float Height = 6;

    /// <summary>Metres behind the pavement.</summary>
    private const float Inside = 4;

    public static void Add(City city)
    {
        var root = new SceneObject("Parking areas").Transform;
        foreach (var lot in city.Lots)
        {
            var middle = lot.At(new Vector2((lot.Left + lot.Right) / 2, lot.Depth / 2));
            Vector2 size = new(lot.Right - lot.Left, lot.Depth), entry = lot.At(new Vector2(0, Inside));
            Add(root, lot.Name, MapNames.KeyOf(lot.Name), middle, Bearings.Of(lot.Inwards), size, entry, lot.Height);
        }

        foreach (var block in city.Blocks.Where(block => block.Zone == Zone.Yard))
        {
            var corners = block.Land(inwards: 0);
            Vector2 least = corners.Aggregate(Vector2.Min), most = corners.Aggregate(Vector2.Max);
            if (city.Entries.FirstOrDefault(entry => block.Sides.Contains(entry.Side)) is { Side: { } side } gate)
                Add(root, "Yard", MapNames.YardKey, (least + most) / 2, 0, most - least, side.At(gate.Way, side.Depth + Inside), side.HeightAt(gate.Way));
        }
    }

    private static void Add(Transform root, string name, string nameKey, Vector2 middle, float yaw, Vector2 size, Vector2 entry, float height)
    {
        // Only the player's vehicle meets that layer.
        var place = new SceneObject(name, root) { Layer = Layers.Number(LayerNames.Waypoints), Fixed = true };
        place.Transform.LocalPosition = new Vector3(middle.X, height, middle.Y);
        place.Transform.LocalAngles = new Vector3(0, yaw, 0);
        place.Add<BoxShape>(box => (box.IsVolume, box.Size) = (true, new Vector3(size.X, Height, size.Y)));
        place.Add<ParkingArea>(area =>
            (area.nameKey, area.triggerLayer, area.entry) = (nameKey, Layers.Of(LayerNames.Vehicle), new Vector3(entry.X, height, entry.Y)));
    }
}
