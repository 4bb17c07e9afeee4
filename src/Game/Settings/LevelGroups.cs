using Velmorin;
using Velmorin.Items;

namespace VirovovIror;

/// <summary>Loads the level groups at start.</summary>
public class LevelGroups : ItemsGroup<LevelGroup>, ICoreModule
{
    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        LoadSection<LevelGroupsConfigNode>(LevelGroupsConfigNode.configKey, "LevelGroups");
        IsInitialized = true;
    }

    public void Deinitialize() => IsInitialized = false;
}
