using System.Globalization;
using GameStateRecording;
using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Drawing;
using TarvoGhost;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Pickups.Coins;
using VirovovIror.Scoring;
using VirovovIror.Statistics;
using VirovovIror.Traffic;
using VirovovIror.Tutorial;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Winding time back in real missions.</summary>
public sealed class Rewinds
{
    /// <summary>Drives, winds back by hand, and drives on from there to the end.</summary>
    [Fact]
    public void EverythingIsAsItWasAndTheMissionCanStillBeWon()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var log = new SceneObject("Log").Add<DriveLog>();
        run.Drive(limit: 25);
        var level = GameManager.Instance!;
        var recorder = GameStateRecorder.Instance!;
        float now = level.ElapsedTime;
        Assert.InRange(now, 20, 30);

        recorder.StartRewind();
        Assert.Equal((0, now), (recorder.recordingStartTime, recorder.recordingEndTime));
        run.Game.Step(10);
        Assert.Equal(now, level.ElapsedTime);
        var moments = log.Moments.ToArray();
        foreach (var moment in moments.Reverse().Concat(moments.Where((_, i) => i % 50 == 0)))
        {
            recorder.SetTime(moment.Time);
            var seen = Moment.Now(level);
            Assert.InRange(Vector3.Distance(moment.Place, seen.Place), 0, 0.02);
            Assert.Equal(moment.Speed, seen.Speed, 0.5f);
            Assert.Equal(moment with { Place = seen.Place, Speed = seen.Speed }, seen);
        }

        Assert.True(moments[^1].Points != moments[0].Points); // else it would have been too easy

        var target = moments.First(moment => moment.Time > 6 && moment.Speed > 5);
        recorder.SetTime(target.Time);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        log.Moments.Clear();
        run.Game.StepSeconds(0.5f);
        Assert.Equal(target.Time + 0.5f, level.ElapsedTime, 0.05f);
        Assert.Equal(target.Speed, log.Moments[0].Speed, target.Speed * 0.05f);
        CheckStart(target, log.Moments);

