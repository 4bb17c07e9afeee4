using GameStateRecording;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.People.Moves;
using Kerbline.Content.People.Shapes;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Tutorial;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
    [Fact]
    public void WhoeverBacksSeesANextPlaceThatLiesTwelveMetresBehind()
    {
        using var run = new DrivenLevel("DrivingLicense/level05");
        var place = WaypointManager.Instance!.ActiveWaypoint!.Transform;
        var car = (Car)GameManager.Instance!.Vehicle!;
        car.JumpTo(place.Position + place.Forward * 12, place.Rotation);
        car.Drivetrain.Shift(car.Drivetrain.firstReverse);
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Front);
        run.Game.StepSeconds(3);
        var seen = CameraSettingsManager.Instance.GetCurrentCamera()!.PointToView(place.Position);
        Assert.True(seen is { X: > 0.4f and < 0.6f, Y: > 0.12f and < 0.88f }, $"It is seen at {seen}."); // not behind the switches
        Assert.Empty(run.Errors);
    }

    /// <summary>It stood there until the end, in place of how to park.</summary>
    [Fact]
    public void ThatAGateWasMissedIsSaidForAWhile()
    {
        using var run = new DrivenLevel("DrivingLicense/level05");
        var hint = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!;
        var gate = WaypointManager.Instance!.ActiveWaypoint!.Transform;
        run.Game.StepSeconds(1);
        ComeTo(-8, aside: 0, seconds: 8);
        Assert.Equal((false, "lesson05Gate"), (hint.IsHidden, hint.info!.LocaleKey));
        ComeTo(-3, aside: -6, seconds: 0.5f);
        ComeTo(4, aside: -6, seconds: 0.5f);
        Assert.Equal((false, "lessonMissedGate"), (hint.IsHidden, hint.info.LocaleKey));
        run.Game.StepSeconds(12);
        Assert.True(hint.IsHidden);

        void ComeTo(float ahead, float aside, float seconds)
        {
            GameManager.Instance!.Vehicle!.JumpTo(gate.Position + ahead * gate.Forward + aside * gate.Right, gate.Rotation);
            run.Game.StepSeconds(seconds);
        }
    }

    /// <summary>What a graph has changed is as before when its level ends, and a restart begins it anew.</summary>
    [Fact]
    public void AGraphLeadsThroughALesson()
    {
        using var run = new DrivenLevel("DrivingLicense/level01");
        var lesson = Core.GetModule<TutorialController>()!;
        var switches = World.FindNamed("Speed switches", inactiveToo: true)!;
        var pointer = ObejctsReferences.Instance!.Find("Point Engine")!;
        run.Game.Step(3);
        Assert.True(lesson.animator!.IsIn("Ready"));
        Assert.Equal((false, true, true), (switches.Active, pointer.Active, ComfortPoints.Instance!.IsOff(ComfortPointsType.Speed)));
        var words = Core.UI.GetWindow(WindowKeys.Intro)!;
        run.Game.StepSeconds(1);
        Assert.True(words.IsVisible);
        var level = GameManager.Instance!;
        float time = level.ElapsedTime;
        run.Game.StepSeconds(1);
        Assert.Equal((true, time), (level.IsPaused, level.ElapsedTime)); // reading costs no time
        run.Game.Input.Tap(Keys.E);
        run.Game.Step(2);
        Assert.True(PropertyKeys.CanDrive.Value); // he was asked for it just before
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(1);
        Assert.Equal((false, false), (words.IsVisible, level.IsPaused));

        // Who has looked round sees his car from behind again when he drives.
        var views = CameraSettingsManager.Instance;
        foreach (var look in new Action[] { () => views.SetCameraPosition(RelativeCameraPosition.Free), TakeSeat })
        {
            look();
            run.Game.Input.Press(Keys.W);
            run.Game.Step(3);
            Assert.Equal((CameraType.Outside, RelativeCameraPosition.Back), (views.currentType, views.currentPosition));
            Assert.True(level.Vehicle!.Object.GetInChildren<DisableInCabin>()!.Object.Get<Model>()!.Enabled);
            run.Game.Input.Release(Keys.W);
            run.Game.Step(2);
        }

        run.Drive();
        Assert.Equal((3, false), (run.Stars, pointer.Active));
        Assert.True(lesson.animator!.IsIn("Gate") || lesson.animator.IsIn("Too fast"));
        run.Restart(1);
        run.Game.Step(3);
        Assert.True(lesson.animator!.IsIn("Ready"));
        run.Game.StepSeconds(1);
        Assert.True(words.IsVisible);

        run.Change("Halvesk_Night/level02");
        Assert.Equal((true, false), (switches.Active, ComfortPoints.Instance!.IsOff(ComfortPointsType.Speed)));
        run.Change("DrivingLicense/level03");
        Assert.Equal((null, false), (lesson.animator, words.IsVisible));
        Assert.Empty(run.Errors);

        void TakeSeat()
        {
            while (views.currentType != CameraType.Cabin)
            {
                run.Game.Input.Tap(Keys.C);
                run.Game.Step(2);
            }
        }
    }

    /// <summary>They were over behind the pause.</summary>
    [Fact]
    public void WhoeverIsElsewhereAsHisLessonBeginsReadsItsFirstWordsWhenHeIsBack()
    {
        using var run = new DrivenLevel("DrivingLicense/level01");
        run.Game.Input.Focus(false);
        run.Change("DrivingLicense/level02");
        run.Game.StepSeconds(10);
        run.Game.Input.Focus(true);
        run.Game.Input.Tap(Keys.Escape);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow(WindowKeys.InfoPopup) is { IsHidden: false }, limit: 5));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void TheFirstDropsFallOnTheWay()
    {
        using var run = new DrivenLevel("Halvesk_Night/level02");
        var rain = RainSystem.Instance!;
        run.Game.StepSeconds(2);
        Assert.Equal(0, rain.stormPower);
        run.Drive();
        Assert.True(run.Stars == 3, string.Join("; ", run.Mishaps));
        Assert.True(Core.GetModule<TutorialController>()!.animator!.IsIn("Clear"));
        Assert.Empty(run.Errors);
    }

    /// <summary>It passed there after a minute: the town stands already, and the lesson had left its weather so.</summary>
    [Fact]
    public void SteadyRainStaysInTheMissionAfterTheLesson()
    {
        using var run = new DrivenLevel("Halvesk_Night/level02");
        run.Game.StepSeconds(1);
        GameplaySettings.Choose("Halvesk_Night", "level04");
        run.Stay();
        run.Game.StepSeconds(80);
        Assert.Equal(1, RainSystem.Instance!.stormPower, 0.01f);
        Assert.Contains(PedestrianManager.Instance!.ActivePedestrians, person =>
            person.Object.GetInChildren<JointedModel>()!.Pieces[(int)Piece.Held].Mesh == Wardrobe.Open.Umbrella.Mesh);
        Assert.Empty(run.Errors);
    }

    /// <summary>He wants to do it better, and it was green already.</summary>
    [Fact]
    public void WhoeverHasGoneOnRedAndWindsBackFindsTheLightRedAgain()
    {
        using var run = new DrivenLevel("DrivingLicense/level02");
        var (light, time) = (World.Find<TutorialTrafficLight>()!, GameStateRecorder.Instance!);
        run.Drive(limit: 2);
        light.TriggerLights();
        var seen = new List<(bool, bool, bool)>();
        for (int i = 0; i < 3; i++)
        {
            run.Game.StepSeconds(0.8f);
            seen.Add((light.redLights.Active, light.yellowLights.Active, light.isGreen));
        }

        Assert.Equal([(true, false, false), (true, true, false), (false, false, true)], seen);
        time.StartRewind();
        time.SetTime(1);
        time.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        run.Game.StepSeconds(3);
        Assert.Equal((true, false), (light.redLights.Active, light.isGreen));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void WhoeverWindsBackToTheDryRoadComesIntoTheRainAgain()
    {
        using var run = new DrivenLevel("Halvesk_Night/level02");
        var (rain, time) = (RainSystem.Instance!, GameStateRecorder.Instance!);
        var place = World.FindAll<SetTriggerOnTriggerEnter>().First(zone => zone.triggerName == "OnTheWay").Transform;
        run.Game.StepSeconds(2);
        foreach (bool on in new[] { true, false }) // he tries them
        {
            PropertyKeys.Wipers.Value = on;
            run.Game.StepSeconds(0.5f);
        }

        var frame = ObejctsReferences.Instance!.Find("Point Wipers")!;
        for (int way = 0; way < 2; way++)
        {
            ComeIntoTheRain();
            Assert.True(frame.Active);

            float asked = GameManager.Instance!.ElapsedTime;
            run.Game.StepSeconds(0.5f);
            PropertyKeys.Wipers.Value = true;
            run.Game.StepSeconds(0.5f);
            Assert.False(frame.Active);
            PropertyKeys.Wipers.Value = false; // the lesson hears that, too
            run.Game.StepSeconds(0.5f);
            WindBack(asked);
            Assert.True(frame.Active);

            WindBack(1);
            Assert.Equal((0, false), (rain.stormPower, frame.Active));
        }

        PropertyKeys.Wipers.Value = true;
        ComeIntoTheRain();
        Assert.False(frame.Active); // he would switch them off
        Assert.Empty(run.Errors);

        void ComeIntoTheRain()
        {
            ((Car)GameManager.Instance!.Vehicle!).JumpTo(place.Position, place.Rotation);
            run.Game.StepSeconds(8);
            Assert.True(rain.stormPower > 0);
        }

        void WindBack(float moment)
        {
            time.StartRewind();
            time.SetTime(moment);
            time.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
            run.Game.StepSeconds(1);
        }
    }
}
