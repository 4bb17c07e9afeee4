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

        foreach (var gate in city.Entries)
        {
            if (city.IsIce(Behind(gate)))
                AddOnIce(root, city, gate);
        }
    }

    /// <summary>On a frozen lake nothing but the bays says how far it goes: from the gap in the bank of snow to behind them.</summary>
    private static void AddOnIce(Transform root, City city, Entry gate)
    {
        const float around = 8; // metres
        Bay[] bays = [.. city.Bays.Where(bay => city.IsIce(new Vector2(bay.At.X, bay.At.Z)))];
        if (bays.Length == 0)
            return;

        Vector2 from = gate.Side.At(gate.From, gate.Side.Depth + 1), to = gate.Side.At(gate.To, gate.Side.Depth + 1);
        var (least, most) = (Vector2.Min(from, to), Vector2.Max(from, to));
        foreach (var bay in bays)
        {
            var at = new Vector2(bay.At.X, bay.At.Z);
            (least, most) = (Vector2.Min(least, at - new Vector2(around)), Vector2.Max(most, at + new Vector2(around)));
        }

        Add(root, bays[0].Place, MapNames.KeyOf(bays[0].Place), (least + most) / 2, 0, most - least, Behind(gate), bays[0].At.Y);
    }

    private static Vector2 Behind(Entry gate) => gate.Side.At(gate.Way, gate.Side.Depth + Inside);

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
