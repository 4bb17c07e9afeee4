using TarvoStore;
using VirovovIror.Experience;

namespace VirovovIror.UI;

/// <summary>For players who may drive in a town.</summary>
public class ShowElementWithFirstMapUnlocked : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() =>
        Core.GetModule<ExperienceModule>()?.GetCurrentLevel() > 0
            || Core.Store.IsItemPurchased(StoreKeys.Deluxe) || Core.Store.IsItemPurchased(StoreKeys.AllSceneries);
}
