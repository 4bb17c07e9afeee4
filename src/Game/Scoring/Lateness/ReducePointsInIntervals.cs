using Kerbline.Engine.Animation;
using Velmorin;
using Velmorin.Data.Preferences;
using VirovovIror.Levels;

namespace VirovovIror.Scoring;

/// <summary>From the start on, each step costs a share of the points that follows a curve over the length of the level.</summary>
public class ReducePointsInIntervals : LatenessElement
{
    /// <summary>Percent of the level's length.</summary>
    public int percentIntervalBetweenReduce = 1;

    /// <summary>Share of the points, over 0 to 1 of the level's length.</summary>
    public Curve punishmentCurve = new();

    /// <summary>Shared value of this run that starts the time when it becomes true.</summary>
    public string propertyName = PropertyKeys.CanDrive.Key;
    public bool defaultValue;

    /// <summary>Share of the level's length that has passed.</summary>
    public float GetTimeEstimation() => (Passed ?? 0) / Length;

    protected override float FirstStep => StepTime;

    protected override float StepTime => MathF.Max(1, Length * percentIntervalBetweenReduce / 100f);

    protected override float StepShare => punishmentCurve.At(GetTimeEstimation());

    protected override SmartProperty<bool> StartSign => Core.Data.GetProperty(propertyName, defaultValue, Persistence.VolatileName);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["percentIntervalBetweenReduce"] = percentIntervalBetweenReduce;
        elementParameters["curveTime"] = punishmentCurve.Keys.Select(key => key.Time).ToArray();
        elementParameters["curveValue"] = punishmentCurve.Keys.Select(key => key.Value).ToArray();
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        percentIntervalBetweenReduce = elementParameters.Read("percentIntervalBetweenReduce", percentIntervalBetweenReduce);
        var times = elementParameters.Read<float[]>("curveTime", []);
        var values = elementParameters.Read<float[]>("curveValue", []);
        if (times.Length > 0)
            punishmentCurve = new Curve([.. times.Zip(values, (time, value) => new CurveKey(time, value))]);
    }
}
