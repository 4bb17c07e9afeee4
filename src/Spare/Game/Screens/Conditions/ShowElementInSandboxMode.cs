using Velmorin.Items;

namespace VirovovIror.UI;

/// <summary>In missions without an aim.</summary>
public class ShowElementInSandboxMode : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() =>
        ItemsGroup<LevelGroup>.GetItem(GameplaySettings.LevelGroup.Value ?? "") is { parameters.isSandbox: true };
}
