namespace PM;

/// <summary>The plug-ins of one build, for each platform.</summary>
public sealed class EnabledPlugins
{
    public List<PluginConfig> iOSPlugins { get; set; } = [];
    public List<PluginConfig> tvOSPlugins { get; set; } = [];
    public List<PluginConfig> androidPlugins { get; set; } = [];
    public List<PluginConfig> amazonPlugins { get; set; } = [];
    public List<PluginConfig> windowsPlugins { get; set; } = [];
    public List<PluginConfig> webplayerPlugins { get; set; } = [];
    public bool enableMultidex { get; set; }
    public bool disableBackup { get; set; }

    /// <summary>Level of Android's interface that the build aims at.</summary>
    public int sdkTargetVersion { get; set; } = 27;
}

/// <summary>A plug-in as it was chosen for one platform.</summary>
public sealed class PluginConfig
{
    public PluginDefinition? pluginDefinition { get; set; }
    public bool isEnabled { get; set; }
    public string cachedName { get; set; } = "";
    public string tag { get; set; } = "";
    public int defaultInitValue { get; set; } = 3;
    public bool isRequired { get; set; }
    public int cachedPluginId { get; set; }
    public bool stagedToRemove { get; set; }
}

/// <summary>What is known of a plug-in, whoever uses it.</summary>
public sealed class PluginDefinition
{
    public string name { get; set; } = "";
    public string path { get; set; } = "";

    /// <summary>Symbol that leaves it out of a build.</summary>
    public string disableDefine { get; set; } = "";
    public int defaultInitValue { get; set; } = 1;
    public string tag { get; set; } = "";
    public int referenceCount { get; set; }
    public bool isAndroidLibrary { get; set; } = true;
    public int uniqueDefinitionId { get; set; }
    public List<Platform> supportedPlatforms { get; set; } = [];
    public List<Platform> defaultPlatforms { get; set; } = [];
    public List<Platform> requiredOnPlatforms { get; set; } = [];
}

public enum Platform
{
    Unknown = 0,
    iOS = 1,
    tvOS = 2,
    Android = 3,
    Amazon = 4,
    Windows = 5,
    WebPlayer = 6,
}
