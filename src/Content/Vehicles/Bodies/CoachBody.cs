using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Makes the model of a bus or lorry from its numbers.</summary>
internal sealed class CoachBody
{
    /// <summary>From the camera to the middle of the vehicle. The driver's eyes stay nearer than the first of them, at any quality.</summary>
    private static readonly DistantLooks looks = new([10, 19], 24, 38, 60, 110);

    private readonly CoachShape shape;
    private Vector3[] windscreen = [];

    private CoachBody(CoachShape shape) => this.shape = shape;

    public static VehicleModel Build(CoachShape shape) => new CoachBody(shape).Build();

    private VehicleModel Build()
    {
        var lamps = new List<LampPlace>();
        Mesh open = BuildLevel(0, lamps), closed = BuildLevel(1, null);
        WheelModel[] wheels = [.. Wheels()];
        var (levels, shadow) = looks.Make(open, closed, wheels);
        foreach (var lamp in shape.MoreLamps)
        {
            var left = lamp.Channel == VehicleLamps.Right ? VehicleLamps.Left : lamp.Channel;
            lamps.Add(lamp with { Channel = left, Position = lamp.Position with { X = -lamp.Position.X } });
            lamps.Add(lamp);
        }

        return new VehicleModel
        {
            Name = shape.Name,
            Paint = shape.Paint,
            Body = open,
            Levels = levels,
            OpenUntil = looks.Closed,
            Shadow = shadow,
            Materials = VehicleMaterials.Make(),
            Wheels = wheels,
            Bounds = shape.Boxes.Aggregate((all, box) => all.Including(box)),
            Boxes = shape.Boxes,
            Lamps = lamps,
            Plates =
            [
                new(shape.PlateText, Place(shape.FrontPlate), Quaternion.Identity, new(0.5f, 0.11f)),
                new(shape.PlateText, Place(shape.RearPlate), new Quaternion(0, 1, 0, 0), new(0.5f, 0.11f))
            ],
            Exhausts = shape.Exhausts,
            EnginePlace = shape.Engine,
            Coupling = shape.Coupling,
            Cabin = Cabin(),
            Wipers = WiperKit.Make(shape),
            Windscreen = windscreen
        };
    }

    private static Vector3 Place((double Y, double Z) place) => new(0, (float)place.Y, (float)place.Z);

    private Mesh BuildLevel(int level, List<LampPlace>? lamps)
    {
        var body = Half(level, shape.RightPatches);
        if (lamps != null) LampFinder.Find(body, lamps);
        if (shape.RightPatches.Length == 0 && shape.LeftPatches.Length == 0)
        {
            body.Mirror();
        }
        else
        {
            var left = Half(level, shape.LeftPatches);
            left.Mirror(keepOriginal: false);
            body.Append(left);
        }

        var builder = new MeshBuilder { Daylight = CarBody.OutsideLight };
        body.WriteTo(builder, glass: false);
        AddDetails(builder, level);
        shape.Extras(builder, level);
        if (level == 0)
        {
            builder.Daylight = _ => 0.75f;
            shape.Inside(builder, shape.Body);
            builder.Daylight = CarBody.OutsideLight;
            builder.NextPart();
            body.WriteTo(builder, glass: true);
            windscreen = body.FindWindscreen();
        }

        builder.Tidy();
        return builder.Build(level == 0 ? shape.Name : $"{shape.Name}, closed");
    }

    private Bodywork Half(int level, Patch[] ownPatches)
    {
        var body = new Bodywork();
        shape.Body.AddTo(body, Zone.Tub, Finishes.Paint, level);
        foreach (var patch in shape.Patches.Concat(ownPatches)) Cut(body, patch, level);
        if (level == 0)
        {
            foreach (var (side, points) in shape.Seams)
            {
                foreach (var line in Outline.Along(0.014, points))
                    body.Cut(Patch.ViewOf(side), line, facet => facet.Finish.Paint > 0.9f && Reaches(side, facet), Finishes.Shut);
            }
        }

        foreach (var arch in shape.Arches) arch.AddTo(body, shape.Body, level);
        body.Tidy();
        if (level == 0) AddLining(body);
        return body;
    }

    private void Cut(Bodywork body, Patch patch, int level)
    {
        if (level < patch.From || level > patch.Until) return;
        var outline = level > 0 ? patch.Outline.Simpler : patch.Outline.Rounded(patch.Round, patch.View != View.Side);
        bool isOpen = patch.IsWindow && level == 0;
        body.Cut(patch.View, outline, facet => Reaches(patch.Side, facet), isOpen ? Finishes.Glass : patch.Finish,
            isOpen ? Zone.Glass : null, level == 0 ? (float)patch.Depth : 0);
    }

