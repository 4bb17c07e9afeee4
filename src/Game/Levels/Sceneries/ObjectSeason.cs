using PluginAgents;

namespace VirovovIror.Levels;

public enum ObjectSeason
{
    Default = 0,
    Haloween = 1,
    Christmas = 2,
    Easter = 3,
}

/// <summary>Which season the makers have chosen for now; while they have said nothing, the calendar's.</summary>
internal static class Season
{
    /// <summary>A value that names no season counts as none.</summary>
    public static ObjectSeason Current
    {
        get
        {
            var today = On(Clock.Wall.GetLocalNow().Date);
            if (Core.Plugins == null) // a tool has opened the scenery alone
                return today;

            int season = PluginManagerUtil.GetRemoteParameterInt(SeasonalObjectsEnabler.paramName, (int)today);
            return Enum.IsDefined((ObjectSeason)season) ? (ObjectSeason)season : ObjectSeason.Default;
        }
    }

    /// <summary>Towns decorate two weeks before the day, and clear up soon after it.</summary>
    public static ObjectSeason On(DateTime day)
    {
        const int before = 14, after = 2;
        if (day.Month == 12 || day is { Month: 1, Day: <= 6 })
            return ObjectSeason.Christmas;

        if (IsAround(new DateTime(day.Year, 10, 31)))
            return ObjectSeason.Haloween;

        return IsAround(Easter(day.Year)) ? ObjectSeason.Easter : ObjectSeason.Default;

        bool IsAround(DateTime feast) => day >= feast.AddDays(-before) && day <= feast.AddDays(after);
    }

    /// <summary>The first Sunday after the first full moon of spring, by the rule of the Gregorian calendar.</summary>
    private static DateTime Easter(int year)
    {
        int golden = year % 19, century = year / 100, rest = year % 100;
        int moon = (19 * golden + century - century / 4 - (century - (century + 8) / 25 + 1) / 3 + 15) % 30;
        int weekday = (32 + 2 * (century % 4) + 2 * (rest / 4) - moon - rest % 4) % 7;
        int shift = (golden + 11 * moon + 22 * weekday) / 451;
        int place = moon + weekday - 7 * shift + 114;
        return new DateTime(year, place / 31, place % 31 + 1);
    }
}
