using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>A <see cref="VehicleMarker"/> that lays straight pieces round the vehicle's outline.</summary>
public class VehiclePlacement : VehicleMarker
{
    /// <summary>Template of one straight piece; stretched to each side.</summary>
    public SceneObject? outlineTile;

    /// <summary>Metres between cab and trailer.</summary>
    public float trailerCabSpacing = 0.5f;

    protected override string CabinTag => TagNames.TruckPlacement;

    protected override string TrailerTag => TagNames.TrailerPlacement;

    protected override void CreateVisuals(VehicleSize size)
    {
        if (outlineTile == null)
            return;

        float width = defaultOutlineWidth;
        Bounds cab = size.cabBounds, total = size.totalBounds;
        float side = total.Extents.X + width / 2;
        float front = cab.Max.Z + width / 2, back = total.Min.Z - width / 2;
        var cabin = cabOutline!;
        AddTile("CabinFront", cabin, new(cab.Centre.X, front), cab.Size.X + 2 * width, width);
        AddTile("CabinLeft", cabin, new(cab.Centre.X - side, cab.Centre.Z), width, cab.Size.Z);
        AddTile("CabinRight", cabin, new(cab.Centre.X + side, cab.Centre.Z), width, cab.Size.Z);
        if (trailerOutlines is not [var trailer, ..])
        {
            AddTile("CabinBack", cabin, new(cab.Centre.X, cab.Min.Z - width / 2), total.Size.X + 2 * width, width);
            return;
        }

        float length = total.Size.Z - cab.Size.Z - trailerCabSpacing / 2;
        float middle = total.Min.Z + length / 2 - trailerCabSpacing;
        AddTile("TrailerLeft", trailer, new(total.Centre.X - side, middle), width, length);
        AddTile("TrailerRight", trailer, new(total.Centre.X + side, middle), width, length);
        AddTile("TrailerBack", trailer, new(total.Centre.X, back), total.Size.X + 2 * width, width);
    }

    /// <param name="centre">Right and ahead of the marker's middle, in metres.</param>
    private void AddTile(string name, SceneObject outline, Vector2 centre, float width, float length)
    {
        var tile = Put(outlineTile!, outline.Transform, new Vector3(centre.X, 0, centre.Y) - outline.Transform.LocalPosition);
        tile.Name = name;
        var size = Util.CalculateObjectBounds(tile, tile.Transform.Position, tile.Transform.Rotation).Size;
        tile.Transform.LocalScale = new Vector3(width / size.X, 1, length / size.Z);
    }
}
