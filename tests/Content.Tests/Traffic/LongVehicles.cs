using System.Globalization;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Traffic;

public sealed class LongVehicles
{
    /// <summary>Straight on, where a pick-up with its trailer should have turned.</summary>
    [Fact]
    public void AWrongTurnCostsThemNoWayRoundTheBlock()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Trailer/level02" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var guide = TrafficGPS.Instance!;
        guide.updatePlayerPositionRate = 1;
        int gate = WaypointManager.Instance!.ActiveWaypointIndex;
        float planned = guide.Line.Length;
        foreach (string name in new[] { "r21.F0", "r22.F0", "r23.F0" })
        {
            foreach (var point in TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == name)!.points)
            {
                GameManager.Instance!.Vehicle!.JumpTo(point.cachedGlobalPosition, Maths.FromAngles(point.cachedGlobalRotation));
                game.Step();
                Assert.InRange(guide.Line.Length - guide.Progress, 1, planned + 30);
            }
        }

        Assert.Equal("r17.F0", guide.path[^1].GUID);
        Assert.Equal(gate + 1, WaypointManager.Instance.ActiveWaypointIndex); // the one that he would have to fetch
        Assert.Empty(game.Errors);
    }

    /// <summary>The arrows end at the next one.</summary>
    [Fact]
    public void ThePauseTellsABusDriverTheWayOverAllStops()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Bus/level02" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        string way = World.Find<MissionStand>()!.way.Text;
        Assert.InRange(int.Parse(way.Split(' ')[0], CultureInfo.InvariantCulture), 400, 480);
    }

    /// <summary>Across the oncoming lane, long before he is beside it.</summary>
    [Fact]
    public void WhoeverTurnsOffTheRoadIntoAnOpenYardDoesNotDriveAgainstTheTraffic()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "TavorenDocks_Truck/level02" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        while (WaypointManager.Instance!.ActiveWaypoint!.CachedTrafficPoint != null)
            WaypointManager.Instance.ActiveWaypoint.VisitWaypoint();

        foreach (var (x, z, yaw) in new[] { (-2f, 145f, 180f), (-2, 135, 180), (0.5f, 124, 156), (2, 119, 156), (4, 114, 156) })
        {
            GameManager.Instance!.Vehicle!.JumpTo(new Vector3(x, 0, z), Maths.FromAngles(new Vector3(0, yaw, 0)));
            game.Step(5);
            Assert.False(TrafficGPS.Instance!.isPlayerDrivingUpstream);
        }
    }

    /// <summary>In a mission that lets him pass gates over: those in the yard show how to set up for its dock.</summary>
    [Fact]
    public void WhoeverRollsPastTheYardIsStillShownItsGates()
    {
        const float step = 0.5f, beyond = 15;
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "TavorenDocks_Truck/level03" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var (guide, gates, vehicle) = (TrafficGPS.Instance!, WaypointManager.Instance!, GameManager.Instance!.Vehicle!);
        var way = new GuideLine();
        way.Lay([.. guide.path], 0, float.PositiveInfinity, null);
        float entry = way.Nearest(World.FindAll<ParkingArea>().Single(area => area.Name == "Docks").entry, 0, way.Length);
        for (float at = 0; at < entry + beyond; at += step)
        {
            vehicle.JumpTo(way.At(at), Maths.LookAlong(way.DirectionAt(at)));
            game.Step();
        }

        var first = gates.Waypoints.First(gate => !gate.optional);
        Assert.Equal(first, gates.ActiveWaypoint);
        vehicle.JumpTo(first.Transform.Position, first.Transform.Rotation);
        game.Step(2);
        Assert.Equal(first.Index + 1, gates.ActiveWaypointIndex);
        Assert.Empty(game.Errors);
    }

    /// <summary>A bus comes round the corner on the other side of the new road.</summary>
    [Fact]
    public void WhoTurnsWideHasNotLeftHisWay()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Bus/level01" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var guide = TrafficGPS.Instance!;
        guide.updatePlayerPositionRate = 1;
        GameManager.Instance!.ElapsedTime = 60;
        var turn = guide.Line.Turns[0];
        Assert.Equal(Direction.Right, turn.Direction);
        var (corner, on, right) = (guide.Line.At(turn.Way), guide.Line.DirectionAt(turn.Way - 5), guide.Line.DirectionAt(turn.Way + 40));
        float planned = guide.Line.Length;
        bool wasBeside = false;
        foreach (var (ahead, aside) in new[] { (0, 0), (12, 0), (24, 10.5f), (24, 12), (20, 16), (13, 30) })
        {
            GameManager.Instance.Vehicle!.JumpTo(corner + ahead * on + aside * right, Maths.LookAlong(aside > 0 ? right : on));
            game.Step();
            wasBeside |= guide.isPlayerDrivingUpstream;
            Assert.InRange(guide.Line.Length, 1, planned);
        }

        Assert.True(wasBeside);
        Assert.Equal(0, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.MissedRoad));
    }

    /// <summary>The arrows lead round the block to the near side of the yard; he drives straight on and turns in across the road.</summary>
    [Fact]
    public void WhoeverComesToTheYardTheShortWayMayPark()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "TavorenDocks_Truck/level01" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var (guide, gates, vehicle) = (TrafficGPS.Instance!, WaypointManager.Instance!, GameManager.Instance!.Vehicle!);
        guide.updatePlayerPositionRate = 1;
        DriveAlong("r10.B0", points: 8);
        DriveAlong("r3.F0", points: 8);
        DriveAlong("r4.F0", points: 2);
        Assert.InRange(guide.Line.Length, 1, 100);

        var finish = (PreciseParkingFinish)GameManager.Instance.FinishMonitor!;
        foreach (var place in new[] { gates.ActiveWaypoint!.Transform, finish.Transform })
        {
            vehicle.JumpTo(place.Position, place.Rotation);
            game.StepSeconds(1);
        }

        Assert.True(finish.IsParked);
        Assert.Empty(game.Errors);

        void DriveAlong(string name, int points)
        {
            foreach (var point in TrafficManager.Instance!.trafficGroups.Find(lane => lane.GUID == name)!.points.Take(points))
            {
                vehicle.JumpTo(point.cachedGlobalPosition, Maths.FromAngles(point.cachedGlobalRotation));
                game.Step();
            }
        }
    }

    /// <summary>Only what the car itself had hit was dented.</summary>
    [Fact]
    public void AParkedVehicleShowsWhereATrailerHasHitIt()
    {
        const float gap = 2, speed = 9; // metres, m/s
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Trailer/level05" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        var (level, vehicle) = (GameManager.Instance!, GameManager.Instance!.Vehicle!);
        var parked = World.FindAll<CarDamage>().First(car => car.Object.GetInParents<Obstacle>() != null);
        var (place, ahead) = (parked.Transform.Position, parked.Transform.Forward);
        if (Vector3.Dot(ahead, WaypointManager.Instance!.Waypoints[^1].Transform.Position - place) < 0)
            ahead = -ahead; // where there is room

        float half = Util.CalculateObjectBounds(parked.Object, place, parked.Transform.Rotation).Size.Z / 2;
        vehicle.JumpTo(place + ahead * (half + gap - level.VehicleSize.totalBounds.Min.Z), Maths.LookAlong(ahead), isStraight: true);
        vehicle.Rigidbody.Velocity = level.Trailer!.Rigidbody.Velocity = -ahead * speed;
        Assert.True(parked.sleep);
        Assert.True(game.StepUntil(() => !parked.sleep, limit: 2));
    }

    /// <summary>They saw only the car before it, and were knocked down at walking pace.</summary>
    [Fact]
    public void PeopleMakeRoomForTheTailOfATrailerThatBacks()
    {
        const float pace = 1.6f, gap = 2; // m/s, metres
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Trailer/level01" }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(3);
        var (level, vehicle) = (GameManager.Instance!, GameManager.Instance!.Vehicle!);
        foreach (var person in PedestrianManager.Instance!.ActivePedestrians.Where(WalksOn).Take(3).ToArray())
        {
            var ahead = person.Forward;
            var place = person.PedestrianPosition + ahead * (level.VehicleSize.totalBounds.Min.Z - gap);
            vehicle.JumpTo(place, Maths.LookAlong(-ahead), isStraight: true);
            for (float seconds = 0; seconds < 5; seconds += game.FrameTime)
            {
                vehicle.Rigidbody.Velocity = level.Trailer!.Rigidbody.Velocity = ahead * pace;
                game.Step();
                Assert.False(person.Crashed);
            }
        }

        static bool WalksOn(PedestrianBehaviour person) =>
            person is { Velocity: > 0, NextPoint: { } next } && Vector3.Distance(next.cachedGlobalPosition, person.PedestrianPosition) > 12;
    }
}
