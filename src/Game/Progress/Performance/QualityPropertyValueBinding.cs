using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace Performance;

/// <summary>
/// One of several toggles, each for a class of quality. Choosing one stores and applies it, and the others follow. Until then they only tell
/// what the computer got: a look at them is no choice.
/// </summary>
public class QualityPropertyValueBinding : Behaviour
{
    public DevicePerformanceClass quality;
    public string persistance = Persistence.LocalName;
    public string qualityPropertyName = "quality";

    private SmartProperty<string?>? property;
    private Toggle? toggle;

    private QualityClassChange? Row => ChangeQualitySettings.QualityClass.FirstOrDefault(row => row.devicePerformance == quality);

    protected override void Started()
    {
        toggle = Object.Get<Toggle>();
        property = Core.Data.GetProperty<string?>(qualityPropertyName, null, persistance);
        property.ValueChanged += Show;
        Show(property.Value);
    }

    /// <summary>Measurements and services may have changed it since the last look.</summary>
    protected override void Switched(bool on)
    {
        if (on && property != null)
            Show(property.Value);
    }

    protected override void Destroyed()
    {
        if (toggle != null)
            toggle.ValueChanged -= OnToggled;

        if (property != null)
            property.ValueChanged -= Show;
    }

    private void Show(string? chosen)
    {
        if (Row is not { } row)
            return;

        bool isSelected = row.qualitySettingName == (chosen ?? ChangeQualitySettings.GetCurrentQualityName());
        if (toggle != null)
        {
            toggle.ValueChanged -= OnToggled; // only the player chooses
            toggle.isOn = isSelected;
            toggle.ValueChanged += OnToggled;
            toggle.Interactive = !isSelected;
        }

        if (isSelected && chosen != null)
            DevicePerformance.Instance.SetPerformanceClass(quality);
    }

    private void OnToggled(bool isOn)
    {
        if (isOn && Row is { } row)
            property!.Value = row.qualitySettingName;
    }
}
