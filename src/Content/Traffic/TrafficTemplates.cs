using Garage;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Traffic;

/// <summary>Builds the traffic cars: a body on simple wheels, a driver, and what is seen and heard of them.</summary>
internal static class TrafficTemplates
{
    /// <summary>Metres that a wheel moves, and share of them by which the standing car presses it.</summary>
    private const float Travel = 0.22f, Pressed = 0.5f;

    /// <summary>Share of the damping with which a spring does not swing at all.</summary>
    private const float Damping = 0.55f;

    private const float Gravity = 9.81f;

    /// <summary>m/s² that engine and brakes can give.</summary>
    private const float MostPull = 4.5f, MostBraking = 9;

    public static void Register()
    {
        foreach (var look in TrafficFleet.All)
            Assets.RegisterTemplate(PathOf(look), root => Build(root, look));

        var tractor = TrafficFleet.All.Single(look => look.Type == TrafficFleet.Tractor);
        Assets.RegisterTemplate(PathOf(tractor, isWinter: true), root => Build(root, tractor, hasPlough: true));
    }

    /// <param name="isWinter">Tractors clear the snow then.</param>
    public static string PathOf(TrafficLook look, bool isWinter = false) =>
        $"Prefabs/Traffic/{look.Type}{(isWinter && look.Type == TrafficFleet.Tractor ? "Plough" : "")}";

    public static void Build(SceneObject root, TrafficLook look, bool hasPlough = false)
    {
        var vehicle = VehicleCatalogue.Find(look.Vehicle)!;
        root.Layer = Math.Max(Layers.Number(LayerNames.Traffic), Layers.Default);
        float middle = vehicle.Bounds.Centre.Z, front = vehicle.Wheels[0].Place.Z, rear = vehicle.Wheels[^1].Place.Z;
        var size = vehicle.Bounds.Size * vehicle.Bounds.Size;
        root.Add<Body>(body =>
        {
            body.Mass = look.Weight;
            body.CentreOfMass = new Vector3(0, vehicle.Bounds.Size.Y * 0.32f, (front + rear) / 2);
            body.Inertia = new Vector3(size.Y + size.Z, size.X + size.Z, size.X + size.Y) * (look.Weight / 12);
        });
        foreach (var box in vehicle.Boxes)
            root.Add<BoxShape>(shape => (shape.Centre, shape.Size, shape.Surface) = (box.Centre, box.Size, Bodywork.Value));

        SimpleWheel[] wheels = [.. vehicle.Wheels.Select(wheel => AddWheel(root.Transform, wheel, look.Weight / vehicle.Wheels.Count))];
        root.Add<TrafficCarBehaviour>(car =>
        {
            car.vehicleType = look.Type;
            car.maxVelocityRange = look.Speeds;
            car.crashLayer = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic, LayerNames.Pedestrian);
            (car.nose, car.width, car.wheelbase) = (vehicle.Bounds.Max.Z, vehicle.Bounds.Size.X, front - rear);
            car.wheelColliders = [.. wheels];
            float share = look.Weight * wheels[0].Radius / wheels.Length;
            (car.motorTorque, car.brakeTorque) = (MostPull * share, MostBraking * share);
        });
        root.Add<RouteWrapperTraffic_v2>();
        root.Add<CarDamage>();
        if (wheels.Length >= 4)
        {
            root.Add<TrafficCarAntiRollBar>(bar =>
            {
                (bar.frontLeft, bar.frontRight, bar.backLeft, bar.backRight) = (wheels[0], wheels[1], wheels[^2], wheels[^1]);
                bar.antiRoll = look.Weight * 4;
            });
        }

        root.Add<Speaker>(horn => (horn.Clip, horn.Placed, horn.NearDistance) =
            (Assets.Load<SoundClip>("Sounds/" + look.Horn), 1, 8));
        var figure = new SceneObject("Body", root.Transform).Add<VehicleFigure>();
        figure.Vehicle = vehicle;
        figure.AddDriver();
        figure.Object.Add<TrafficCarBody>();
        figure.Object.Add<StrangersPlate>();
        figure.Object.Add<CameraRoom>();
        if (look.Type == TrafficFleet.Tractor)
            AddBeacons(figure.Transform, vehicle.Bounds);
        if (hasPlough)
        {
            var blade = WinterThings.Blade(vehicle.Bounds.Max.Z);
            new SceneObject("Plough", figure.Transform).Add<Model>(model => (model.Mesh, model.Material) = (blade, new Material(Shading.Solid)));
        }

        root.Add<TrafficCarVisualUpdate>(visuals => visuals.wheelTransforms = [.. figure.Wheels]);
        root.Add<TrafficPaint>(paint => paint.Paints = look.Paints);
        root.Add<MRObjectDetectedOnRadar>(mark => (mark.objectType, mark.updateRadarPosition) = (Radar3DObjectType.ENEMY, true));
    }

    /// <summary>Two yellow lamps on the roof that swell in turn: somebody slow.</summary>
    private static void AddBeacons(Transform figure, Bounds size)
    {
        const float aside = 0.45f;
        GlowSpot left = Add(-aside), right = Add(aside);
        figure.Object.Add<DeluxeLightAnim>(lamps => (lamps.lightOff, lamps.lightOn) = (left.Object, right.Object));
        figure.Object.Add<PulsingFlares>(pulse => pulse.flares = [left, right]);

        GlowSpot Add(float place)
        {
            var lamp = new SceneObject("Beacon", figure);
            lamp.Transform.LocalPosition = new Vector3(place, size.Max.Y + 0.06f, size.Centre.Z);
            return lamp.Add<GlowSpot>(spot => (spot.Color, spot.Radius, spot.Directed) = (Color.Hex(0xFF9A1E), 0.55f, false));
        }
    }

    private static SimpleWheel AddWheel(Transform car, WheelModel wheel, float weight)
    {
        var place = new SceneObject("Wheel", car).Transform;
        place.LocalPosition = wheel.Place + new Vector3(0, Travel * (1 - Pressed), 0);
        return place.Object.Add<SimpleWheel>(made =>
        {
            (made.Radius, made.Travel, made.LooksEvery) = (wheel.Radius, Travel, 4);
            made.Spring = weight * Gravity / (Travel * Pressed);
            made.Damper = Damping * 2 * MathF.Sqrt(made.Spring * weight);
            made.Ground = LayerSet.All.Without(Layers.Of(LayerNames.Vehicle, LayerNames.Traffic, LayerNames.Pedestrian,
                LayerNames.Wheel, LayerNames.IgnoreVehicleCollisions));
        });
    }

    /// <summary>Slippery, so that cars that touch slide past each other.</summary>
    private static readonly PerRun<Surface> Bodywork = new(() => new Surface("Traffic bodywork") { Friction = 0.2f });
}
