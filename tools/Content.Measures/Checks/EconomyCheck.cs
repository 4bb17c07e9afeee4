using Kerbline.Content.Economy;
using Kerbline.Content.Missions;

namespace Kerbline.Content.Checks;

/// <summary>Promises of the economy that follow from the tables alone. For the others there is the measurement "economy".</summary>
internal static class EconomyCheck
{
    /// <summary>What one star pays.</summary>
    private const float OneStar = 0.25f;

    public static IEnumerable<string> Run()
    {
        float fromLessons = DrivingLicense.Plan.Missions.Sum(lesson => lesson.Experience) * OneStar;
        int licence = Ranks.MakeSection().experienceToFirstLevel;
        if (fromLessons != licence)
            yield return $"One star in each lesson gives {fromLessons} experience, and the licence takes {licence}.";

        var sold = PackList.All.Where(pack => pack.Rank > 0).ToList();
        foreach (var (pack, next) in sold.Zip(sold.Skip(1)))
        {
            if (next.Coins <= pack.Coins || next.Rank <= pack.Rank)
                yield return $"{next.Name} is shown after {pack.Name} but comes sooner.";
        }

        foreach (var pack in PackList.All.Where(pack => pack is { IsFreeDrive: false }))
        {
            if (pack.Missions.Any(mission => mission.Coins <= 0 || mission.Experience <= 0))
                yield return $"A mission of {pack.Name} pays nothing.";
        }
    }
}
