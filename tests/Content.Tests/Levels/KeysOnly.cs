using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using TarvoGhost;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Missions of other kinds, driven with nothing but keys that are pressed or not.</summary>
public sealed class KeysOnly
{
    private readonly HashSet<Keys> held = [];
    private DrivenLevel run = null!;

    /// <summary>He goes for the next gate with too much throttle, and slides. His time is over long before he arrives.</summary>
    [Fact]
    public void SlidesAreWonHoweverLongTheyTake()
    {
        using (run = new DrivenLevel("WinterHills_Drift/level01"))
        {
            Begin();
            Level.IncreaseTimeLimit(10 - Level.TimeLeft);
            Drive(limit: 130, fastest: 13);
            Assert.True(Level.GameResult == GameResult.Finished && Level.GameState != GameState.Playing, $"{Level.GameState} after {Level.ElapsedTime} s");
            Assert.InRange(PointsManager.Instance!.totalPoints, 100, 20000); // at least two slides that are worth telling
            Assert.Equal(PointsManager.Instance.totalPoints, Level.Score!.finalScore);
            Assert.InRange(Level.Score.StarCount, 1, 2); // a beginner's first star
            Assert.Empty(run.Errors);
        }
    }

    /// <summary>Pause and result count what slides have brought, and nothing is parked there.</summary>
    [Fact]
    public void OnlySlidesAreMissingForGold()
    {
        using (run = new DrivenLevel("WinterHills_Drift/level01"))
        {
            Begin();
            PointsManager.Instance!.DecPoints(-3000);
            run.Game.Input.Tap(Keys.Escape);
            run.Game.StepSeconds(1);
            Assert.Equal("3000", Core.UI.GetWindow<Window>(WindowKeys.Pause)!.Object.GetInChildren<MissionStand>()!.points.text);
            run.Game.Input.Tap(Keys.Escape);
            run.Game.StepSeconds(1);
            ComfortPoints.Instance!.DecreasePoints(ComfortPointsType.TimePenalty, -50, variation: 0);
            Level.PlayEndGameAnimation();
            Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.EndGameScreen, limit: 20));
            run.Game.StepSeconds(1);
            var result = Core.UI.GetWindow<ResultWindow>()!;
            Assert.Equal(Core.Locale.GetStringFormat("resultSilverSlides", "2000"), result.verdict.text);
            Assert.Equal(("+3,000", false), (result.handling.value.text, result.rules.Object.Active));
        }
    }

    [Fact]
    public void OnTheIceNoStreetLeadsOnAndWordsLieBelowTheScreens()
    {
        using (run = new DrivenLevel("Halvesk_Car/level01"))
        {
            Assert.False(TrafficGPS.Instance!.Line.IsEmpty);
            run.Change("WinterHills_Drift/level03");
            Assert.True(TrafficGPS.Instance.Line.IsEmpty);
            Assert.All(Sheet.All.Where(sheet => sheet.InWorld), words => Assert.InRange(words.Order, int.MinValue, -1));
        }
    }

    /// <summary>What the driving teacher says, word for word, also in sport mode; and why the handbrake brings nothing.</summary>
    [Fact]
    public void WhoTurnsInAndGivesThrottleSlides()
    {
        using (run = new DrivenLevel("WinterHills_Drift/level01"))
        {
            var faults = new List<SlideFault>();
            foreach (bool isSport in new[] { false, true })
            {
                Begin();
                if (isSport)
                    run.Game.Input.Tap(Keys.T);

                Hold(Keys.W, true);
                Assert.True(run.Game.StepUntil(() => Car.Velocity > 8, limit: 10));
                Hold(Keys.D, true);
                run.Game.StepSeconds(6);
                Assert.InRange(PointsManager.Instance!.totalPoints + PointsManager.Instance.currentPoints, 800, 3000);

                // He lets go of the wheel and wants to go straight on again, still on the throttle.
                Hold(Keys.D, false);
                float before = Car.Transform.Angles.Y;
                run.Game.StepSeconds(6);
                Assert.InRange(MathF.Abs(Maths.WrapAngle(Car.Transform.Angles.Y - before)), 0, 30);
                Hold(Keys.W, false);
                run.Restart(1);
            }

            PointsManager.OnSlideRefused += faults.Add;
            Begin();
            Hold(Keys.W, true);
            Assert.True(run.Game.StepUntil(() => Car.Velocity > 11, limit: 10));
            Hold(Keys.W, false);
            Hold(Keys.D, true);
            Hold(Keys.Space, true);
            run.Game.StepSeconds(2);
            Assert.Equal(SlideFault.NoThrottle, Assert.Single(faults));
            Hold(Keys.D, false);
            Hold(Keys.Space, false);
            Assert.Empty(run.Errors);
        }
    }

    /// <summary>A bent train comes straight for whoever only backs, and he still looks at its tail when he pulls ahead a little.</summary>
    [Theory]
    [InlineData(Keys.D, Keys.A, false)]
    [InlineData(Keys.A, Keys.D, true)]
    public void BackwardsATrailerComesStraightWhileNobodySteers(Keys away, Keys back, bool keepsLeft)
    {
        using (run = new DrivenLevel("Halvesk_Trailer/level01"))
        {
            Begin();
            PropertyKeys.InvertCamera.Value = keepsLeft;
            TrafficManager.Instance!.maxActiveCars = 0; // or he backs into whoever comes up behind him
            TrafficManager.Instance.DisableAllVehicles();
            Hold(Keys.W, true);
            Hold(away, true);
            Assert.True(run.Game.StepUntil(() => MathF.Abs(Fold()) > 20, limit: 10));
            Hold(away, false);
            Hold(Keys.W, false);
            Hold(Keys.S, true);
            Assert.True(run.Game.StepUntil(() => Car.Velocity < 0.05f, limit: 5));
            Hold(Keys.S, false);
            run.Game.StepSeconds(0.3f);
            var start = Car.Transform.Position;
            while (Vector3.Distance(start, Car.Transform.Position) < 14)
            {
                Hold(Keys.S, Car.Velocity < 2);
                run.Game.Step();
            }

            Assert.InRange(MathF.Abs(Fold()), 0, 4);
            Assert.True(World.Find<DriverHint>()!.trailer.Object.ActiveInScene); // he reads how to steer it
            Hold(back, true);
            float most = 0;
            start = Car.Transform.Position;
            while (Vector3.Distance(start, Car.Transform.Position) < 8)
            {
                Hold(Keys.S, Car.Velocity < 3.5f);
                run.Game.Step();
                most = MathF.Max(most, MathF.Abs(Fold()));
            }

            Assert.InRange(most, 18, 50); // round a corner, and never stuck
            Hold(back, false);
            Hold(Keys.S, false);
            Hold(Keys.W, true);
            Assert.True(run.Game.StepUntil(() => Car.DrivingDirection > 1, limit: 6));
            Assert.Equal(RelativeCameraPosition.Front, CameraSettingsManager.Instance.currentPosition);
            Assert.True(run.Game.StepUntil(() => CameraSettingsManager.Instance.currentPosition == RelativeCameraPosition.Back, limit: 6));
            Hold(Keys.W, false);
            Assert.Empty(run.Errors);
        }

        static float Fold() => Maths.WrapAngle(Car.Trailers[0].Transform.Angles.Y - Car.Transform.Angles.Y);
    }

    [Fact]
    public void TheFirstTipForATrailerNamesTheSideOfTheFrame()
    {
        using (run = new DrivenLevel("Halvesk_Trailer/level01"))
        {
            Begin();
            Hold(Keys.S, true);
            Assert.True(run.Game.StepUntil(() => Car.DrivingDirection < -1, limit: 10));
            foreach (var (side, words) in new[] { (4, "hudHintTrailerRight"), (-4, "hudHintTrailer") })
            {
                Level.FinishMonitor!.Transform.Position = Car.Trailers[0].Transform.PointToWorld(new Vector3(side, 0, -20));
                run.Game.Step();
                Assert.Equal(Core.Locale.GetString(words), World.Find<DriverHint>()!.trailer.Text);
            }
        }
    }

    /// <summary>
    /// He drives where the other one drove, falls back for a while, and is there in time. Who does not drive has lost when the other one
    /// has arrived.
    /// </summary>
    [Fact]
    public void TheThiefIsFollowedHomeOrGetsAway()
    {
        using (run = new DrivenLevel("LakeSide_Car/level08"))
        {
            run.Game.StepSeconds(1);
            run.Game.Input.Tap(Keys.E);
            run.Game.StepSeconds(0.2f);
            run.Game.Input.Tap(Keys.B);
            int warnings = 0;
            FollowIndicator.Instance!.DistanceTimePassed += () => warnings++;
            string story = Follow(limit: 120);
            Assert.True(Level.GameResult == GameResult.Finished && Level.GameState != GameState.Playing, $"{Level.ElapsedTime} s: {story}");
            Assert.True(warnings > 0, story);

            run.Change("LakeSide_Car/level08");
            run.Game.Input.Tap(Keys.E);
            Assert.True(run.Game.StepUntil(() => FollowIndicator.Instance is { IsEnabled: true }, limit: 10));
            var news = Core.UI.GetWindow<PointsNews>()!;
            news.ShowMessage("redLights", "redLightsWarnInfo", -60);
            run.Game.StepSeconds(0.5f);
            var (distance, told) = (HeightsOf(FollowIndicator.Instance!.barProgress!), HeightsOf(news.plate));
            Assert.True(told.Max < distance.Min || told.Min > distance.Max, "The news hides how far it is to him.");

            Assert.True(run.Game.StepUntil(() => Level.GameState == GameState.EndGameScreen, limit: 120));
            Assert.Equal(GameResult.Failed, Level.GameResult);
            run.Game.StepSeconds(1);
            Assert.Equal(Core.Locale.GetString("lostTooFar"), Core.UI.GetWindow<ResultWindow>()!.reason.text);
            Assert.Empty(run.Errors);
        }
    }

    private static (float Min, float Max) HeightsOf(Component shown)
    {
        var corners = new Vector3[4];
        shown.Object.Get<Area>()!.GetCorners(corners);
        return (corners.Min(corner => corner.Y), corners.Max(corner => corner.Y));
    }

    private string Follow(float limit)
    {
        const float slowFrom = 20, slowTo = 45; // seconds in which he is more than 90 m behind
        string story = "";
        var trail = new Queue<Vector3>();
        double end = Clock.RealNow + limit;
        while (Level.GameState == GameState.Playing && Clock.RealNow < end)
        {
            var ahead = GhostManager.Instance!.ghostCar!.Transform.Position;
            if (trail.Count == 0 || Vector3.Distance(trail.Last(), ahead) > 1)
                trail.Enqueue(ahead);

            while (trail.Count > 1 && Vector3.Distance(trail.Peek(), Car.Transform.Position) < 6 + 0.6f * Car.Velocity)
                trail.Dequeue();

            float distance = Vector3.Distance(ahead, Car.Transform.Position);
            float bend = MathF.Abs(Steer(trail.Peek())), least = Level.ElapsedTime is > slowFrom and < slowTo ? 100 : 16;
            float allowed = distance < least ? 0 : bend > 25 ? 5 : 15;
            if (Level.ElapsedTime % 3 < 0.15f)
                story += $"{distance:0} m at {Car.Velocity:0.0} m/s {Car.Transform.Position.X:0},{Car.Transform.Position.Z:0}; ";

            Hold(Keys.W, Car.Velocity < allowed);
            Hold(Keys.S, Car.Velocity > allowed + 3 || distance < 12 && Car.Velocity > 0.5f);
            run.Game.Step(4);
        }

        LetGo();
        return story;
    }

    private float Steer(Vector3 target)
    {
        var way = target - Car.Transform.Position;
        float wanted = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, wrong = Maths.WrapAngle(wanted - Car.Transform.Angles.Y);
        Hold(Keys.D, wrong > 4);
        Hold(Keys.A, wrong < -4);
        return wrong;
    }

    private static GameManager Level => GameManager.Instance!;

    private static Car Car => (Car)Level.Vehicle!;

    private void Begin()
    {
        run.Game.Input.Tap(Keys.E);
        run.Game.StepSeconds(0.2f);
        run.Game.Input.Tap(Keys.B);
        run.Game.StepSeconds(5);
    }

    private void Drive(float limit, float fastest)
    {
        double end = Clock.RealNow + limit;
        while (Level.GameState == GameState.Playing && Clock.RealNow < end)
        {
            var target = (WaypointManager.Instance!.ActiveWaypoint?.Transform ?? Level.FinishMonitor!.Transform).Position;
            float wrong = Steer(target);
            float allowed = Maths.Lerp(fastest, 4.5f, Math.Clamp((MathF.Abs(wrong) - 20) / 40, 0, 1)); // else he circles round it for ever
            Hold(Keys.W, Car.Velocity < allowed);
            Hold(Keys.S, Car.Velocity > allowed + 3);
            run.Game.Step(4);
        }

        LetGo();
    }

    private void LetGo()
    {
        foreach (var key in held.ToArray())
            Hold(key, false);
    }

    private void Hold(Keys key, bool isWanted)
    {
        if (isWanted && held.Add(key))
            run.Game.Input.Press(key);
        else if (!isWanted && held.Remove(key))
            run.Game.Input.Release(key);
    }
}
