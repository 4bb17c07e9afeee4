using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A house of the big city's centre: a town house as a base, and on many of them a tower that stands back from the street.</summary>
internal static class CentreHouse
{
    private const float FloorHeight = 3.2f, BackFromStreet = 3.2f;

    // Sandstone and sea-green glass.
    private static readonly int[] stone = [0xE9D9B8, 0xDCC49A, 0xEFE6D2, 0xD2B48A, 0xE4D2C0], glass = [0xA9D2D0, 0xBFE0DC, 0x93C0C6, 0xCFE4E6];

    public static SolidHouse Add(Plot plot, HouseMesh mesh, ShopNames names) => TownHouse.Add(plot, mesh, names);

    public static HouseLook Look(Chance chance)
    {
        var layer = chance.Pick<FacadeLayer>([FacadeLayer.Office, FacadeLayer.French, FacadeLayer.Office, FacadeLayer.Glass, FacadeLayer.Villa]);
        return new HouseLook(layer, Color.Hex(chance.Pick<int>(layer == FacadeLayer.Glass ? glass : stone)), chance.Range(1, 250) / 255f);
    }

    /// <summary>Each third tower has a second step; the highest carry a mast.</summary>
    public static void AddTower(Plot plot, HouseMesh mesh, float roof, HouseLook below)
    {
        var chance = new Chance(plot.Seed + 5);
        if (!chance.Happens(plot.IsCorner ? 0.8f : 0.42f) || Roofs.Inset(Square(plot.Corners), BackFromStreet) is not { } outline)
            return;

        var look = chance.Happens(0.55f) ? new HouseLook(FacadeLayer.Glass, Color.Hex(chance.Pick<int>(glass)), below.Windows) : below;
        int floors = chance.Range(5, 13) + (chance.Happens(0.3f) ? 8 : 0);
        float top = Add(outline, roof - 0.2f, floors);
        if (floors > 9 && Roofs.Inset(outline, 3) is { } upper)
            top = Add(upper, top - 0.2f, floors / 2);
        if (floors < 14)
            return;

        var middle = outline.Aggregate(Vector2.Zero, (sum, corner) => sum + corner) / outline.Length;
        mesh.Plain.Finish = HouseLook.Plain(0xE7E9EA);
        mesh.Plain.Box(new Vector3(middle.X, top + 7, middle.Y), new Vector3(0.5f, 14, 0.5f));

        float Add(Vector2[] corners, float foot, int count)
        {
            float height = count * FloorHeight;
            for (int i = 0; i < corners.Length; i++)
            {
                var wall = new Wall(corners[i], corners[(i + 1) % corners.Length]);
                wall.Add(mesh.Plain, look.Walls, foot, foot + height, new Rect(0, 0, wall.Count(3) / 2f, count / 2f));
                wall.Beam(mesh.Plain, HouseLook.Trim, -0.02f, wall.Length + 0.02f, foot + height - 0.3f, foot + height + 0.5f, 0.2f, -0.2f);
            }

            Roofs.Flat(mesh.Plain, corners, foot + height, HouseLook.Make(FacadeLayer.FlatRoof, Color.Hex(0xA8A49C)));
            return foot + height;
        }
    }

    /// <summary>Without the cut corner, which would make slivers.</summary>
    private static Vector2[] Square(IReadOnlyList<Vector2> corners) =>
        corners.Count == 4 ? [.. corners] : [corners[0], corners[1], corners[2], corners[3], corners[4]];
}
