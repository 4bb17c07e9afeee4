using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.CarDynamics.Tires;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Kinds of vehicles to begin with. Their values were tuned together: change one vehicle, not a kind.</summary>
internal static class Presets
{
    private static readonly AxleFigures familyAxle = new()
    {
        Tyre = touring_front,
        WheelWeight = 20,
        Travel = 0.2f,
        Spring = 25000,
        Bump = 2200,
        Rebound = 3200,
        AntiRoll = 4500,
        Steering = 35,
        Brake = 900
    };

    private static readonly AxleFigures sportsAxle = new()
    {
        Tyre = supersport_front,
        WheelWeight = 25,
        Travel = 0.15f,
        Spring = 45000,
        Bump = 3600,
        Rebound = 5000,
        AntiRoll = 25000,
        Steering = 33,
        Brake = 1500
    };

    private static readonly AxleFigures busAxle = new()
    {
        Tyre = truck_front,
        Pressure = 800,
        WheelWeight = 350,
        Travel = 0.3f,
        Spring = 125000,
        Bump = 10000,
        Rebound = 16000,
        AntiRoll = 60000,
        Steering = 43,
        Brake = 9000
    };

    private static readonly AxleFigures truckAxle = busAxle with
    {
        WheelWeight = 450,
        Spring = 210000,
        Bump = 14000,
        Rebound = 23000,
        Steering = 45
    };

    private static readonly AxleFigures semiTrailerAxle = truckAxle with
    {
        Spring = 170000,
        Bump = 12000,
        Rebound = 20000,
        AntiRoll = 50000,
        Steering = 0,
        HandBrake = 9000
    };

    private static readonly AxleFigures carTrailerAxle = familyAxle with
    {
        Tyre = touring_rear,
        Spring = 28000,
        Bump = 2600,
        Rebound = 3600,
        AntiRoll = 12000,
        Steering = 0,
        HandBrake = 900
    };

    public static DriveFigures Family { get; } = new()
    {
        Weight = 1300,
        CentreOfMass = new(0, 0.65f, 0.1f),
        Drag = 0.31f,
        DragArea = 2.15f,
        EngineBrake = 0.08f,
        Engine = new()
        {
            Power = 150,
            PowerRpm = 5500,
            Torque = 250,
            TorqueRpm = 2500,
            IdleRpm = 850,
            MostRpm = 6300,
            Inertia = 0.15f,
            Friction = 0.2f,
            Fuel = 5.5f
        },
        Gears = new()
        {
            Driven = Drivetrain.Transmissions.FWD,
            Ratios = [3.7f, 2.1f, 1.4f, 1.05f, 0.82f],
            Reverse = 3.4f,
            Final = 3.9f,
            Inertia = 0.02f,
            DownRpm = 1800,
            UpRpm = 5500,
            ShiftTime = 0.3f,
            CloseRpm = 1000,
            OpenRpm = 900
        },
        Front = familyAxle,
        Rear = familyAxle with { Tyre = touring_rear, AntiRoll = 2500, Steering = 0, HandBrake = 1200 }
    };

    public static DriveFigures Sports { get; } = new()
    {
        Weight = 1500,
        CentreOfMass = new(0, 0.6f, -0.1f),
        Drag = 0.32f,
        DragArea = 2,
        EngineBrake = 0.05f,
        Engine = new()
        {
            Power = 520,
            PowerRpm = 7000,
            Torque = 640,
            TorqueRpm = 4000,
            IdleRpm = 900,
            MostRpm = 7800,
            Inertia = 0.18f,
            Friction = 0.15f,
            Fuel = 9
        },
        Voice = EngineVoice.Sports,
        Gears = new()
        {
            Driven = Drivetrain.Transmissions.RWD,
            Ratios = [3.2f, 2.15f, 1.6f, 1.25f, 1, 0.82f],
            Reverse = 3,
            Final = 3.7f,
            Inertia = 0.03f,
            DownRpm = 3000,
            UpRpm = 7200,
            ShiftTime = 0.15f,
            CloseRpm = 1200,
            OpenRpm = 1000
        },
        Front = sportsAxle,
        Rear = sportsAxle with { Tyre = supersport_rear, Spring = 50000, AntiRoll = 15000, Steering = 0, HandBrake = 1800 }
    };