    private static bool Reaches(Side side, in Facet facet)
    {
        var facing = facet.Facing;
        return facet.Zone != Zone.Trim && side switch
        {
            Side.Nose or Side.Windscreen => facing.Z > 0.25f,
            Side.Tail or Side.RearWindow => facing.Z < -0.4f,
            Side.Top => facing.Y > 0.4f,
            _ => facing.X > 0.55f
        };
    }

    /// <summary>Walls and ceiling have an inner side.</summary>
    private static void AddLining(Bodywork body)
    {
        foreach (var facet in body.Facets.Where(facet => facet.Zone == Zone.Tub).ToArray())
            body.Add(Turned(facet.A), Turned(facet.B), Turned(facet.C), Finishes.LitLining, Zone.Trim);

        static Corner Turned(in Corner corner) => new(corner.Position, -corner.Normal);
    }

    private void AddDetails(MeshBuilder builder, int level)
    {
        CarDetails.AddPlate(builder, shape.PlateText, Place(shape.FrontPlate), 1, level);
        CarDetails.AddPlate(builder, shape.PlateText, Place(shape.RearPlate), -1, level);
        foreach (int side in new[] { -1, 1 })
        {
            var place = shape.Mirror with { X = side * shape.Mirror.X };
            var size = shape.MirrorSize;
            builder.Finish = Finishes.Black;
            builder.Box(place, size, level == 0 ? size.Z * 0.32f : 0);
            if (level > 0) continue;
            float arm = place.Y + size.Y * 0.62f, back = MathF.Min(place.Z - 0.28f, shape.Body.EndAt(arm, isFront: true) - 0.22f);
            Vector3 root = new(side * (shape.Body.SideAt(back, arm) - 0.012f), arm, back);
            builder.Rod(root, place + new Vector3(0, size.Y * 0.45f, 0), 0.022f, 0.022f, 6);
            builder.Finish = Finishes.Glass;
            float half = size.X * 0.42f, height = size.Y * 0.44f, z = place.Z - size.Z / 2 - 0.002f;
            builder.Quad(new(place.X - half, place.Y - height, z), new(place.X - half, place.Y + height, z),
                new(place.X + half, place.Y + height, z), new(place.X + half, place.Y - height, z));
        }
    }

    private static Vector3 HubOf(HeavyAxle axle, int side) => new(side * (float)axle.Across, (float)axle.Wheel.Radius, (float)axle.Z);

    private IEnumerable<WheelModel> Wheels()
    {
        var meshes = new Dictionary<IWheelShape, (Mesh Fine, DetailLevel[] Levels)>();
        int rear = 0;
        foreach (var axle in shape.Axles)
        {
            if (!meshes.TryGetValue(axle.Wheel, out var made))
            {
                var fine = axle.Wheel.Build($"{shape.Name} wheel");
                meshes[axle.Wheel] = made = (fine, looks.MakeWheels(fine, MathF.Abs((float)axle.Z)));
            }

            string end = axle.Steers ? "" : ++rear > 1 ? $"{rear}" : "";
            foreach (int side in new[] { -1, 1 })
            {
                yield return new WheelModel
                {
                    Name = $"{(axle.Steers ? 'F' : 'R')}{(side < 0 ? 'L' : 'R')}{end}",
                    Mesh = made.Fine,
                    Levels = made.Levels,
                    Place = HubOf(axle, side),
                    Radius = (float)axle.Wheel.Radius,
                    RimRadius = (float)axle.Wheel.Rim,
                    Width = (float)axle.Wheel.Width,
                    Steers = axle.Steers
                };
            }
        }
    }

    private CabinModel Cabin()
    {
        var size = shape.MirrorSize;
        return new CabinModel
        {
            Eyes = shape.Eyes,
            SteeringWheel = DashKit.SteeringWheel(shape.Name, shape.Look, 0.235f),
            SteeringWheelPlace = shape.SteeringWheel,
            SteeringWheelRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, DriverPlace.ColumnTilt),
            Dials = DriverPlace.Dials(shape.SteeringWheel),
            Readings = DriverPlace.Readings(shape.SteeringWheel),
            Mirrors = [.. new[] { -1, 1 }.Select(side => MirrorQuads.Make(side < 0 ? MirrorSide.Left : MirrorSide.Right,
                shape.Mirror with { X = side * shape.Mirror.X, Z = shape.Mirror.Z - size.Z / 2 - 0.004f }, new(size.X * 0.84f, size.Y * 0.88f), null))]
        };
    }
}
