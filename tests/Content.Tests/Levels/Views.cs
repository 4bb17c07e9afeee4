using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using TarvoGhost;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Traffic.Signs;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Places in missions that change how one sees the vehicle.</summary>
public class Views
{
    [Fact]
    public void ASlideIsWatchedFromTheSideForSomeSeconds()
    {
        using var game = Start("WinterHills_Drift/level02");
        var action = ActionCameraController.Instance!;
        var own = CameraSettingsManager.Instance.GetCurrentCamera()!;
        DriveInto(game, Find(ActionCameraTriggerController.InName));
        Assert.Equal((true, false, 0.8f), (action.IsActive, own.Enabled, Clock.Scale));
        game.StepSeconds(7);
        Assert.Equal((false, true, 1), (action.IsActive, own.Enabled, Clock.Scale));

        DriveInto(game, Find(ActionCameraTriggerController.OutName));
        DriveInto(game, Find(ActionCameraTriggerController.InName));
        Assert.True(action.IsActive);
        DriveInto(game, Find(ActionCameraTriggerController.OutName));
        Assert.False(action.IsActive);

        var driver = Car.Object.GetInChildren<DisableInCabin>()!.Object.Get<Model>()!;
        CameraSettingsManager.Instance.ChangeCameraType(CameraType.Cabin);
        foreach (var (zone, isSeen) in new[] { (ActionCameraTriggerController.InName, true), (ActionCameraTriggerController.OutName, false) })
        {
            DriveInto(game, Find(zone));
            Assert.Equal(isSeen, driver.Enabled);
        }

        DriveInto(game, Find(ActionCameraTriggerController.InName));
        GameStateRecorder.Instance!.StartRewind();
        game.Step(2);
        GameStateRecorder.Instance.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        game.Step();
        Assert.Equal((false, 1), (action.IsActive, Clock.Scale)); // who winds time back drives on at full speed
        Assert.Empty(game.Errors);
    }

    /// <summary>Both cameras drew, or he saw his car without a driver. Whoever sat in the cabin saw nothing of the end.</summary>
    [Fact]
    public void WhoeverChangesHisViewMeanwhileHasItAfterTheSlideOrAtTheEnd()
    {
        using var game = Start("WinterHills_Drift/level02");
        var driver = Car.Object.GetInChildren<DisableInCabin>()!.Object.Get<Model>()!;
        DriveInto(game, Find(ActionCameraTriggerController.InName));
        var views = new HashSet<CameraType>();
        for (int press = 0; press < 5; press++)
        {
            game.Input.Tap(Keys.C);
            game.Step(3);
            views.Add(CameraSettingsManager.Instance.currentType);
            Assert.Equal((true, false, true), (ActionCameraController.Instance!.IsActive, CameraSettingsManager.Instance.GetCurrentCamera()!.Enabled, driver.Enabled));
        }

        Assert.Equal(2, views.Count);
        CameraSettingsManager.Instance.ChangeCameraType(CameraType.Cabin);
        game.Step();
        GameManager.Instance!.PlayEndGameAnimation();
        game.Step(2);
        Assert.Equal([CameraSettingsManager.Instance.CarCamera!.camera], World.FindAll<Camera>().Where(camera => camera is { Enabled: true, Target: null }));
    }

    [Fact]
    public void TheSightDistanceOfASlowComputerLasts()
    {
        using var game = Start("DrivingLicense/level02");
        var eye = CameraSettingsManager.Instance.GetCurrentCamera()!;
        eye.Far = 300; // as parameters from outside set it
        game.StepSeconds(3);
        Assert.Equal(300, eye.Far);
    }