    public static DriveFigures Bus { get; } = new()
    {
        Weight = 12000,
        CentreOfMass = new(0, 1.15f, -0.9f),
        Drag = 0.6f,
        DragArea = 7.2f,
        SteerTime = 1,
        SteerBackTime = 0.45f,
        Understeer = 1,
        EngineBrake = 0.06f,
        Engine = new()
        {
            Power = 290,
            PowerRpm = 2200,
            Torque = 1150,
            TorqueRpm = 1300,
            IdleRpm = 600,
            MostRpm = 2500,
            Inertia = 1.6f,
            Friction = 0.15f,
            Fuel = 24,
            FuelSpeed = 60,
            Tank = 250
        },
        Voice = EngineVoice.Bus,
        Gears = new()
        {
            Driven = Drivetrain.Transmissions.RWD,
            Ratios = [3.43f, 2.2f, 1.5f, 1, 0.72f],
            Reverse = 4.8f,
            Final = 5.6f,
            Inertia = 0.1f,
            DownRpm = 1000,
            UpRpm = 2150,
            ShiftTime = 0.5f,
            CloseRpm = 800,
            OpenRpm = 620
        },
        Front = busAxle,
        Rear = busAxle with
        {
            Tyre = truck_rear,
            WheelWeight = 600,
            Spring = 210000,
            Bump = 17000,
            Rebound = 27000,
            AntiRoll = 120000,
            Steering = 0,
            HandBrake = 14000
        }
    };

    /// <summary>A tractor for semi-trailers.</summary>
    public static DriveFigures Truck { get; } = new()
    {
        Weight = 7500,
        CentreOfMass = new(0, 1, 0.9f),
        Drag = 0.6f,
        DragArea = 8.5f,
        SteerTime = 1,
        SteerBackTime = 0.45f,
        Understeer = 3, // the trailer pushes it straight on
        EngineBrake = 0.05f,
        Engine = new()
        {
            Power = 460,
            PowerRpm = 1800,
            Torque = 2250,
            TorqueRpm = 1150,
            IdleRpm = 550,
            MostRpm = 2200,
            Inertia = 3,
            Friction = 0.12f,
            Fuel = 30,
            FuelSpeed = 80,
            Tank = 600
        },
        Voice = EngineVoice.Truck,
        Gears = new()
        {
            Driven = Drivetrain.Transmissions.RWD,
            Ratios = [6.5f, 4.5f, 3.1f, 2.15f, 1.5f, 1, 0.78f],
            Reverse = 9,
            Final = 2.9f,
            Inertia = 0.2f,
            DownRpm = 950,
            UpRpm = 1800,
            ShiftTime = 0.5f,
            CloseRpm = 750,
            OpenRpm = 570
        },
        Front = truckAxle,
        Rear = truckAxle with
        {
            Tyre = truck_rear,
            WheelWeight = 800,
            Spring = 260000,
            Bump = 17000,
            Rebound = 28000,
            AntiRoll = 100000,
            Steering = 0,
            HandBrake = 16000
        }
    };

    public static DriveFigures SemiTrailer { get; } = new()
    {
        Weight = 16000,
        CentreOfMass = new(0, 1.6f, 0),
        Drag = 0.2f,
        DragArea = 8,
        BrakeBalance = 0.5f,
        HandBrakeBalance = 0.5f,
        Front = semiTrailerAxle,
        Rear = semiTrailerAxle
    };

    /// <summary>Behind a car, with one axle; the centre of mass lies a little before it.</summary>
    public static DriveFigures CarTrailer { get; } = new()
    {
        Weight = 750,
        CentreOfMass = new(0, 0.75f, 0),
        Drag = 0.4f,
        DragArea = 2,
        BrakeBalance = 0.5f,
        HandBrakeBalance = 0.5f,
        Front = carTrailerAxle,
        Rear = carTrailerAxle
    };
}
