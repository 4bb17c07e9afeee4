using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace VirovovIror.UI;

/// <summary>A thing in the scene that can be clicked only while the player owns an item, or only until he does. Otherwise it looks dull.</summary>
public class ShopButtonStateChangeWithIAP : Behaviour
{
    private readonly Dictionary<Drawable, Material?> usual = [];

    public string itemID = "";

    /// <summary>True: it works for those who own the item.</summary>
    public bool stateWithIAP;
    public Material? materialDisabled;

    /// <summary>What becomes dull. None: what its own object shows.</summary>
    public List<Drawable> renderers = [];

    /// <summary>The player owns the item.</summary>
    public virtual bool StoreCheck() => Core.Store.IsItemPurchased(itemID);

    public void SetState(bool purchased)
    {
        bool works = purchased == stateWithIAP;
        Object.Get<Collider>()?.Enabled = works;
        foreach (var renderer in renderers.Where(renderer => renderer.Alive() != null))
        {
            usual.TryAdd(renderer, renderer.Material);
            renderer.Material = works ? usual[renderer] : materialDisabled;
        }
    }

    protected override void Created()
    {
        if (renderers.Count == 0)
            renderers = [.. Object.GetAll<Drawable>()];

        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        SetState(StoreCheck());
        if (!ApplicationInitialization.IsInitialized)
            ApplicationInitialization.InitializedEvent += Init;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        ApplicationInitialization.InitializedEvent -= Init;
    }

    private void Init()
    {
        ApplicationInitialization.InitializedEvent -= Init;
        SetState(StoreCheck());
    }

    /// <summary>Also as a part of something larger.</summary>
    private void HandlePurchase(string purchasedID)
    {
        if (purchasedID == itemID || Core.Store.IsItemUnlockDependent(purchasedID, itemID))
            SetState(true);
    }
}