        (PlayerInput.Instance.remoteThrottle, PlayerInput.Instance.remoteBrakes) = (0, 1);
        run.Game.StepSeconds(2);
        PlayerInput.Instance.remoteBrakes = 0; // pressed anew it drives backwards
        run.Game.Step(2);
        run.Drive();
        Assert.True(run.IsWon, string.Join("; ", run.Mishaps));
        Assert.Empty(run.Errors);
    }

    /// <summary>Speed, parking sensor or map, the metres that are left of the way, and the view.</summary>
    [Theory]
    [InlineData("DrivingLicense/level05", 14)]
    [InlineData("Halvesk_Car/level01", 25)]
    public void TheInstrumentsTellOfTheMomentInThePicture(string mission, float seconds)
    {
        using var run = new DrivenLevel(mission);
        var log = new SceneObject("Log").Add<ReadingLog>();
        run.Drive(limit: seconds);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        run.Game.Step(2);
        var readings = log.Readings.Where((_, i) => i % 20 == 0).Reverse().ToArray();
        foreach (var then in readings)
        {
            recorder.SetTime(then.Time);
            run.Game.Step();
            var now = Reading.Now();
            string both = $"{then} became {now}";
            Assert.True(Math.Abs(then.Speed - now.Speed) <= 3, both); // the needle follows a little late while he drives
            Assert.True(Math.Abs(then.Left - now.Left) < 2, both);
            Assert.True(then.Behind == now.Behind || Math.Abs(then.Behind - now.Behind) < 0.5f, both);
            Assert.True(then.HasSensor == now.HasSensor, both);
            Assert.True(then.IsFromAbove == now.IsFromAbove, both);
        }

        Assert.Equal(mission == "DrivingLicense/level05", readings.Any(then => then.HasSensor));
        Assert.Contains(readings, then => !then.HasSensor);
        Assert.Empty(run.Errors);
    }

    /// <summary>They lay in the snow ahead of him.</summary>
    [Fact]
    public void ADriveThatIsTakenBackLeavesNoTracks()
    {
        using var run = new DrivenLevel("WinterHills_Car/level01");
        var (level, recorder, marks) = (GameManager.Instance!, GameStateRecorder.Instance!, World.Find<Skidmarks>()!);
        run.Drive(limit: 8);
        var (then, few) = (level.ElapsedTime, marks.Count);
        run.Drive(limit: 8);
        var (now, many) = (level.ElapsedTime, marks.Count);
        Assert.True(few > 0 && many > few + 50, $"{few}, then {many}");
        recorder.StartRewind();
        foreach (var (time, count) in ((float, int)[])[(then, few), (now, many), (then, few)])
        {
            run.Game.Step(2);
            recorder.SetTime(time);
            run.Game.Step(2);
            Assert.InRange(marks.Count, count - 8, count + 8);
        }
    }

    /// <summary>They lay there again as soon as he went back once more.</summary>
    [Fact]
    public void MarksOfABrakingThatWasTakenBackStayAway()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var (level, recorder, marks) = (GameManager.Instance!, GameStateRecorder.Instance!, World.Find<Skidmarks>()!);
        run.Game.StepSeconds(2);
        float before = level.ElapsedTime - 1;
        marks.AddSkidMark(level.Vehicle!.Transform.Position, intensity: 1, lastIndex: -1);
        recorder.StartRewind();
        recorder.SetTime(before);
        run.Game.Step();
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.StepSeconds(3);
        recorder.StartRewind();
        run.Game.Step(2);
        Assert.Equal(0, marks.Count);
    }

    /// <summary>Who has come to a stop and winds back to where he drove goes on as then, his foot on the throttle.</summary>
    [Fact]
    public void ACarThatStoodDrivesOnWithItsOldSpeed()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var level = GameManager.Instance!;
        var car = (Car)level.Vehicle!;
        DriverSwitches.Engine();
        var hands = PlayerInput.Instance;
        (hands.UseRemote, hands.remoteThrottle) = (true, 1);
        Assert.True(run.Game.StepUntil(() => car.Velocity > 12 && car.Drivetrain is { gear: > 2, clutchPosition: 1 }, limit: 12));
        var (time, speed) = (level.ElapsedTime, car.Velocity);
        (hands.remoteThrottle, hands.remoteBrakes) = (0, 1);
        Assert.True(run.Game.StepUntil(() => car.Velocity < 0.1f, limit: 6));
        DriverSwitches.Engine();

        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        run.Game.Step(5);
        recorder.SetTime(time);
        (hands.remoteThrottle, hands.remoteBrakes) = (1, 0);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.BulletTime);
        run.Game.Step(2);
        Assert.False(car.SoundController!.StartEngineSource!.IsPlaying); // it runs already
        float slowest = speed;
        run.Game.StepUntil(() =>
        {
            slowest = MathF.Min(slowest, car.Velocity);
            return level.ElapsedTime > time + 2;
        }, limit: 6);
        Assert.True(slowest > speed - 1 && car.Velocity > speed, $"{speed} m/s became {slowest} and {car.Velocity}");
    }

    /// <summary>The key that ends the rewind is the accelerator, and who cruised has his foot off it.</summary>
    [Fact]
    public void TheCruiseControlKeepsItsOldSpeedAndSportModeIsOffAgain()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        var level = GameManager.Instance!;
        var car = (Car)level.Vehicle!;
        DriverSwitches.Engine();
        var hands = PlayerInput.Instance;
        (hands.UseRemote, hands.remoteThrottle) = (true, 1);
        Assert.True(run.Game.StepUntil(() => car.Velocity > 6, limit: 12));
        hands.remoteThrottle = 0;
        DriverSwitches.CruiseControl();
        run.Game.StepSeconds(0.5f);
        var (time, speed) = (level.ElapsedTime, car.Velocity);
        hands.remoteBrakes = 1;
        DriverSwitches.SportMode();
        Assert.True(run.Game.StepUntil(() => car.Velocity < 0.1f, limit: 6));
        Assert.Equal((false, true), (PropertyKeys.SpeedControl.Value, PropertyKeys.SportMode.Value));

        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(time);
        (hands.remoteThrottle, hands.remoteBrakes) = (1, 0);
        run.Game.Step();
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.BulletTime);
        run.Game.Step(5);
        hands.remoteThrottle = 0;
        run.Game.StepSeconds(2);
        Assert.Equal((true, false), (PropertyKeys.SpeedControl.Value, PropertyKeys.SportMode.Value));
        Assert.Equal(speed, car.Velocity, 0.7f);
    }

    /// <summary>He went back for that. Slow motion made a second of the moment in which nothing counts.</summary>
    [Fact]
    public void WhoeverBucklesUpRightAfterARewindIsPraised()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        run.Game.StepSeconds(3);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(1);
        run.Game.Step(2);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.BulletTime);
        run.Game.StepSeconds(0.5f);
        DriverSwitches.Belt();
        Assert.True(ComfortPoints.Instance!.SeatbeltBonusGranted);
    }

    /// <summary>Car and trailer are put back together, and the joint does not throw them.</summary>
    [Fact]
    public void ATrailerStaysOnItsHook()
    {
        using var run = new DrivenLevel("Halvesk_Trailer/level01");
        var log = new SceneObject("Log").Add<DriveLog>();
        var level = GameManager.Instance!;
        DriverSwitches.Engine();
        var hands = PlayerInput.Instance;
        (hands.UseRemote, hands.remoteThrottle, hands.remoteSteer) = (true, 0.7f, 0);
        run.Game.StepSeconds(6);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        foreach (var moment in log.Moments.Where(moment => moment.Time > 1).ToArray())
        {
            recorder.SetTime(moment.Time);
            float off = Vector3.Distance(moment.Trailer, level.Trailer!.Transform.Position);
            Assert.True(off < 0.02f, $"{off} m off after {moment.Time} s");
        }

        var target = log.Moments.First(moment => moment.Time > 4);
        Assert.InRange(target.Speed, 3, 30);
        recorder.SetTime(target.Time);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        log.Moments.Clear();
        run.Game.StepSeconds(0.5f);
        CheckStart(target, log.Moments);
        float length = Vector3.Distance(target.Place, target.Trailer);
        Assert.All(log.Moments, moment => Assert.Equal(length, Vector3.Distance(moment.Place, moment.Trailer), 0.05f));
        Assert.Empty(run.Errors);
    }

    /// <summary>Half way between the two places he would stand in a house.</summary>
    [Fact]
    public void WhoeverWasPutBackOnTheRoadIsThereOrWhereHeWas()
    {
        const float way = 20; // metres
        using var run = new DrivenLevel("Halvesk_Car/level01");
        run.Game.StepSeconds(2);
        var (level, recorder) = (GameManager.Instance!, GameStateRecorder.Instance!);
        var (car, start, time) = (level.Vehicle!, level.Vehicle!.Transform.Position, level.ElapsedTime);
        car.JumpTo(start + way * car.Transform.Forward, car.Transform.Rotation);
        run.Game.StepSeconds(1);
        recorder.StartRewind();
        for (int i = -20; i < 20; i++)
        {
            recorder.SetTime(time + 0.01f * i);
            float moved = Vector3.Distance(start, car.Transform.Position);
            Assert.True(moved < 1 || moved > way - 1, $"{moved} m");
        }
    }

    /// <summary>Hitting somebody can be taken back: he walks on, and so does the drive.</summary>
    [Fact]
    public void WhoWasHitWalksOn()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        DriverSwitches.Engine();
        run.Game.StepSeconds(3);
        var level = GameManager.Instance!;
        var person = PedestrianManager.Instance!.ActivePedestrians.MinBy(who => Vector3.Distance(who.Transform.Position, level.Vehicle!.Transform.Position))!;
        var ahead = person.Transform.Forward;
        level.Vehicle!.JumpTo(person.Transform.Position - ahead * 5 + new Vector3(0, 0.2f, 0), person.Transform.Rotation);
        level.Vehicle.Rigidbody.Velocity = ahead * 10;
        Assert.True(run.Game.StepUntil(() => level.GameState == GameState.CheckingContinue, limit: 3));
        person = PedestrianManager.Instance!.ActivePedestrians.Single(who => who.Crashed); // he, or who walks beside him

        var recorder = GameStateRecorder.Instance!;
        Assert.True(run.Game.StepUntil(() => recorder.State == GameStateRecorder.RecorderState.Rewinding, limit: 2));
        recorder.SetTime(recorder.recordingEndTime - 2);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        Assert.Equal((false, GameState.Playing), (person.Crashed, level.GameState));
        var place = person.Transform.Position;
        run.Game.StepSeconds(2);
        Assert.Equal((false, GameState.Playing), (person.Crashed, level.GameState));
        Assert.InRange(Vector3.Distance(place, person.Transform.Position), 0, 5);
        Assert.Empty(run.Errors);
    }

    /// <summary>A frame, and a field: both shine when all gates are done.</summary>
    [Theory]
    [InlineData("DrivingLicense/level02")]
    [InlineData("WinterHills_Drift/level01")]
    public void BeforeTheLastGateThePlaceToPutTheCarDoesNotShineYet(string mission)
    {
        using var run = new DrivenLevel(mission);
        run.Game.StepSeconds(3);
        foreach (var gate in WaypointManager.Instance!.Waypoints.ToArray())
            gate.VisitWaypoint();

        run.Game.StepSeconds(1);
        Assert.True(Shines());
        GoBack(run, 2);
        Assert.False(Shines());

        static bool Shines() => World.FindAll<Model>().Any(model => model.Enabled && model.Mesh?.Name is "Lit place" or "Finish field");
    }

    [Fact]
    public void WhatALessonHasWrittenToStayStaysAndHintsAreSaidAgain()
    {
        using var run = new DrivenLevel("TavorenDocks_Truck/level03");
        var hint = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!;
        run.Game.StepSeconds(12);
        Assert.True(hint.IsHidden);
        TutorialController.Tell("Backing");
        run.Game.StepSeconds(3);
        GoBack(run, 1);
        Assert.Equal((false, "dock12Back"), (hint.IsHidden, hint.info!.LocaleKey));
        GoBack(run, 4);
        Assert.True(hint.IsHidden); // there it was not written yet

        var zone = World.FindAll<InfoPopupTrigger>()[0];
        var (truck, start) = (GameManager.Instance!.Vehicle!, GameManager.Instance.Vehicle!.Transform.Position);
        for (int time = 0; time < 2; time++)
        {
            truck.JumpTo(zone.Transform.Position, zone.Transform.Rotation);
            run.Game.StepSeconds(1);
            Assert.Equal((false, zone.infoMessageKey), (hint.IsHidden, hint.info.LocaleKey));
            GoBack(run, 1.5f);
            Assert.True(hint.IsHidden && Vector3.Distance(start, truck.Transform.Position) < 1);
        }
    }

    [Fact]
    public void ACoinThatLiesOnTheRoadAgainIsNotCounted()
    {
        using var run = new DrivenLevel("Halvesk_FreeRoam/level01");
        run.Game.StepSeconds(2);
        var sign = World.Find<CoinsFound>()!;
        string before = sign.count.Text;
        GameManager.Instance!.Vehicle!.JumpTo(((PersistentCoin)PickupCoinManager.Instance.Coins[0]).Transform.Position, Quaternion.Identity);
        run.Game.StepSeconds(1);
        Assert.NotEqual(before, sign.count.Text);
        GoBack(run, 1.5f);
        Assert.Equal(before, sign.count.Text);
    }

    [Fact]
    public void TheLimitOfASlowStreetEndsForWhoGoesBackOutOfIt()
    {
        using var run = new DrivenLevel("Halvesk_Bus/level03");
        var (zone, guide) = (World.Find<SetCurrentMaxSpeedTrigger>()!, TrafficGPS.Instance!);
        foreach (float before in (float[])[30, 0])
        {
            GameManager.Instance!.Vehicle!.JumpTo(zone.Transform.Position - zone.Transform.Forward * before, zone.Transform.Rotation);
            run.Game.StepSeconds(1);
            Assert.Equal(before == 0, guide.currentSpeedLimit == zone.speedLimit);
        }

        GoBack(run, 1.5f);
        Assert.NotEqual(zone.speedLimit, guide.currentSpeedLimit);
    }

    /// <summary>Whoever goes back to before he came finds all children at the school, and they wait for him.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)] // he had left again
    public void NobodyGetsIntoAVanThatHasNotComeYet(float later)
    {
        using var run = new DrivenLevel("Halvesk_Car/level05");
        run.Game.StepSeconds(2);
        var stop = World.FindAll<Checkpoint>().Single();
        foreach (var gate in WaypointManager.Instance!.Waypoints.Where(gate => gate.Index < stop.Index).ToArray())
            gate.VisitWaypoint();

        run.Game.StepSeconds(1);
        var (level, recorder) = (GameManager.Instance!, GameStateRecorder.Instance!);
        var (before, start) = (level.ElapsedTime - 0.2f, level.Vehicle!.Transform.Position);
        level.Vehicle.JumpTo(stop.Transform.Position, stop.Transform.Rotation);
        run.Game.StepSeconds(later);
        if (stop.IsVisited)
            level.Vehicle.JumpTo(start, stop.Transform.Rotation);

        run.Game.StepSeconds(0.5f);
        recorder.StartRewind();
        recorder.SetTime(before);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.StepSeconds(2);
        var waiting = World.FindAll<Boarding>().Single().Transform;
        Assert.All(Enumerable.Range(0, waiting.ChildCount), i => Assert.True(waiting.Child(i).Object.Active));
    }

    [Fact]
    public void TheSignalGoesOutBehindTheBendToWhichHeGoesBack()
    {
        using var run = new DrivenLevel("DrivingLicense/level05");
        var (level, hands) = (GameManager.Instance!, PlayerInput.Instance);
        var car = (Car)level.Vehicle!;
        var start = car.Transform.Forward;
        DriverSwitches.Engine();
        run.Game.StepSeconds(2.5f);
        (hands.UseRemote, hands.remoteThrottle, hands.remoteSteer) = (true, 0.4f, -1);
        DriverSwitches.BlinkerLeft();
        TurnTo(0.6f);
        float inBend = level.ElapsedTime;
        DriveOut();
        GoBack(run, level.ElapsedTime - inBend);
        Assert.True(car.LeftBlinkers.Value);
        DriveOut();
        Assert.Empty(run.Errors);

        void TurnTo(float ahead) => Assert.True(run.Game.StepUntil(() => Vector3.Dot(car.Transform.Forward, start) < ahead, limit: 10));

        void DriveOut()
        {
            hands.remoteSteer = -1;
            TurnTo(0);
            hands.remoteSteer = 0;
            run.Game.StepSeconds(1);
            Assert.False(car.LeftBlinkers.Value);
        }
    }

    /// <summary>He has stolen a cake, and sets off when the player does.</summary>
    [Fact]
    public void WhoeverIsFollowedWaitsAgain()
    {
        using var run = new DrivenLevel("LakeSide_Car/level08");
        var thief = GhostManager.Instance!.ghostCar!;
        var start = thief.Transform.Position;
        run.Game.StepSeconds(2);
        GameManager.Instance!.Vehicle!.JumpTo(World.Find<GhostTrigger>()!.Transform.Position, thief.Transform.Rotation);
        run.Game.StepSeconds(3);
        Assert.Equal(GhostPlayer.State.play, thief.state);
        GoBack(run, 4);
        run.Game.StepSeconds(5);
        Assert.Equal((GhostPlayer.State.idle, start), (thief.state, thief.Transform.Position));
        run.Game.StepSeconds(12); // nor does he wait for ever
        Assert.Equal(GhostPlayer.State.play, thief.state);
        Assert.Empty(run.Errors);
    }

    private static void GoBack(DrivenLevel run, float seconds)
    {
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        run.Game.Step(2);
        recorder.SetTime(recorder.recordingEndTime - seconds);
        run.Game.Step(2);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.Step(5);
    }

    /// <summary>Nothing moves farther than its speed takes it.</summary>
    private static void CheckStart(Moment last, IReadOnlyList<Moment> moments)
    {
        foreach (var moment in moments)
        {
            float way = (moment.Time - last.Time) * MathF.Max(last.Speed, moment.Speed) + 0.05f;
            Assert.InRange(Vector3.Distance(moment.Place, last.Place), 0, way);
            last = moment;
        }
    }

    private sealed class DriveLog : Behaviour
    {
        public List<Moment> Moments { get; } = [];

        protected override void LateFrame()
        {
            if (Clock.Delta > 0 && GameManager.Instance is { IsGameStarted: true, ElapsedTime: > 0 } level)
                Moments.Add(Moment.Now(level));
        }
    }

    private sealed class ReadingLog : Behaviour
    {
        public List<Reading> Readings { get; } = [];

        protected override void LateFrame()
        {
            if (Clock.Delta > 0 && GameManager.Instance is { IsGameStarted: true, ElapsedTime: > 0 })
                Readings.Add(Reading.Now());
        }
    }

    /// <param name="Time">Of the level.</param>
    /// <param name="Speed">As the number says.</param>
    /// <param name="HasSensor">In place of the map.</param>
    /// <param name="Behind">Metres that the sensor measures.</param>
    /// <param name="Left">Metres of the way over the streets.</param>
    private readonly record struct Reading(float Time, int Speed, bool HasSensor, bool IsFromAbove, float Behind, float Left)
    {
        public static Reading Now()
        {
            var guide = TrafficGPS.Instance!;
            return new Reading(
                GameManager.Instance!.ElapsedTime,
                int.Parse(World.Find<SpeedMeter>(inactiveToo: true)!.speedValue.Text, CultureInfo.InvariantCulture),
                Core.UI.GetWindow("ParkingSensor")!.IsVisible,
                CameraSettingsManager.Instance.currentPosition == RelativeCameraPosition.Front,
                World.Find<ParkingSensor>(inactiveToo: true)!.GapBehind,
                guide.Line.Length - guide.Progress);
        }
    }

    private readonly record struct Moment(
        float Time, Vector3 Place, float Speed, Vector3 Trailer, float Points, int Gates, int Coins, bool Signals, int Deeds, int Way)
    {
        public static Moment Now(GameManager level) => new(
            level.ElapsedTime,
            level.Vehicle!.Transform.Position,
            level.Vehicle.Velocity,
            level.Trailer?.Transform.Position ?? default,
            ComfortPoints.Instance!.currentPoints,
            WaypointManager.Instance!.ActiveWaypointIndex,
            PickupCoinManager.Instance.CurrentlyCollectedCoinsCount,
            PropertyKeys.LeftBlinkers.Value || PropertyKeys.RightBlinkers.Value,
            ComfortPoints.Instance.Account.Entries.Sum(entry => entry.Count),
            (int)StatisticsManager.Instance.VehicleStatsMeter!.distance);
    }
}
