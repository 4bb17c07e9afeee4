using GameStateRecording;
using VirovovIror.Levels;

namespace VirovovIror.Tutorial;

/// <summary>Part of a level that tells the lesson something.</summary>
public abstract class SetTrigger : LevelElement
{
    private bool triggered;

    /// <summary>Once in a run.</summary>
    public bool triggerOnce;

    /// <summary>What the lesson's graph waits for.</summary>
    public string triggerName = "";

    /// <summary>Who may do it.</summary>
    public LayerSet triggerLayer = LayerSet.All;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        triggered = false;
    }

    /// <summary>What is told now.</summary>
    protected virtual string Message => triggerName;

    protected override void Created()
    {
        base.Created();
        Object.Add<SettingsRecorder>().Remember(() => triggered, was => triggered = was);
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (triggerOnce && triggered || !triggerLayer.Has(other.Object.Layer))
            return;

        triggered = true;
        TutorialController.Tell(Message);
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["triggerOnce"] = triggerOnce;
        elementParameters["triggerName"] = triggerName;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        triggerOnce = elementParameters.Read("triggerOnce", triggerOnce);
        triggerName = elementParameters.Read("triggerName", triggerName);
    }
}
