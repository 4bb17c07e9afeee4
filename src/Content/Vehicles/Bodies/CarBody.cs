using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Makes the model of a car from its numbers.</summary>
internal sealed class CarBody
{
    private static readonly DistantLooks looks = new([3, 5.5f, 9], 17, 27, 48, 90);

    private readonly CarShape shape;
    private Vector3[] windscreen = [];

    private CarBody(CarShape shape) => this.shape = shape;

    public static VehicleModel Build(CarShape shape) => new CarBody(shape).Build();

    private VehicleModel Build()
    {
        var lamps = new List<LampPlace>();
        Mesh open = BuildLevel(0, lamps), closed = BuildLevel(1, null);
        var wheels = Wheels();
        var (levels, shadow) = looks.Make(open, closed, wheels);
        var size = Measure();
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
            Bounds = size,
            Boxes = Boxes(size),
            Lamps = lamps,
            Plates = Plates(),
            Exhausts = [.. Exhausts()],
            EnginePlace = new(0, 0.6f, (float)shape.FrontAxle.Z),
            Coupling = shape.Coupling,
            Cabin = InteriorKit.Describe(shape),
            Wipers = WiperKit.Make(shape),
            LooseParts = [.. Bumpers(size), .. Mirrors()],
            Windscreen = windscreen,
            OverBonnet = OverBonnet()
        };
    }

    /// <summary>Before the windscreen, so high that the bonnet fills the lowest seventh of a picture that looks down a little.</summary>
    private Vector3 OverBonnet()
    {
        const float Slope = 0.40f, Clear = 0.08f, Step = 0.05f;
        float z = (float)shape.Interior.DashFront + 0.04f, front = shape.Tub.EndAt(0.7f, isFront: true), y = shape.Tub.DeckAt(0, z) + Clear;
        for (float ahead = z; ahead < front; ahead += Step) y = MathF.Max(y, shape.Tub.DeckAt(0, ahead) + Slope * (ahead - z));
        return new(0, y, z);
    }

    private Mesh BuildLevel(int level, List<LampPlace>? lamps)
    {
        var body = new Bodywork();
        shape.Tub.AddTo(body, Zone.Tub, Finishes.Paint, level);
        if (level == 0) OpenDeck(body);
        foreach (var cut in shape.Cuts) body.Cut(View.Top, cut, facet => facet.Facing.Y > 0.3f, null);

        shape.Cabin.AddTo(body, Zone.Cabin, Finishes.Paint, level);
        Scribe(body);
        foreach (var patch in shape.Patches) Cut(body, patch, level);
        if (level == 0) CutSeams(body);
        CutSills(body);
        shape.FrontAxle.Arch.AddTo(body, shape.Tub, level);
        // Only steered wheels need much room.
        (shape.RearAxle.Arch with { Depth = shape.Tub.SideAt((float)shape.RearAxle.Z, 0.7f) - shape.BetweenRearWheels - 0.03 }).AddTo(body, shape.Tub, level);
        body.Tidy();
        if (lamps != null) LampFinder.Find(body, lamps);
        if (level == 0) AddLining(body);
        body.Mirror();

        var builder = new MeshBuilder { Daylight = OutsideLight };
        body.WriteTo(builder, glass: false);
        CarDetails.Add(builder, shape, level);
        shape.Extras?.Invoke(builder, level);
        if (level == 0)
        {
            builder.Daylight = _ => 0.75f;
            InteriorKit.Add(builder, shape);
            builder.Daylight = OutsideLight;
            builder.NextPart();
            body.WriteTo(builder, glass: true);
            windscreen = body.FindWindscreen();
        }

        builder.Tidy();
        return builder.Build(level == 0 ? shape.Name : $"{shape.Name}, closed");
    }

    /// <summary>Near the road less of the sky is seen.</summary>
    internal static float OutsideLight(Vector3 place) => Math.Clamp(0.35f + 1.1f * place.Y, 0.35f, 1);

    /// <summary>Parts the triangles where nose and tail end, so that lamps reach round the corner up to a clean edge.</summary>
    private void Scribe(Bodywork body)
    {
        body.Cut(View.Side, Outline.Of(shape.NoseFrom, 0, 5, 0, 5, 2, shape.NoseFrom, 2), facet => facet.Zone == Zone.Tub, Finishes.Paint);
        body.Cut(View.Side, Outline.Of(shape.TailFrom, 0, -5, 0, -5, 2, shape.TailFrom, 2), facet => facet.Zone == Zone.Tub, Finishes.Paint);
    }

    private void Cut(Bodywork body, Patch patch, int level)
    {
        // From some metres away the panes still stand apart, but nobody looks through them.
        int until = patch.IsWindow ? Math.Max(patch.Until, 1) : patch.Until;
        if (level < patch.From || level > until && patch.Finish.Glow == 0) return;
        var outline = level > 0 ? patch.Outline.Simpler : patch.Outline.Rounded(patch.Round, patch.View != View.Side);
        bool isOpen = patch.IsWindow && level == 0;
        body.Cut(patch.View, outline, facet => Reaches(patch.Side, facet), patch.IsWindow && !isOpen ? Finishes.FarGlass : patch.Finish, isOpen ? Zone.Glass : null,
            level == 0 ? (float)patch.Depth : 0);
    }

    private bool Reaches(Side side, in Facet facet)
    {
        var facing = facet.Facing;
        return side switch
        {
            Side.Nose => facet.Zone == Zone.Tub && facet.Middle.Z > shape.NoseFrom,
            Side.Tail => facet.Zone == Zone.Tub && facet.Middle.Z < shape.TailFrom,
            Side.Flank => facet.Zone == Zone.Tub && facing.X > 0.45f,
            Side.Top => facet.Zone == Zone.Tub && facing.Y > 0.45f && facet.Middle.Y > shape.Tub.Upper[facet.Middle.Z] - 0.10f,
            Side.Windscreen => facet.Zone is Zone.Cabin or Zone.Glass && facing.Z > 0.15f && facet.Middle.Z > -0.2f,
            Side.RearWindow => facet.Zone is Zone.Cabin or Zone.Glass && facing.Z < -0.15f && facet.Middle.Z < -0.6f,
            _ => facet.Zone is Zone.Cabin or Zone.Glass && facing.X > 0.25f
        };
    }

    private void CutSeams(Bodywork body)
    {
        foreach (var (side, points) in shape.Seams)
        {
            foreach (var line in Outline.Along(0.014, Outline.Soften(0.10, points)))
                body.Cut(Patch.ViewOf(side), line, facet => facet.Finish.Paint > 0.9f && Reaches(side, facet), Finishes.Shut);
        }
    }

    private void CutSills(Bodywork body) => body.Cut(View.Side, Outline.Of(4, -0.1, 4, shape.Sill, -4, shape.Sill, -4, -0.1),
        facet => facet.Zone == Zone.Tub, Finishes.Plastic);

    /// <summary>Takes the deck out where the cabin stands on it: there one looks into the car.</summary>
    private void OpenDeck(Bodywork body)
    {
        const double Rim = 0.035;
        var foot = new List<double>();
        for (float station = 0; station <= 3; station += 0.125f)
        {
            var place = FootAt(station);
            // A little inside, so that the rim of the hole stays hidden.
            foot.AddRange([station is 0 or 3 ? -0.01 : Math.Max(place.X - Rim, 0), place.Z + (station < 1 ? -Rim : station > 2 ? Rim : 0)]);
        }

        body.Cut(View.Top, Outline.Of([.. foot]), facet => facet.Facing.Y > 0.3f, null);
    }

    /// <summary>Where a line up the cabin's wall leaves the tub.</summary>
    private Vector3 FootAt(float station)
    {
        float low = 0, high = 1;
        for (int i = 0; i < 12; i++)
        {
            float row = (low + high) / 2;
            var place = shape.Cabin.At(station, row);
            if (place.Y < shape.Tub.DeckAt(place.X, place.Z)) low = row;
            else high = row;
        }

        return shape.Cabin.At(station, high);
    }

    /// <summary>Roof and pillars have an inner side.</summary>
    private static void AddLining(Bodywork body)
    {
        foreach (var facet in body.Facets.Where(facet => facet.Zone == Zone.Cabin).ToArray())
            body.Add(Turned(facet.A), Turned(facet.B), Turned(facet.C), Finishes.Lining, Zone.Trim);

        static Corner Turned(in Corner corner) => new(corner.Position, -corner.Normal);
    }

    private static Vector3 HubOf(WheelPair axle, int side) => new(side * (float)axle.Track / 2, (float)axle.Wheel.Radius, (float)axle.Z);

    private WheelModel[] Wheels()
    {
        var front = AxleWheels(shape.FrontAxle, 'F');
        var rear = shape.RearAxle.Wheel == shape.FrontAxle.Wheel
            ? AxleWheels(shape.RearAxle, 'R', front[0])
            : AxleWheels(shape.RearAxle, 'R');
        return [.. front, .. rear];
    }

    /// <param name="same">A wheel whose meshes serve here, too.</param>
    private WheelModel[] AxleWheels(WheelPair axle, char end, WheelModel? same = null)
    {
        var mesh = same?.Mesh ?? axle.Wheel.Build($"{shape.Name} wheel {end}");
        var levels = same?.Levels ?? looks.MakeWheels(mesh, MathF.Abs((float)axle.Z));
        return [.. new[] { -1, 1 }.Select(side => new WheelModel
        {
            Name = end + (side < 0 ? "L" : "R"),
            Mesh = mesh,
            Levels = levels,
            Place = HubOf(axle, side),
            Radius = (float)axle.Wheel.Radius,
            RimRadius = (float)axle.Wheel.Rim,
            Width = (float)axle.Wheel.Width,
            Steers = end == 'F'
        })];
    }

    private Bounds Measure()
    {
        var tub = new Bodywork();
        shape.Tub.AddTo(tub, Zone.Tub, Finishes.Paint, 1);
        shape.Cabin.AddTo(tub, Zone.Cabin, Finishes.Paint, 1);
        Vector3 min = new(0), max = new(0);
        foreach (var facet in tub.Facets)
        {
            min = Vector3.Min(min, facet.A.Position);
            max = Vector3.Max(max, facet.A.Position);
        }

        min.X = -max.X;
        return Bounds.FromCorners(min, max);
    }

    private Bounds[] Boxes(Bounds size)
    {
        float belt = shape.Tub.Upper[0], front = shape.Cabin.Front[0.5f], rear = shape.Cabin.Rear[0.5f];
        float width = shape.Cabin.HalfWidth[0] * shape.Cabin.Flank[0.5f];
        return
        [
            Bounds.FromCorners(new(size.Min.X + 0.02f, 0.25f, size.Min.Z + 0.03f), new(size.Max.X - 0.02f, belt - 0.05f, size.Max.Z - 0.03f)),
            Bounds.FromCorners(new(-width, belt - 0.05f, rear), new(width, size.Max.Y - 0.03f, front))
        ];
    }

    /// <summary>Between wheel and sill; a number plate on them falls with them.</summary>
    private IEnumerable<LoosePart> Bumpers(Bounds size)
    {
        const float gap = 0.04f, beyond = 0.1f, strength = 0.3f, plate = 0.09f, lid = 0.62f;
        float low = (float)shape.Sill + 0.08f, side = size.Max.X, front = (float)shape.FrontPlate + plate;
        float rear = (float)shape.RearPlate + (shape.RearPlate < lid ? plate : -plate);
        float from = (float)Math.Max(shape.NoseFrom, shape.FrontAxle.Z + shape.FrontAxle.Arch.Radius + gap);
        float to = (float)Math.Min(shape.TailFrom, shape.RearAxle.Z - shape.RearAxle.Arch.Radius - gap);
        yield return new LoosePart("Front bumper",
            Bounds.FromCorners(new(-side - beyond, low, from), new(side + beyond, front, size.Max.Z + beyond)), new(side - beyond, front, from), strength);
        yield return new LoosePart("Rear bumper",
            Bounds.FromCorners(new(-side - beyond, low, size.Min.Z - beyond), new(side + beyond, rear, to)), new(beyond - side, rear, to), strength);
    }

    private IEnumerable<LoosePart> Mirrors()
    {
        const float strength = 0.12f, around = 0.03f;
        foreach (int side in new[] { -1, 1 })
        {
            var (middle, half) = (shape.Mirror, shape.MirrorSize / 2);
            float foot = MathF.Min(middle.Y - half.Y, shape.Tub.Upper[middle.Z] - 0.03f) - around;
            float inner = shape.Tub.SideAt(middle.Z, foot + around) + 0.01f;
            Vector3 low = new(inner, foot, middle.Z - half.Z - around), high = new(middle.X + half.X + around, middle.Y + half.Y + around, middle.Z + half.Z + around);
            var box = Bounds.FromCorners(low, high);
            yield return new LoosePart(side < 0 ? "Left mirror" : "Right mirror", box with { Centre = box.Centre with { X = side * box.Centre.X } },
                new(side * inner, foot, middle.Z), strength, side < 0 ? MirrorSide.Left : MirrorSide.Right);
        }
    }

    private PlatePlace[] Plates()
    {
        var size = new Vector2(0.50f, 0.11f);
        return
        [
            new(shape.PlateText, shape.FrontPlatePlace, Quaternion.Identity, size),
            new(shape.PlateText, shape.RearPlatePlace, new Quaternion(0, 1, 0, 0), size)
        ];
    }

    private IEnumerable<Vector3> Exhausts() => shape.Exhausts.Length == 1
        ? shape.Exhausts
        : shape.Exhausts.SelectMany(place => new[] { place, place with { X = -place.X } });
}
