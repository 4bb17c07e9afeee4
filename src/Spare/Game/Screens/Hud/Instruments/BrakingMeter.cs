using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>A bar that grows to the side with a value from 0 to 1.</summary>
public class BrakingMeter : Behaviour
{
    /// <summary>Units of the full bar, whose picture is one unit wide.</summary>
    private const float fullWidth = 502;

    public Widget? brakingBar;
    public float currentValue;

    protected override void Frame()
    {
        if (brakingBar != null && GameManager.Instance?.Vehicle.Alive() != null)
            brakingBar.Transform.LocalScale = new Vector3(currentValue * fullWidth, 1, 1);
    }
}
