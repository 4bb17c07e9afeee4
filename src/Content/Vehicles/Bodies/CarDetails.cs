using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What is screwed onto a body: mirrors, handles, plates, pipes.</summary>
internal static class CarDetails
{
    public static void Add(MeshBuilder builder, CarShape shape, int level)
    {
        AddFloor(builder, shape);
        foreach (int side in new[] { -1, 1 })
        {
            AddMirror(builder, shape, side, level);
            if (level > 0) continue;
            foreach (var (z, y) in shape.Handles) AddHandle(builder, shape.Tub, side, (float)z, (float)y);
        }

        AddPlate(builder, shape.PlateText, shape.FrontPlatePlace, 1, level);
        AddPlate(builder, shape.PlateText, shape.RearPlatePlace, -1, level);
        foreach (var end in shape.Exhausts)
        {
            AddPipe(builder, end, level);
            if (shape.Exhausts.Length > 1) AddPipe(builder, end with { X = -end.X }, level);
        }

        if (shape.Coupling is { } ball) AddTowBar(builder, ball);
    }

    /// <param name="facing">1: to the front, -1: to the rear.</param>
    public static void AddPlate(MeshBuilder builder, string text, Vector3 middle, int facing, int level, float width = 0.52f,
        float height = 0.13f)
    {
        Vector3 right = new(-facing, 0, 0), up = Vector3.UnitY, forward = new(0, 0, facing);
        builder.Finish = Finishes.Black;
        if (level == 0) builder.Box(middle - forward * 0.008f, new(width + 0.02f, height + 0.02f, 0.016f));
        else Panel(-width / 2 - 0.015f, width / 2 + 0.015f, 0.008f, 0.03f);
        builder.Finish = Finishes.Plate;
        Panel(-width / 2, width / 2, level == 0 ? 0.002f : 0.012f);
        if (level > 0)
        {
            // The letters melt into one grey bar.
            builder.Finish = Finishes.PlateBlue with { Writing = true };
            Panel(-width / 2, -width / 2 + 0.04f, 0.014f);
            builder.Finish = new Finish(new Color(0.42f, 0.43f, 0.46f)) { Writing = true };
            height *= 0.55f;
            Panel(-width * 0.28f, width * 0.34f, 0.016f);
            return;
        }

        builder.Finish = Finishes.PlateBlue with { Writing = true }; // turned round with the letters
        Panel(-width / 2, -width / 2 + 0.04f, 0.003f);
        builder.Finish = Finishes.PlateInk;
        SolidLetters.Add(builder, text, middle + right * 0.024f + forward * 0.004f, right, up, height * 0.70f);

        void Panel(float from, float to, float before, float rim = 0)
        {
            Vector3 place = middle + forward * before, half = up * ((height + rim) / 2);
            builder.Quad(place + right * from - half, place + right * from + half, place + right * to + half, place + right * to - half);
        }
    }

    /// <summary>Closes the body from below, for its shadow and low cameras.</summary>
    private static void AddFloor(MeshBuilder builder, CarShape shape)
    {
        float from = shape.Tub.Front[0] - 0.1f, to = shape.Tub.Rear[0] + 0.1f, y = shape.Tub.Lower[0] + 0.02f;
        builder.Finish = Finishes.Well;
        foreach (var (a, b, start, end) in shape.Floor(from, to, y, 0.03f))
            builder.Quad(new(-end, y, b), new(end, y, b), new(start, y, a), new(-start, y, a));
    }

    private static void AddMirror(MeshBuilder builder, CarShape shape, int side, int level)
    {
        var middle = shape.Mirror with { X = side * shape.Mirror.X };
        var size = shape.MirrorSize;
        builder.Finish = Finishes.Paint;
        if (level > 0)
        {
            builder.Box(middle, size * 0.92f);
            AddGlass();
            return;
        }

        builder.Box(middle, size, shape.MirrorBevel);
        builder.Finish = Finishes.Black;
        float belt = MathF.Min(middle.Y - size.Y * 0.34f, shape.Tub.Upper[middle.Z] - 0.03f);
        var foot = new Vector3(side * (shape.Tub.SideAt(middle.Z, belt) - 0.02f), belt, middle.Z);
        builder.Rod(foot, middle - new Vector3(side * size.X * 0.3f, size.Y * 0.34f, 0), 0.03f, 0.022f, 8);
        AddGlass();
        builder.Finish = Finishes.Indicator with { Channel = side > 0 ? VehicleLamps.Right : VehicleLamps.Left };
        builder.Box(middle + new Vector3(side * size.X * 0.40f, -size.Y * 0.05f, size.Z * 0.36f), new(size.X * 0.24f, 0.014f, 0.02f));

        void AddGlass()
        {
            float half = shape.MirrorGlass.X / 2, height = shape.MirrorGlass.Y / 2, z = middle.Z - size.Z / 2 - 0.001f;
            builder.Finish = Finishes.Glass;
            builder.Quad(new(middle.X - half, middle.Y - height, z), new(middle.X - half, middle.Y + height, z),
                new(middle.X + half, middle.Y + height, z), new(middle.X + half, middle.Y - height, z));
        }
    }

    private static void AddHandle(MeshBuilder builder, Loft tub, int side, float z, float y)
    {
        float x = tub.SideAt(z, y);
        builder.Finish = Finishes.Gap;
        builder.Box(new(side * (x - 0.002f), y - 0.004f, z), new(0.008f, 0.05f, 0.15f));
        builder.Finish = Finishes.Paint;
        builder.Box(new(side * (x + 0.014f), y + 0.004f, z), new(0.022f, 0.026f, 0.19f), 0.008f);
    }

    private static void AddPipe(MeshBuilder builder, Vector3 end, int level)
    {
        int sides = level == 0 ? 12 : 6;
        const float Radius = 0.042f;
        var from = end + new Vector3(0, 0, 0.16f);
        builder.Finish = Finishes.Chrome;
        builder.Rod(from, end, Radius, Radius, sides);
        builder.Finish = Finishes.Gap;
        builder.Rod(end + new Vector3(0, 0, 0.01f), end - new Vector3(0, 0, 0.001f), Radius * 0.82f, Radius * 0.82f, sides);
    }

    private static void AddTowBar(MeshBuilder builder, Vector3 ball)
    {
        builder.Finish = Finishes.Frame;
        builder.Box(ball + new Vector3(0, -0.10f, 0.14f), new(0.05f, 0.05f, 0.30f));
        builder.Rod(ball + new Vector3(0, -0.12f, 0), ball, 0.018f, 0.015f, 8);
        builder.Finish = Finishes.Steel;
        builder.Ball(ball, 0.025f, 1);
    }
}
