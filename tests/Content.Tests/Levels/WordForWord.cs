using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Whoever does what the driving teacher says about parking, with keys alone, stands in the frame.</summary>
public sealed class WordForWord : IDisposable
{
    private const float reaction = 0.3f; // seconds
    private const float halfLength = 2.1f; // metres, of the car

    private readonly HashSet<Keys> held = [];
    private readonly DrivenLevel run = new("DrivingLicense/level03");

    private static GameManager Level => GameManager.Instance!;

    private static Car Car => (Car)Level.Vehicle!;

    private static Vector3 Place => Car.Transform.Position;

    private static Vector3 Frame => Level.FinishMonitor!.Transform.Position;

    public void Dispose() => run.Dispose();

    /// <summary>"When the cones are beside your doors, turn the wheel fully towards the space": somewhere along the doors.</summary>
    [Theory]
    [InlineData(-0.7f, 1.5f)]
    [InlineData(0, 2.5f)]
    [InlineData(0.7f, 3.5f)]
    public void NoseFirst(float behind, float speed)
    {
        float cones = WaypointManager.Instance!.Waypoints[^1].Transform.Position.X;
        ReadPage(3);
        Begin();
        Roll(speed, () => Place.X - behind >= cones);
        run.Game.StepSeconds(reaction);
        Hold(Keys.A, true);
        Roll(speed, () => Heading < 12);
        Roll(speed: 1.5f, () => Place.Z > Frame.Z - 0.2f, () => Aside - Heading);
        Park();
    }

    /// <summary>"Hold S to reverse", for whoever has rolled past his first frame.</summary>
    [Fact]
    public void BackIntoTheFrame()
    {
        run.Change("DrivingLicense/level01");
        run.Game.StepSeconds(1);
        run.Game.Input.Tap(Keys.Enter);
        Begin();
        var hint = World.Find<DriverHint>(inactiveToo: true)!.back;
        Roll(4, () => Place.Z > Frame.Z + 3);
        Assert.False(hint.Object.ActiveInScene);
        Stop();
        Assert.True(hint.Object.ActiveInScene);
        Assert.Equal("Hold S to reverse", hint.words.Text);

        // Whoever has braked to a stop and brakes on may let go to read what is missing.
        Roll(2, () => Place.Z > Frame.Z + 5);
        Hold(Keys.W, false);
        Hold(Keys.S, true);
        run.Game.StepSeconds(2.5f);
        Hold(Keys.S, false);
        run.Game.StepSeconds(1.5f);
        Assert.Equal("Press S again to reverse", World.Find<DriverHint>()!.reverse.words.Text);
        Assert.Equal((true, false), (World.Find<DriverHint>()!.reverse.Object.ActiveInScene, hint.Object.ActiveInScene));
        Reverse(() => Place.Z < Frame.Z + 0.2f);
        Park();
    }

    /// <summary>Perhaps somebody else of the family has chosen that: the brake only brakes, and no lesson says so.</summary>
    [Fact]
    public void WhereTheDriverChangesGearHimself()
    {
        PropertyKeys.AutomaticGears.Value = false;
        run.Change("Halvesk_Car/level02");
        Begin();
        run.Game.Input.Tap(Keys.B);
        var hint = World.Find<DriverHint>(inactiveToo: true)!;
        Roll(4, () => Car.Velocity > 3);
        Hold(Keys.W, false);
        Hold(Keys.S, true);
        run.Game.StepSeconds(4);
        Assert.False(hint.gear.Object.ActiveInScene); // he has only stopped
        Hold(Keys.S, false);
        run.Game.StepSeconds(0.5f);
        Hold(Keys.S, true);
        run.Game.StepSeconds(1);
        Assert.Equal((true, "Press R to reverse"), (hint.gear.Object.ActiveInScene, hint.gear.words.Text));
        Hold(Keys.S, false);
        run.Game.Input.Tap(Keys.R);
        run.Game.StepSeconds(1);
        Assert.False(hint.gear.Object.ActiveInScene);
    }

