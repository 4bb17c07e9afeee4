using PM;
using TarvoStore;
using Velmorin;
using VirovovIror.Experience;

namespace VirovovIror;

/// <summary>Credits what the plug-ins grant, for instance for a code that was entered.</summary>
public class RedeemController : ICoreModule
{
    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        PluginManager.GetRewardSuccessEvent += Credit;
        IsInitialized = true;
    }

    public void Deinitialize()
    {
        PluginManager.GetRewardSuccessEvent -= Credit;
        IsInitialized = false;
    }

    /// <param name="reward">Others than coins and rank are ignored.</param>
    /// <param name="amount">How many.</param>
    private static void Credit(string reward, int amount)
    {
        if (reward is "Coins" or "COINS")
            Core.Store.AddCurrency(StoreKeys.Coins, amount);
        else if (reward is "Rank" or "RANK")
        {
            Core.Store.AddCurrency(StoreKeys.Rank, amount);
            Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues();
        }
    }
}
