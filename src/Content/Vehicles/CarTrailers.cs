using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>What cars pull: a box, a boat, a caravan.</summary>
internal static class CarTrailers
{
    /// <summary>Height of the ball on cars.</summary>
    private const float BallHeight = 0.46f;

    public static VehicleModel Box() => new TrailerKit
    {
        Name = "Box trailer",
        Paint = Color.Hex(0xF1EFE8),
        Load = Bounds.FromCorners(new(-.88f, .48f, -1.45f), new(.88f, 2.02f, 1.45f)),
        Axles = [-.6f],
        Track = 1.62f,
        Coupling = new(0, BallHeight, 3.1f),
        RearLamp = new(.62f, .42f, -1.50f),
        Build = (builder, level) =>
        {
            builder.Finish = Paint;
            builder.Box(new(0, 1.27f, 0), new(1.56f, 1.50f, 2.9f), level == 0 ? .05f : 0);
            builder.Finish = Frame;
            builder.Box(new(0, .49f, 0), new(1.40f, .09f, 2.8f));
            AddMudguards(builder, -.6f, .81f, level);
            builder.Finish = Steel;
            foreach (int side in new[] { -1, 1 })
            {
                builder.Box(new(side * .782f, .545f, 0), new(.02f, .07f, 2.86f));
                builder.Box(new(side * .782f, 1.99f, 0), new(.02f, .05f, 2.86f));
                if (level > 0) continue;
                // Doors at the rear with a lock rod each.
                builder.Box(new(side * .39f, 1.25f, -1.458f), new(.70f, 1.36f, .012f), .004f);
                builder.Rod(new(side * .10f, .60f, -1.475f), new(side * .10f, 1.94f, -1.475f), .012f, .012f, 6);
            }

            if (level > 0) return;
            // Hinges at the outer edges, reflectors above, and whose it is.
            builder.Finish = Black;
            foreach (int side in new[] { -1, 1 })
            {
                foreach (float y in new[] { .78f, 1.25f, 1.72f }) builder.Box(new(side * .735f, y, -1.468f), new(.09f, .06f, .016f), .004f);
                builder.Box(new(side * .17f, 1.18f, -1.478f), new(.12f, .035f, .02f), .005f);
            }

            builder.Finish = TailGlass;
            foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .70f, 1.93f, -1.462f), new(.10f, .035f, .016f));
            builder.Finish = PlateBlue;
            SolidLetters.Add(builder, "HALVESK", new(.42f, 1.52f, -1.466f), Vector3.UnitX, Vector3.UnitY, .09f);
            foreach (int side in new[] { -1, 1 })
                SolidLetters.Add(builder, "HALVESK", new(side * .784f, 1.42f, 0), new(0, 0, side), Vector3.UnitY, .26f);
        }
    }.Make();

    public static VehicleModel Boat() => new TrailerKit
    {
        Name = "Boat trailer",
        Paint = Color.Hex(0x2F7F93),
        Load = Bounds.FromCorners(new(-1.0f, .45f, -2.35f), new(1.0f, 1.95f, 2.45f)),
        Axles = [.1f, -.6f],
        Track = 1.86f,
        Coupling = new(0, BallHeight, 3.35f),
        RearLamp = new(.74f, .50f, -2.42f),
        Build = BoatHull.Add
    }.Make();

    public static VehicleModel Caravan() => new TrailerKit
    {
        Name = "Caravan",
        Paint = Color.Hex(0xE98A1F),
        Load = Bounds.FromCorners(new(-1.1f, .42f, -2.5f), new(1.1f, 2.58f, 2.5f)),
        Axles = [-.1f],
        Track = 1.92f,
        Coupling = new(0, BallHeight, 3.5f),
        RearLamp = new(.78f, .60f, -2.50f),
        Build = CaravanBody.Add
    }.Make();

    internal static void AddMudguards(MeshBuilder builder, float z, float x, int level)
    {
        builder.Finish = Black;
        int parts = level == 0 ? 8 : 4;
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < parts; i++)
            {
                Vector3 a = Rim(i), b = Rim(i + 1), width = new(.13f, 0, 0);
                builder.Quad(a - width, b - width, b + width, a + width);
                builder.Quad(a + width, b + width, b - width, a - width);
            }

            Vector3 Rim(int i)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * (.08f + .84f * i / parts));
                return new(side * x, .30f + .36f * sin, z - .36f * cos);
            }
        }
    }
}