    /// <summary>"Stop with the cones beside your doors. Full turn towards the space, then back slowly."</summary>
    [Fact]
    public void RoundTheCornerBackwards()
    {
        run.Change("DrivingLicense/level05");
        Begin();
        float cones = Place.X + 20.4f;
        Roll(2, () => Place.X > cones - 0.5f);
        Stop();
        Hold(Keys.A, true);
        Reverse(() => Heading is > 168 or < 0);
        Reverse(() => Place.Z > Frame.Z - 0.2f, () => Maths.WrapAngle(Heading - 180 - Aside));
        Park();
    }

    /// <summary>"Stop level with the front car. Full turn to the kerb, and back. At half a right angle: full turn the other way."</summary>
    [Theory]
    [InlineData(0.8f, 0)]
    [InlineData(9, 0)] // the key is held down all the time
    [InlineData(0.8f, 1)] // he stops a metre short
    public void Kerbside(float speed, float early)
    {
        run.Change("DrivingLicense/level06");
        ReadPage(6);
        Begin();
        float frontCar = Frame.Z + 5.65f;
        Roll(2, () => Place.Z > frontCar - 0.5f - early);
        Stop();
        Hold(Keys.D, true);
        Reverse(() => Heading < -45, speed: speed);
        run.Game.StepSeconds(reaction);
        Hold(Keys.D, false);
        Hold(Keys.A, true);
        Reverse(() => Heading > -3, speed: speed);
        Hold(Keys.A, false);
        Roll(0.8f, () => Place.Z > Frame.Z - 0.3f); // the bar says that he stands too far back
        Park();
    }

    /// <summary>
    /// "Stop with your tail level with the middle of the next car. Full turn towards the space. In line with it: straighten."
    /// </summary>
    [Theory]
    [InlineData(2.5f)]
    [InlineData(2.8f)]
    [InlineData(3f)]
    public void BackwardsInTown(float tail)
    {
        const float aisle = 6.25f;
        run.Change("Halvesk_Car/level03");
        var frame = Level.FinishMonitor!.Transform;
        Car.JumpTo(frame.Position + aisle * frame.Forward - 8 * frame.Right, Maths.LookAlong(frame.Right));
        Begin();
        Roll(2, () => Aside() - halfLength > tail - 0.3f);
        Stop();
        Hold(Keys.D, true);
        Reverse(() => Slant() < 10);
        Hold(Keys.D, false);
        Reverse(() => Vector3.Dot(Place - frame.Position, frame.Forward) < 0.2f, () => Slant() + 25 * Aside());
        Assert.True(MathF.Abs(Aside()) < 0.7f && MathF.Abs(Slant()) < 15, $"He stands {Aside()} m aside at {Slant()} degrees.");
        Assert.Equal(0, ComfortPoints.Instance!.Account.Faults(ComfortPointsType.Crash));

        float Aside() => Vector3.Dot(Place - frame.Position, frame.Right);
        float Slant() => float.RadiansToDegrees(MathF.Asin(Vector3.Dot(Car.Transform.Forward, frame.Right)));
    }

    /// <summary>The last gate stands beside the front car, and nobody sees it. Whoever comes close to the space on his way there has done it.</summary>
    [Fact]
    public void AlongTheFreeSpaceNobodyIsSentBackToAGate()
    {
        run.Change("Halvesk_Car/level04");
        var route = WaypointManager.Instance!;
        var warning = MessageDisplayManager.Instance!.labels[0].label;
        Touch();
        Assert.Equal("First along the arrows, then the space", warning.Text);
        warning.SetTextDirectly("");
        while (route.ActiveWaypoint != route.Waypoints[^1])
            route.ActiveWaypoint!.VisitWaypoint();

        Car.JumpTo(Frame + new Vector3(0, 0, 100), Quaternion.Identity);
        run.Game.StepSeconds(6);
        Touch();
        Assert.Equal((true, ""), (route.VisitedAll, warning.Text));

        void Touch()
        {
            var frame = Level.FinishMonitor!.Transform;
            Car.JumpTo(frame.Position - 1.5f * frame.Right, frame.Rotation);
            run.Game.StepSeconds(0.5f);
        }
    }

