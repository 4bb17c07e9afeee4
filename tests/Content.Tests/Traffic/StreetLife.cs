using Kerbline.Content.Measures.Traffic;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Traffic;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Traffic;

public sealed class StreetLife
{
    [Fact]
    public void FullStreetsFlowWithoutAnAccident()
    {
        using var run = new TrafficRun("DrivingLicense", cars: 25);
        var traffic = run.Traffic;
        var lines = new LineWatch(traffic);
        var stands = new StandWatch(traffic);
        var lists = new ListWatch(traffic);
        float way = 0, farthest = 0;
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            run.Game.Step();
            lines.Look();
            stands.Look();
            foreach (var car in traffic.activeTrafficCars)
            {
                Assert.False(car.Crashed, $"{car.Name} had an accident at {car.CarPosition}.");
                way += car.CurrentVelocity * Clock.Delta;
                farthest = MathF.Max(farthest, car.DistanceFromPath);
            }
        }

        lists.Look();
        Assert.Equal(25, traffic.activeTrafficCars.Count);
        Assert.InRange(way / 25 / 60, 4, 15);
        Assert.InRange(farthest, 0, 1.5f);
        Assert.InRange(stands.Longest, 0, 25);
        Assert.Equal((0, 0, 0), (lines.NotAdmitted, lines.AdmittedAtRed, lines.TooLate));
        Assert.Equal((0, 0), (lists.WrongLists, lists.WrongLoads));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>However busy the machine is: replays, matches and these tests rely on it.</summary>
    [Fact]
    public void TheSameSeedGivesTheSameStreets()
    {
        string[] rows = [.. new[] { 3, 3, 4 }.Select(seed =>
        {
            using var run = new TrafficRun("DrivingLicense", cars: 15, people: 10, seed: seed);
            run.Game.StepSeconds(8);
            var people = PedestrianManager.Instance!.ActivePedestrians.Select(person => person.PedestrianPosition);
            return string.Join(' ', [Clock.FrameCount, .. run.Traffic.activeTrafficCars.Select(car => car.CarPosition).Concat(people)]);
        })];
        Assert.Equal(rows[0], rows[1]);
        Assert.NotEqual(rows[0], rows[2]);
    }

