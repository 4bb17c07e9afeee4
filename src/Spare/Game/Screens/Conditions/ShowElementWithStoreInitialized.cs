using Velmorin.Store;

namespace VirovovIror.UI;

/// <summary>When the store is open.</summary>
public class ShowElementWithStoreInitialized : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Store.State is not (StoreState.NotInitialized or StoreState.Initializing);

    protected override void Listen(bool on)
    {
        if (on)
            Core.Store.StoreInitializationSuccess += SetState;
        else
            Core.Store?.StoreInitializationSuccess -= SetState;
    }
}
