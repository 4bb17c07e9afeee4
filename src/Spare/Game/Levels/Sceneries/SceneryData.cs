namespace VirovovIror.Levels;

/// <summary>What a scenery has beside its scene, as it is stored. Property names are part of the format.</summary>
public class SceneryData
{
    public ScenerySettings Settings { get; set; } = new();

    /// <summary>By element path, the template's path below <see cref="SceneryDataManager.elementsResourcePath"/>.</summary>
    public Dictionary<string, List<LevelElementSerializable>> Elements { get; set; } = [];
}

public class ScenerySettings
{
    public string Name { get; set; } = "";

    public Dictionary<object, object?> SceneryParameters { get; set; } = [];
}
