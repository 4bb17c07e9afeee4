using Velmorin.Items;

namespace VirovovIror.Tutorial;

/// <summary>Section with the levels that are led by a state graph.</summary>
public class TutorialConfigNode : ItemsConfigNode<TutorialEntry>
{
    public const string configKey = "virovovIror_tutorial";

    public override string Key => configKey;
}

public class TutorialEntry : Item
{
    public string id = "";

    /// <summary>Name of the pack.</summary>
    public string levelGroup = "";

    /// <summary>Name of the mission.</summary>
    public string levelName = "";

    /// <summary>Path of the graph.</summary>
    public string stateMachine = "";

    public override string ID => id;

    public override string DisplayNameKey => $"{levelGroup} {levelName}";
}
