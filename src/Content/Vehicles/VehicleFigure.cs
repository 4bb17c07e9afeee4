using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using VirovovIror.Controls;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles;

/// <summary>
/// A vehicle as it is seen: body, wheels, steering wheel, shine of the lamps and the dark patch on the ground. Objects below this
/// one are called "Body", "Wheel_FL" and so on, each wheel with a child "model"; whoever moves the wheels moves these objects.
/// </summary>
public sealed class VehicleFigure : Behaviour, IVehicleLamps
{
    private readonly record struct Shine(GlowSpot Spot, GlowChannel Channel);

    [Copied] private readonly List<Model> models = [];
    [Copied] private readonly List<Shine> spots = [];
    private Model[] arms = [];
    private GlowLevels lamps;

    /// <summary>Set right after adding; it cannot change later.</summary>
    public VehicleModel? Vehicle
    {
        get;
        set
        {
            if (field != null || value == null)
                return;

            field = value;
            Build(value);
            Paint = value.Paint;
        }
    }

    /// <summary>From <see cref="Vehicle"/> on.</summary>
    public Model Body { get; private set; } = null!;

    /// <summary>Null for trailers. Turn it about its z axis.</summary>
    public Transform? SteeringWheel { get; private set; }

    /// <summary>Null without <see cref="AddDriver"/>. What he wears follows from the paint.</summary>
    public Model? Driver { get; private set; }

    /// <summary>In the order of <see cref="VehicleModel.Wipers"/>, for the player's own vehicle only. Each turns about its y axis.</summary>
    public IReadOnlyList<Transform> Wipers { get; private set; } = [];

    /// <summary>In the order of <see cref="VehicleModel.Wheels"/>.</summary>
    public IReadOnlyList<Transform> Wheels { get; private set; } = [];

    /// <summary>Colour of the painted parts.</summary>
    public Color Paint
    {
        get;
        set
        {
            field = value;
            foreach (var model in models)
                model.Tint = value;

            var worn = clothes[(int)(97 * value.R + 59 * value.G + 31 * value.B) % clothes.Length];
            Driver?.Tint = worn;
            foreach (var arm in arms)
                arm.Tint = worn;
        }
    }

    /// <summary>
    /// Cameras never see it more simply than from so many metres. Below <see cref="VehicleModel.OpenUntil"/> for the player's own
    /// vehicle, which then has moving wipers, too; 0 where it is looked at closely.
    /// </summary>
    public float DetailLimit
    {
        get;
        set
        {
            field = value;
            if (Wipers.Count == 0 && Vehicle is { } vehicle && value < vehicle.OpenUntil)
                Wipers = [.. vehicle.Wipers.Select(wiper => AddWiper(vehicle, wiper))];

            foreach (var model in models)
                model.DetailLimit = value;

            Driver?.DetailLimit = value;
        }
    } = float.PositiveInfinity;

    /// <summary>Somebody sits at the wheel from now on.</summary>
    public void AddDriver()
    {
        if (Driver != null || Vehicle is not { Cabin: { } cabin } vehicle)
            return;

        Driver = AddInside("Driver", vehicle, cabin.Driver, cabin.DriverOutside);
        Driver.DetailLimit = DetailLimit;
        models.Remove(Driver); // wears no car paint
        Paint = Paint; // dresses him
    }

    /// <summary>His hands and sleeves, for the driver's own eyes only.</summary>
    public void AddArms()
    {
        if (arms.Length > 0 || Vehicle is not { Cabin: not null } vehicle)
            return;

        arms = [.. new[] { -1, 1 }.Select(side =>
        {
            var arm = new SceneObject("Arm", Transform).Add<Model>(drawn =>
                (drawn.Mesh, drawn.Materials, drawn.CastsShadow) = (DriverArm.Of(side), vehicle.Materials, false));
            DriverArm.Add(arm, this, side);
            return arm;
        })];
        Paint = Paint; // dresses them
    }

    /// <summary>
    /// Makes things of the parts that may fall off, in the order of <see cref="VehicleModel.LooseParts"/>. For a vehicle that is never seen
    /// more simply than from the first distance, see <see cref="DetailLimit"/>.
    /// </summary>
    public IReadOnlyList<Model> Loosen()
    {
        if (Vehicle is not { LooseParts.Count: > 0 } vehicle)
            return [];

        (Body.Mesh, Body.Levels) = (vehicle.Loose.Rest, [vehicle.Levels[0] with { Mesh = vehicle.Loose.NextRest }]);
        return [.. vehicle.LooseParts.Select((part, index) => AddLoose(vehicle, part, index))];
    }

    /// <param name="lamp">See <see cref="VehicleLamps"/>.</param>
    /// <param name="strength">0 to 1.</param>
    public void SetLamp(GlowChannel lamp, float strength)
    {
        if (lamps[lamp] == strength)
            return;

        lamps = lamps.With(lamp, strength);
        foreach (var model in models)
            model.Glow = lamps;

        ShowGlare();
    }

