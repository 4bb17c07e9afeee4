using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Seats, doors, dashboard and mirrors: seen through the glass, and by the driver.</summary>
internal static class InteriorKit
{
    /// <summary>Between the outer skin and what one sees inside.</summary>
    private const float DoorThickness = 0.075f;

    /// <summary>Tilt of the steering column.</summary>
    private const float ColumnTilt = 24 * MathF.PI / 180;

    public static void Add(MeshBuilder builder, CarShape shape)
    {
        var inside = shape.Interior;
        AddDoorsAndFloor(builder, shape);
        SeatKit.AddSeat(builder, inside.Driver, (float)inside.Floor);
        SeatKit.AddSeat(builder, inside.Driver with { X = -inside.Driver.X }, (float)inside.Floor);
        foreach (double row in inside.Rows)
        {
            var middle = new Vector3(0, inside.Driver.Y + 0.03f, (float)row);
            // Its backrest stands between the wheel arches.
            bool isAtWheels = middle.Z - 0.15f < shape.RearAxle.Z + shape.RearAxle.Arch.Radius;
            float width = isAtWheels
                ? (float)(shape.RearAxle.Track - shape.RearAxle.Wheel.Width) - 0.12f
                : 2 * (shape.Tub.SideAt(middle.Z, middle.Y) - DoorThickness) - 0.22f;
            SeatKit.AddBench(builder, middle, width, inside.Across);
        }

        DashKit.Add(builder, shape, WidthAt(shape, (float)inside.DashRear));
        if (inside.Mirror is { } mirror)
        {
            builder.Finish = Finishes.InnerBlack;
            builder.Box(mirror, new(0.25f, 0.07f, 0.03f), 0.01f);
            builder.Rod(mirror, mirror + new Vector3(0, 0.02f, 0.05f), 0.008f, 0.008f, 4);
        }
    }

