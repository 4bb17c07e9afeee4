using VirovovIror;

namespace BuildVersionInfo;

/// <summary>The record of this build; lives for the whole run.</summary>
public class BuildVersion : Behaviour
{
    /// <summary>Made on first use.</summary>
    public static BuildVersion Instance => instance.Value;

    /// <summary>Null when the build has left none.</summary>
    public BuildInfoDefinition? BuildInfo { get; private set; }

    /// <summary>The first lines of a player's report: which build, on which system.</summary>
    public void Init() => Log.InfoFormat("Kerbline, {0}, on {1}", BuildInfo?.ToString() ?? "unknown build", Environment.OSVersion);

    public bool CanDisplayBuildInformation() => false;

    protected override void Created() => BuildInfo = BuildInfoDataManager.Instance.LoadBuildInfo();

    private static readonly PerRun<BuildVersion> instance = new(() =>
    {
        var root = new SceneObject(nameof(BuildVersion));
        Scenes.Move(root, Core.Scene);
        return root.Add<BuildVersion>();
    });
}
