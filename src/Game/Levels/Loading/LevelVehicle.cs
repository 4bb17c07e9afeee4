using Garage;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Gameplay;

/// <summary>Finds the player's vehicle with its trailers, prepares it for the level, measures it and hears its crashes.</summary>
internal sealed class LevelVehicle(GameManager level)
{
    private Vehicle? heard;

    /// <param name="car">Null: the one that stands in the level.</param>
    public void TakeOver(Car? car)
    {
        level.Vehicle = car ?? World.Find<Vehicle>();
        if (level.Vehicle is not { } vehicle)
            return;

        var trailers = FindTrailers(vehicle);
        level.Trailers = trailers.Length > 0 ? trailers : null;
        level.Trailer = trailers.FirstOrDefault();
        GarageUpgrades.LoadUpgradedDraventaSettings(GameplaySettings.VehicleId.Value ?? ""); // also on the trailer
        if (vehicle is Car { Drivetrain: { } drivetrain })
            drivetrain.RunTask(drivetrain.StartRoutine());

        Hear(vehicle);
        level.VehicleSize = Measure(vehicle, trailers);
    }

    private void Hear(Vehicle vehicle)
    {
        if (heard.Alive() is { } last)
            last.VehicleCollision -= HandleCollision;

        heard = vehicle;
        vehicle.VehicleCollision += HandleCollision;
    }

    private void HandleCollision(in Contact collision) => level.Decision.DecideCrash(CrashHandling.CrashContext.RegularCrash);

    /// <summary>By index; those with equal ones stay in their order. In a match others have trailers, too.</summary>
    private static Trailer[] FindTrailers(Vehicle vehicle)
    {
        var trailers = World.FindAll<Trailer>().AsEnumerable();
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer)
        {
            var own = MultiplayerModule.GetLocalCar();
            trailers = trailers.Where(trailer => PlayerOf(trailer) == own);
        }

        return [.. trailers.OrderBy(trailer => trailer.index)];
    }

    private static MultiplayerCarController? PlayerOf(Trailer trailer) =>
        trailer.Transform.Parent?.Object.GetInChildren<MultiplayerCarController>();

    /// <summary>As if the vehicle's element stood at the origin and looked ahead.</summary>
    private static VehicleSize Measure(Vehicle vehicle, Trailer[] trailers)
    {
        var root = vehicle.Object.GetInParents<LevelElement>(inactiveToo: true)?.Transform ?? vehicle.Transform;
        var size = new VehicleSize
        {
            cabBounds = Box(vehicle),
            cabPosition = Place(vehicle),
            trailersBounds = [.. trailers.Select(Box)],
            trailersPositions = [.. trailers.Select(Place)]
        };
        size.totalBounds = size.trailersBounds.Aggregate(size.cabBounds, (all, box) => all.Including(box));
        return size;

        Bounds Box(Behaviour part) => Util.CalculateObjectBounds(part.Object, root.Position, root.Rotation);

        Vector3 Place(Behaviour part) => root.DirectionToLocal(part.Transform.Position - root.Position);
    }
}
