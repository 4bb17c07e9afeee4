using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What all trailers share: wheels, lamps, draw bar, detail levels.</summary>
internal sealed class TrailerKit
{
    public DistantLooks Looks { get; init; } = new([3, 5.5f, 9], 17, 27, 48, 90);

    public IWheelShape Wheel { get; init; } = new WheelShape(0.30, 0.17, 0.185) { Spokes = 6, Fill = 0.5 };

    /// <summary>False for semi-trailers: they lie on the lorry.</summary>
    public bool HasDrawBar { get; init; } = true;

    /// <summary>Solid parts; by default one box round the load.</summary>
    public Bounds[]? Boxes { get; init; }

    public required string Name { get; init; }

    public required Color Paint { get; init; }

    public string PlateText { get; init; } = "TR 35";

    /// <summary>Over everything but the draw bar.</summary>
    public required Bounds Load { get; init; }

    /// <summary>z of each axle, and the distance of its wheels.</summary>
    public required float[] Axles { get; init; }

    public required float Track { get; init; }

    /// <summary>The point that hangs on the ball.</summary>
    public required Vector3 Coupling { get; init; }

    /// <summary>Height, half width and z of the rear lamps.</summary>
    public required Vector3 RearLamp { get; init; }

    public required Action<MeshBuilder, int> Build { get; init; }

    public VehicleModel Make()
    {
        Mesh open = BuildLevel(0), closed = BuildLevel(1);
        var fine = Wheel.Build($"{Name} wheel");
        var wheelLevels = Looks.MakeWheels(fine, Axles.Max(MathF.Abs));
        WheelModel[] wheels = [.. Axles.SelectMany((z, axle) => new[] { -1, 1 }.Select(side => new WheelModel
        {
            Name = $"R{(side < 0 ? 'L' : 'R')}{(axle == 0 ? "" : axle + 1)}",
            Mesh = fine,
            Levels = wheelLevels,
            Place = new(side * Track / 2, (float)Wheel.Radius, z),
            Radius = (float)Wheel.Radius,
            RimRadius = (float)Wheel.Rim,
            Width = (float)Wheel.Width
        }))];
        var (levels, shadow) = Looks.Make(open, closed, wheels);
        return new VehicleModel
        {
            Name = Name,
            Paint = Paint,
            Body = open,
            Levels = levels,
            OpenUntil = Looks.Closed,
            Shadow = shadow,
            Materials = VehicleMaterials.Make(),
            Bounds = Load.Including(Coupling),
            Boxes = Boxes ?? [Load],
            Coupling = Coupling,
            Plates = [new(PlateText, PlatePlace, new Quaternion(0, 1, 0, 0), new(0.5f, 0.11f))],
            Lamps = [.. Lamps()],
            Wheels = wheels
        };
    }

    private Vector3 PlatePlace => new(0, RearLamp.Y, RearLamp.Z - 0.012f);

    private Mesh BuildLevel(int level)
    {
        var builder = new MeshBuilder { Daylight = CarBody.OutsideLight };
        Build(builder, level);
        if (HasDrawBar) AddDrawBar(builder, level);
        AddRearLamps(builder, level);
        foreach (float z in Axles)
        {
            builder.Finish = Finishes.Frame;
            builder.Box(new(0, (float)Wheel.Radius, z), new(Track, 0.05f, 0.06f));
        }

        builder.Tidy();
        return builder.Build(level == 0 ? Name : $"{Name}, closed");
    }

    private void AddDrawBar(MeshBuilder builder, int level)
    {
        var neck = new Vector3(0, Coupling.Y - 0.02f, Coupling.Z - 0.28f);
        float front = Load.Max.Z;
        builder.Finish = Finishes.Steel;
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 foot = new(side * Load.Size.X * 0.30f, Coupling.Y - 0.04f, front - 0.3f), way = neck - foot;
            float length = way.Length();
            var place = builder.Place;
            builder.Place = Matrix4x4.CreateRotationY(MathF.Atan2(way.X, way.Z)) * Matrix4x4.CreateTranslation((foot + neck) / 2) * place;
            builder.Box(Vector3.Zero, new(0.06f, 0.09f, length));
            builder.Place = place;
        }

        builder.Finish = Finishes.Black;
        builder.Box(Coupling + new Vector3(0, 0.01f, -0.14f), new(0.075f, 0.075f, 0.34f), 0.02f);
        builder.Finish = Finishes.Steel;
        var wheelPlace = new Vector3(0.13f, 0, Coupling.Z - 0.46f);
        builder.Rod(wheelPlace with { Y = 0.14f }, wheelPlace with { Y = Coupling.Y + 0.26f }, 0.024f, 0.024f, 8);
        builder.Finish = Finishes.Tyre;
        builder.Rod(wheelPlace + new Vector3(-0.03f, 0.10f, 0), wheelPlace + new Vector3(0.03f, 0.10f, 0), 0.10f, 0.10f, 12);
    }

    private void AddRearLamps(MeshBuilder builder, int level)
    {
        if (level == 0)
        {
            builder.Finish = Finishes.Black;
            builder.Box(RearLamp with { X = 0, Z = RearLamp.Z + 0.03f }, new(2 * RearLamp.X + 0.26f, 0.13f, 0.04f), 0.008f);
        }

        foreach (int side in new[] { -1, 1 })
        {
            Cell(-0.085f, 0.08f, Finishes.TailLamp);
            Cell(0, 0.08f, Finishes.BrakeLamp);
            Cell(0.085f, 0.08f, Finishes.Indicator with { Channel = side > 0 ? VehicleLamps.Right : VehicleLamps.Left });

            void Cell(float x, float width, Finish finish)
            {
                builder.Finish = finish;
                builder.Box(new(side * (RearLamp.X + x), RearLamp.Y, RearLamp.Z), new(width, 0.09f, 0.03f));
            }
        }

        CarDetails.AddPlate(builder, PlateText, PlatePlace, -1, level);
    }

    private IEnumerable<LampPlace> Lamps()
    {
        foreach (int side in new[] { -1, 1 })
        {
            var place = RearLamp with { X = side * RearLamp.X, Z = RearLamp.Z - 0.03f };
            foreach (var channel in new[] { VehicleLamps.Tail, VehicleLamps.Brake, side < 0 ? VehicleLamps.Left : VehicleLamps.Right })
                yield return new(channel, place, -Vector3.UnitZ, LampFinder.ColorOf(channel), 0.4f);
        }
    }
}
