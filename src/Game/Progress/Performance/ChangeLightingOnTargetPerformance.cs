namespace Performance;

/// <summary>Chooses between sets of lamps by device.</summary>
public class ChangeLightingOnTargetPerformance : ChangeParametersOnTargetPerformanceBaseClass
{
    /// <summary>Which set for which class; the next faster one holds where one is missing.</summary>
    public IReadOnlyDictionary<DevicePerformanceClass, LightingType> perClassParams = new Dictionary<DevicePerformanceClass, LightingType>();

    public IReadOnlyDictionary<LightingType, SceneObject> lightingObjects = new Dictionary<LightingType, SceneObject>();

    private static string ParameterName(PerformanceFunctionality of) => of.ToString().ToLowerInvariant();

    protected override void Created()
    {
        functionality = PerformanceFunctionality.LIGHTING;
        base.Created();
    }

    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        string? name = parameters?.GetValueOrDefault(ParameterName(functionality));
        if (!Enum.GetNames<LightingType>().Contains(name))
            return false;

        var wanted = Enum.Parse<LightingType>(name!);
        foreach (var (type, lamps) in lightingObjects)
            lamps.Active = type == wanted;

        return true;
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) => localParameters = new()
    {
        functionalityType = ofFunctionality,
        classParams = [.. perClassParams.Select(row => new DisabledClassParam(row.Key, new() { [ParameterName(ofFunctionality)] = row.Value.ToString() }))]
    };
}