    /// <summary>Whoever has left out the lesson reads its page in town, until he has passed it.</summary>
    [Fact]
    public void TownTeachesWhatWasLeftOut()
    {
        run.Change("Halvesk_Car/level03");
        var page = World.Find<TutorialTrigger>()!.Transform;
        Car.JumpTo(page.Position, page.Rotation);
        run.Game.StepSeconds(1);
        Assert.False(Core.UI.GetWindow("Tutorial_5")!.IsVisible); // he turns in there
        var frame = Level.FinishMonitor!.Transform;
        Car.JumpTo(frame.Position + 6 * frame.Forward - 8 * frame.Right, Maths.LookAlong(frame.Right));
        ReadPage(5);
        var lessons = LevelScoreDataManager.Instance.LoadScoresForMissionPack(FirstWords.Lessons, Difficulty.Normal);
        lessons[4].StarCount = 1;
        LevelScoreDataManager.Instance.SaveModeScores(lessons, FirstWords.Lessons, Difficulty.Normal, "");
        run.Change("Halvesk_Car/level04");
        Assert.NotNull(World.Find<TutorialTrigger>()); // that one teaches parking at the kerb
        run.Change("Halvesk_Car/level03");
        run.Game.Step(3);
        Assert.Null(World.Find<TutorialTrigger>()?.tutorialIndex);
    }

    /// <summary>Degrees from north.</summary>
    private static float Heading => Maths.WrapAngle(Car.Transform.Angles.Y);

    /// <summary>Degrees to the frame's side, for small corrections.</summary>
    private static float Aside => Math.Clamp((Frame.X - Place.X) * 25, -35, 35);

    /// <summary>It comes before the car can roll.</summary>
    private void ReadPage(int lesson)
    {
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow($"Tutorial_{lesson}")!.IsVisible, limit: 2));
        Assert.True(Level.IsPaused && Car.Velocity < 0.1f);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.Step(5);
    }

    private void Begin()
    {
        run.Game.StepSeconds(0.5f);
        run.Game.Input.Tap(Keys.E);
        run.Game.StepSeconds(1);
    }

    private void Stop()
    {
        Hold(Keys.W, false);
        Hold(Keys.S, true);
        run.Game.StepUntil(() => Car.Velocity < 0.05f, limit: 5);
        Hold(Keys.S, false);
        run.Game.StepSeconds(reaction);
    }

    private void Park()
    {
        foreach (var key in held.ToArray())
            Hold(key, false);

        Hold(Keys.Space, true);
        Assert.True(run.Game.StepUntil(() => Level.GameState != GameState.Playing, limit: 6), $"{Place} is beside {Frame}, at {Heading} degrees.");
        Assert.Equal(GameResult.Finished, Level.GameResult);
        Assert.Empty(run.Errors);
    }

    private void Roll(float speed, Func<bool> isThere, Func<float>? wrong = null) => Drive(Keys.W, Keys.S, speed, isThere, wrong);

    private void Reverse(Func<bool> isThere, Func<float>? wrong = null, float speed = 0.8f) => Drive(Keys.S, Keys.W, speed, isThere, wrong);

    /// <param name="go">Pedal.</param>
    /// <param name="halt">The other one.</param>
    /// <param name="speed">Metres a second.</param>
    /// <param name="isThere">When it ends.</param>
    /// <param name="wrong">Degrees that he has to turn to the right; null: the wheel stays as it is.</param>
    private void Drive(Keys go, Keys halt, float speed, Func<bool> isThere, Func<float>? wrong)
    {
        bool isDone = run.Game.StepUntil(() =>
        {
            Hold(go, Car.Velocity < speed);
            Hold(halt, Car.Velocity > speed + 0.8f);
            if (wrong != null)
            {
                Hold(Keys.D, wrong() > 4);
                Hold(Keys.A, wrong() < -4);
            }

            return isThere();
        }, limit: 40);
        Assert.True(isDone, $"He is at {Place}, the frame at {Frame}.");
    }

    private void Hold(Keys key, bool isWanted)
    {
        if (isWanted && held.Add(key))
            run.Game.Input.Press(key);
        else if (!isWanted && held.Remove(key))
            run.Game.Input.Release(key);
    }
}