    [Fact]
    public void UphillTheViewLeansWithTheCar()
    {
        using var game = Start("WinterHills_Car/level04");
        var camera = CameraSettingsManager.Instance.CarCamera!;
        var usual = camera.cameraMode;
        var start = Car.Transform.Position;
        DriveInto(game, World.Find<VehicleCameraModeTrigger>()!.Transform);
        Assert.Equal(CarCameras.CameraMode.TargetRelative, camera.cameraMode);
        Car.JumpTo(start, Car.Transform.Rotation);
        game.StepSeconds(0.3f);
        Assert.Equal(usual, camera.cameraMode);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void UnderARoofTheViewStaysLow()
    {
        using var game = Start("Tavoren_Car/level08");
        var camera = CameraSettingsManager.Instance.CarCamera!;
        var (start, usual) = (Car.Transform.Position, (camera.pitchAngle, camera.pitchAngleMin, camera.pitchAngleMax, camera.distanceMax));
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Front); // he comes in backwards
        var roof = World.Find<CameraSettingsCollider>()!;
        DriveInto(game, roof.Transform);
        Assert.Equal((roof.pitchAngleMin, roof.pitchAngleMax), (camera.pitchAngleMin, camera.pitchAngleMax));
        Assert.InRange(camera.distanceMax, 1, roof.distanceMax); // other cars may keep it nearer
        game.StepSeconds(2);
        Assert.InRange(camera.camera.Transform.Position.Y - roof.Transform.Position.Y, 0.5f, 2.7f);

        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Back);
        Car.JumpTo(start, Car.Transform.Rotation);
        game.StepSeconds(2);
        Assert.Equal(usual, (camera.pitchAngle, camera.pitchAngleMin, camera.pitchAngleMax, camera.distanceMax));

        // The view from above comes back, unless he has chosen another one there.
        foreach (var chosen in new[] { RelativeCameraPosition.Center, RelativeCameraPosition.Bonnet })
        {
            CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Center);
            DriveInto(game, roof.Transform);
            Assert.Equal(RelativeCameraPosition.Back, CameraSettingsManager.Instance.currentPosition);
            if (chosen == RelativeCameraPosition.Bonnet)
                CameraSettingsManager.Instance.SetCameraPosition(chosen);

            Car.JumpTo(start, Car.Transform.Rotation);
            game.StepSeconds(2);
            Assert.Equal(chosen, CameraSettingsManager.Instance.currentPosition);
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoeverChoosesAnotherViewWhileHeBacksSeesItAtOnce()
    {
        using var game = Start("Halvesk_Car/level01");
        var cameras = CameraSettingsManager.Instance;
        cameras.SetCameraPosition(RelativeCameraPosition.Front);
        Choose(ReverseView.FromFront, RelativeCameraPosition.Front, yaw: 180);
        Choose(ReverseView.FromAbove, RelativeCameraPosition.Front, yaw: 0);
        Choose(ReverseView.FromBehind, RelativeCameraPosition.Back, yaw: 0);
        Assert.Empty(game.Errors);

        void Choose(ReverseView view, RelativeCameraPosition position, float yaw)
        {
            PropertyKeys.ReverseView.Value = (int)view;
            Assert.Equal((position, yaw), (cameras.currentPosition, cameras.CarCamera!.yawAngle));
        }
    }

