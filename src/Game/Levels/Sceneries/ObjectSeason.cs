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
internal static class ChosenSeason
{
    /// <summary>Without a choice, and for a number that names none, it is that of every day.</summary>
    public static ObjectSeason Current
    {
        get
        {
            if (Core.Plugins == null) // a tool has opened the scenery alone
                return ObjectSeason.Default;

            int season = PluginManagerUtil.GetRemoteParameterInt(SeasonalObjectsEnabler.paramName, 0);
            return Enum.IsDefined((ObjectSeason)season) ? (ObjectSeason)season : ObjectSeason.Default;
        }
    }
}