    [Fact]
    public void ASlowComputerHasHalfTheTrafficAndStillEachKindOfCar()
    {
        var choice = new StartChoice { Mission = "Halvesk_Car/level01" };
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                GameStart.Prepare(choice);
                Core.InitializationSucceeded += () => PropertyKeys.Quality.Value = "Low"; // in the settings
                GameStart.StartFramework(choice);
            }
        });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(15);
        var (traffic, people) = (TrafficManager.Instance!, PedestrianManager.Instance!);
        var town = SceneryCatalogue.Find("Halvesk")!;
        Assert.InRange(traffic.activeTrafficCars.Count, 1, town.Cars / 2);
        Assert.InRange(people.ActivePedestrians.Count, 1, town.People / 2);
        var kinds = traffic.activeTrafficCars.Concat(traffic.multiplayerVehiclesInstances.Values.SelectMany(pool => pool)).Select(car => car.vehicleType);
        Assert.Empty(traffic.vehicleData.Where(kind => kind.guestPath == "").Select(kind => kind.vehicleType).Except(kinds));
    }

    [Fact]
    public void ACarStopsForThePlayerMakesRoomTakesHisPushAndDrivesOn()
    {
        using var run = new TrafficRun("Halvesk", cars: 20);
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(IsOnAStraight)) != null);
        var car = found!;
        var (forward, turn) = (car.Transform.Forward, car.Transform.Rotation);

        // Over the middle line: nobody gets past him on either side.
        player.JumpTo(car.CarPosition + forward * 30 - car.Transform.Right * 2.1f,
            turn * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        run.Game.StepSeconds(6);
        Assert.False(car.Crashed);
        Assert.InRange(car.CurrentVelocity, 0, 0.05f);
        Assert.InRange(Vector3.Distance(car.CarPosition, player.Transform.Position), 8, 13);

        // Neither can go on, so it reverses; once is enough for a player who then stays there.
        var stood = car.CarPosition;
        run.Game.StepSeconds(8);
        Assert.False(car.Crashed);
        Assert.InRange(Vector3.Dot(stood - car.CarPosition, forward), 3, 8);
        run.Game.StepSeconds(30);
        Assert.InRange(car.CurrentVelocity, 0, 0.05f);
        Assert.InRange(Vector3.Distance(stood, car.CarPosition), 0, 1);

        stood = car.CarPosition;
        player.JumpTo(stood - forward * 6, turn);
        player.Rigidbody.Velocity = forward * 9;
        run.Game.StepSeconds(1);
        Assert.True(car.Crashed);
        Assert.InRange(Vector3.Distance(stood, car.CarPosition), 1, 12);

        player.JumpTo(stood - forward * 12, turn);
        run.Game.StepSeconds(10);
        Assert.False(car.Crashed);
        Assert.True(Vector3.Distance(stood, car.CarPosition) > 15, "It stays where it was pushed.");
        Assert.InRange(car.DistanceFromPath, 0, 0.6f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverIsHootedAtMakesRoomAtOnce(bool hoots)
    {
        using var run = new TrafficRun("Halvesk", cars: 20);
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(IsOnAStraight)) != null);
        var car = found!;
        player.JumpTo(car.CarPosition + car.Transform.Forward * 30 - car.Transform.Right * 2.1f,
            car.Transform.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        Assert.True(run.Game.StepUntil(() => car.CurrentVelocity < 0.05f, limit: 8));
        var stood = car.CarPosition;
        if (hoots)
            HalveskCommands.PlayCarHorn();

        run.Game.StepSeconds(2);
        Assert.Equal(hoots, Vector3.Distance(stood, car.CarPosition) > 0.5f);
    }

    /// <summary>But not at somebody who waits in the same row.</summary>
    [Theory]
    [InlineData(90, true)]
    [InlineData(0, false)]
    public void AWaitingCarHootsOrFlashesAtWhoeverBlocksTheRoad(float turned, bool complains)
    {
        const float pause = 5;
        using var run = new TrafficRun("Halvesk", cars: 20);
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(IsOnAStraight)) != null);
        var car = found!;
        player.JumpTo(car.CarPosition + car.Transform.Forward * 30 - car.Transform.Right * 2.1f,
            car.Transform.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned * MathF.PI / 180));
        var times = new List<double>();
        bool isComplaining = false;
        for (double end = Clock.Now + 40; Clock.Now < end; run.Game.Step())
        {
            bool began = !isComplaining;
            isComplaining = car.CarBlink || car.HornAudioSource!.IsPlaying;
            car.CarBlink = false; // lamps that nobody sees do not take it
            if (isComplaining && began)
                times.Add(Clock.Now);
        }

        Assert.Equal(complains, times.Count > 1);
        Assert.All(times.Zip(times.Skip(1)), two => Assert.InRange(two.Second - two.First, pause, 40));
    }

    /// <summary>Whoever shifts into reverse before a lorry gets the road behind him, and keeps it for as long as he needs.</summary>
    [Fact]
    public void NobodyStaysAtTheTailOfAPlayerWhoWantsBack()
    {
        const float enough = 12; // metres from middle to middle
        using var run = new TrafficRun("Halvesk", cars: 20);
        var player = (Car)GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(IsOnAStraight)) != null);
        var car = found!;
        player.JumpTo(car.CarPosition + car.Transform.Forward * 26, car.Transform.Rotation);
        Assert.True(run.Game.StepUntil(() => car.CurrentVelocity < 0.05f, limit: 8));
        run.Game.Input.Tap(Keys.E);
        run.Game.StepSeconds(0.5f);
        run.Game.Input.Press(Keys.S);
        Assert.True(run.Game.StepUntil(() => player.Drivetrain.nextGear < player.Drivetrain.neutral, limit: 3));
        run.Game.Input.Release(Keys.S);
        for (int i = 0; i < 3; i++)
        {
            run.Game.StepSeconds(i == 0 ? 18 : 8);
            Assert.True(Vector3.Distance(player.Transform.Position, car.CarPosition) > enough);
        }
    }

    /// <summary>Others drive there, and would hit it.</summary>
    [Fact]
    public void WhoeverMakesRoomForAPlayerWhoBacksStaysOffTheCrossingBehindIt()
    {
        const float beyondStart = 19; // metres
        using var run = new TrafficRun("Halvesk", cars: 60);
        var player = (Car)GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        var lane = run.Traffic.trafficGroups.Find(lane => lane.GUID == "r5.F0")!;
        var start = lane.points[0].cachedGlobalPosition;
        var ahead = Vector3.Normalize(lane.points[1].cachedGlobalPosition - start);
        player.JumpTo(start + ahead * beyondStart, Maths.LookAlong(ahead));
        TrafficCarBehaviour? behind = null;
        Assert.True(run.Game.StepUntil(() => (behind = run.Traffic.activeTrafficCars.Find(car =>
            car.CurrentVelocity < 0.05f && car.ObstacleRigidbody == player.Rigidbody && WayOf(car) is > 0 and < beyondStart)) != null, limit: 60));
        run.Game.Input.Tap(Keys.E);
        run.Game.StepSeconds(0.5f);
        run.Game.Input.Press(Keys.S);
        Assert.True(run.Game.StepUntil(() => player.Drivetrain.nextGear < player.Drivetrain.neutral, limit: 3));
        run.Game.Input.Release(Keys.S);
        run.Game.StepSeconds(12);
        Assert.InRange(WayOf(behind!), behind!.nose - 0.5f, beyondStart);

        float WayOf(TrafficCarBehaviour car) => Vector3.Dot(car.CarPosition - start, ahead);
    }

    /// <summary>In his lane they pass him over the next one; before a light he is one of the row.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, false, 2)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void CarsDriveRoundAPlayerWhoStandsThereButNotPastARow(bool isAtLine, bool isLorry, int seed = 1)
    {
        const float beforeLine = 7, longCar = 3.4f;
        using var run = new TrafficRun("Halvesk", cars: 20, seed: seed);
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() =>
            (found = run.Traffic.activeTrafficCars.Find(car => car.nose > longCar == isLorry && IsOnAStraight(car) && LineOf(car) is > 75 and < 110))
            != null);
        var car = found!;
        var (forward, turn) = (car.Transform.Forward, car.Transform.Rotation);
        var place = car.CarPosition + forward * (isAtLine ? LineOf(car) - beforeLine : 26);
        player.JumpTo(place, turn);
        run.Game.StepSeconds(isAtLine ? 25 : isLorry ? 40 : 35);
        Assert.False(car.Crashed);
        Assert.Equal(!isAtLine, Vector3.Dot(car.CarPosition - place, forward) > 5);
        Assert.InRange(Vector3.Distance(player.Transform.Position, place), 0, 0.5f);

        float LineOf(TrafficCarBehaviour car) => Vector3.Dot(
            run.Traffic.trafficGroups[car.Route[0].groupId].points[^1].cachedGlobalPosition - car.CarPosition, car.Transform.Forward);
    }

    /// <summary>Whoever had followed him stood on the crossing then, and all others waited for that one.</summary>
    [Fact]
    public void APlayerWhoStopsRightBehindACrossingHoldsUpOnlyThoseWhoWantPastHim()
    {
        const float behind = 3.5f, room = 14;
        using var run = new TrafficRun("Halvesk", cars: 60);
        var player = GameManager.Instance!.Vehicle!;
        var lane = run.Traffic.trafficGroups.Find(lane => lane.GUID == "r1.F0")!;
        var start = lane.points[0].cachedGlobalPosition;
        var ahead = Vector3.Normalize(lane.points[1].cachedGlobalPosition - start);
        var place = start + ahead * behind;
        TrafficCarBehaviour? found = null;
        Assert.True(run.Game.StepUntil(() => run.Traffic.activeTrafficCars.TrueForAll(car => Vector3.Distance(car.CarPosition, place) > room)
            && (found = run.Traffic.activeTrafficCars.Find(car => car is { OnCrossroad: true, CarTurnDirection: Direction.Left, CurrentVelocity: > 3 }
                && car.Route is [_, { newGroup: true } next, ..] && next.groupId == lane.GroupId)) != null, limit: 300));
        player.Rigidbody.IsKinematic = false;
        player.JumpTo(place, Maths.LookAlong(ahead));
        var (follower, crossing) = (found!, found!.RouteWrapper!.lastCrossing);
        run.Game.StepSeconds(30);
        Assert.Equal((true, false), (follower.OnCrossroad, follower.Crashed));
        Assert.True(run.Game.StepUntil(() => run.Traffic.activeTrafficCars.Exists(car =>
            car is { OnCrossroad: true, CurrentVelocity: > 3 } && car.RouteWrapper!.lastCrossing == crossing)));
    }

    /// <summary>The player, and a lane that ends at lights.</summary>
    private static (Vehicle Player, TrafficLineGroup Lane, Vector3 End, Vector3 Ahead) AtLights(TrafficRun run)
    {
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        var lane = run.Traffic.trafficGroups.Find(lane => lane.GUID == "r23.B0")!;
        var (last, end) = (lane.points[^2].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        return (player, lane, end, Vector3.Normalize(end - last));
    }

    /// <summary>He may only wait for his light; who stands there for longer closed the lane. They wait for theirs beside him.</summary>
    [Fact]
    public void WhoeverParksAtTheKerbBeforeACrossingIsPassed()
    {
        const float toCrossing = 10, toKerb = 1, longestRed = 32;
        using var run = new TrafficRun("Halvesk", cars: 90);
        var (player, lane, end, ahead) = AtLights(run);
        var place = end - ahead * toCrossing + Vector3.Cross(Vector3.UnitY, ahead) * toKerb;
        player.JumpTo(place, Maths.LookAlong(ahead));
        double start = Clock.Now;
        var behind = new HashSet<TrafficCarBehaviour>();
        Assert.True(run.Game.StepUntil(() =>
        {
            var onLane = run.Traffic.activeTrafficCars.Where(car => run.Traffic.trafficGroups[car.Route[0].groupId] == lane).ToLookup(IsPast);
            behind.UnionWith(onLane[false]);
            return behind.Overlaps(onLane[true]);
        }, 120));
        Assert.True(Clock.Now > start + longestRed);

        bool IsPast(TrafficCarBehaviour car) => Vector3.Dot(car.CarPosition - place, ahead) > 0;
    }

    /// <summary>The crossing had let in those behind him, or those on their way to him, and all others waited for them.</summary>
    /// <param name="toLeft">Metres; from 4 on he stands where cars leave the crossing.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void APlayerWhoStandsOnACrosswalkHoldsUpOnlyThoseWhoseLaneItIs(float toLeft)
    {
        using var run = new TrafficRun("Halvesk", cars: 90);
        var (player, lane, end, ahead) = AtLights(run);
        var right = Vector3.Cross(Vector3.UnitY, ahead);
        player.JumpTo(end - ahead * 3 - right * toLeft, Maths.LookAlong(right));
        run.Game.StepSeconds(30);
        var driven = new HashSet<TrafficCarBehaviour>();
        for (double start = Clock.Now; Clock.Now < start + 40; run.Game.Step())
        {
            driven.UnionWith(run.Traffic.activeTrafficCars.Where(car =>
                car is { OnCrossroad: true, CurrentVelocity: > 3 } && car.RouteWrapper!.lastCrossing == lane.crossing));
        }

        Assert.True(driven.Count > 4);
    }

    /// <summary>Who came fast was taken for gone, and then slowed down for his bend: now and then they met there.</summary>
    [Fact]
    public void WhoeverWaitsAtAStopSignLetsThoseTurnWhoComeFast()
    {
        const float fast = 15, room = 4.5f; // m/s, metres from middle to middle
        using var run = new TrafficRun("Halvesk", cars: 2);
        var traffic = run.Traffic;
        foreach (float later in (float[])[2.8f, 3.4f, 4.2f])
        {
            var waits = Send(0, "r26.F0", 60);
            run.Game.StepSeconds(later);
            var comes = Send(1, "r13.B0", 90);
            comes.MaxVelocity = fast;
            for (double end = Clock.Now + 14; Clock.Now < end; run.Game.Step())
                Assert.True(Vector3.Distance(waits.CarPosition, comes.CarPosition) > room);
        }

        TrafficCarBehaviour Send(int number, string name, float toEnd)
        {
            var lane = traffic.trafficGroups.Find(lane => lane.GUID == name)!;
            var end = lane.points[^1].cachedGlobalPosition;
            var start = traffic.spawnPoints.Where(point => traffic.trafficGroups[point.data!.groupId] == lane)
                .MinBy(point => MathF.Abs(Vector3.Distance(point.data!.cachedGlobalPosition, end) - toEnd));
            var car = traffic.activeTrafficCars[number];
            traffic.SpawnVehicle(car.vehicleType, start, car);
            car.RouteWrapper!.nextCrossroadDirection = lane.NextGroups.ToList()
                .FindIndex(next => TrafficUtils.GetTurnDirectionFromCrossroad(lane, next.group!) == Direction.Left);
            car.CarTurnDirection = Direction.Left;
            return car;
        }
    }

    /// <summary>It looked only 8 m ahead then, and now and then ran into a row.</summary>
    [Fact]
    public void ACarThatAppearsBeforeARowIsNotInFullDrive()
    {
        const float gap = 9;
        using var run = new TrafficRun("Halvesk", cars: 20);
        var traffic = run.Traffic;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r23.B0")!;
        var ahead = Vector3.Normalize(lane.points[^1].cachedGlobalPosition - lane.points[0].cachedGlobalPosition);
        var start = traffic.spawnPoints.Find(point => traffic.trafficGroups[point.data!.groupId] == lane)!;
        foreach (var car in traffic.activeTrafficCars.Where(car => traffic.trafficGroups[car.Route[0].groupId] == lane).ToArray())
            traffic.DisableVehicle(car, true);

        var (stands, comes) = (traffic.activeTrafficCars[0], traffic.activeTrafficCars[1]);
        (stands.Crashed, stands.CarBody!.despawnAfterCrash) = (true, false);
        stands.CarRigidbody!.Teleport(start.data!.cachedGlobalPosition + ahead * (stands.nose + comes.nose + gap), Maths.LookAlong(ahead));
        run.Game.StepSeconds(0.1f);
        traffic.SpawnVehicle(comes.vehicleType, start, comes);
        run.Game.StepSeconds(0.1f);
        Assert.InRange(comes.CurrentVelocity, 1, 5);
    }

    /// <summary>It had lost its way there, and stood on the road for as long as he looked.</summary>
    [Fact]
    public void ACarThatWasPushedFarBackOnItsLaneDrivesOn()
    {
        const float back = 15;
        using var run = new TrafficRun("Halvesk", cars: 20);
        TrafficCarBehaviour? found = null;
        run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(car => IsOnAStraight(car)
            && car.Route[0] is { pointId: > 0 } last && Vector3.Distance(last.cachedGlobalPosition, car.CarPosition) < 2)) != null);
        var car = found!;
        car.Crashed = true;
        car.CarBody!.despawnAfterCrash = false; // he looks at it
        car.CarRigidbody!.Teleport(car.CarPosition - car.Transform.Forward * back, car.Transform.Rotation);
        run.Game.StepSeconds(12);
        Assert.False(car.Crashed);
        Assert.InRange(car.DistanceFromPath, 0, 0.6f);
    }

    /// <summary>It stood there for as long as he looked, before those who had been let in. One that lies beside the crossing holds up nobody.</summary>
    [Theory]
    [InlineData("r25.B0", 0, true)]
    [InlineData("r30.B1", 12, false)]
    public void ACarThatWasPushedOverItsLineLeavesTheCrossing(string lane, float aside, bool drivesOn)
    {
        const float ahead = 20;
        using var run = new TrafficRun("Halvesk", cars: 90, seed: 3);
        TrafficCarBehaviour? found = null;
        Assert.True(run.Game.StepUntil(() => (found = run.Traffic.activeTrafficCars.Find(car =>
            car is { WaitingOnCrossroad: true, CurrentVelocity: < 0.05f, ObstacleDetected: false }
            && run.Traffic.trafficGroups[car.Route[0].groupId].GUID == lane)) != null));
        var car = found!;
        var crossing = car.RouteWrapper!.lastCrossing!;
        var place = car.CarPosition + car.Transform.Forward * ahead + car.Transform.Right * aside;
        car.Crashed = true;
        car.CarBody!.despawnAfterCrash = false; // he looks at it
        car.CarRigidbody!.Teleport(place, car.Transform.Rotation);
        run.Game.StepSeconds(40);
        Assert.Equal(drivesOn, Vector3.Distance(car.CarPosition, place) > 12);
        Assert.False(crossing.IsCarOnThisCrossroad(car));
    }

    /// <summary>Who had come close to its side on his way round it went on as if nothing stood there.</summary>
    [Fact]
    public void NobodyWalksThroughACarThatStandsAcrossThePavement()
    {
        const float seconds = 60, inside = 0.4f; // metres from its outline
        using var run = new TrafficRun("Halvesk", cars: 0, people: 120);
        var player = GameManager.Instance!.Vehicle!;
        player.Rigidbody.IsKinematic = false;
        var pavement = run.People.TrafficGroups.Find(pavement => pavement.Name == "r14.R1")!;
        var (from, to) = (pavement.points[0].cachedGlobalPosition, pavement.points[^1].cachedGlobalPosition);
        player.JumpTo((from + to) / 2, Maths.LookAlong(Vector3.Cross(Vector3.UnitY, to - from)));
        var size = GameManager.Instance.VehicleSize.cabBounds.Size / 2 - new Vector3(inside);
        bool hasCome = false;
        for (double end = Clock.Now + seconds; Clock.Now < end; run.Game.Step())
        {
            foreach (var person in run.People.ActivePedestrians)
            {
                var place = player.Transform.PointToLocal(person.PedestrianPosition);
                hasCome |= place.Length() < 4;
                Assert.False(MathF.Abs(place.X) < size.X && MathF.Abs(place.Z) < size.Z);
            }
        }

        Assert.True(hasCome);
    }

    private static bool IsOnAStraight(TrafficCarBehaviour car) =>
        car is { CurrentVelocity: > 7, OnCrossroad: false, ObstacleDetected: false } && car.Route.Exists(point =>
        {
            var place = car.Transform.PointToLocal(point.cachedGlobalPosition);
            return place.Z > 34 && MathF.Abs(place.X) < 1;
        });

    [Fact]
    public void EveryKindStandsStillOnAHill()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        var slope = Maths.FromAngles(new Vector3(-6, 0, 3));
        var ground = new SceneObject("Hill");
        ground.Transform.Rotation = slope;
        ground.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(200, 1, 50), new Vector3(0, -0.5f, 0)));
        var cars = TrafficFleet.All.Select((look, i) => World.Copy(Assets.Load<SceneObject>(TrafficTemplates.PathOf(look))!,
            Vector3.Transform(new Vector3(i * 8 - 32, 0, 0), slope), slope)).ToList();
        game.StepSeconds(3);
        var places = cars.Select(car => car.Transform.Position).ToList();
        game.StepSeconds(20);
        for (int i = 0; i < cars.Count; i++)
        {
            Assert.InRange(Vector3.Distance(places[i], cars[i].Transform.Position), 0, 0.01f);
            Assert.InRange(Vector3.Transform(places[i], Quaternion.Conjugate(slope)).Y, -0.06f, 0.06f);
        }

        Assert.Empty(game.Errors);
    }
}
