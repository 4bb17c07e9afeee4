using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace Performance;

/// <summary>A selector with two arrows. What is chosen is stored at once, and applied when the selector goes.</summary>
public class NextQualityPropertyValueBinding : Behaviour
{
    /// <summary>In the order of showing.</summary>
    public DevicePerformanceClass[] AvailableQualities = [];

    /// <summary>Text keys, one for each.</summary>
    public string[] AvailableQualitiesNames = [];
    public Label? QualityLabel;
    public string persistance = Persistence.LocalName;
    public string qualityPropertyName = "quality";

    private SmartProperty<string?>? property;
    private int currentQualityIndex;

    private static IReadOnlyList<QualityClassChange> Rows => ChangeQualitySettings.QualityClass;

    public void SetNextValue() => Choose(currentQualityIndex + 1);

    public void SetPreviousValue() => Choose(currentQualityIndex - 1);

    protected override void Switched(bool on)
    {
        if (on)
            Open();
        else
            Apply();
    }

    private void Open()
    {
        property = Core.Data.GetProperty<string?>(qualityPropertyName, null, persistance);
        property.Value ??= ChangeQualitySettings.GetCurrentQualityName();
        string current = ChangeQualitySettings.GetCurrentQualityName();
        var present = Rows.FirstOrDefault(row => row.qualitySettingName == current)?.devicePerformance ?? DevicePerformanceClass.Slow;
        Choose(Math.Max(Array.IndexOf(AvailableQualities, present), 0));
    }

    /// <summary>Goes round at both ends.</summary>
    private void Choose(int index)
    {
        if (AvailableQualities.Length == 0)
            return;

        currentQualityIndex = (index + AvailableQualities.Length) % AvailableQualities.Length;
        if (Rows.FirstOrDefault(row => row.devicePerformance == AvailableQualities[currentQualityIndex]) is { } chosen)
            property!.Value = chosen.qualitySettingName;

        QualityLabel?.SetText(AvailableQualitiesNames.ElementAtOrDefault(currentQualityIndex) ?? "");
    }

    private void Apply()
    {
        if (Rows.FirstOrDefault(row => row.qualitySettingName == property?.Value) is { } chosen)
            DevicePerformance.Instance.SetPerformanceClass(chosen.devicePerformance);
    }
}
