using PluginAgents;

namespace VirovovIror.Levels;

public enum ObjectSeason
{
    Default = 0,
    Haloween = 1,
    Christmas = 2,
    Easter = 3,
}

/// <summary>Which season the makers have chosen for now.</summary>
internal static class Season
{
    /// <summary>A value that names no season counts as none.</summary>
    public static ObjectSeason Current
    {
        get
        {
            int season = PluginManagerUtil.GetRemoteParameterInt(SeasonalObjectsEnabler.paramName, 0);
            return Enum.IsDefined((ObjectSeason)season) ? (ObjectSeason)season : ObjectSeason.Default;
        }
    }
}
