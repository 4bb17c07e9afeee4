using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A house in its garden, with a steep roof and a drive.</summary>
internal static class FamilyHouse
{
    private const float FloorHeight = 3, Eaves = 0.5f;

    private static readonly FacadeLayer[] layers = [FacadeLayer.Cottage, FacadeLayer.Cottage, FacadeLayer.Villa,
        FacadeLayer.Plaster, FacadeLayer.Brick];

    public static SolidHouse Add(Plot plot, HouseMesh mesh)
    {
        var home = Home.On(plot);
        var chance = new Chance(plot.Seed + 1);
        var look = HouseLook.Of(mesh.Season, chance, layers);
        int floors = chance.Happens(0.6f) ? 2 : 1;
        float foot = plot.Height, top = foot + floors * FloorHeight;
        Vector2[] corners =
        [
            home.At(home.Left, Home.SetBack), home.At(home.Left + home.Width, Home.SetBack),
            home.At(home.Left + home.Width, Home.SetBack + home.Depth), home.At(home.Left, Home.SetBack + home.Depth)
        ];
        for (int i = 0; i < 4; i++)
        {
            var wall = new Wall(corners[i], corners[(i + 1) % 4]);
            float bays = wall.Count(3) / 2f;
            bool isFront = i == 0;
            if (isFront)
                AddFront(wall, mesh, look, foot);
            else
                wall.Add(mesh.Plain, look.Walls, foot, foot + FloorHeight, new Rect(0, 0, bays, 0.5f), 0.65f);
            if (floors > 1)
                wall.Add(mesh.Plain, look.Walls, foot + FloorHeight, top, new Rect(0, 0.5f, bays, 0.5f));
        }

        AddRoof(corners, top, mesh, look, chance);
        AddDrive(home, mesh);
        return new SolidHouse(corners, foot, top);
    }

    /// <summary>With the door in the middle.</summary>
    private static void AddFront(Wall wall, HouseMesh mesh, HouseLook look, float foot)
    {
        float door = MathF.Min(6, wall.Length), side = (wall.Length - door) / 2;
        var entrance = look.Finish(FacadeLayer.Entrance, look.Tint);
        wall.Add(mesh.Plain, entrance, side, side + door, foot, foot + FloorHeight, 0, new Rect(0, 0, 1, 0.47f), 0.65f);
        var plain = look.Finish(FacadeLayer.Plain, look.Tint);
        wall.Add(mesh.Plain, plain, 0, side, foot, foot + FloorHeight, 0, new Rect(0, 0, side / 6, 0.47f), 0.65f);
        wall.Add(mesh.Plain, plain, side + door, wall.Length, foot, foot + FloorHeight, 0, new Rect(0, 0, side / 6, 0.47f),
            0.65f);
        float middle = wall.Length / 2;
        wall.Beam(mesh.Details, HouseLook.Plain(0xD9D2C4), middle - 1.1f, middle + 1.1f, foot + 2.7f, foot + 2.82f, 1.2f);
        wall.Beam(mesh.Details, HouseLook.Plain(0xB9B2A6), middle - 1, middle + 1, foot, foot + 0.16f, 1.1f);
    }

    /// <summary>Ridge along the front.</summary>
    internal static void AddRoof(Vector2[] corners, float top, HouseMesh mesh, HouseLook look, Chance chance)
    {
        var along = Vector2.Normalize(corners[1] - corners[0]);
        var inwards = new Vector2(-along.Y, along.X);
        float half = Vector2.Distance(corners[1], corners[2]) / 2, width = Vector2.Distance(corners[0], corners[1]);
        float rise = half * chance.Range(0.75f, 0.95f), drop = rise * Eaves / half;
        var tiles = look.Finish(FacadeLayer.Tiles, Roofs.Tile(mesh.Season, chance));
        Vector3 a = At(-Eaves, -Eaves, -drop), b = At(width + Eaves, -Eaves, -drop),
            c = At(width + Eaves, 2 * half + Eaves, -drop), d = At(-Eaves, 2 * half + Eaves, -drop);
        Vector3 left = At(-Eaves, half, rise), right = At(width + Eaves, half, rise);
        Roofs.Slope(mesh.Plain, tiles, a, left, right, b);
        Roofs.Slope(mesh.Plain, tiles, c, right, left, d);
        // From below the eaves are light boards.
        var boards = HouseLook.Plain(0xD8D0C2);
        Roofs.Slope(mesh.Details, boards, b, right, left, a);
        Roofs.Slope(mesh.Details, boards, d, left, right, c);

        var gable = look.Finish(FacadeLayer.Plain, look.Tint);
        Triangle(At(0, 2 * half, 0), At(0, half, rise - 0.05f), At(0, 0, 0));
        Triangle(At(width, 0, 0), At(width, half, rise - 0.05f), At(width, 2 * half, 0));

        mesh.Plain.Finish = look.Finish(FacadeLayer.Brick, Color.Hex(0xB8705A));
        var chimney = At(width * chance.Range(0.2f, 0.8f), half * 1.3f, rise * 0.9f);
        mesh.Plain.Box(chimney, new Vector3(0.7f, 2, 0.7f));

        Vector3 At(float x, float y, float height)
        {
            var place = corners[0] + along * x + inwards * y;
            return new Vector3(place.X, top + height, place.Y);
        }

        void Triangle(Vector3 p, Vector3 q, Vector3 r)
        {
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            int first = mesh.Plain.Vertex(new Vertex(p, normal, gable) { Place = new(0, 0) });
            mesh.Plain.Vertex(new Vertex(q, normal, gable) { Place = new(0.5f, 0.5f) });
            mesh.Plain.Vertex(new Vertex(r, normal, gable) { Place = new(1, 0) });
            mesh.Plain.Triangle(first, first + 1, first + 2);
        }
    }

    private static void AddDrive(Home home, HouseMesh mesh)
    {
        var paving = HouseLook.Make(FacadeLayer.FlatRoof, Color.Hex(0xC9C0B2));
        float left = home.DriveMiddle - Home.DriveWidth / 2, right = left + Home.DriveWidth;
        Roofs.Flat(mesh.Plain, [home.At(left, 0), home.At(right, 0), home.At(right, 13), home.At(left, 13)],
            home.Plot.Height + 0.02f, paving);
        float door = home.Left + home.Width / 2;
        Roofs.Flat(mesh.Plain, [home.At(door - 0.7f, 0), home.At(door + 0.7f, 0), home.At(door + 0.7f, Home.SetBack),
            home.At(door - 0.7f, Home.SetBack)],
            home.Plot.Height + 0.02f, paving);
    }
}
