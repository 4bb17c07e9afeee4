using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
    /// <summary>Who shunts does not lose the place out of sight, on a slow computer neither.</summary>
    [Fact]
    public void TheViewRestsOnAPlaceThatLiesBehind()
    {
        using var run = new DrivenLevel("DrivingLicense/level05");
        DriverSwitches.Engine();
        run.Game.FrameTime = 1 / 12f;
        var car = (Car)GameManager.Instance!.Vehicle!;
        var place = WaypointManager.Instance!.ActiveWaypoint!.Transform;
        car.JumpTo(place.Position + place.Forward * 9, place.Rotation);
        run.Game.StepSeconds(0.5f);
        var hands = PlayerInput.Instance;
        hands.UseRemote = true;
        Assert.Equal(RelativeCameraPosition.Front, Drive(-0.8f));
        Assert.Equal(RelativeCameraPosition.Front, Drive(1.5f));
        Assert.Equal(RelativeCameraPosition.Front, Drive(-1.5f));
        Assert.Equal(RelativeCameraPosition.Back, Drive(8)); // he leaves

        // Away from a place that lies ahead.
        car.JumpTo(place.Position - place.Forward * 5, place.Rotation);
        Assert.Equal(RelativeCameraPosition.Back, Drive(-6));
        Assert.Empty(run.Errors);

        RelativeCameraPosition Drive(float metres)
        {
            var start = car.Transform.Position;
            (hands.remoteThrottle, hands.remoteBrakes) = metres > 0 ? (0.5f, 0f) : (0f, 0.5f);
            Assert.True(run.Game.StepUntil(() => Vector3.Dot(car.Transform.Position - start, place.Forward) / metres > 1, limit: 12));
            var seen = CameraSettingsManager.Instance.currentPosition;
            (hands.remoteThrottle, hands.remoteBrakes) = metres > 0 ? (0, 1) : (1, 0);
            run.Game.StepUntil(() => car.Velocity < 0.2f, limit: 4);
            (hands.remoteThrottle, hands.remoteBrakes) = (0, 0);
            run.Game.StepSeconds(0.3f);
            return seen;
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
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(1);
        Assert.Equal((false, false), (words.IsVisible, level.IsPaused));

        // Who has looked round sees his car from behind again when he drives.
        CameraSettingsManager.Instance.SetCameraPosition(RelativeCameraPosition.Free);
        run.Game.Input.Press(Keys.W);
        run.Game.Step(3);
        Assert.Equal(RelativeCameraPosition.Back, CameraSettingsManager.Instance.currentPosition);
        run.Game.Input.Release(Keys.W);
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
}
