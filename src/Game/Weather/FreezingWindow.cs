using Kerbline.Engine.Drawing;

namespace VirovovIror.Weather;

/// <summary>Frost on glass that grows and melts, over and over. All panes with the same material do so together.</summary>
public sealed class FreezingWindow : Behaviour
{
    private static readonly ValueName strength = new("_AlphaMul"), grain = new("_NoiseClamp");

    /// <summary>Change in a second.</summary>
    public float speed = 0.15f;
    public float maxValue = 1.9f;
    public float minValue = 0.5f;
    public bool increasing = true;

    /// <summary>Frost that nothing is seen through.</summary>
    private const float white = 1.2f;

    private Material? glass;
    private float frost = 0.8f;

    protected override void Started()
    {
        glass = Object.Get<Model>()?.Material;
        Show();
    }

    protected override void Frame()
    {
        if (increasing ? frost >= maxValue : frost <= minValue)
            increasing = !increasing;
        else
            frost += (increasing ? 1 : -1) * speed * Clock.Delta;

        Show();
    }

    private void Show()
    {
        glass?.Set(strength, frost);
        glass?.Set(grain, Math.Clamp(2.5f - frost, 0, 2));
        glass?.Set(ValueName.Alpha, Math.Clamp(frost / white, 0, 1));
    }
}