    /// <summary>Where its tail is at the wall the camera looks down on it; where its side is, along the wall and under the awnings.</summary>
    [Fact]
    public void AtAHouseFrontTheWholeCarIsSeen()
    {
        using var game = Start("Tavoren_Car/level02");
        var rig = CameraSettingsManager.Instance.CarCamera!;
        var (start, rotation, usual) = (Car.Transform.Position, Car.Transform.Rotation, rig.Transform.Forward.Y);
        var (front, ground) = FindHouse(rig.Object.Get<ObstaclesCheck>()!.collisionLayerMask);
        var solid = Car.Object.GetInChildren<Model>()!.Materials;
        float away = MathF.Atan2(front.Normal.X, front.Normal.Z) * 180 / MathF.PI;

        Look(90); // with its side
        Look(90, isBetweenWalls: true);
        Look(65);
        Look(40);
        Look(0); // with its tail
        Look(0, isBetweenWalls: true);

        // Away from there it comes down calmly.
        Car.JumpTo(start, rotation);
        game.StepSeconds(0.3f);
        Assert.True(rig.Transform.Forward.Y < usual - 0.4f, $"{rig.Transform.Forward}");
        game.StepSeconds(3);
        Assert.Equal(usual, rig.Transform.Forward.Y, 0.05f);
        Assert.Empty(game.Errors);

        void Look(float turned, bool isBetweenWalls = false)
        {
            const float gap = 0.3f;
            var size = GameManager.Instance!.VehicleSize.cabBounds.Size;
            float angle = turned * MathF.PI / 180;
            float reach = (MathF.Abs(MathF.Cos(angle)) * size.Z + MathF.Abs(MathF.Sin(angle)) * size.X) / 2 + gap;
            var place = front.Point + front.Normal * reach;
            Car.JumpTo(place with { Y = ground + 0.3f }, Maths.FromAngles(new Vector3(0, away + turned, 0)));
            var opposite = new SceneObject("Wall") { Fixed = true, Active = isBetweenWalls };
            opposite.Transform.Place(front.Point + front.Normal * (2 * reach + 0.5f), Maths.FromAngles(new Vector3(0, away, 0)));
            opposite.Add<BoxShape>(box => box.Size = new Vector3(15, 15, 1));
            game.StepSeconds(2);

            var eye = rig.camera;
            string way = $"turned {turned}, from {Car.Transform.PointToLocal(eye.Transform.Position)}";
            Assert.True(ReferenceEquals(solid, Car.Object.GetInChildren<Model>()!.Materials), way);
            for (int corner = 0; corner < 8; corner++)
            {
                var side = new Vector3((corner & 1) - 0.5f, corner >> 1 & 1, (corner >> 2) - 0.5f);
                var seen = eye.PointToView(Car.Transform.PointToWorld(side * size));
                Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f, Z: > 1 }, $"{way}: {seen}");
            }

