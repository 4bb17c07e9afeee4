using Garage;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using OBRIN;
using TarvoStore;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A match without a server: one player, who is its master, alone or with his shadow.</summary>
public sealed class MatchAlone
{
    [Fact]
    public void ThePlayerDrivesInTheSceneryOfTheWeekAmongTraffic()
    {
        using var game = Start(new StartChoice { Match = true });
        Assert.Equal(ConnectionStatus.InGame, Networking.connectionState);
        Assert.True(Networking.isMasterClient);
        var car = MultiplayerModule.GetLocalCar()!;
        Assert.Equal(GameManager.Instance!.Vehicle!.Object, car.Object);
        Assert.Equal(Networking.myID, car.view.viewID / 1000);
        Assert.Equal(MultiplayerModule.GetPlayerColor(Networking.myPlayer!), World.Find<PlayerSign>()!.Color); // as the others see him

        var start = car.Transform.Position;
        float began = Networking.timestamp;
        game.StepSeconds(2);
        Drive(game);
        game.StepSeconds(6);
        Assert.True(Vector3.Distance(start, car.Transform.Position) > 10, "It does not move.");
        Assert.Equal(8, Networking.timestamp - began, 0.1f);
        Assert.Contains(MultiplayerModule.trafficCars, other => other is { Object.Active: true, IsAlive: true } && other.Object.Get<Body>()!.Velocity.Length() > 1);
        Assert.NotEmpty(PedestrianManager.Instance!.ActivePedestrians);

        var lamps = car.Object.Get<CarLights>()!;
        Assert.False(lamps.realtimeLight!.Active);
        PropertyKeys.HeadLights.Value = 1;
        game.StepSeconds(0.5f);
        Assert.True(lamps.realtimeLight.Active); // the road before it is lit

        Assert.Null(World.Find<GoldMark>()); // points lead to no stars here

        // The table of players comes with the belt, and lies at the side of the steering hand.
        var table = Core.UI.GetWindow<MultiplayerEventInfoPopup>()!.table;
        Assert.Empty(table.Object.GetAllInChildren<Face>());
        game.Input.Tap(Keys.B);
        game.StepSeconds(0.5f);
        Assert.Single(table.Object.GetAllInChildren<Face>());
        foreach (bool isLeft in new[] { true, false })
        {
            PropertyKeys.CarSteeringHand.Value = isLeft;
            game.Step(2);
            Assert.Equal(isLeft, table.Transform.Position.X > Display.Width / 2f);
        }

        // Behind the pause screen the match goes on, and the car is in nobody's way.
        GameManager.Instance.PauseLevel(true);
        game.StepSeconds(1);
        Assert.True(car.IsTransparent);
        var rest = car.Transform.Position;
        game.StepSeconds(1);
        Assert.Equal(0, Vector3.Distance(rest, car.Transform.Position), 0.01f);

        // The help has a way to what an event is.
        Core.UI.ShowWindow(WindowKeys.Help);
        game.StepSeconds(1);
        ((Window)Core.UI.GetWindow(WindowKeys.Help)!).Object.GetInChildren<ShowElementWithGameplayType>()!.Object.Get<Control>()!.Focus();
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(1);
        Assert.Equal("HelpMultiplayer", Core.UI.GetTopHistoryWindow()?.Key);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.False(Core.UI.GetWindow(WindowKeys.Help)!.IsVisible);
        GameManager.Instance.PauseLevel(false);
        game.StepSeconds(1);
        Assert.False(car.IsTransparent);
        game.StepSeconds(2);
        Assert.True(Vector3.Distance(rest, car.Transform.Position) > 1, "It does not drive on.");
        Assert.Empty(game.Errors);

        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Assert.Equal(ConnectionStatus.NotConnected, Networking.connectionState);
        Assert.Equal(GameplayType.SinglePlayer, GameplaySettings.GameplayType.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody sees the others' cars yet when he chooses his place.</summary>
    [Fact]
    public void WhoBeginTogetherStandNearEachOther()
    {
        using var game = Start(new StartChoice { Match = true });
        var lanes = MultiplayerSpawnHelper.GetSpawnPoints();
        for (int i = 0; i < lanes.Count; i += 25)
        {
            var row = Enumerable.Range(0, 4).Select(number => MultiplayerSpawnHelper.GetPlaceInRow(lanes[i], lanes, number).cachedGlobalPosition).ToArray();
            for (int number = 1; number < row.Length; number++)
                Assert.InRange(row.Take(number).Min(place => Vector3.Distance(place, row[number])), 15, 100);
        }

        // Whoever is put back on the road is not turned round, even if he is nearer to the other lane.
        var car = MultiplayerModule.GetLocalCar()!;
        var ahead = car.Transform.Forward;
        car.Object.Get<Vehicle>()!.JumpTo(car.Transform.PointToWorld(new Vector3(-3, 0, 0)), car.Transform.Rotation);
        game.Step(2);
        car.RespawnCar();
        game.Step(2);
        Assert.InRange(Vector3.Dot(car.Transform.Forward, ahead), 0.8f, 1.01f);
        Assert.Empty(game.Errors);
    }

    /// <summary>His vehicle comes after the level here. To a place that lies behind him there is a way round the block.</summary>
    [Theory]
    [InlineData("Torvan_T150", VehicleInfo.VehicleType.Car, true)]
    [InlineData("Hollin_M8", VehicleInfo.VehicleType.Bus, false)]
    public void OnlyWhoCanTurnRoundOnTheRoadIsLedBackThere(string vehicle, VehicleInfo.VehicleType type, bool turns)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        GarageConfigDataManager.Instance.Config.SelectVehicle(vehicle, type);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && MultiplayerModule.gameStarted));
        var guide = TrafficGPS.Instance!;
        var lane = TrafficManager.Instance!.trafficGroups.Find(one => one.GUID == "r14.F0")!;
        var place = lane.points[lane.points.Count / 2];
        GameManager.Instance!.Vehicle!.JumpTo(place.cachedGlobalPosition, Maths.FromAngles(place.cachedGlobalRotation));
        game.StepSeconds(0.5f);
        var back = lane.Oncoming[0];
        guide.SetTargetPoint(back.points[^2], withUpdate: true);
        Assert.Equal(back, guide.path[^1]);
        Assert.Equal(turns, guide.path.Count == 2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void SignsOverTheRoadMakeRoomForNearerOnes()
    {
        using var game = Start(new StartChoice { Match = true });
        var ground = ((Component)World.Single<MarkerGround>()!).Object.Get<Area>()!;
        const float above = 1.9f; // metres
        var signs = new List<RoadSign>();
        for (int i = 0; i < 6; i++)
        {
            var tag = PlayerInGameCanvas.MakeTrophy(ground, new SceneObject("Place").Transform, "50 m", isSuper: false);
            var eye = tag.worldCam!.Transform; // all in one line, the farthest first
            tag.worldTarget!.Position = eye.Position + eye.Forward * (80 - 10 * i) - new Vector3(0, above, 0);
            signs.Insert(0, tag.Object.Get<RoadSign>()!);
        }

        game.StepSeconds(1);
        var seen = signs.Where(sign => sign.group.Opacity > 0.9f).ToArray();
        Assert.InRange(seen.Length, 2, 4);
        Assert.Equal(signs[..seen.Length], seen);
        for (int i = 1; i < seen.Length; i++)
            Assert.True(BesideTable.Edges(seen[i].plate).Low.Y > BesideTable.Edges(seen[i - 1].plate).High.Y, $"Sign {i} covers a nearer one.");

        // Where there is room again each comes back over its thing.
        var first = signs[1].tag;
        float height = BesideTable.Edges(signs[1].plate).Low.Y;
        first.worldTarget!.Position += first.worldCam!.Transform.Right * 12;
        game.StepSeconds(1);
        Assert.True(BesideTable.Edges(signs[1].plate).Low.Y < height - 30);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnotherPlayersCarFollowsItsDriver()
    {
        using var game = Start(new StartChoice { Match = true, Shadow = true });
        var time = World.Find<Connection>()!.gameTime;
        time.GameStart(time.startGameTime - 7 * 24 * 3_600_000); // the room has been open for a week
        Drive(game);
        Assert.True(game.StepUntil(() => MultiplayerModule.cars.Count == 2, limit: 6));
        var (own, other) = (MultiplayerModule.GetLocalCar()!, MultiplayerModule.cars.Single(car => !car.view.isMine));
        var way = new List<(float Time, Vector3 Place)>();
        float worst = 0, farthest = 0, jump = 0;
        for (int i = 0; i < 600; i++)
        {
            var before = other.Transform.Position;
            game.Step();
            way.Add((Networking.timestamp, own.Transform.PointToWorld(new Vector3(3.5f, 0, 0)))); // one lane beside
            farthest = MathF.Max(farthest, Vector3.Distance(own.Transform.Position, other.Transform.Position));
            if (i <= 300)
                continue;

            worst = MathF.Max(worst, way.Min(moment => Vector3.Distance(moment.Place, other.Transform.Position)));
            jump = MathF.Max(jump, Vector3.Distance(before, other.Transform.Position));
        }

        Assert.InRange(worst, 0, 0.25f); // between two frames it drives as far
        Assert.InRange(jump, 0, 0.5f);
        Assert.True(farthest > 5);
        Assert.All(other.Object.Get<Axles>()!.allWheels, wheel => Assert.NotEqual(0, wheel.angularVelocity));
        Assert.NotEqual(own.Object.Get<Body>()!.Colliders[0].Object.Layer, other.Object.Get<Body>()!.Colliders[0].Object.Layer);
        Assert.Equal("Shadow", Networking.players[1].GetPlayerProperty("#Name"));
        Assert.Equal([0, 1], Networking.players.Select(MultiplayerModule.GetPlayerColorIndex));

        // His name would cover the road when he comes close to the camera.
        var name = World.Find<RoadSign>()!;
        var place = name.tag.worldTarget = new SceneObject("Place").Transform;
        foreach (var (metres, shown) in new[] { (4, 0), (7.5f, 0.5f), (11, 1) })
        {
            var eye = name.tag.worldCam!.Transform;
            place.Position = eye.Position + eye.Forward * metres - name.tag.targetOffsetOutsideCam;
            game.Step();
            Assert.Equal(shown, name.group.Opacity, 0.15f);
        }

        // Nor does it lie under the table of players.
        game.Input.Tap(Keys.B);
        game.StepSeconds(0.5f);
        var players = Core.UI.GetWindow<MultiplayerEventInfoPopup>()!.table.Object;
        var table = players.GetAllInChildren<PlateWidget>().First(plate => plate.Name == "Table").Area;
        var (low, high) = BesideTable.Edges(table);
        place.Position = name.tag.worldCam!.ScreenToPoint(new Vector3((low + high) / 2, 30)) - name.tag.targetOffsetOutsideCam;
        game.Step();
        var (from, to) = BesideTable.Edges(name.tag.Area);
        Assert.True(from.X > high.X || to.X < low.X, $"{from} to {to} lies over {low} to {high}.");

        // What he has won is seen there.
        Assert.Empty(players.GetAllInChildren<WorldMedal>());
        Networking.players[1].SetPlayerProperty("#TopPlace", 3);
        game.StepSeconds(0.5f);
        Assert.Equal(3, Assert.Single(players.GetAllInChildren<WorldMedal>()).Medal);

        // The map of the car is made when the driver first looks at it, and shows the same as the others from its first frame on.
        CameraSettingsManager.Instance.ChangeCameraType(CameraType.Cabin);
        game.Step();
        Assert.NotNull(own.Object.GetInChildren<GPSMiniMap>());
        Assert.Equal([false, true], new[] { own, other }.Select(car => car.Object.GetInChildren<DisableInCabin>()!.Object.Get<Model>()!.Enabled)); // the drivers
        foreach (var map in World.FindAll<GPSMiniMap>(inactiveToo: true))
        {
            Assert.Single(map.Object.GetAllInChildren<GPSMarkerMultiplayer>(inactiveToo: true));
            Assert.Equal(MultiplayerTrophyManager.Instance!.Trophies.Count, map.Object.GetAllInChildren<GPSMarkerTrophy>(inactiveToo: true).Length);
        }

        // The others see his brake lamps when he brakes, and not when he backs with the same key.
        var vehicle = own.Object.Get<Car>()!;
        game.Input.Release(Keys.W);
        game.Input.Press(Keys.S);
        game.Step(20);
        Assert.True(own.braking);
        Assert.True(game.StepUntil(() => vehicle.Velocity < 0.1f, limit: 10));
        game.Input.Release(Keys.S);
        game.StepSeconds(0.5f);
        game.Input.Press(Keys.S);
        Assert.True(game.StepUntil(() => vehicle.DrivingDirection < -0.5f, limit: 3));
        Assert.False(own.braking);

        // Where traffic keeps left his picture is mirrored, and theirs may not be.
        PropertyKeys.InvertCamera.Value = true;
        game.Input.Tap(Keys.Q);
        Assert.True(game.StepUntil(() => other.leftBlinker || other.rightBlinker, limit: 10));
        Assert.Equal((true, true), (own.leftBlinker, other.rightBlinker));

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesTooLateForAnEventReadsWhenTheNextOneBegins()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => Networking.myPlayer?.GetPlayerProperty("#StartTime") is float));
        var times = MultiplayerModule.multiplayerData;
        (times.multiplayerEventDuration, times.multiplayerEventWaitForNext) = (12, 60);
        Networking.myPlayer!.SetPlayerProperty("#StartTime", 9f);
        var shown = Core.UI.GetWindow<MultiplayerEventInfoPopup>()!;
        foreach (var (moment, text) in new[] { (8.5f, "1:03"), (13.5f, "0:58") })
        {
            Assert.True(game.StepUntil(() => Networking.timestamp > moment));
            Assert.Equal(text, shown.timeLeft.text);
            Assert.False(shown.multiplayerCounterHUD.frame.Active);

            // He drives, and wins nothing: to the others he would stand before those who have lost points in it.
            var car = GameManager.Instance!.Vehicle!;
            car.JumpTo(car.Transform.Position + 15 * car.Transform.Forward, car.Transform.Rotation);
            game.Step(2);
            Assert.False(MultiplayerLeaderboard.HasDriven(Networking.myPlayer!));
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoComesFromTheResultsBackToThePauseIsStillInNobodysWay()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => Networking.myPlayer?.GetPlayerProperty("#StartTime") is float));
        MultiplayerModule.multiplayerData.multiplayerEventDuration = 8;
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted && GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        var results = (EndScreenEventWindow)Core.UI.GetWindow(WindowKeys.EventEnd)!;
        Networking.myPlayer!.SetPlayerProperty(MultiplayerModule.PlayerDrivenKey, true);
        Assert.True(game.StepUntil(() => !MultiplayerTrophyManager.EventRunning, limit: 10));
        PropertyKeys.ComfortPoints.Value = -77; // the others have read their results already
        Assert.True(game.StepUntil(() => results.IsShowing, limit: 10));
        game.Input.Tap(Keys.Escape); // he wanted to go on driving, not to leave the match
        Assert.True(game.StepUntil(() => results.IsEnabled, limit: 10));
        Assert.DoesNotContain(results.Object.GetAllInChildren<Label>(), label => label.Text.Contains("77", StringComparison.Ordinal));
        game.Input.Tap(Keys.Enter);
        game.StepSeconds(1.5f);
        var car = MultiplayerModule.GetLocalCar()!;
        Assert.Equal((true, true), (Core.UI.GetWindow(WindowKeys.Pause)!.IsVisible, car.IsTransparent));
        Assert.True(Core.UI.GetWindow(WindowKeys.Background)!.IsVisible); // or the driving display is seen through it
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1.5f);
        Assert.False(car.IsTransparent);
        Assert.Empty(game.Errors);
    }

    /// <summary>It comes after the choice of its place, and somebody waits behind it there.</summary>
    [Fact]
    public void ABusGetsAPlaceWhereAllOfItHasRoom()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.LoadingLevel }));
        GameplaySettings.VehicleId.Value = "Hollin_C12";
        var other = Vector3.Zero;
        GameManager.Instance!.VehicleLoaded += () =>
        {
            var bus = GameManager.Instance.Vehicle!.Transform;
            var thing = new SceneObject("Other") { Layer = Layers.Number(LayerNames.Traffic) };
            thing.Transform.Position = other = bus.Position - 5.5f * bus.Forward + Vector3.UnitY;
            thing.Add<BoxShape>(box => box.Size = Vector3.One);
        };
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted));
        Assert.InRange(Vector3.Distance(other, GameManager.Instance.Vehicle!.Transform.Position), 6.5f, 60);
        Assert.Empty(game.Errors);
    }

    /// <summary>No result names it there, and it stood in the menu in place of the player's own car.</summary>
    [Fact]
    public void TheMenuPresentsTheVehicleThatCameWithARankOfAnEvent()
    {
        using var game = Start(new StartChoice { Match = true });
        Core.Store.SetCurrencyCount(StoreKeys.Rank, Core.Store.GetItemCurrencyCost("vehicle02", StoreKeys.Rank) - 1);
        var experience = Core.GetModule<ExperienceModule>()!;
        experience.AddExperience(experience.GetExperienceForNextLevel());
        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<NewCarModal>() is { IsVisible: true }, limit: 20));
        Assert.Empty(game.Errors);
    }

    /// <summary>It stays behind, and he saw his car from as far away as the whole train.</summary>
    [Fact]
    public void WhoeverHasATrailerSeesHisCarFromAsNearAsOthers()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => Networking.myPlayer != null));
        GarageConfigDataManager.Instance.Config.SelectVehicle("Marnik_Caravan", VehicleInfo.VehicleType.CarAndTriler);
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted));
        Assert.Equal("Marnik_Caravan", GameplaySettings.VehicleId.Value);
        var views = VehicleSettingsManager.Instance.CurrentVehicleSettings!.CameraSettings.OutsideCameraPositions;
        Assert.InRange(views.First(view => view.RelativePosition == RelativeCameraPosition.Back).Distance, 6, 11);
        Assert.Empty(game.Errors);
    }

    /// <summary>A minimised game comes back with its pause page, and stood solid on the road behind it.</summary>
    [Fact]
    public void WhoMinimisesTheGameIsInNobodysWayUntilHeDrivesOn()
    {
        using var game = Start(new StartChoice { Match = true });
        game.StepSeconds(1);
        game.Input.Minimize(true);
        game.StepSeconds(1);
        game.Input.Minimize(false);
        game.StepSeconds(2);
        var car = MultiplayerModule.GetLocalCar()!;
        Assert.Equal((true, true), (Core.UI.GetWindow(WindowKeys.Pause)!.IsVisible, car.IsTransparent));
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(2);
        Assert.Equal((false, false), (Core.UI.GetWindow(WindowKeys.Pause)!.IsVisible, car.IsTransparent));
        Assert.Empty(game.Errors);
    }

    /// <summary>He went into it with the points of the last one.</summary>
    [Fact]
    public void WhoMinimisesTheGameUntilTheNextEventBeginsThatOneAnew()
    {
        const float duration = 40, pause = 20;
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => Networking.myPlayer?.GetPlayerProperty("#StartTime") is float));
        var times = MultiplayerModule.multiplayerData;
        (times.multiplayerEventDuration, times.multiplayerEventWaitForNext) = (duration, pause);
        Assert.True(game.StepUntil(() => MultiplayerModule.gameStarted && GameManager.Instance is { GameState: GameState.Playing }));
        game.StepSeconds(1);
        Assert.True(MultiplayerTrophyManager.EventRunning);
        ComfortPoints.Instance!.currentPoints = 80;
        ComfortPoints.Instance.UpdatePoints();
        game.Step(2);
        Assert.Equal(80, Networking.myPlayer!.GetPlayerProperty("#Score"));
        float before = Networking.timestamp;
        game.Input.Minimize(true);
        game.StepSeconds(duration + pause);
        game.Input.Minimize(false);
        game.StepSeconds(1);
        Assert.Equal(duration + pause, Networking.timestamp - before, 2f);
        Assert.True(MultiplayerTrophyManager.EventRunning);
        Assert.Equal(0, Networking.myPlayer!.GetPlayerProperty("#Score"));
        Assert.Equal(false, Networking.myPlayer.GetPlayerProperty(MultiplayerModule.PlayerDrivenKey));
        Assert.Empty(game.Errors);
    }

    /// <summary>Only the trial has accounts. The other player is the player's shadow, to whom the test gives one.</summary>
    [Fact]
    public void WhoIsSignedInShowsHisFirstNameAndHisPicture()
    {
        using var game = Start(new StartChoice { Match = true, Shadow = true, IsTrial = true });
        PlayerProfile.myNickname = "Ida Berg";
        Assert.True(PM.PMProvidersManager.instance!.ContainsKey("SS"), "After an event no advert would come.");
        var own = Networking.myPlayer!;
        Assert.Null(own.GetPlayerProperty("#FBID"));
        MultiplayerCommands.LoginToFB();
        game.StepSeconds(2);
        Assert.Equal("Ida", own.GetPlayerProperty("#Name"));
        Assert.Equal(64, MultiplayerModule.GetPlayerPicture(own)!.Width);

        var other = Networking.players.First(player => player != own);
        other.SetPlayerProperty("#FBID", "trial-2");
        game.StepSeconds(2);
        Assert.NotNull(Players.AsPerson(other).Photo);
        other.SetPlayerProperty("#FBID", "nobody");
        game.StepSeconds(2);
        Assert.Null(Players.AsPerson(other).Photo);

        Core.Plugins.Social.Facebook.Logout();
        game.StepSeconds(1);
        Assert.Equal(("Ida Berg", ""), (own.GetPlayerProperty("#Name"), own.GetPlayerProperty("#FBID")));
        Assert.Null(MultiplayerModule.GetPlayerPicture(own));
        Assert.Empty(game.Errors);
    }

    /// <summary>For developers, who see how late it moves for the other one.</summary>
    [Fact]
    public void AThingThatArrowKeysPushMovesForBoth()
    {
        using var game = Start(new StartChoice { Match = true, Shadow = true, IsTrial = true });
        Assert.True(game.StepUntil(() => MultiplayerModule.cars.Count == 2, limit: 10));
        MultiplayerModule.GetLocalCar()!.NetworkingTest();
        Assert.True(game.StepUntil(() => Cones.Length == 2, limit: 10));
        game.StepSeconds(5);
        var before = Cones.Select(cone => cone.Transform.Position).ToArray();
        game.Input.Press(Keys.Right);
        game.StepSeconds(1);
        game.Input.Release(Keys.Right);
        game.StepSeconds(6); // the shadow does it later
        Assert.All(Cones.Zip(before), pair => Assert.InRange(Vector3.Distance(pair.First.Transform.Position, pair.Second), 2, 10));
        Assert.Contains(Cones, cone => cone.Object.Get<NetworkingViewController>()!.networkingDelay > 0);
        Assert.Empty(game.Errors);
    }

    /// <summary>At each later start he read that his last drive broke off, and was sent back to friends who had long gone.</summary>
    [Fact]
    public void WhoClosesTheGameInAMatchHasLeftIt()
    {
        var folder = Directory.CreateTempSubdirectory("kerbline-match-");
        using (Start(new StartChoice { Match = true }, folder.FullName))
            Assert.True(Networking.IsReconectingPossible());

        using (new GameRun(folder.FullName))
            Assert.False(Networking.IsReconectingPossible());

        folder.Delete(recursive: true);
    }

    private static NetworkingViewControllerTest[] Cones => [.. World.FindAll<NetworkingViewControllerTest>()];

    private static HeadlessHost Start(StartChoice choice, string? userFolder = null)
    {
        var game = new HeadlessHost(new HostOptions { UserFolder = userFolder, Start = () => GameStart.Begin(choice) });
        bool isPlaying = game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing } && MultiplayerModule.gameStarted);
        Assert.True(isPlaying, string.Join('\n', game.Errors.Select(line => line.Text)));
        return game;
    }

    private static void Drive(HeadlessHost game)
    {
        game.Input.Tap(Keys.E);
        game.Step(4);
        game.Input.Press(Keys.W);
    }
}
