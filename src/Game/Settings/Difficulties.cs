using Velmorin;
using Velmorin.Items;

namespace VirovovIror;

/// <summary>Loads the difficulties at start.</summary>
public class Difficulties : ItemsGroup<Difficulty>, ICoreModule
{
    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        LoadSection<DifficultiesConfigNode>(DifficultiesConfigNode.configKey, "Difficulties");
        IsInitialized = true;
    }

    public void Deinitialize() => IsInitialized = false;
}