            World.Destroy(opposite);
        }
    }

    /// <summary>A wall over which he has to look, a roof under which he has to, and a garage.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void WhoeverBacksSeesHisTail(bool isBeforeWall, bool isUnderRoof)
    {
        using var game = Start("DrivingLicense/level05");
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Front);
        var tail = Car.Sensors.First(sensor => sensor.relativePosition == RelativeCameraPosition.Back).Object.Transform;
        if (isBeforeWall)
            Build(height: 4.5f, behind: 1.3f, new Vector3(15, 4.5f, 0.3f));
        if (isUnderRoof)
            Build(height: 3.2f, behind: 0, new Vector3(15, 0.3f, 12));
        game.StepSeconds(3);
        var eye = CameraSettingsManager.Instance.GetCurrentCamera()!;
        var way = eye.Transform.Position - tail.Position;
        Assert.False(Casts.Ray(tail.Position, way, way.Length(), LayerSet.Of(Layers.Default), out var hit), $"{hit.Collider?.Object.Name} hides the tail.");
        Assert.True(eye.PointToView(tail.Position) is { X: > 0.4f and < 0.6f, Y: > 0.1f and < 0.9f, Z: > 1.5f });
        Assert.Empty(game.Errors);

        void Build(float height, float behind, Vector3 size)
        {
            var obstacle = new SceneObject("Obstacle") { Fixed = true };
            obstacle.Transform.Place(
                (tail.Position - tail.Forward * behind) with { Y = Car.Transform.Position.Y + height - size.Y / 2 }, Car.Transform.Rotation);
            obstacle.Add<BoxShape>(box => box.Size = size);
        }
    }

    /// <summary>The camera stands off, or the house would fill half the picture.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void AHighWallBesideHimStaysAtTheEdgeOfThePicture(int side)
    {
        const float gap = 1.5f, height = 16;
        using var game = Start("DrivingLicense/level05");
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Front);
        float foot = side * (GameManager.Instance!.VehicleSize.cabBounds.Size.X / 2 + gap);
        var wall = new SceneObject("Wall") { Fixed = true };
        wall.Transform.Place(Car.Transform.PointToWorld(new Vector3(foot + side * 0.5f, height / 2, 0)), Car.Transform.Rotation);
        wall.Add<BoxShape>(box => box.Size = new Vector3(1, height, 40));
        game.StepSeconds(5);
        var eye = CameraSettingsManager.Instance.GetCurrentCamera()!;
        float seen = side * (eye.PointToView(Car.Transform.PointToWorld(new Vector3(foot, 0, 0))).X - 0.5f);
        Assert.True(seen is > 0.2f and < 0.45f, $"The wall begins at {seen}.");
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Whoever corrects beside his place sees both, clear of the instruments, and the picture does not zoom in and out with him. No roof hides
    /// how far he may back.
    /// </summary>
    [Theory]
    [InlineData("DrivingLicense/level05", 9, 4)]
    [InlineData("Halvesk_Car/level01", 9, 4)]
    [InlineData("TavorenDocks_Truck/level03", 25, 6)]
    public void FromAboveVehicleAndPlaceAreSeenTogether(string mission, float far, float near)
    {
        const float forwards = -8;
        using var game = Start(mission);
        while (WaypointManager.Instance!.ActiveWaypoint is { } gate)
            gate.VisitWaypoint();

        var place = GameManager.Instance!.FinishMonitor!.Transform;
        var size = GameManager.Instance.VehicleSize.totalBounds;
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Front);
        var eye = CameraSettingsManager.Instance.GetCurrentCamera()!;
        Look(far);
        Look(near / 2);
        float view = eye.FieldOfView;
        Look(near);
        Assert.Equal(view, eye.FieldOfView, 2.5f);
        var end = place.PointToWorld(size.Centre with { Y = 0.5f, Z = size.Min.Z });
        var way = eye.Transform.Position - end;
        Assert.False(Casts.Ray(end, way, way.Length(), LayerSet.Of(Layers.Default), out var hit), $"{hit.Collider?.Object.Name} hides the end of the place.");
        if (size.Size.Z < -forwards)
        {
            CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Center);
            Look(forwards);
        }

        Assert.Empty(game.Errors);

        void Look(float ahead)
        {
            Car.JumpTo(place.PointToWorld(new Vector3(0, 0.1f, ahead)), place.Rotation, isStraight: true);
            game.StepSeconds(4);
            foreach (var thing in new[] { Car.Transform, place })
            {
                float nose = eye.PointToView(thing.PointToWorld(new Vector3(0, 0, size.Max.Z))).Y;
                float tail = eye.PointToView(thing.PointToWorld(new Vector3(0, 0, size.Min.Z))).Y;
                Assert.True(tail > 0.16f && nose > tail && nose < 0.84f, $"{ahead} m ahead {thing.Name} is seen from {tail} to {nose}.");
            }
        }
    }

    /// <summary>Whoever begins anew while he parks does not see the camera sink down from over his place.</summary>
    [Fact]
    public void ANewRunBeginsInItsOwnView()
    {
        using var game = Start("DrivingLicense/level05");
        var cameras = CameraSettingsManager.Instance;
        var eye = cameras.GetCurrentCamera()!.Transform;
        float usual = eye.Forward.Y;
        while (WaypointManager.Instance!.ActiveWaypoint is { } gate)
            gate.VisitWaypoint();

        var place = GameManager.Instance!.FinishMonitor!.Transform;
        Car.JumpTo(place.PointToWorld(new Vector3(0, 0.1f, 4)), place.Rotation);
        cameras.SetCameraPosition(RelativeCameraPosition.Front);
        game.StepSeconds(3);
        Assert.True(eye.Forward.Y < usual - 0.3f, $"{eye.Forward.Y}");

        var before = Car;
        GameManager.Instance.RestartLevel();
        Assert.True(game.StepUntil(() => !ReferenceEquals(Car, before) && GameManager.Instance.GameState == GameState.Playing, limit: 20));
        Assert.Equal(usual, cameras.GetCurrentCamera()!.Transform.Forward.Y, 0.05f);
        Assert.Empty(game.Errors);
    }

    /// <summary>At a stop line, in each view.</summary>
    [Fact]
    public void WhoeverLooksAsideSeesWhatComesFromThere()
    {
        using var game = Start("Halvesk_Car/level04");
        var cameras = CameraSettingsManager.Instance;
        var solid = cameras.CarCamera!.Object.Get<ObstaclesCheck>()!.collisionLayerMask;
        foreach (var sign in World.FindAll<SignStop>().Take(6))
        {
            var (line, nose) = (sign.Transform, GameManager.Instance!.VehicleSize.cabBounds.Max.Z);
            Car.JumpTo(line.Position - line.Forward * (nose + 0.5f), line.Rotation);
            game.StepSeconds(0.5f);
            foreach (var (type, position) in new[]
            {
                (CameraType.Outside, RelativeCameraPosition.Back), (CameraType.Outside, RelativeCameraPosition.Center),
                (CameraType.Outside, RelativeCameraPosition.Bonnet), (CameraType.Cabin, RelativeCameraPosition.Back)
            })
            {
                cameras.ChangeCamera(type, position);
                Look(Keys.Comma, -line.Right);
                Look(Keys.Pad6, line.Right);
            }

            // Back over the tail, and not through his own windscreen.
            cameras.ChangeCamera(CameraType.Outside, RelativeCameraPosition.Bonnet);
            game.Input.Press(Keys.Period);
            game.StepSeconds(0.2f);
            var lens = cameras.GetCurrentCamera()!.Transform;
            Assert.True(Vector3.Dot(lens.Forward, line.Forward) < -0.9f && Car.Transform.PointToLocal(lens.Position).Z < -1.5f);
            game.Input.Release(Keys.Period);
            game.StepSeconds(0.2f);

            void Look(Keys key, Vector3 side)
            {
                const float far = 30, height = 1;
                var crossing = TrafficGPS.Instance!.StartGroup!.crossing!.Transform.Position;
                var eye = cameras.GetCurrentCamera()!.Transform;
                game.Input.Press(key);
                game.StepSeconds(0.2f);
                var way = crossing + side * far + new Vector3(0, height, 0) - eye.Position;
                string view = $"{sign.Name}, {cameras.currentType} {cameras.currentPosition}, {key}";
                Assert.True(Vector3.Dot(Vector3.Normalize(way), eye.Forward) > 0.9f, $"{view}: he looks along {eye.Forward}.");
                bool isHidden = Casts.Ray(eye.Position, way, way.Length(), solid, out var hit) && hit.Collider.Bounds.Size is { X: > 2, Z: > 2 };
                Assert.False(isHidden, $"{view}: {hit.Collider?.Object.Name} hides the street.");
                game.Input.Release(key);
                game.StepSeconds(0.2f);
                Assert.True(Vector3.Distance(eye.Position, Car.Transform.Position) < 20 && Vector3.Dot(eye.Forward + eye.Up, line.Forward) > 0.7f, view);
            }
        }

        Assert.Empty(game.Errors);
    }

    /// <summary>He comes at 30 km/h, and the bus is higher than he thinks.</summary>
    [Fact]
    public void ABusDoesNotHideItsStop()
    {
        using var game = Start("Halvesk_Bus/level01");
        var route = WaypointManager.Instance!;
        while (route.ActiveWaypoint is { IsHalt: false } gate)
            route.HandleWaypointWaypointVisited(gate);

        const float from = 32, to = 16, speed = 8;
        var stop = route.ActiveWaypoint!.Transform;
        Car.JumpTo(stop.Position - stop.Forward * from, stop.Rotation);
        Assert.True(game.StepUntil(() =>
        {
            Car.Rigidbody.Velocity = stop.Forward * speed;
            return Vector3.Distance(stop.Position, Car.Transform.Position) < to;
        }, limit: 5));
        var eye = CameraSettingsManager.Instance.GetCurrentCamera()!;
        var front = GameManager.Instance!.VehicleSize.cabBounds.Max with { X = 0 };
        float middle = eye.PointToView(stop.Position).Y, roof = eye.PointToView(Car.Transform.PointToWorld(front)).Y;
        Assert.True(roof < middle && middle < 0.9f, $"The roof ends at {roof}, the stop is at {middle}.");

        // Whoever looks over the bonnet does so, too, while passengers get in: the place to see them from lies within the bus.
        CameraSettingsManager.Instance.ChangeCamera(CameraType.Outside, RelativeCameraPosition.Bonnet);
        Car.JumpTo(stop.Position, stop.Rotation);
        game.StepSeconds(1);
        DriverSwitches.Doors();
        game.StepSeconds(1);
        Assert.True(stop.Object.Get<BusStop>()!.DoorsOpened);
        Assert.True(Car.Transform.PointToLocal(eye.Transform.Position).Z > front.Z - 0.5f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheOwnBestDriveDoesNotStandBeforeTheVehicle()
    {
        using var game = Start("Halvesk_Bus/level01");
        Assert.False(IsSeen(ahead: -14));
        Assert.True(IsSeen(ahead: 25));
        Assert.Empty(game.Errors);

        bool IsSeen(float ahead)
        {
            var ghost = World.Copy(Assets.Load<SceneObject>(GhostManager.ghostTemplatePrefix + GameplaySettings.VehicleId.Value)!).Get<GhostPlayer>()!;
            var (place, rotation) = (Car.Transform.Position + Car.Transform.Forward * ahead, Car.Transform.Rotation);
            ghost.LoadGhostData(new GhostRecordsTable(2, [new(place, rotation, [rotation], 0), new(place, rotation, [rotation], 500)]));
            ghost.Play();
            game.StepSeconds(2);
            bool isSeen = Array.Exists(ghost.Object.GetAllInChildren<Model>(), model => model.Enabled);
            World.DestroyNow(ghost.Object);
            return isSeen;
        }
    }

    /// <summary>The driver finds ice on the windscreen, and warm air takes it away.</summary>
    [Fact]
    public void TheHeaterClearsTheWindscreen()
    {
        using var game = Start("WinterHills_Car/level01");
        var ice = Car.Object.GetInChildren<FreezingWindow>()!.Object.Get<Model>()!.Material!;
        float before = ice.GetFloat(ValueName.Alpha);
        game.StepSeconds(40);
        Assert.InRange(before, 0.3f, 1);
        Assert.InRange(ice.GetFloat(ValueName.Alpha), 0, 0.05f);
        Assert.Empty(game.Errors);
    }

    private static Vehicle Car => GameManager.Instance!.Vehicle!;

    private static HeadlessHost Start(string mission)
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = mission }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        PropertyKeys.CanDrive.Value = true;
        game.StepSeconds(0.5f);
        return game;
    }

    /// <summary>The first one beside the way, and the height of the street there.</summary>
    private static (Hit Front, float Ground) FindHouse(LayerSet solid)
    {
        const float eyes = 1.5f, step = 5, farthest = 25, house = 6;
        var line = TrafficGPS.Instance!.Line;
        for (float way = 0; way < line.Length; way += step)
        {
            var place = line.At(way);
            var right = Vector3.Cross(Vector3.UnitY, line.DirectionAt(way));
            if (Casts.Ray(place + new Vector3(0, eyes, 0), right, farthest, solid, out var hit)
                && hit.Collider.Bounds.Size is { X: > house, Y: > house, Z: > house })
                return (hit, place.Y);
        }

        throw new InvalidOperationException("No house stands beside the way.");
    }

    private static Transform Find(string name) => World.FindAll<ActionCameraTriggerController>().Single(trigger => trigger.Name == name).Transform;

    private static void DriveInto(HeadlessHost game, Transform zone)
    {
        Car.JumpTo(zone.Position + new Vector3(0, 0.5f, 0), zone.Rotation);
        Car.Rigidbody.Velocity = zone.Forward * 5;
        game.StepSeconds(0.2f);
    }
}
