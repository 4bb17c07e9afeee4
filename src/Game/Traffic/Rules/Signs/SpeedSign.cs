using Kerbline.Engine.Drawing;
using Velmorin;
using VirovovIror.Levels;

namespace VirovovIror.Traffic.Signs;

/// <summary>A speed sign that a level puts up. It only shows, as <see cref="ScenerySpeedSign"/> does.</summary>
public class SpeedSign : LevelElement
{
    private SmartProperty<bool>? unit;

    public SignText? text;

    /// <summary>km/h.</summary>
    public int speed;

    public void UpdateText() => text.Alive()?.Text = SpeedUnitSettings.OnSign(speed, unit is { Value: true });

    public void OnUnitChange(bool isMph) => UpdateText();

    protected override void Created()
    {
        base.Created();
        unit = Core.Data == null ? null : SpeedUnitSettings.IsMphUnit; // a scenery may be looked at without the game
        unit?.ValueChanged += OnUnitChange;
        UpdateText();
    }

    protected override void Destroyed()
    {
        unit?.ValueChanged -= OnUnitChange;
        base.Destroyed();
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        speed = elementParameters.Read("speed", speed);
        UpdateText();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["speed"] = speed;
    }
}
