using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Traffic;
using VirovovIror.Traffic.Signs;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Screens.Hud;

public sealed class StopSignAhead
{
    /// <summary>Up to its line, and never for a junction behind the entry where he turns in.</summary>
    [Fact]
    public void TheDisplayShowsOnlyWhatHisWayReaches()
    {
        using var run = new DrivenLevel("Halvesk_Car/level02");
        var level = GameManager.Instance!;
        var sign = World.Find<StopAhead>()!;
        var entry = World.FindAll<ParkingArea>().MinBy(area => Vector3.Distance(area.entry, level.FinishMonitor!.Transform.Position))!.entry;
        var beyond = World.FindAll<SignStop>().Select(stop => stop.Transform)
            .Where(stop => Vector3.Dot(stop.Position - entry, stop.Forward) is > 10 and < 50 && MathF.Abs(Vector3.Dot(stop.Position - entry, stop.Right)) < 12)
            .MinBy(stop => Vector3.Distance(stop.Position, entry))!;
        float toEntry = Vector3.Dot(beyond.Position - entry, beyond.Forward);
        Assert.True(IsShown(before: 30), "He has to go round the block: his gates are still to come.");
        Assert.False(IsShown(before: 1), "His nose is over the line.");
        while (WaypointManager.Instance!.ActiveWaypoint is { } gate)
            gate.VisitWaypoint();

        Assert.False(IsShown(before: toEntry + 8), "He turns in before it.");
        Assert.Empty(run.Errors);

        bool IsShown(float before)
        {
            level.Vehicle!.JumpTo(beyond.Position - before * beyond.Forward, beyond.Rotation);
            run.Game.StepSeconds(0.3f);
            return sign.IsNear;
        }
    }

    /// <summary>The next junction lies right behind his place at the kerb.</summary>
    [Fact]
    public void NobodyIsToldToStopWhileHeParks()
    {
        using var run = new DrivenLevel("Halvesk_Night/level06");
        var sign = World.Find<StopAhead>()!;
        var place = (PreciseParkingFinish)GameManager.Instance!.FinishMonitor!;
        var shown = new HashSet<bool>();
        run.Game.StageBegins += _ =>
        {
            if (place.IsInFinishZone)
                shown.Add(sign.IsNear);
        };
        run.Drive();
        Assert.Equal([false], shown);
    }

    /// <summary>With the keys for a look to the sides his first words about reversing reached below the parking sensor.</summary>
    [Fact]
    public void WhoBacksBeforeItReadsOneThingAtATime()
    {
        using var run = new DrivenLevel("Halvesk_Car/level02");
        DriverSwitches.Engine();
        DriverSwitches.Belt();
        PropertyKeys.SignalledTurns.Value = 3; // he knows that
        var sign = World.Find<StopAhead>()!;
        Assert.Contains(World.FindAll<SignStop>().Select(stop => stop.Transform).ToArray(), stop =>
        {
            GameManager.Instance!.Vehicle!.JumpTo(stop.Position - 20 * stop.Forward, stop.Rotation);
            run.Game.StepSeconds(0.3f);
            return sign.IsNear;
        });
        Assert.Equal(["hudHintLook"], Hints);
        run.Game.Input.Press(Keys.S);
        run.Game.StepSeconds(1.5f);
        Assert.True(sign.IsNear);
        Assert.Equal(["hudHintStopInReverse"], Hints);
    }

    private static string[] Hints => [.. World.Find<DriverHint>()!.hints.Where(hint => hint.Object.Active).Select(hint => hint.words.LocaleKey)];
}
