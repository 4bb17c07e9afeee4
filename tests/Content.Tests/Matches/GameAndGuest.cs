using Kerbline.Content.Measures.Matches;
using Kerbline.Content.Screens.Together;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Kerbline.Service.Rooms;
using PM;
using TarvoStore;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A whole game and a guest in one room of a real server, all in this process.</summary>
public sealed class GameAndGuest : IDisposable
{
    private readonly MemoryLink link = new();
    private readonly FastTime time = new();
    private readonly RoomServer server;
    private readonly HeadlessHost game;
    private readonly MatchGuest guest;
    private MemoryLink own = new();
    private RoomClient? friend;

    public GameAndGuest()
    {
        server = new RoomServer(link, time: time);
        guest = new MatchGuest(() => new RoomClient(link.Join()), new Chance(1));
        game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                LinkQuality.Time = time;
                GameStart.Begin(new StartChoice { Match = true });
                RoomSeats.Take = () => new RoomClient(own = link.Join());
            }
        })
        { FrameTime = 1 / 30f };
    }

    public void Dispose()
    {
        friend?.Dispose();
        guest.Dispose();
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void WhoComesWhileTheFirstLoadsFindsHimAndTheyPushEachOther()
    {
        Step(() => Networking.GetRoomProperty(MultiplayerModule.MissionPackKey) != null, limit: 60);
        Assert.False(MultiplayerModule.gameStarted);
        Step(() => Networking.players.Length == 2, limit: 5);

        // Nobody waits for the other one.
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Step(() => MultiplayerModule.cars.Count == 2, limit: 10);

        // The traffic listens there, as it does for the player himself.
        var his = MultiplayerModule.cars.Single(car => !car.view.isMine).Object.Get<Car>()!;
        guest.Say(MultiplayerMessageType.PlayerHornMessage, guest.View, null, null);
        Step(() => his.SoundController!.CarHornSource is { IsPlaying: true }, limit: 0.5f);

        var body = MultiplayerModule.GetLocalCar()!.Object.Get<Body>()!;
        Step(() => body.Velocity.Length() < 0.3f, limit: 10);
        guest.Push(new Vector3(0, 0, 9000));
        Step(() => body.Velocity.Length() > 2, limit: 0.5f);
        Assert.Equal(Networking.timestamp, MultiplayerCarController.NetworkingCrashTime, 0.5f);
        Assert.Empty(game.Errors);
    }

    /// <summary>The time of the next match begins at 0 again: until it had come to that of the blow no rule held there.</summary>
    [Fact]
    public void APushForgivesNothingInTheNextMatch()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        Step(() => Networking.timestamp > 30, limit: 40);
        guest.Push(new Vector3(0, 0, 9000));
        Step(() => MultiplayerCarController.IsPushed, limit: 0.5f);
        guest.Dispose();
        CommonCommands.SwitchState(StateKeys.Menu);
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 20);
        MultiplayerModule.Connect();
        Step(() => Networking.players.Length == 1, limit: 5);
        MultiplayerModule.JoinGame();
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.GetLocalCar() != null, limit: 60);
        Step();
        Assert.InRange(Networking.timestamp, 0, 25);
        Assert.False(MultiplayerCarController.IsPushed);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AStrangerNeitherStopsACarNorThrowsItIntoTheAir()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        var car = MultiplayerModule.GetLocalCar()!;
        var body = car.Object.Get<Body>()!;
        Step(() => body.Velocity.Length() < 0.3f, limit: 10);
        float height = body.Position.Y, fastest = 0;
        for (int frame = 0; frame < 90; frame++)
        {
            guest.Say(MultiplayerMessageType.PlayerPauseMessage, car.view.viewID, true, null);
            guest.Say(MultiplayerMessageType.RespawnMessage, car.view.viewID, new Vector3(0, 300, 0), Quaternion.Identity);
            guest.Say(MultiplayerMessageType.CollisionMessage, new Vector3(guest.View, car.view.viewID, 0), new Vector3(1, 59_000, 0), Vector3.Zero);
            Step();
            fastest = Math.Max(fastest, body.Velocity.Length());
        }

        Assert.False(car.IsTransparent);
        Assert.Equal(height, body.Position.Y, 0.2f);
        Assert.InRange(fastest, 0, 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>Each question makes the master tell all others something. If he said more than anybody may, the server would send him away.</summary>
    [Fact]
    public void WhoeverAsksWithoutEndDoesNotCostTheMasterHisPlace()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.trafficCars.Any(car => car.IsAlive), limit: 60);
        var stranger = Intrude();
        int answers = 0;
        stranger.Called += (_, _, values) => answers += values is [MultiplayerMessageType.TrophyTimeSync, ..] ? 1 : 0;
        int[] views = [.. MultiplayerModule.trafficCars.Where(car => car.IsAlive).Select(car => car.view.viewID)];
        for (int frame = 0; frame < 300; frame++)
        {
            for (int i = 0; i < 5; i++)
            {
                Say(MultiplayerMessageType.TrophyRefresh);
                Say(MultiplayerMessageType.NetworkingViewActiveCheck, views[(frame * 5 + i) % views.Length]);
                Say(MultiplayerMessageType.RainSystemSyncTime);
            }

            Step();
        }

        Assert.True(Networking.isMasterClient && Networking.players.Length == 3);
        Assert.InRange(answers, 10, 50);
        Assert.Empty(game.Errors);

        void Say(int code, int? about = null) => stranger.Call(0, "MessageRecived", code, about, null, null);
    }

    /// <summary>His program leads it wherever it likes, through walls and from below; only as a car in a crash may it push.</summary>
    [Theory]
    [InlineData("drives into it", 3, 15)]
    [InlineData("to and fro", 0, 21)]
    [InlineData("from below", 0, 21)]
    [InlineData("pushes on", 3, 21)]
    [InlineData("was long ago", 0, 21)]
    [InlineData("tells of crashes", 3, 21)]
    public void TheCarOfAStrangerPushesLikeACar(string way, float least, float most)
    {
        const int seconds = 10;
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        var body = MultiplayerModule.GetLocalCar()!.Object.Get<Body>()!;
        Step(() => body.Velocity.Length() < 0.3f, limit: 10);
        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        var (start, side) = (body.Position, Vector3.Transform(Vector3.UnitX, body.Rotation));
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), start + side * 20, Quaternion.Identity, view);
        float fastest = 0, highest = 0;
        var writer = new WireWriter();
        for (int frame = 0; frame < 30 * seconds; frame++)
        {
            float time = frame / 30f;
            var (place, speed) = way switch
            {
                "drives into it" => (start + side * Math.Max(2, 20 - time * 8), side * (time < 2.25f ? -8 : 0)),
                "to and fro" => (body.Position + side * (frame % 4 < 2 ? 3.5f : -3.5f), side * (frame % 4 < 2 ? -199 : 199)),
                "from below" => (body.Position - Vector3.UnitY * (frame % 4 < 2 ? 3 : 0), Vector3.UnitY * 199),
                "tells of crashes" => (start + side * 30, Vector3.Zero),
                "pushes on" => (start + side * (20 - time * 15), side * -15),
                _ => (body.Position + side * (frame % 4 < 2 ? 30 : -30), side * 199),
            };
            writer.Clear().Float(Networking.timestamp - (way == "was long ago" ? 20 : 0));
            writer.Vector(place);
            writer.Turn(Quaternion.Identity);
            writer.Vector(speed);
            writer.Vector(Vector3.Zero);
            stranger.SendState(view, 10, writer.Content);
            if (way == "tells of crashes")
            {
                var who = new Vector3(view, MultiplayerModule.GetLocalCar()!.view.viewID, 0);
                stranger.Call(0, "MessageRecived", MultiplayerMessageType.CollisionMessage, who, new Vector3(59_000, 59_000, 0), new Vector3(9000, 0, 0));
            }

            Step();
            (fastest, highest) = (Math.Max(fastest, body.Velocity.Length()), Math.Max(highest, body.Position.Y - start.Y));
        }

        Assert.InRange(fastest, least, most);
        Assert.InRange(highest, -1, 2.5f); // at worst it lies on its side
        Assert.InRange(Vector3.Distance(start, body.Position), 0, 60);
        Assert.Empty(game.Errors);
    }

    /// <summary>His program told of the crash before he was seen to arrive: without a sound, and both dents were there for him alone.</summary>
    [Fact]
    public void WhoeverIsRammedHearsItAndSeesTheDents()
    {
        const float pace = 14, apart = 5; // m/s, and metres between the middles of two cars that touch
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var car = MultiplayerModule.GetLocalCar()!.Object.Get<Car>()!;
        Step(() => car.Rigidbody.Velocity.Length() < 0.3f, limit: 10);
        var (start, ahead) = (car.Transform.Position, car.Transform.Forward);
        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        var turn = Maths.LookAlong(-ahead);
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), start + ahead * 30, turn, view);
        for (float way = 30; way > apart; way -= pace * game.FrameTime)
            StepWith(stranger, view, start + ahead * way, turn, -ahead * pace);

        var who = new Vector3(view, MultiplayerModule.GetLocalCar()!.view.viewID, 0);
        stranger.Call(0, "MessageRecived", MultiplayerMessageType.CollisionMessage, who, -ahead * 9000, start + ahead * (apart / 2) + Vector3.UnitY);
        for (int frame = 0; frame < 120; frame++) // he rolls for three seconds
            StepWith(stranger, view, start + ahead * apart, turn);

        Assert.All(MultiplayerModule.cars, one => Assert.InRange(one.Object.Get<CarDamageBones>()!.carHitPointsPercent(), 0.5f, 0.95f));
        Assert.DoesNotContain(ComfortPoints.Instance!.Account.Entries, deed => deed.Points < 0); // nor for his belt: he does not drive
        Assert.Empty(game.Errors);
    }

    /// <summary>The crossing had let in those behind him, and all others waited for them.</summary>
    [Fact]
    public void AStrangerWhoStandsOnACrosswalkHoldsUpOnlyThoseBehindHim()
    {
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var traffic = TrafficManager.Instance!;
        traffic.maxActiveCars = 60;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r23.B0")!;
        var (last, end) = (lane.points[^2].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        var ahead = Vector3.Normalize(end - last);
        var (place, turn) = (end - ahead * 3, Maths.LookAlong(Vector3.Cross(Vector3.UnitY, ahead)));
        var own = MultiplayerModule.GetLocalCar()!.Object.Get<Vehicle>()!;
        own.Rigidbody.IsKinematic = true;
        own.JumpTo(end + new Vector3(0, 40, 0), turn); // he looks on
        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), place, turn, view);
        var driven = new HashSet<TrafficCarBehaviour>();
        for (float seconds = 0; driven.Count == 0; seconds += game.FrameTime)
        {
            StepWith(stranger, view, place, turn);
            Assert.True(seconds < 120, "They wait for ever.");
            if (seconds > 30)
            {
                driven.UnionWith(traffic.activeTrafficCars.Where(car =>
                    car is { OnCrossroad: true, CurrentVelocity: > 3 } && car.RouteWrapper!.lastCrossing == lane.crossing));
            }
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>Only the player whose program leads them had room for their tails: a lorry that turned beside another one scraped along him.</summary>
    [Fact]
    public void ALorryTurnsBesideAStrangerWithoutTouchingHim()
    {
        const float back = 2.3f, toLeft = 1.3f, toTurn = 45;
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var traffic = TrafficManager.Instance!;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r9.F0")!;
        var (last, end) = (lane.points[^2].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        var ahead = Vector3.Normalize(end - last);
        var right = Vector3.Cross(Vector3.UnitY, ahead);
        var (place, turn) = (end - ahead * back - right * toLeft, Maths.LookAlong(right));
        traffic.DisableAllVehicles();
        var from = traffic.trafficGroups.Find(lane => lane.GUID == "r30.B0")!;
        var start = traffic.spawnPoints.Where(point => traffic.trafficGroups[point.data!.groupId] == from)
            .MinBy(point => MathF.Abs(Vector3.Distance(point.data!.cachedGlobalPosition, from.points[^1].cachedGlobalPosition) - toTurn));
        var lorry = traffic.SpawnVehicle(TrafficVehicleType.Car7, start, null)!;
        lorry.RouteWrapper!.nextCrossroadDirection = from.NextGroups.ToList().FindIndex(next => next.group!.GUID == "r9.B0");
        lorry.CarTurnDirection = Direction.Right;
        Step(() => lorry.OnCrossroad, limit: 40);

        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), place, turn, view);
        for (float seconds = 0; seconds < 20; seconds += game.FrameTime)
        {
            StepWith(stranger, view, place, turn);
            Assert.False(lorry.Crashed);
        }

        Assert.InRange(Vector3.Distance(lorry.CarPosition, place), 0, 25);
        Assert.Empty(game.Errors);
    }

    /// <summary>They gave way only to the player whose program leads them, and turned left before all others.</summary>
    [Fact]
    public void ABusThatTurnsLeftLetsAStrangerPass()
    {
        const float pace = 13, toLine = 55, busToLine = 20, least = 1.2f; // m/s, metres, seconds between the two
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var traffic = TrafficManager.Instance!;
        var (lane, from) = (Find("r4.F0"), Find("r5.B1"));
        var (last, line) = (lane.points[^2].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        var ahead = Vector3.Normalize(line - last);
        var turn = Maths.LookAlong(ahead);
        var own = MultiplayerModule.GetLocalCar()!.Object.Get<Vehicle>()!;
        own.Rigidbody.IsKinematic = true;
        own.JumpTo(line + new Vector3(0, 40, 0), Maths.LookAlong(-ahead)); // he looks on
        WaitFor(LightState.Red);
        WaitFor(LightState.Green);
        traffic.DisableAllVehicles();
        var start = traffic.spawnPoints.Where(point => traffic.trafficGroups[point.data!.groupId] == from)
            .MinBy(point => MathF.Abs(Vector3.Distance(point.data!.cachedGlobalPosition, from.points[^1].cachedGlobalPosition) - busToLine));
        var bus = traffic.SpawnVehicle(TrafficVehicleType.Car8, start, null)!;
        bus.RouteWrapper!.nextCrossroadDirection = from.NextGroups.ToList().FindIndex(next => next.group!.GUID == "r24.B0");
        bus.CarTurnDirection = Direction.Left;
        traffic.maxActiveCars = -100; // no others

        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        var place = line - ahead * toLine;
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), place, turn, view);
        for (float way = 0; way < toLine + 30; way += pace * game.FrameTime)
        {
            StepWith(stranger, view, place + ahead * way, turn, ahead * pace);
            for (float part = -bus.nose; part <= bus.nose; part += 0.5f)
            {
                var apart = bus.CarPosition + part * bus.Transform.Forward - (place + ahead * way);
                float before = Vector3.Dot(apart, ahead), aside = MathF.Abs(Vector3.Dot(apart, Vector3.Cross(Vector3.UnitY, ahead)));
                Assert.False(aside < 2 && before > 0 && before < least * pace, $"It is {before:0.0} m before him.");
            }
        }

        Assert.Empty(game.Errors);

        TrafficLineGroup Find(string name) => traffic.trafficGroups.Find(lane => lane.GUID == name)!;

        void WaitFor(LightState state) => Step(() => lane.crossing!.lightsStates[(int)lane.incomingSide] == state, limit: 60);
    }

    /// <summary>Only the program that leads the traffic knows for whom it brakes, so its player alone paid for it in each event.</summary>
    [Fact]
    public void TheMasterPaysNoMoreOnTheWrongSideThanTheOthers()
    {
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var traffic = TrafficManager.Instance!;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r4.F0")!;
        var (first, line) = (lane.points[0].cachedGlobalPosition, lane.points[^1].cachedGlobalPosition);
        var towards = Vector3.Normalize(first - line);
        var own = MultiplayerModule.GetLocalCar()!.Object.Get<Vehicle>()!;
        own.JumpTo(line + 2 * towards, Maths.LookAlong(towards));
        Step();
        traffic.DisableAllVehicles();
        var car = traffic.SpawnVehicle(TrafficVehicleType.Car1, traffic.spawnPoints.Where(point => traffic.trafficGroups[point.data!.groupId] == lane)
            .MinBy(point => Vector3.Distance(point.data!.cachedGlobalPosition, first)), null)!;
        traffic.maxActiveCars = -100;
        for (int frame = 0; frame < 90; frame++)
        {
            own.Rigidbody.Velocity = 4 * towards;
            Step();
        }

        Assert.True(car.ObstacleRigidbody == own.Rigidbody && TrafficGPS.Instance!.isPlayerDrivingUpstream);
        Assert.Equal(0, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.Upstream));
        Assert.Empty(game.Errors);
    }

    /// <summary>They knew only the player whose program leads them: him they passed, also while he paused.</summary>
    [Fact]
    public void CarsDriveThroughWhoeverPausesAndRoundAStrangerWhoStandsInTheirLane()
    {
        const float toPausing = 30, toStranger = 52, start = 14, near = 1, past = 5;
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        var traffic = TrafficManager.Instance!;
        var lane = traffic.trafficGroups.Find(lane => lane.GUID == "r23.B0")!;
        var first = lane.points[0].cachedGlobalPosition;
        var ahead = Vector3.Normalize(lane.points[^1].cachedGlobalPosition - first);
        var turn = Maths.LookAlong(ahead);
        var own = MultiplayerModule.GetLocalCar()!.Object;
        own.Get<PlayerTransparency>()!.SetTransparent(true);
        own.Get<Vehicle>()!.JumpTo(first + ahead * toPausing, turn);

        TrafficCarBehaviour? found = null;
        Step(() => (found = traffic.activeTrafficCars.Find(car => LaneOf(car) == lane && Way(car) < start)) != null, limit: 120);
        var (car, place) = (found!, first + ahead * toStranger);
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), place, turn, view);
        float nearest = float.MaxValue;
        for (float seconds = 0; Way(car) < toStranger + past; seconds += game.FrameTime)
        {
            StepWith(stranger, view, place, turn);
            foreach (var other in traffic.activeTrafficCars.Where(other => other != car && LaneOf(other).Transform.Parent == lane.Transform.Parent).ToArray())
                traffic.DisableVehicle(other, true); // it would wait for whoever comes towards it

            nearest = Math.Min(nearest, Vector3.Distance(car.CarPosition, first + ahead * toPausing));
            Assert.True(seconds < 40, $"It waits at {Way(car)} m.");
        }

        Assert.InRange(nearest, 0, near);
        Assert.False(car.Crashed);
        Assert.Empty(game.Errors);

        float Way(TrafficCarBehaviour car) => Vector3.Dot(car.CarPosition - first, ahead);

        TrafficLineGroup LaneOf(TrafficCarBehaviour car) => traffic.trafficGroups[car.Route[0].groupId];
    }

    /// <summary>
    /// Whoever walked against it lay on the crosswalk then, and nobody drove over it any more. At walking pace people make room, as they do
    /// for the master's own car.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(3, 9, false)]
    [InlineData(8, 16, true)]
    public void OnlyACarThatDrivesKnocksSomebodyDown(float speed, float metres, bool falls)
    {
        Step(() => MultiplayerModule.gameStarted && PedestrianManager.Instance!.ActivePedestrians.Exists(one => one.Velocity > 0), limit: 60);
        var person = PedestrianManager.Instance!.ActivePedestrians.Find(one => one.Velocity > 0)!;
        var stranger = Intrude();
        int view = stranger.OwnNumber * 1000 + 2;
        var (place, ahead) = (person.PedestrianPosition, person.Forward);
        var (start, turn) = (place - ahead * metres, Maths.LookAlong(ahead));
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), start, turn, view);
        for (float seconds = 0; seconds < 6; seconds += game.FrameTime)
            StepWith(stranger, view, start + ahead * (speed * seconds), turn, ahead * speed);

        Assert.Equal(falls, person.Crashed);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesHearsWhoRests()
    {
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Step();
        GameManager.Instance!.PauseLevel(true);
        Step(() => MultiplayerModule.GetLocalCar() is { IsTransparent: true }, limit: 1);
        var late = Intrude();
        object? rests = null;
        late.Called += (_, _, values) => rests = values is [MultiplayerMessageType.PlayerPauseMessage, var view, true, ..] ? view : rests;
        late.SetProperty(late.OwnNumber, MultiplayerModule.PlayerStartedKey, true); // his car comes now
        Step(() => rests != null, limit: 2);
        Assert.Equal(MultiplayerModule.GetLocalCar()!.view.viewID, rests);
        Assert.Empty(game.Errors);
    }

    /// <summary>He reads minutes of them in one frame, and the server sent him away for all his answers.</summary>
    [Fact]
    public void WhoComesBackToManyQuestionsAnswersOnce()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.trafficCars.Any(car => car is { IsAlive: true, Object.Active: true }), limit: 60);
        var stranger = Intrude();
        int view = MultiplayerModule.trafficCars.First(car => car is { IsAlive: true, Object.Active: true }).view.viewID, answers = 0;
        stranger.Called += (_, _, values) => answers += values is [MultiplayerMessageType.VisibilityChanged, int about, ..] && about == view ? 1 : 0;
        for (int i = 0; i < 50; i++)
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.TestVisibility, view);

        Step(() => answers > 0, limit: 1);
        Assert.InRange(answers, 1, 3);
        Assert.Empty(game.Errors);
    }

    /// <summary>His program can tell nobody more until he is back, and his car stood solid for them.</summary>
    [Fact]
    public void WhoComesKnowsWhoHasMinimisedHisGame()
    {
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        var stranger = Intrude();
        game.Input.Minimize(true);
        Step(() => stranger.Players.Any(player => player.Properties.GetValueOrDefault(MultiplayerModule.PlayerAwayKey) is true), limit: 1);
        double time = Clock.Now;
        Step(() => Clock.Now > time + 0.5f, limit: 1); // he is the master: the traffic stood still for the others
        game.Input.Minimize(false);
        Step();
        int view = stranger.OwnNumber * 1000 + 2;
        stranger.SetProperty(stranger.OwnNumber, MultiplayerModule.PlayerAwayKey, true);
        stranger.Call(0, "NetworkInstantiateInternal", VehicleTemplates.PathInMatch(VehicleTemplates.Ids.First()), Vector3.Zero, Quaternion.Identity, view);
        stranger.Call(0, "MessageRecived", MultiplayerMessageType.PlayerPauseMessage, view, false, null); // before his car has started here
        Step(() => MultiplayerModule.cars.Any(car => car.view.ownerID == stranger.OwnNumber && car.IsTransparent), limit: 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>His program could not forget the points of the last one, and he led in the next.</summary>
    [Fact]
    public void WhoHasMinimisedHisGameTakesNoPlaceInTheNextEvent()
    {
        Step(() => MultiplayerModule.multiplayerData.missionList.Count > 0, limit: 30);
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (20, 10);
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 60);
        var other = Networking.players.Single(player => player != Networking.myPlayer);
        guest.Say(MultiplayerMessageType.ApplicationPausedMessage, guest.View, true, null);
        Step();
        Assert.True(MultiplayerLeaderboard.HasDriven(other));
        Step(() => !MultiplayerTrophyManager.EventRunning, limit: 30);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 30);
        Step(() => !MultiplayerLeaderboard.HasDriven(other), limit: 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>Only a new room told it.</summary>
    [Fact]
    public void TheOthersReadTheNameAndTheRankThatHeHasNow()
    {
        Step(() => MultiplayerModule.multiplayerData.missionList.Count > 0, limit: 30);
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (20, 10);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 60);
        var me = Networking.myPlayer!;
        OBRIN.PlayerProfile.ChooseName("Ida");
        Core.Store.SetCurrencyCount(StoreKeys.Rank, 12);
        Assert.Equal("Ida", me.GetPlayerProperty(MultiplayerModule.PlayerNamePropertyKey));
        Step(() => !MultiplayerTrophyManager.EventRunning, limit: 30);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 30);
        Step(() => me.GetPlayerProperty(MultiplayerModule.PlayerRankPropertyKey) is 12, limit: 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NobodyTakesATrophyFromAfar()
    {
        Step(() => MultiplayerTrophyManager.Instance?.Trophies.Count(trophy => trophy.IsShown) > 2, limit: 400);
        var stranger = Intrude();
        var car = MultiplayerModule.GetLocalCar()!;
        var trophies = MultiplayerTrophyManager.Instance!.Trophies.OrderBy(trophy => Vector3.Distance(trophy.position, car.Transform.Position)).ToArray();
        var places = trophies.Select(trophy => trophy.position).ToArray();
        guest.Dispose(); // he drives here and there
        car.Object.Get<Vehicle>()!.JumpTo(places[0] + new Vector3(0, 0.5f, 20), car.Transform.Rotation);
        foreach (var trophy in trophies)
            stranger.Call(0, "MessageRecived", MultiplayerMessageType.TrophyCollected, trophy.view.viewID, null, null);

        Step(() => trophies[0].position != places[0], limit: 1);
        Assert.Equal(places[1..], trophies[1..].Select(trophy => trophy.position));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TwoWhoPressAtTheSameMomentBothDrive()
    {
        LetFriendBegin(answers: true);
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Assert.False(Networking.isMasterClient);

        // His friend is in the middle of a storm.
        var rain = RainSystem.Instance!;
        friend!.Call(0, "MessageRecived", MultiplayerMessageType.RainSystemUpdateTime, rain.nextStormDelay + rain.stormTime / 2, null, null);
        Step(() => rain is { stormPower: > 0.9f, sky.Wetness: > 0.9f }, limit: 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoWaitsInTheCarParkReadsThatHisFriendDrivesAndFollowsWithOneKey()
    {
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        guest.Dispose();
        Core.States.SwitchState(StateKeys.Menu);
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 20);
        MultiplayerCommands.ConnectToPhoton();
        PropertyKeys.CarRentedAlready.Value = true; // nobody offers him another one
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        Step(() => Networking.players.Length == 1 && Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true }, limit: 5);
        LetFriendBegin(answers: true, both: false);
        Step(() => MultiplayerModule.IsMatchRunning, limit: 5);

        // The friend goes home: nobody can go on with his match, but whoever waits still has a car park, where the friend finds him again.
        friend!.Dispose();
        Step(() => !MultiplayerModule.IsMatchRunning && Networking.players.Length == 1, limit: 5);
        for (int frame = 0; frame < 100; frame++)
            Step();

        Assert.True(Core.UI.GetWindow(WindowKeys.LobbyWindow2) is LobbyWindow { IsFocused: true });
        LetFriendBegin(answers: true, both: false);
        Step(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is LobbyWindow { running.Active: true }, limit: 5);

        // He has begun in the week before, so it is another town.
        var town = MultiplayerModule.multiplayerData.missionList.Find(pack => pack != GameplaySettings.MissionPack.Value)!;
        friend!.SetProperty(0, MultiplayerModule.MissionPackKey, town.PackName);
        Step(() => ((LobbyWindow)Core.UI.GetWindow(WindowKeys.LobbyWindow2)!).mapLabel.LocaleKey == town.PackNameLocaleKey, limit: 1);
        Assert.Null(Networking.myPlayer!.GetPlayerProperty(MultiplayerModule.PlayerSpawnIndexKey));
        game.Input.Tap(Keys.Enter);
        Step(() => MultiplayerModule.gameStarted, limit: 60);
        Assert.False(Networking.isMasterClient);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoIsTiredOfWaitingForTheOthersGoesHome()
    {
        LetFriendBegin(answers: false);
        Step(() => Networking.syncInProgress, limit: 60);
        for (int i = 0; i < 30; i++)
            Step();

        game.Input.Tap(Keys.Escape);
        Step(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 20);
        Assert.Equal(ConnectionStatus.NotConnected, Networking.connectionState);
        Assert.Empty(game.Errors);
    }

    /// <summary>His car moves, so to the server he is there, but he answers nobody. Chance would lead each newcomer to him again and again.</summary>
    [Fact]
    public void WhomNobodyLetsInComesToOthers()
    {
        LetFriendBegin(answers: false);
        string? closed = friend!.RoomName;
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is DisconnectedWindow { IsVisible: true, wayBack.Object.Active: true }, limit: 60);
        Assert.False(MultiplayerModule.MayComeBack);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true); // the way through the menus would have asked him
        ((DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!).ComeBack();
        Step(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true } && Networking.players.Length > 0, limit: 20);
        Assert.NotEqual(closed, Networking.Hosted!.RoomName);
        Assert.Empty(game.Errors);
    }

    /// <summary>The others' game goes on meanwhile, and its last third is no time for newcomers.</summary>
    [Fact]
    public void WhoLosesHisConnectionComesBackToHisPoints()
    {
        const int points = 120, face = 3;
        Step(() => MultiplayerModule.multiplayerData.missionList.Count > 0, limit: 30);
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (90, 30);
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 120);
        ComfortPoints.Instance!.currentPoints = points;
        Networking.myPlayer!.SetPlayerProperty(MultiplayerModule.PlayerPictureHashKey, face); // as the car park does it
        Step(() => Networking.timestamp % 120 > 62, limit: 120);
        Assert.Equal(points, Score);

        Cut();
        ((DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!).ComeBack();
        Step(() => MultiplayerModule.gameStarted, limit: 25);
        Step(() => MultiplayerTrophyManager.EventRunning, limit: 1);
        Step(() => Score == points, limit: 1);
        Assert.Equal(face, Networking.myPlayer.GetPlayerProperty(MultiplayerModule.PlayerPictureHashKey));

        float experience = PropertyKeys.Experience.Value;
        Step(() => Core.UI.GetWindow(WindowKeys.EventEnd) is { IsVisible: true }, limit: 60);
        Assert.True(PropertyKeys.Experience.Value > experience);
        Assert.Empty(game.Errors);
    }

    /// <summary>Cars of the match as he had lost it count no longer.</summary>
    [Fact]
    public void WhoHasComeBackFillsTheStreetsWhenTheOthersLeave()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        Step(() => Driving > 4, limit: 20);
        Cut();
        ((DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!).ComeBack();
        Step(() => MultiplayerModule.gameStarted, limit: 25);
        guest.Dispose();
        Step(() => Networking.isMasterClient, limit: 1);
        Step(() => Driving > 4, limit: 30);
        Assert.Empty(game.Errors);
    }

    /// <summary>At the worst moment, and once more on the way back; then nobody is there any more, and he finds his friends in the car park.</summary>
    [Fact]
    public void WhoLosesItWhileHeLoadsAlwaysHasAWayOn()
    {
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (25, 15);
        Step(() => Networking.players.Length == 2 && !MultiplayerModule.gameStarted, limit: 60);
        MultiplayerModule.wantedRoom = Networking.Hosted!.RoomName; // he has typed its plate, his friends have come by chance
        Cut();
        var window = (DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!;
        window.ComeBack();
        Step(() => Networking.players.Length == 2, limit: 10);
        Cut();
        window.ComeBack();
        Step(() => MultiplayerModule.gameStarted, limit: 40);

        // The master has not said when events are: till then the game's own times hold, or he would be paid for one that he has missed.
        float next = 0;
        MultiplayerTrophyManager.Instance!.TimeToNextEventUpdated += seconds => next = seconds;
        Step(() => next > 0, limit: 2);
        Assert.InRange(next, 0, 40);
        guest.Dispose();
        Cut();
        window.ComeBack();
        Step(() => !MultiplayerModule.MayComeBack && window is { IsVisible: true, wayBack.Object.Active: true }, limit: 5);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true); // the way through the menus would have asked him
        Intrude(RoomWishKind.New);
        window.ComeBack();
        Step(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true } && Networking.players.Length == 2, limit: 20);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoWaitsForAMasterThatLeavesGoesOnWithTheMatch()
    {
        LetFriendBegin(answers: false);
        Step(() => Networking.syncInProgress, limit: 60);
        friend!.Dispose();
        Step(() => MultiplayerModule.gameStarted, limit: 5);
        Assert.True(Networking.isMasterClient);
        Assert.Empty(game.Errors);
    }

    /// <summary>He has minimised the game: the other one runs the streets from then on, or they would stand still for everybody.</summary>
    [Fact]
    public void AMasterWhoWasAwayIsAGuestUntilTheOtherOneLeaves()
    {
        Step(() => MultiplayerModule.gameStarted && MultiplayerModule.cars.Count == 2, limit: 60);
        Step(() => MultiplayerModule.trafficCars.Any(car => car is { IsAlive: true, Object.Active: true }), limit: 20);
        for (float away = 0; away < 35; away += game.FrameTime)
        {
            time.Advance(game.FrameTime);
            server.Poll();
            guest.Advance(game.FrameTime);
        }

        Step(() => !Networking.isMasterClient, limit: 1);
        Step();
        Body[] streets = [.. MultiplayerModule.trafficCars.Where(car => car.IsAlive).Select(car => car.Object.Get<Body>()!)];
        Assert.All(streets, car => Assert.True(car.IsKinematic));
        guest.Dispose();
        Step(() => Networking.isMasterClient, limit: 1);
        Step(() => streets.Any(car => car is { IsKinematic: false, Object.Active: true } && car.Velocity.Length() > 1), limit: 30);
        Assert.Empty(game.Errors);
    }

    /// <summary>As if somebody had pulled the cable. He is told, and may come back.</summary>
    private void Cut()
    {
        foreach (var peer in own.Peers.ToArray())
            peer.Close();

        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is DisconnectedWindow { IsVisible: true } window && window.wayBack.Object.Active, limit: 40);
        Assert.True(MultiplayerModule.MayComeBack);
    }

    /// <summary>He tells where his car is.</summary>
    private void StepWith(RoomClient stranger, int view, Vector3 place, Quaternion turn, Vector3 velocity = default)
    {
        var writer = new WireWriter();
        writer.Float(Networking.timestamp);
        writer.Vector(place);
        writer.Turn(turn);
        writer.Vector(velocity);
        writer.Vector(Vector3.Zero);
        stranger.SendState(view, 10, writer.Content);
        Step();
    }

    /// <summary>Somebody comes whose program says whatever he likes.</summary>
    private RoomClient Intrude(RoomWishKind way = RoomWishKind.Random)
    {
        friend = new RoomClient(link.Join());
        friend.Welcomed += () => friend.Wish(new RoomWish(way, "", "", "", 8, true, new Dictionary<string, object?>(), []));
        friend.Greet(MatchGuest.Greeting);
        Step(() => friend.OwnNumber > 0, limit: 1);
        friend.SetGroup(10, true);
        return friend;
    }

    /// <summary>He presses at the same moment. His name stands in the room a little later than the player's own, so the match is his.</summary>
    /// <param name="answers">He tells what lies on the road already: nothing.</param>
    /// <param name="both">False: he alone presses.</param>
    private void LetFriendBegin(bool answers, bool both = true)
    {
        const string candidate = "changeMasterToID";
        if (both)
            Step(() => Networking.GetRoomProperty(candidate) != null, limit: 60);

        friend = new RoomClient(link.Join());
        friend.Welcomed += () => friend.Wish(new RoomWish(RoomWishKind.Random, "", "", "", 8, true, new Dictionary<string, object?>(), []));
        friend.Called += (from, method, _) =>
        {
            if (answers && method == "SyncRequestRecived")
                friend.Call(from, "SyncRequestResponceRecived");
        };
        friend.Greet(MatchGuest.Greeting);
        Step(() => friend.OwnNumber > 0, limit: 0.3f);
        friend.SetProperty(0, candidate, friend.OwnNumber);
        friend.BecomeMaster();
        Step(() => friend.MasterNumber == friend.OwnNumber, limit: 1);
        friend.SetProperty(0, MultiplayerModule.MissionPackKey, GameplaySettings.MissionPack.Value!.PackName);
        friend.Call(0, "StartGameRecived", friend.ServerTime);
        friend.SetProperty(0, "_StartGameTime", friend.ServerTime);
        friend.SetProperty(0, candidate, -1);
    }

    /// <summary>Cars of the traffic.</summary>
    private static int Driving => MultiplayerModule.trafficCars.Count(car => car is { IsAlive: true, Object.Active: true });

    private static int? Score => Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.PlayerScorePropertyKey) as int?;

    private void Step(Func<bool> condition, float limit)
    {
        for (float seconds = 0; !condition(); seconds += game.FrameTime)
        {
            Assert.True(seconds < limit, $"It takes too long. {string.Join('\n', game.Errors.Select(line => line.Text))}");
            Step();
        }
    }

    private void Step()
    {
        time.Advance(game.FrameTime);
        server.Poll();
        friend?.SendState(friend.OwnNumber * 1000 + 2, 0, [1]);
        friend?.Poll();
        game.Step();
        if (Networking.GetRoomProperty(MultiplayerModule.MissionPackKey) != null)
            guest.Advance(game.FrameTime);
    }
}