    public float Glare
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ShowGlare();
        }
    } = 1;

    public void SetLamp(VehicleLamp lamp, float strength) => SetLamp(VehicleLamps.ChannelOf(lamp), strength);

    /// <summary>A new object with the figure of a vehicle, and behind it the trailer that belongs to it.</summary>
    public static VehicleFigure Place(VehicleModel vehicle, Transform? parent = null)
    {
        var figure = new SceneObject(vehicle.Name, parent).Add<VehicleFigure>();
        figure.Vehicle = vehicle;
        if (vehicle is { Trailer: { } trailer, Coupling: { } ball })
        {
            var behind = Place(trailer, figure.Transform);
            behind.Transform.LocalPosition = ball - (trailer.Coupling ?? Vector3.Zero);
        }

        return figure;
    }

    private static readonly Color[] clothes =
        [Color.Hex(0x3B4A66), Color.Hex(0x8C3B34), Color.Hex(0x4F6B55), Color.Hex(0xC9C3B4), Color.Hex(0x2E2F33), Color.Hex(0xB98A3C)];

    private static float BrightnessOf(GlowChannel lamp) => lamp == VehicleLamps.Head ? 1 : lamp == VehicleLamps.Tail ? 0.35f : 0.7f;

    private void ShowGlare()
    {
        // By day eyes are not dazzled.
        float glare = Glare * Maths.Lerp(0.25f, 1, Math.Clamp(Scenes.Active.Surroundings?.TownLights ?? 0, 0, 1));
        foreach (var (spot, channel) in spots)
        {
            spot.Brightness = glare * lamps[channel] * BrightnessOf(channel);
            spot.Enabled = spot.Brightness > 0;
        }
    }

    private Model AddLoose(VehicleModel vehicle, LoosePart part, int index)
    {
        DetailLevel[] levels = [vehicle.Levels[0] with { Mesh = vehicle.Loose.NextPiece(index) }];
        var model = AddModel(part.Name, Transform, vehicle, vehicle.Loose.Piece(index), levels);
        model.Transform.LocalPosition = part.Hold;
        (model.CastsShadow, model.DetailLimit, model.Tint) = (false, DetailLimit, Paint);
        model.Object.Add<ReadableWriting>();
        return model;
    }

    private void Build(VehicleModel vehicle)
    {
        Body = AddModel("Body", Transform, vehicle, vehicle.Body, vehicle.Levels);
        Body.ShadowMesh = vehicle.Shadow;
        Body.Object.Add<ReadableWriting>();
        Wheels = [.. vehicle.Wheels.Select(wheel => AddWheel(vehicle, wheel))];
        if (vehicle.Cabin is { } cabin)
        {
            SteeringWheel = AddInside("Steering wheel", vehicle, cabin.SteeringWheel, cabin.SteeringWheelOutside).Transform;
            (SteeringWheel.LocalPosition, SteeringWheel.LocalRotation) = (cabin.SteeringWheelPlace, cabin.SteeringWheelRotation);
        }

        foreach (var lamp in vehicle.Lamps)
            AddShine(lamp);

        var size = vehicle.Bounds.Size;
        var ground = new SceneObject("Soft shadow", Transform);
        ground.Transform.LocalPosition = vehicle.Bounds.Centre with { Y = 0.02f };
        ground.Add<SoftShadow>(shadow => shadow.Size = new Vector2(size.X - 0.1f, size.Z - 0.2f));
    }

    /// <summary>Gone where the body's own glass becomes dark.</summary>
    private Model AddInside(string name, VehicleModel vehicle, Mesh mesh, Mesh fromOutside)
    {
        var model = AddModel(name, Transform, vehicle, mesh,
            [new DetailLevel(vehicle.Levels[0].From, fromOutside), new DetailLevel(vehicle.OpenUntil, null)]);
        model.CastsShadow = false;
        return model;
    }

    private Transform AddWiper(VehicleModel vehicle, WiperModel wiper)
    {
        var foot = new SceneObject("Wiper", Transform).Transform;
        (foot.LocalPosition, foot.LocalRotation) = (wiper.Place, wiper.Rotation);
        var arm = AddModel("Arm", foot, vehicle, wiper.Mesh, [new DetailLevel(vehicle.OpenUntil, null)]);
        arm.CastsShadow = false;
        return arm.Transform;
    }

    private Transform AddWheel(VehicleModel vehicle, WheelModel wheel)
    {
        var hub = new SceneObject($"Wheel_{wheel.Name}", Transform).Transform;
        hub.LocalPosition = wheel.Place;
        var model = AddModel("model", hub, vehicle, wheel.Mesh, wheel.Levels);
        model.Transform.LocalRotation = wheel.MeshRotation;
        // The body's shadow holds the wheels, too.
        model.CastsShadow = false;
        return hub;
    }

    private Model AddModel(string name, Transform parent, VehicleModel vehicle, Mesh mesh, IReadOnlyList<DetailLevel> levels)
    {
        var model = new SceneObject(name, parent).Add<Model>();
        (model.Mesh, model.Levels, model.Materials) = (mesh, levels, vehicle.Materials);
        models.Add(model);
        return model;
    }

    private void AddShine(LampPlace lamp)
    {
        var place = new SceneObject("Lamp", Transform).Transform;
        place.LocalPosition = lamp.Position;
        if (lamp.Direction.Z < 0)
            place.LocalRotation = new Quaternion(0, 1, 0, 0);

        var spot = place.Object.Add<GlowSpot>(spot => spot.Enabled = false);
        (spot.Color, spot.Radius) = (lamp.Color, lamp.Size);
        spots.Add(new Shine(spot, lamp.Channel));
    }
}
