using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>What a car and its trailer have in common: body, axles, wheels.</summary>
internal sealed class VehicleParts
{
    private readonly DriveFigures figures;
    private readonly VehicleModel model;
    private readonly AxleLoads loads;

    public VehicleParts(SceneObject root, string name, DriveFigures figures, VehicleModel model, AxleLoads loads)
    {
        (this.figures, this.model, this.loads) = (figures, model, loads);
        Object = new SceneObject(name, root.Transform) { Layer = Math.Max(Layers.Number(LayerNames.Vehicle), Layers.Default) };
    }

    public SceneObject Object { get; }

    public CarDynamics Dynamics { get; private set; } = null!; // from AddPhysics on

    public Axles Axles { get; private set; } = null!;

    public VehicleFigure Figure { get; private set; } = null!; // from AddWheels on

    public void AddPhysics()
    {
        // A full box is good enough for how hard it is to turn.
        var size = model.Bounds.Size * model.Bounds.Size;
        Object.Add<Body>(body =>
        {
            body.Mass = figures.Weight;
            body.CentreOfMass = figures.CentreOfMass;
            body.Inertia = new Vector3(size.Y + size.Z, size.X + size.Z, size.X + size.Y) * (figures.Weight / 12);
            body.MaySleep = false;
        });

        var marker = new SceneObject("COG", Object.Transform).Transform;
        marker.LocalPosition = figures.CentreOfMass;
        Axles = Object.Add<Axles>();
        Dynamics = Object.Add<CarDynamics>(dynamics =>
        {
            dynamics.controller = CarDynamics.Controller.external;
            dynamics.centerOfMass = marker;
            dynamics.frontRearBrakeBalance = figures.BrakeBalance;
            dynamics.frontRearHandBrakeBalance = figures.HandBrakeBalance;
            dynamics.physicMaterials = RoadSurfaces.Table();
        });
        Object.Add<AerodynamicResistance>(air => (air.Cx, air.Area) = (figures.Drag, figures.DragArea));
    }

    /// <summary>The first axle steers; a single one counts as the rear.</summary>
    public void AddWheels()
    {
        Figure = new SceneObject("Figure", Object.Transform).Add<VehicleFigure>();
        Figure.Vehicle = model;
        Figure.DetailLimit = model.LooksFineFrom;
        int count = model.Wheels.Count / 2;
        for (int i = 0; i < count; i++)
        {
            bool isFront = i == 0 && count > 1;
            var values = isFront ? figures.Front : figures.Rear;
            float load = isFront ? loads.Front : loads.Rear;
            var axle = isFront ? Axles.frontAxle : Axles.rearAxle;
            if (i > 1)
                Axles.otherAxles.Add(axle = new Axle());

            Tune(axle, values);
            axle.leftWheel = AddWheel(2 * i, values, load);
            axle.rightWheel = AddWheel(2 * i + 1, values, load);
        }
    }

    /// <summary>Boxes two levels below the object, where the level looks for a trailer's colliders.</summary>
    public void AddBody(Surface surface)
    {
        var solid = new SceneObject("Body", Object.Transform);
        foreach (var box in model.Boxes)
        {
            new SceneObject("Box", solid.Transform).Add<BoxShape>(shape =>
                (shape.Centre, shape.Size, shape.Surface) = (box.Centre, box.Size, surface));
        }
    }

    private static void Tune(Axle axle, AxleFigures values)
    {
        (axle.suspensionTravel, axle.suspensionRate) = (values.Travel, values.Spring);
        (axle.bumpRate, axle.reboundRate, axle.antiRollBarRate) = (values.Bump, values.Rebound, values.AntiRoll);
        (axle.brakeFrictionTorque, axle.handbrakeFrictionTorque) = (values.Brake, values.HandBrake);
        (axle.forwardGripFactor, axle.sidewaysGripFactor) = (values.ForwardGrip, values.SidewaysGrip);
        (axle.tires, axle.tiresPressure, axle.optimalTiresPressure) = (values.Tyre, values.Pressure, values.Pressure);
        axle.maxSteeringAngle = values.Steering;
    }

    /// <summary>Hung so high that the standing vehicle has its body where it was drawn.</summary>
    private Wheel AddWheel(int index, AxleFigures values, float load)
    {
        var drawn = model.Wheels[index];
        var wheel = new SceneObject($"Wheel_{drawn.Name}", Object.Transform).Add<Wheel>(wheel =>
        {
            wheel.forceRadius = true;
            (wheel.radius, wheel.rimRadius, wheel.width) = (drawn.Radius, drawn.RimRadius, drawn.Width);
            (wheel.pressure, wheel.optimalPressure, wheel.mass) = (values.Pressure, values.Pressure, values.WheelWeight);
            wheel.SetTireStiffness();
        });

        float pressed = load / values.Spring;
        float hub = drawn.Radius - load / wheel.verticalTireStiffness;
        var mount = drawn.Place with { Y = hub + values.Travel - pressed };
        wheel.Transform.LocalPosition = mount;

        // The drawn tyre does not flatten, so it is shown as much higher.
        var shown = new SceneObject("Shown", wheel.Transform).Transform;
        shown.LocalPosition = new Vector3(0, drawn.Place.Y - hub, 0);
        var figure = Figure.Wheels[index];
        figure.SetParent(shown);
        wheel.model = figure.Object;
        return wheel;
    }
}
