using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>
/// How one vehicle drives: all numbers that its body does not tell. Places and sizes of wheels, and what it hits, come from its
/// <see cref="VehicleModel"/>.
/// </summary>
public sealed record DriveFigures
{
    /// <summary>Kilograms.</summary>
    public required float Weight { get; init; }

    /// <summary>From the origin of the body.</summary>
    public required Vector3 CentreOfMass { get; init; }

    /// <summary>Air drag: how badly it is shaped, and its front in m².</summary>
    public required float Drag { get; init; }

    public required float DragArea { get; init; }

    /// <summary>Null for trailers.</summary>
    public EngineFigures? Engine { get; init; }

    public GearFigures? Gears { get; init; }

    /// <summary>What its engine sounds like.</summary>
    public EngineVoice Voice { get; init; } = EngineVoice.Hatchback;

    /// <summary>Of trailers with one axle it stays unused; further axles are like the rear one.</summary>
    public required AxleFigures Front { get; init; }

    public required AxleFigures Rear { get; init; }

    /// <summary>Share of the brakes in front.</summary>
    public float BrakeBalance { get; init; } = 0.65f;

    public float HandBrakeBalance { get; init; }

    /// <summary>Share of the brakes that works like an engine brake while no pedal is pressed.</summary>
    public float EngineBrake { get; init; }

    /// <summary>Seconds from straight to full lock, and back.</summary>
    public float SteerTime { get; init; } = 0.8f;

    public float SteerBackTime { get; init; } = 0.3f;

    /// <summary>
    /// Degrees that its front wheels have to be turned farther in a brisk bend than in a slow one of the same radius. Keys, stick and mouse
    /// give that much more at speed, else it runs wide.
    /// </summary>
    public float Understeer { get; init; } = 0.6f;

    /// <summary>Most throttle backwards. Keys know only full throttle, which is too much to back into a parking place.</summary>
    public float ReverseThrottle { get; init; } = 0.5f;

    /// <summary>True km/h from which traction control works; 0: no wheel spins at the start.</summary>
    public float TractionFrom { get; init; }

    /// <summary>How much a helper holds it in bends, 0 to 1; 0: none.</summary>
    public float BendHelp { get; init; }

    /// <summary>It likes to slide, and is easy to catch again.</summary>
    public bool LovesToDrift { get; init; }

    /// <summary>Its springs are so hard that one would not see it lean in bends.</summary>
    public bool Leans { get; init; }

    /// <summary>m² of its rear wing; 0: none.</summary>
    public float Wing { get; init; }

    /// <summary>Of the trailer in <see cref="VehicleModel.Trailer"/>.</summary>
    public DriveFigures? Trailer { get; init; }

    /// <summary>Another weight on the same kind of springs and brakes, so that it stands and stops as before.</summary>
    public DriveFigures Weighing(float weight) => this with
    {
        Weight = weight,
        Front = Front.For(weight / Weight),
        Rear = Rear.For(weight / Weight)
    };

    /// <summary>Another engine in the same car; it turns as fast as the old one.</summary>
    public DriveFigures Powered(float power, float torque) => this with
    {
        Engine = Engine! with { Power = power, Torque = torque }
    };

    /// <param name="angle">Most that the front wheels turn, in degrees.</param>
    public DriveFigures Steering(float angle) => this with { Front = Front with { Steering = angle } };

    public DriveFigures On(CarDynamics.Tires front, CarDynamics.Tires rear) => this with
    {
        Front = Front with { Tyre = front },
        Rear = Rear with { Tyre = rear }
    };

    /// <summary>The weight of a trailer spread over several axles instead of one.</summary>
    public DriveFigures OnAxles(int count) => this with { Front = Front.For(1f / count), Rear = Rear.For(1f / count) };
}
