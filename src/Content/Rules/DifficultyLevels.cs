using VirovovIror;

namespace Kerbline.Content.Rules;

/// <summary>The first one is what a new player gets. Each keeps stars of its own.</summary>
internal static class DifficultyLevels
{
    public static DifficultiesConfigNode MakeSection() => new()
    {
        items =
        [
            new Difficulty { id = Difficulty.Normal, nameLocaleKey = "difficultyNormal", parameters = new DifficultyParams { freeRetriesCount = 2 } },
            new Difficulty
            {
                id = Difficulty.Easy, nameLocaleKey = "difficultyEasy", parameters = new DifficultyParams { timeMultiplier = 1.5f, infiniteRetries = true }
            }
        ]
    };
}
