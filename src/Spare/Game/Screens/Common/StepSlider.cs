using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>A saved value from 0 to 1 as a row of marks, changed mark by mark.</summary>
public class StepSlider : Behaviour
{
    private SmartProperty<float> property = new(0);

    /// <summary>In order.</summary>
    public SceneObject[] steps = [];

    [KeyOf(KeyKind.Property)]
    public string sliderPropertyName = "";

    /// <summary>Container of the value.</summary>
    public string persistance = Persistence.LocalName;
    public float defaultValue = 0.8f;

    [Callable]
    public void Increase() => Move(1);

    [Callable]
    public void Decrease() => Move(-1);

    protected override void Created()
    {
        property = Core.Data.GetProperty(sliderPropertyName, defaultValue, persistance);
        property.ValueChanged += UpdateObjects;
        UpdateObjects(property.Value);
    }

    protected override void Destroyed() => property.ValueChanged -= UpdateObjects;

    private int CountOf(float value) => (int)(steps.Length * value + 1e-4f); // 0.6 of five are three

    private void UpdateObjects(float value)
    {
        int count = CountOf(value);
        for (int i = 0; i < steps.Length; i++)
            steps[i].Active = i < count;
    }

    private void Move(int change)
    {
        if (steps.Length > 0)
            property.Value = Math.Clamp((float)(CountOf(property.Value) + change) / steps.Length, 0, 1);
    }
}
