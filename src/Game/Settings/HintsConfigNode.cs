using Velmorin.Data.Config;

namespace VirovovIror.Hints;

/// <summary>Section with the tips of the loading window.</summary>
public class HintsConfigNode : ConfigNode
{
    public const string configKey = "virovovIror_hints";

    public List<Hint> hints = [];

    public override string Key => configKey;
}

public class Hint
{
    public string hintLocaleKey = "";
    public HintCategory hintCategory = new();
}

/// <summary>Where a tip belongs; an empty part means everywhere.</summary>
public record HintCategory
{
    public string levelGroup = "";
    public string levelName = "";

    public bool IsMatching(HintCategory other) => IsMatching(levelGroup, other.levelGroup) && IsMatching(levelName, other.levelName);

    private static bool IsMatching(string one, string other) => one == "" || other == "" || one == other;
}
