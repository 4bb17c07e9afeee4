using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace Performance;

/// <summary>One of several toggles, each for a class of quality. Choosing one stores and applies it, and the others follow.</summary>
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
        property.Value ??= ChangeQualitySettings.GetCurrentQualityName();
        if (toggle != null)
            toggle.ValueChanged += OnToggled;

        property.ValueChanged += Show;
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

        bool isSelected = row.qualitySettingName == chosen;
        if (toggle != null)
        {
            toggle.isOn = isSelected;
            toggle.Interactive = !isSelected;
        }

        if (isSelected)
            DevicePerformance.Instance.SetPerformanceClass(quality);
    }

    private void OnToggled(bool isOn)
    {
        if (isOn && Row is { } row)
            property!.Value = row.qualitySettingName;
    }
}
