using System.Globalization;
using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>How far the camera beside it sees, by device.</summary>
public class ChangeCameraParamsOnTargetPerformance : ChangeParametersOnTargetPerformanceBaseClass
{
    private const string distanceParamName = "distance";

    /// <summary>Metres. Empty: as far as the camera is made for, until somebody outside says otherwise.</summary>
    public IReadOnlyDictionary<DevicePerformanceClass, float> cameraClassParameters = new Dictionary<DevicePerformanceClass, float>();

    protected override void Created()
    {
        functionality = PerformanceFunctionality.CAMERA_SETTINGS;
        base.Created();
    }

    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        if (Read(parameters, distanceParamName) is not { } distance || Object.Get<Camera>() is not { } camera)
            return false;

        camera.Far = distance;
        return true;
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) => localParameters = new()
    {
        functionalityType = ofFunctionality,
        classParams = [.. cameraClassParameters.Select(row => new DisabledClassParam(
            row.Key, new() { [distanceParamName] = row.Value.ToString("F2", CultureInfo.InvariantCulture) }))]
    };

    /// <summary>Null when it is missing, or no number above 0.</summary>
    internal static float? Read(IReadOnlyDictionary<string, string>? parameters, string name) =>
        float.TryParse(parameters?.GetValueOrDefault(name), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && value > 0
            ? value
            : null;
}
