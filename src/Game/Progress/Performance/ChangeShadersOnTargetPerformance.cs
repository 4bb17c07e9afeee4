using Garage;
using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Gameplay;

namespace Android;

/// <summary>
/// Draws surfaces in a simpler way on slow computers. Which way takes the place of which stands in the parameters for quality, such as
/// "classes=Slow@SeeThrough:Flat", or else in <see cref="shaderQualityChange"/>. Each material remembers how it was.
/// </summary>
public sealed class ChangeShadersOnTargetPerformance : ChangeParametersOnTargetPerformanceBaseClass
{
    public ShaderQualityCahnge[] shaderQualityChange = [];

    private readonly Dictionary<Shading, Shading> shadersPair = [];

    /// <summary>Materials in use, each with its own way.</summary>
    private readonly Dictionary<Material, Shading> catalogue = [];

    protected override void Created()
    {
        functionality = PerformanceFunctionality.QUALITY_SETTINGS;
        Scenes.SceneLoaded += HandleSceneLoaded;
        GameManager.InstanceInit += HandleLevel;
        GarageCarSpawnPoint.SpawnedCar += HandleCar;
        base.Created();
    }

    protected override void Destroyed()
    {
        Scenes.SceneLoaded -= HandleSceneLoaded;
        GameManager.InstanceInit -= HandleLevel;
        GarageCarSpawnPoint.SpawnedCar -= HandleCar;
        base.Destroyed();
    }

    protected override void InitFunctionalityParams(PerformanceFunctionality ofFunctionality) => localParameters = new()
    {
        functionalityType = PerformanceFunctionality.QUALITY_SETTINGS,
        classParams =
        [
            .. from change in shaderQualityChange
               from pair in change.shaderQualityPair
               group (change.baseShader, pair.changeToShader) by pair.devicePerformance into changes
               select new DisabledClassParam(changes.Key, Named(changes))
        ],
        deviceParams =
        [
            .. from change in shaderQualityChange
               from pair in change.shaderDeviceTypePair
               group (change.baseShader, pair.changeToShader) by pair.deviceType into changes
               select new DisabledDeviceParam(changes.Key, Named(changes))
        ]
    };

    /// <summary>A class without an entry draws all as it was made.</summary>
    protected override void HandlePerformanceClassChanged()
    {
        SetParameters(null);
        base.HandlePerformanceClassChanged();
    }

    /// <summary>Other values of the same entry belong to others.</summary>
    protected override bool SetParameters(IReadOnlyDictionary<string, string>? parameters)
    {
        shadersPair.Clear();
        foreach (var (from, to) in parameters ?? new Dictionary<string, string>())
        {
            if (Enum.TryParse(from, out Shading old) && Enum.TryParse(to, out Shading simpler))
                shadersPair[old] = simpler;
        }

        ChangeShaders();
        return shadersPair.Count > 0;
    }

    /// <summary>The first change of a way counts.</summary>
    private static Dictionary<string, string> Named(IEnumerable<(Shading From, Shading To)> changes) =>
        changes.DistinctBy(change => change.From).ToDictionary(change => $"{change.From}", change => $"{change.To}");

    /// <summary>Outside parameters may be new, too.</summary>
    private void HandleSceneLoaded(Scene scene) => HandlePerformanceClassChanged();

    private void HandleCar(SceneObject car) => ChangeShaders();

    private void HandleLevel() => GameManager.Instance!.LevelLoaded += ChangeShaders;

    private void ChangeShaders()
    {
        if (shadersPair.Count == 0 && catalogue.Count == 0)
            return;

        foreach (var (material, own) in catalogue)
            material.Shading = own; // also where nothing shows it now: the next scene may

        catalogue.Clear();
        foreach (var material in World.FindAll<Drawable>().SelectMany(drawn => drawn.Materials))
            catalogue.TryAdd(material, material.Shading);

        foreach (var (material, own) in catalogue)
            material.Shading = shadersPair.GetValueOrDefault(own, own);
    }
}

/// <summary>What takes the place of one way to draw.</summary>
public sealed class ShaderQualityCahnge
{
    public Shading baseShader;
    public ShaderQualityPair[] shaderQualityPair = [];
    public ShaderDeviceTypePair[] shaderDeviceTypePair = [];
}

/// <param name="devicePerformance">On computers that are as slow, or slower down to the next entry.</param>
public sealed record ShaderQualityPair(DevicePerformanceClass devicePerformance, Shading changeToShader);

public sealed record ShaderDeviceTypePair(iOSDeviceType deviceType, Shading changeToShader);
