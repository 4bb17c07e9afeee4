using VirovovIror.Scoring;

namespace GameStateRecording;

/// <summary>Gives the points of an earlier moment back, with all that they came from. Sits beside <see cref="ComfortPoints"/>.</summary>
public class ComfortStateRecorder : SettingsRecorder
{
    private ComfortPoints points = null!; // from Created on

    public override void SetFrame(float time)
    {
        float before = points.currentPoints;
        base.SetFrame(time);
        if (points.currentPoints != before)
            points.UpdatePoints();
    }

    protected override void Created()
    {
        points = Object.Get<ComfortPoints>() ?? throw new InvalidOperationException("There are no points to remember here.");
        Remember(() => points.currentPoints, value => points.currentPoints = value);
        Remember(() => points.Account.Entered, points.Account.Restore);
        Remember(() => points.Settled, settled => points.Settled = settled);
        Remember(() => ComfortPoints.carHandlingBonus, sum => ComfortPoints.carHandlingBonus = sum);
        Remember(() => ComfortPoints.carHandlingErrors, sum => ComfortPoints.carHandlingErrors = sum);
        Remember(() => ComfortPoints.roadRulesBonus, sum => ComfortPoints.roadRulesBonus = sum);
        Remember(() => ComfortPoints.roadPenalties, sum => ComfortPoints.roadPenalties = sum);
        points.KeepCrashesIn(this);
    }
}
