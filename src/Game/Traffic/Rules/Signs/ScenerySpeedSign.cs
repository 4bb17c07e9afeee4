using Kerbline.Engine.Drawing;
using Velmorin;

namespace VirovovIror.Traffic.Signs;

/// <summary>The number on a speed sign of a scenery, in the player's unit. It only shows: the limit itself is that of the lane.</summary>
public class ScenerySpeedSign : Behaviour
{
    private SmartProperty<bool>? unit;

    public SignText? text;

    /// <summary>km/h.</summary>
    public int speed;

    public void UpdateText() => text.Alive()?.Text = SpeedUnitSettings.OnSign(speed, unit is { Value: true });

    public void OnUnitChange(bool isMph) => UpdateText();

    protected override void Created()
    {
        unit = Core.Data == null ? null : SpeedUnitSettings.IsMphUnit; // a scenery may be looked at without the game
        unit?.ValueChanged += OnUnitChange;
        UpdateText();
    }

    protected override void Destroyed() => unit?.ValueChanged -= OnUnitChange;
}
