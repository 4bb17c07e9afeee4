using Kerbline.Engine.Drawing;
using VirovovIror.Levels;

namespace VirovovIror.Traffic.Signs;

/// <summary>A speed sign that a level puts up. Its number is shown as on those of the scenery.</summary>
public class SpeedSign : LevelElement
{
    private ScenerySpeedSign Number => Object.GetOrAdd<ScenerySpeedSign>();

    public SignText? text { get => Number.text; set => Number.text = value; }

    /// <summary>km/h.</summary>
    public int speed { get => Number.speed; set => Number.speed = value; }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        speed = elementParameters.Read("speed", speed);
        Number.UpdateText();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["speed"] = speed;
    }
}
