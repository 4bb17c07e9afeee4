using Kerbline.Engine.Drawing;
using Performance;
using Velmorin.Items;
using VirovovIror.GameConfiguration;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Lets a thing in the scene look dull until all missions of a pack are open, or the player owns an item that opens them.</summary>
public class ShowElementWithCarrerCompleted : Behaviour
{
    public string itemID = "";

    /// <summary>Name of the pack.</summary>
    public string levelGroup = "";
    public string vehicle = "";

    /// <summary>Until then. Devices of <see cref="performanceClass"/> and slower ones never use it.</summary>
    public Material? dissabledMaterial;
    public Material? normalMaterial;
    public DevicePerformanceClass performanceClass = DevicePerformanceClass.Slow;

    public List<LevelScoreData> CurrentModeScoreData { get; private set; } = [];

    public void Init()
    {
        ApplicationInitialization.InitializedEvent -= Init;
        SetState(StoreCheck());
    }

    /// <summary>The missions are open.</summary>
    public bool StoreCheck()
    {
        CurrentModeScoreData = LevelScoreDataManager.Instance.LoadModeScores(levelGroup, ItemsGroup<Difficulty>.DefaultID ?? "", vehicle);
        return CurrentModeScoreData.TrueForAll(score => score.LevelState != LevelState.Locked) || Core.Store.IsItemPurchased(itemID);
    }

    public void SetState(bool inAppState)
    {
        if (inAppState || !DevicePerformance.Instance.ClassSlowerEqual(performanceClass))
            Object.Get<Drawable>()?.Material = inAppState ? normalMaterial : dissabledMaterial;
    }

    protected override void Created()
    {
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        DevicePerformance.Instance.PerformanceClassChanged += HandlePerformanceClassChanged;
        SetState(StoreCheck());
        if (!ApplicationInitialization.IsInitialized)
            ApplicationInitialization.InitializedEvent += Init;
    }

    protected override void Switched(bool on)
    {
        if (on)
            SetState(StoreCheck());
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        DevicePerformance.Instance.PerformanceClassChanged -= HandlePerformanceClassChanged;
        ApplicationInitialization.InitializedEvent -= Init;
    }

    private void HandlePerformanceClassChanged() => SetState(StoreCheck());

    /// <summary>Also as a part of something larger.</summary>
    private void HandlePurchase(string purchasedID)
    {
        if (purchasedID == itemID || Core.Store.IsItemUnlockDependent(purchasedID, itemID))
            SetState(true);
    }
}
