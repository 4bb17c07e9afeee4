using Kerbline.Content.Levels.Elements;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Small things that make a vehicle look alive: smoke from its exhausts, sparks, the turning steering wheel.</summary>
internal static class VehicleDetails
{
    /// <summary>Crashes whose sparks may fly at the same time.</summary>
    private const int Crashes = 3;

    /// <summary>Seconds there and back; as long as its sound.</summary>
    private const float StrokeTime = 1.25f;

    private static readonly Color warm = Color.Hex(0xFFC56B);

    public static void Add(Car car, VehicleFigure figure, bool isHeavy)
    {
        AddCrashes(car);
        foreach (var pipe in car.Object.GetAllInChildren<Transform>(inactiveToo: true).Where(place => place.Name == "Exhaust"))
            AddSmoke(pipe, car, isHeavy);

        AddSportMode(car, figure.Vehicle!);
        VehicleDamage.Add(car, figure);
        AddWindscreen(figure);
        AddWipers(car, figure);
        figure.AddDriver();
        figure.AddArms();
        figure.Driver?.Object.Add<DisableInCabin>();
        if (figure.SteeringWheel is not { } steering)
            return;

        if (isHeavy)
        {
            LargeWheel.Add(steering.Object);
            return;
        }

        steering.Object.Add<CabinWheel>(wheel => (wheel.smooth, wheel.backSmooth) = (0.12f, 0.1f));
        steering.Object.Add<SteeringWheel>(wheel => wheel.maxSteeringAngle = -270);
    }

    /// <summary>What the rain falls on.</summary>
    private static void AddWindscreen(VehicleFigure figure) =>
        new SceneObject("DropPos", figure.Transform).Add<Windscreen>(pane => pane.corners = [.. figure.Vehicle!.Windscreen]);

    /// <summary>Stroke after stroke, each to its end.</summary>
    private static void AddWipers(Car car, VehicleFigure figure)
    {
        const string on = "IsOn", rest = "Rest", stroke = "Stroke", turn = "Turn";
        var tracks = new List<Track>();
        foreach (var (index, wiper) in figure.Wipers.Index())
        {
            wiper.Parent!.Object.Name = $"Wiper{index}";
            var model = figure.Vehicle!.Wipers[index];
            wiper.Object.Add<WiperBlade>(blade => (blade.inner, blade.outer) = (model.Inner, model.Outer));
            float sweep = model.Sweep;
            tracks.Add(new Track($"Wiper{index}/Arm", TrackKind.Yaw, new Curve(
                new CurveKey(0, 0), new CurveKey(StrokeTime * 0.48f, sweep), new CurveKey(StrokeTime * 0.52f, sweep), new CurveKey(StrokeTime, 0))));
        }

        var graph = new StateGraph
        {
            States =
            [
                new GraphState(rest),
                new GraphState(stroke, new Motion { Name = stroke, Length = StrokeTime, Tracks = tracks })
                {
                    Behaviours = () => [new PlayWipersSoundBehaviour()]
                },
                new GraphState(turn)
            ],
            Transitions =
            [
                new GraphTransition(rest, stroke, [new GraphCondition(on)], Blend: 0),
                new GraphTransition(stroke, turn, [], Blend: 0),
                new GraphTransition(turn, stroke, [new GraphCondition(on)], Blend: 0),
                new GraphTransition(turn, rest, [new GraphCondition(on, Comparison.IsFalse)], Blend: 0)
            ]
        };
        car.outsideWipers = figure.Object.Add<StatePlayer>(player => player.Graph = graph);
    }

    private static void AddSmoke(Transform pipe, Car car, bool isHeavy)
    {
        var smoke = pipe.Object.Add<Particles>(smoke =>
        {
            (smoke.Most, smoke.Speed, smoke.Angle, smoke.Weight) = (40, new Spread(0.5f, 0.9f), 10, -0.03f);
            (smoke.Life, smoke.StartSize, smoke.Growth) = (new Spread(0.6f, 1.2f), new Spread(0.09f, 0.14f), isHeavy ? 6 : 4.5f);
            (smoke.StartColor, smoke.EndColor) = (new Color(0.62f, 0.64f, 0.67f, 0), new Color(0.75f, 0.77f, 0.8f, 0));
        });
        pipe.Object.Add<ExhaustParticleController>(exhaust =>
            (exhaust.particle, exhaust.drivetrain, exhaust.thickness) = (smoke, car.Drivetrain, isHeavy ? 0.4f : 0.14f));
        pipe.Object.Add<HideElementInCabin>();
    }

    private static void AddSportMode(Car car, VehicleModel model)
    {
        var flames = new SceneObject(CarSportMode.FlamesName, car.Transform).Transform;
        foreach (var place in model.Exhausts)
        {
            var pipe = new SceneObject("Flame", flames);
            (pipe.Transform.LocalPosition, pipe.Transform.LocalRotation) = (place, new Quaternion(0, 1, 0, 0));
            pipe.Add<Particles>(flame =>
            {
                (flame.Attached, flame.Most, flame.Speed, flame.Angle) = (true, 20, new Spread(1.2f, 2), 6);
                (flame.Growth, flame.StartColor, flame.EndColor) = (0.3f, Color.Hex(0xFF9A2E), Color.Hex(0xFF3A14).WithAlpha(0));
                flame.Materials = Signs.Sparks;
            });
        }

        car.Object.Add<CarSportMode>();
    }

    private static void AddCrashes(Car car)
    {
        var effects = new Particles[Crashes];
        for (int i = 0; i < Crashes; i++)
        {
            // Beside the vehicle, so that it does not take them along.
            effects[i] = new SceneObject("Sparks", car.Transform.Parent).Add<Particles>(sparks =>
            {
                (sparks.Loop, sparks.Duration, sparks.Rate, sparks.Most) = (false, 0.08f, 500, 40);
                (sparks.Life, sparks.StartSize, sparks.Growth) = (new Spread(0.25f, 0.6f), new Spread(0.04f, 0.08f), 0.4f);
                (sparks.StartColor, sparks.EndColor) = (warm, warm.WithAlpha(0));
                (sparks.Speed, sparks.Angle, sparks.Weight) = (new Spread(2, 7), 80, 1);
            });
            AddDust(effects[i].Transform);
        }

        car.Object.Add<VehicleEffectsManager>(manager => (manager.vehicle, manager.collisionEffect) = (car, effects));
    }

    private static void AddDust(Transform crash) => new SceneObject("Dust", crash).Add<Particles>(dust =>
    {
        (dust.Loop, dust.Duration, dust.Rate, dust.Most) = (false, 0.12f, 130, 16);
        (dust.Life, dust.StartSize, dust.Growth) = (new Spread(0.6f, 1.2f), new Spread(0.3f, 0.55f), 3.2f);
        (dust.StartColor, dust.EndColor) = (new Color(0.72f, 0.7f, 0.66f, 0.45f), new Color(0.78f, 0.76f, 0.72f, 0));
        (dust.Speed, dust.Angle, dust.Weight) = (new Spread(0.8f, 2.6f), 80, -0.02f);
    });
}
