using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>
/// Leaves effects out of the picture of the camera beside it: parameters from outside name a slower class, with whose effects it has to do.
/// Without them the chosen quality alone decides.
/// </summary>
public class ChangeEffectsTargetPerformance : ChangeParametersOnTargetPerformanceBaseClass
{
    private const string cameraClassEffectsName = "camEffectsName";

    private PictureEffects all;

    protected override void Created()
    {
        functionality = PerformanceFunctionality.CAMERA_SETTINGS;
        all = Object.Get<Camera>()?.Effects ?? PictureEffects.None;
        base.Created();
    }

    /// <summary>Never enough: what stands there for a single device is followed by what its class says.</summary>
    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        string? name = parameters?.GetValueOrDefault(cameraClassEffectsName);
        var slower = ChangeQualitySettings.QualityClass.FirstOrDefault(row => row.devicePerformance.ToString() == name);
        var level = Quality.Levels.FirstOrDefault(known => known.Name == slower?.qualitySettingName);
        Object.Get<Camera>()?.Effects = level == null ? all : all & level.Effects;
        return false;
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) =>
        localParameters = new() { functionalityType = ofFunctionality };
}
