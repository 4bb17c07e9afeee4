namespace VirovovIror.Tutorial;

/// <summary>The vehicle has come here: too fast, or not.</summary>
public class TutorialCheckForSpeed : SetTriggerOnTriggerEnter
{
    /// <summary>km/h as on the speedometer; the whole number counts.</summary>
    public float speedLimit = 10;

    /// <summary>Told when it was not faster.</summary>
    public string otherTriggerName = "";

    protected override string Message
    {
        get
        {
            float velocity = GameManager.Instance?.Vehicle.Alive()?.Velocity ?? 0;
            int speed = (int)MathF.Abs(velocity * SpeedUnitSettings.unitToKm);
            return speedLimit < speed ? triggerName : otherTriggerName;
        }
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["speed"] = speedLimit;
        elementParameters["otherTriggerName"] = otherTriggerName;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        speedLimit = elementParameters.Read("speed", speedLimit);
        otherTriggerName = elementParameters.Read("otherTriggerName", otherTriggerName);
    }
}
