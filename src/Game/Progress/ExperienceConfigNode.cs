using Velmorin.Data.Config;

namespace VirovovIror.Experience;

/// <summary>Section that says how much experience each rank takes.</summary>
public class ExperienceConfigNode : ConfigNode
{
    public const string configKey = "virovovIror_experience";

    /// <summary>The first rank with a growing need; those below take the same.</summary>
    public int startRank = 1;
    public int experienceToFirstLevel = 120;
    public int baseExperienceToNextRank = 1000;

    /// <summary>For each rank above the first, as a share of the base: 0.1 is ten per cent, in spite of the name.</summary>
    public float percentExpIncreaseToNextRank = 10;

    public override string Key => configKey;
}
