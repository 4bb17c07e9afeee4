using Velmorin.UI;

namespace BuildVersionInfo;

/// <summary>Writes the build into the label beside it; without a record the label stays empty.</summary>
public class BuildVersionGUI : Behaviour
{
    public BuildInfoDefinition? buildData { get; private set; }

    public string buildInfoString { get; private set; } = "";

    protected override void Created()
    {
        buildData = BuildVersion.Instance.BuildInfo;
        buildInfoString = buildData?.ToString() ?? "";
        Object.Get<Label>()?.SetTextDirectly(buildData == null ? "" : $"{buildData.BuildVersion} · {buildData.BuildCount}");
    }
}
