using Kerbline.Content.Sceneries.Plots;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>A house in its garden, with a steep roof and a drive.</summary>
internal static class FamilyHouse
{
    private const float FloorHeight = 3, Eaves = 0.5f, WindowBay = 3;

    private static readonly FacadeLayer[] layers = [FacadeLayer.Cottage, FacadeLayer.Cottage, FacadeLayer.Villa,
        FacadeLayer.Plaster, FacadeLayer.Brick];

    private static Finish Zinc => HouseLook.Plain(0xB7BCBE);

    /// <param name="Pitch">Metres that it rises in one.</param>
    internal readonly record struct Roof(Finish Tiles, float Pitch);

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

        var roof = AddRoof(corners, top, mesh, look, chance);
        AddDrive(home, mesh);
        var annexes = new List<SolidHouse>();
        // What follows makes neighbours differ. It is drawn last, so that the houses themselves stay as they are.
        var front = new Wall(corners[0], corners[1]);
        AddPipes(mesh, front, new Wall(corners[2], corners[3]), foot, top);
        HouseNumber.Add(home, front, mesh, foot);
        AddPorch(mesh, front, look, roof, foot, isGabled: chance.Happens(0.4f));
        if (chance.Happens(0.45f))
            annexes.Add(BayWindow.Add(front, mesh, look, roof.Tiles, front.Length / 2 + (home.HasDriveLeft ? 2.25f : -2.25f), foot));
        if (chance.Happens(floors == 1 ? 0.85f : 0.4f))
            AddDormers(mesh, front, look, roof, top, isWide: chance.Happens(0.45f));
        if (chance.Happens(0.65f))
            annexes.Add(HomeGarage.Add(home, mesh, look, roof.Tiles, chance));
        return new SolidHouse(corners, foot, top) { Annexes = annexes };
    }

    /// <summary>With the door between two windows, and one more at each end.</summary>
    private static void AddFront(Wall wall, HouseMesh mesh, HouseLook look, float foot)
    {
        float door = MathF.Min(6, wall.Length), side = (wall.Length - door) / 2;
        var entrance = look.Finish(FacadeLayer.Entrance, look.Tint);
        wall.Add(mesh.Plain, entrance, side, side + door, foot, foot + FloorHeight, 0, new Rect(0, 0, 1, 0.47f), 0.65f);
        // One window of its picture, in the middle of what is left.
        var end = look.Finish(FacadeLayer.Cottage, look.Tint);
        var window = new Rect((WindowBay - side) / 2 / FacadeCanvas.Width, 0, side / FacadeCanvas.Width, 0.47f);
        wall.Add(mesh.Plain, end, 0, side, foot, foot + FloorHeight, 0, window, 0.65f);
        wall.Add(mesh.Plain, end, side + door, wall.Length, foot, foot + FloorHeight, 0, window, 0.65f);
        float middle = wall.Length / 2;
        wall.Beam(mesh.Details, HouseLook.Plain(0xB9B2A6), middle - 1, middle + 1, foot, foot + 0.16f, 1.1f);
    }

    /// <summary>A slab over the door, or a little roof on two posts.</summary>
    private static void AddPorch(HouseMesh mesh, Wall front, HouseLook look, Roof roof, float foot, bool isGabled)
    {
        float middle = front.Length / 2;
        if (!isGabled)
        {
            front.Beam(mesh.Details, HouseLook.Plain(0xD9D2C4), middle - 1.1f, middle + 1.1f, foot + 2.7f, foot + 2.82f, 1.2f);
            return;
        }

        const float half = 1.05f, depth = 1.15f, height = 2.5f, post = 0.12f;
        SmallRoof.Add(mesh.Plain, front, middle - half, middle + half, foot + height, depth, -0.5f, roof.Tiles, look.Finish(FacadeLayer.Plain, Color.Hex(0xF4F0E6)));
        foreach (float side in (ReadOnlySpan<float>)[middle - half, middle + half - post])
            front.Beam(mesh.Details, HouseLook.Trim, side, side + post, foot, foot + height + 0.05f, depth, depth - post);
    }

    /// <summary>From the gutters down to the ground, at opposite corners.</summary>
    private static void AddPipes(HouseMesh mesh, Wall front, Wall back, float foot, float top)
    {
        const float radius = 0.05f, before = 0.1f, aside = 0.3f;
        mesh.Details.Finish = Zinc;
        foreach (var wall in (ReadOnlySpan<Wall>)[front, back])
        {
            float along = wall.Length - aside;
            Vector3 bend = wall.At(along, top - 0.85f, before);
            mesh.Details.Rod(wall.At(along, foot, before), bend, radius, radius, 4);
            mesh.Details.Rod(bend, wall.At(along, top - 0.5f, Eaves), radius, radius, 4);
        }
    }

    /// <summary>Two small ones, or a wide one in the middle.</summary>
    private static void AddDormers(HouseMesh mesh, Wall front, HouseLook look, Roof roof, float top, bool isWide)
    {
        const float behind = 0.35f;
        float half = isWide ? 1.6f : 0.8f, foot = top + behind * roof.Pitch - 0.1f, eaves = foot + (isWide ? 1.7f : 1.35f);
        // The window without the wall beside it.
        var window = isWide ? new Rect(0.04f, 0.075f, 0.42f, 0.33f) : new Rect(0.11f, 0.13f, 0.28f, 0.26f);
        var wall = look.Finish(isWide ? FacadeLayer.Villa : FacadeLayer.Cottage, look.Tint);
        float back = -(eaves + SmallRoof.Rise(2 * half) - top) / roof.Pitch;
        foreach (float share in isWide ? (ReadOnlySpan<float>)[0.5f] : [0.24f, 0.76f])
        {
            float left = front.Length * share - half, right = left + 2 * half;
            front.Add(mesh.Plain, wall, left, right, foot, eaves, -behind, window);
            var cheeks = mesh.Plain;
            cheeks.Finish = look.Finish(FacadeLayer.Plain, look.Tint);
            cheeks.Quad(front.At(left, foot, back), front.At(left, eaves, back), front.At(left, eaves, -behind), front.At(left, foot, -behind));
            cheeks.Quad(front.At(right, foot, -behind), front.At(right, eaves, -behind), front.At(right, eaves, back), front.At(right, foot, back));
            SmallRoof.Add(mesh.Plain, front, left, right, eaves, -behind, back, roof.Tiles, look.Finish(FacadeLayer.Plain, look.Tint));
        }
    }

    /// <summary>Ridge along the front, gutters at both eaves.</summary>
    internal static Roof AddRoof(Vector2[] corners, float top, HouseMesh mesh, HouseLook look, Chance chance)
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
        AddGutter(new Wall(corners[0], corners[1]));
        AddGutter(new Wall(corners[2], corners[3]));
        return new Roof(tiles, rise / half);

        void AddGutter(Wall wall) => wall.Beam(mesh.Details, Zinc, -Eaves, wall.Length + Eaves, top - drop - 0.1f, top - drop + 0.03f,
            Eaves + 0.11f, Eaves - 0.02f);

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
