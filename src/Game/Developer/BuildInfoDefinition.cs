using System.Globalization;

namespace BuildVersionInfo;

/// <summary>What is known about a build. The names are those of the stored file.</summary>
public class BuildInfoDefinition
{
    public BuildInfoType BuildType { get; set; }

    public DateTime BuildDate { get; set; } = Clock.Wall.GetLocalNow().LocalDateTime;

    public int BuildCount { get; set; } = 1;

    public string BuildVersion { get; set; } = "1.0";

    public override string ToString() => string.Format(
        CultureInfo.InvariantCulture, "{0} BUILD, version {1}, build {2}, {3:yyyy\\/MM\\/dd HH:mm}", BuildType, BuildVersion, BuildCount, BuildDate);
}