    public static CabinModel Describe(CarShape shape)
    {
        var inside = shape.Interior;
        var mirrors = new List<MirrorModel>();
        if (inside.Mirror is { } middle)
            mirrors.Add(MirrorQuads.Make(MirrorSide.Inside, middle - new Vector3(0, 0, 0.018f), new(0.23f, 0.055f), towards: EyesOf(inside)));
        var size = shape.MirrorSize;
        foreach (int side in new[] { -1, 1 })
        {
            var place = shape.Mirror with { X = side * shape.Mirror.X, Z = shape.Mirror.Z - size.Z / 2 - 0.004f };
            mirrors.Add(MirrorQuads.Make(side < 0 ? MirrorSide.Left : MirrorSide.Right, place, shape.MirrorGlass, null));
        }

        return new CabinModel
        {
            Eyes = EyesOf(inside),
            SteeringWheel = DashKit.SteeringWheel(shape.Name, inside.Look, 0.178f),
            SteeringWheelPlace = DashKit.WheelPlace(inside),
            SteeringWheelRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, ColumnTilt),
            Dials = DashKit.Dials(inside),
            Readings = DashKit.Readings(inside),
            Map = DashKit.Map(inside),
            Mirrors = mirrors
        };
    }

    private static Vector3 EyesOf(CarInterior inside) => inside.Driver + new Vector3(0, inside.Eyes.X, inside.Eyes.Y);

    private static float WidthAt(CarShape shape, float z) => shape.Tub.SideAt(z, shape.Tub.Upper[z] - 0.15f) - DoorThickness;

    /// <summary>Door cards up to the window sill, a floor, and a shelf over the luggage.</summary>
    private static void AddDoorsAndFloor(MeshBuilder builder, CarShape shape)
    {
        const int Parts = 12;
        var inside = shape.Interior;
        // Beyond them windscreen and rear window bend round.
        float glassFront = shape.Cabin.Front[0.15f] - shape.Cabin.FrontCorner.Reach,
            glassRear = shape.Cabin.Rear[0.15f] + shape.Cabin.RearCorner.Reach;
        float front = (float)inside.DashFront - 0.12f, rear = (float)inside.RearEnd, floor = (float)inside.Floor;
        float archTop = (float)(shape.RearAxle.Arch.Y + shape.RearAxle.Arch.Radius) + 0.02f, archHalf = (float)shape.RearAxle.Arch.Radius + 0.02f,
            archFront = (float)shape.RearAxle.Z + archHalf;
        for (int i = 0; i < Parts; i++)
        {
            // Parts meet where the wheel's tub begins.
            float a = Divide(i), b = Divide(i + 1);
            foreach (int side in new[] { -1, 1 })
            {
                builder.Finish = inside.Look.Panel;
                Strip(a, b, side, 0.02f, 0.50f, DoorThickness + 0.02f, DoorThickness + 0.05f);
                Strip(a, b, side, 0.50f, 0.86f, DoorThickness + 0.05f, DoorThickness);
                builder.Finish = inside.Look.Dash;
                Strip(a, b, side, 0.86f, 1.01f, DoorThickness, 0.055f);
                if (a < glassFront && b > glassRear) Ledge(a, b, side);
            }
        }

        foreach (int side in new[] { -1, 1 })
        {
            CoachSeats.AddWheelBox(builder, side, (float)shape.RearAxle.Z, archHalf, shape.BetweenRearWheels,
                shape.Tub.SideAt((float)shape.RearAxle.Z, archTop) - DoorThickness, floor, archTop);
        }

        builder.Finish = Finishes.Carpet;
        foreach (var (a, b, start, end) in shape.Floor(front, rear, floor + 0.05f, 0.05f))
            builder.Quad(new(-start, floor, a), new(start, floor, a), new(end, floor, b), new(-end, floor, b));

        float shelfFrom = (float)(inside.Rows.Length > 0 ? inside.Rows[^1] : inside.Driver.Z) - 0.12f;
        float y = shape.Tub.Upper[rear] - 0.03f, half = WidthAt(shape, rear), halfFront = WidthAt(shape, shelfFrom);
        builder.Finish = Finishes.Carpet;
        builder.Quad(new(-halfFront, y - 0.02f, shelfFrom), new(halfFront, y - 0.02f, shelfFrom), new(half, y, rear), new(-half, y, rear));
        // The wall behind the last seats is narrower between the wheels.
        bool isBetween = shelfFrom < archFront;
        float foot = isBetween ? shape.BetweenRearWheels : shape.Tub.SideAt(shelfFrom, floor + 0.05f) - DoorThickness, step = isBetween ? archTop : floor;
        builder.Quad(new(-foot, floor, shelfFrom), new(-foot, step, shelfFrom), new(foot, step, shelfFrom), new(foot, floor, shelfFrom));
        builder.Quad(new(-halfFront, step, shelfFrom), new(-halfFront, y, shelfFrom), new(halfFront, y, shelfFrom), new(halfFront, step, shelfFrom));

        float Divide(int i) => i <= Parts * 2 / 3
            ? front + (archFront - front) * i / (Parts * 2 / 3)
            : archFront + (rear - archFront) * (i - Parts * 2 / 3) / (Parts - Parts * 2 / 3);

        // Covers the rim of the outer skin below the glass.
        void Ledge(float a, float b, int side)
        {
            Vector3 p = Sill(a, 0.055f), q = Sill(a, 0), r = Sill(b, 0), s = Sill(b, 0.055f);
            if (side > 0) builder.Quad(p, q, r, s);
            else builder.Quad(s, r, q, p);

            Vector3 Sill(float z, float depth)
            {
                float height = shape.Tub.Upper[z] + 0.015f;
                return new(side * (MathF.Min(shape.Tub.SideAt(z, height) - depth, shape.Cabin.SideAt(z, height) - (depth > 0 ? 0.05f : 0.02f))), height, z);
            }
        }

        void Strip(float a, float b, int side, float fromRow, float toRow, float fromDepth, float toDepth)
        {
            bool isAtWheel = a <= archFront + 0.001f && a > archFront - 2 * archHalf;
            if (isAtWheel)
            {
                fromRow = MathF.Max(fromRow, (archTop - floor) / (shape.Tub.Upper[a] - floor));
                if (fromRow >= toRow) return;
            }

            Vector3 p = Skin(a, fromRow, fromDepth), q = Skin(a, toRow, toDepth), r = Skin(b, toRow, toDepth), s = Skin(b, fromRow, fromDepth);
            if (side > 0) builder.Quad(p, q, r, s);
            else builder.Quad(s, r, q, p);

            Vector3 Skin(float z, float row, float depth)
            {
                float height = floor + (shape.Tub.Upper[z] - floor) * row;
                float x = shape.Tub.SideAt(z, height) - depth;
                // Above the belt it must stay within the cabin.
                if (row > 0.8f && z < glassFront) x = MathF.Min(x, shape.Cabin.SideAt(z, height) - 0.05f);
                return new(side * x, height, z);
            }
        }
    }
}
