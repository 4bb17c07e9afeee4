using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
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
        run.Drive();
        Assert.Equal((3, false), (run.Stars, pointer.Active));
        Assert.True(lesson.animator!.IsIn("Gate") || lesson.animator.IsIn("Too fast"));
        run.Restart(1);
        run.Game.Step(3);
        Assert.True(lesson.animator!.IsIn("Ready"));

        run.Change("Halvesk_Night/level02");
        Assert.Equal((true, false), (switches.Active, ComfortPoints.Instance!.IsOff(ComfortPointsType.Speed)));
        run.Change("DrivingLicense/level03");
        Assert.Null(lesson.animator);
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
