using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>One mission pack as a single button: opens its missions, or buys it.</summary>
public class MissionPackButton : Behaviour
{
    private Button? button;

    public SceneObject lockedObject = null!;
    public SceneObject unlockedObject = null!;
    public SceneObject comingSoonObject = null!;
    public Label nameLabel = null!;
    public DisplayStoreItemCurrencyCost? displayIAPCurrencyCost;

    /// <summary>Shown with the rank that opens the pack for nothing.</summary>
    public SceneObject rank = null!;
    public Label? rankLabel;
    public PictureWidget image = null!;
    public VehicleTypeSticker? vehicleTypeSticker;

    [KeyOf(KeyKind.Sound)]
    public string unlockSound = "mapUnlocked";

    [Copied(false)]
    public MissionPack? MissionPack { get; private set; }

    public void Initialize(MissionPack pack)
    {
        button ??= Object.GetInChildren<Button>(inactiveToo: true);
        MissionPack = pack;
        Object.Name = pack.PackName;
        nameLabel.SetText(pack.PackNameLocaleKey);
        if (pack.PackImagePath != null)
            image.Picture = Assets.Load<Picture>(pack.PackImagePath);

        vehicleTypeSticker?.SetVehicleType(pack.VehicleTypeAllowed);
        button?.Interactive = !pack.IsComingSoon;
        comingSoonObject.Active = pack.IsComingSoon;
        ShowLock(pack);
        if (Core.Store.GetStoreItem(pack.PackNameKey) is { } item)
            rankLabel?.SetTextDirectly(LevelNumbers.Write(item.GetCurrencyCost(TarvoStore.StoreKeys.Rank)));

        displayIAPCurrencyCost?.ItemID = pack.PackNameKey;
    }

    [Callable]
    public void OnButtonClick()
    {
        if (MissionPack is { } pack)
            PackChoice.Press(pack, unlockSound);
    }

    [Callable]
    public void OnButtonClickFreeRoam()
    {
        if (MissionPack is { } pack)
            PackChoice.DriveFreely(pack);
    }

    protected override void Created() => Core.Store.ItemPurchaseSuccess += HandlePurchase;

    protected override void Destroyed() => Core.Store?.ItemPurchaseSuccess -= HandlePurchase;

    private void ShowLock(MissionPack pack)
    {
        lockedObject.Active = rank.Active = !pack.IsComingSoon && pack.IsLocked;
        unlockedObject.Active = !pack.IsComingSoon && !pack.IsLocked;
    }

    private void HandlePurchase(string item)
    {
        if (MissionPack is { } pack && pack.PackNameKey == item)
            ShowLock(pack);
    }
}
