using System.Globalization;
using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>
/// Where the haze of its scene begins and ends, by device: a near end hides what a slow computer does not draw. Storms bring their own.
/// </summary>
public class ChangeFogParamsOnTargetPerformance : ChangeParametersOnTargetPerformanceBaseClass
{
    private const string minDistanceParamName = "minDistance", maxDistanceParamName = "maxDistance";

    /// <summary>Haze hides half after so much of its way, and nearly all at its end.</summary>
    private const float halfWay = 0.2f;

    /// <summary>Metres. Empty: the scenery has its own haze, until somebody outside says otherwise.</summary>
    public IReadOnlyDictionary<DevicePerformanceClass, (float Min, float Max)> cameraClassParameters =
        new Dictionary<DevicePerformanceClass, (float Min, float Max)>();

    protected override void Created()
    {
        functionality = PerformanceFunctionality.CAMERA_SETTINGS;
        base.Created();
    }

    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        float? begin = ChangeCameraParamsOnTargetPerformance.Read(parameters, minDistanceParamName),
            end = ChangeCameraParamsOnTargetPerformance.Read(parameters, maxDistanceParamName);
        if (Object.Scene.Surroundings is not { } air || begin == null && end == null)
            return false;

        air.HazeStart = begin ?? air.HazeStart;
        if (end > air.HazeStart)
            air.HazeDensity = 1 / ((end.Value - air.HazeStart) * halfWay);

        return true;
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) => localParameters = new()
    {
        functionalityType = ofFunctionality,
        classParams = [.. cameraClassParameters.Select(row => new DisabledClassParam(row.Key, new()
        {
            [minDistanceParamName] = row.Value.Min.ToString("F2", CultureInfo.InvariantCulture),
            [maxDistanceParamName] = row.Value.Max.ToString("F2", CultureInfo.InvariantCulture)
        }))]
    };
}
