using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Levels;

/// <summary>
/// A zone that wants a blinker on, at its beginning, its end or both. Judged in place of the crossing it lies at.
/// </summary>
public class RequireBlinkers : LevelElement
{
    private readonly Visitors visitors;
    private bool wasChecked;

    public RequireBlinkers() => visitors = new Visitors(this);

    public LayerSet triggerLayer = LayerSet.None;
    public bool requireLeftBlinker;
    public bool requireRightBlinker;
    public bool checkOnEnter;
    public bool checkOnExit;

    /// <summary>Once in a run.</summary>
    public bool requireOnlyOnce;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        visitors.Clear();
        BeginRun();
    }

    /// <summary>Praises or blames, then switches the blinkers off.</summary>
    public void CheckBlinkers()
    {
        if (GameManager.Instance?.Vehicle.Alive() is not Car car)
            return;

        bool left = car.LeftBlinkers.Value, right = car.RightBlinkers.Value;
        if (PlayerInput.Instance.ReverseSteering.Value)
            (left, right) = (right, left);

        if (requireLeftBlinker)
            Judge(left, right);

        if (requireRightBlinker)
            Judge(right, left);

        if (requireLeftBlinker || requireRightBlinker)
            car.LeftBlinkers.Value = car.RightBlinkers.Value = false;

        wasChecked = true;
    }

    protected override void Created()
    {
        base.Created();
        visitors.FirstCame += () => Pass(isInside: true, checkOnEnter);
        visitors.LastLeft += () => Pass(isInside: false, checkOnExit);
        Object.Add<SettingsRecorder>().Remember(() => wasChecked, known => wasChecked = known);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        BeginRun();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggerLayer.Has(other.Object.Layer))
            visitors.Enter(other);
    }

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["leftBlinker"] = requireLeftBlinker;
        elementParameters["rightBlinker"] = requireRightBlinker;
        elementParameters["checkOnExit"] = checkOnExit;
        elementParameters["checkOnEnter"] = checkOnEnter;
        elementParameters["requireOnlyOnce"] = requireOnlyOnce;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        requireLeftBlinker = elementParameters.Read("leftBlinker", requireLeftBlinker);
        requireRightBlinker = elementParameters.Read("rightBlinker", requireRightBlinker);
        checkOnExit = elementParameters.Read("checkOnExit", checkOnExit);
        checkOnEnter = elementParameters.Read("checkOnEnter", checkOnEnter);
        requireOnlyOnce = elementParameters.Read("requireOnlyOnce", requireOnlyOnce);
    }

    private static void Judge(bool wanted, bool other)
    {
        if (ComfortPoints.Instance is not { } points)
            return;

        if (wanted)
            points.IncreasePoints(ComfortPointsType.Blinkers);
        else
            points.DecreasePoints(ComfortPointsType.Blinkers, variation: other ? 2 : 1);
    }

    private void Pass(bool isInside, bool isChecked)
    {
        ComfortPoints.Instance?.RequireBlinkers(isInside);
        if (isChecked && !(requireOnlyOnce && wasChecked) && GameStateRecorder.Instance is not { IsUnsettled: true })
            CheckBlinkers();
    }

    private void BeginRun()
    {
        wasChecked = false;
        ComfortPoints.Instance?.RequireBlinkers(false);
    }
}
