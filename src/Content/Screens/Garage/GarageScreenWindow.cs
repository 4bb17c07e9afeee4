using Garage;
using Kerbline.Content.Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Shop;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using NewGarage;
using OBRIN;
using TarvoStore;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Tells all about the vehicle on the platform, and lets the player take, buy, paint and improve it.</summary>
public sealed class GarageScreenWindow : NewGarageWindow, IMoveTarget
{
    private VehicleInfo? vehicle;

    public List<VehicleCard> cards = [];
    public List<VehicleTypeButton> tabs = [];
    public Label vehicleName = null!;
    public Label character = null!;

    /// <summary>Yours, or how to get it.</summary>
    public SceneObject ownedBadge = null!;

    /// <summary>How much of it is whole after all its crashes.</summary>
    public Label condition = null!;

    /// <summary>Where there is something to repair.</summary>
    public SceneObject repair = null!;
    public Label offer = null!;
    public MarkBar speed = null!;
    public MarkBar grip = null!;
    public MarkBar brakes = null!;
    public MarkBar parking = null!;
    public Label ownNote = null!;
    public GarageColorsList colors = null!;
    public UpgradeRow upgrade = null!;
    public GarageVehicleSelectionButton selection = null!;
    public RentCar rent = null!;
    public Label everythingPrice = null!;

    /// <summary>There is nothing to drive with it yet, so nobody sells it.</summary>
    private bool IsSoon => vehicle != null && !IsOwned && !MissionPacksConfigNode.Current.HasMissionsFor(vehicle.vehicleType);

    private bool IsOwned => vehicle != null && Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);

    /// <summary>Drives it from now on.</summary>
    [Callable]
    public void Take()
    {
        if (!IsOwned)
            return;

        selection.selectButton.Object.Get<SelectCarInMultiplayer>()!.SetVehicle();
        ScreenSounds.Play("car_lock");
        BackToMainMenu();
    }

    /// <summary>Brings a vehicle onto the platform.</summary>
    [Callable]
    public void Choose(string vehicleId)
    {
        if (CurrentGarage is { } panel && panel.Chosen?.vehicleId != vehicleId)
            panel.MoveTo(vehicleId);
    }

    [Callable]
    public void Buy()
    {
        if (vehicle == null || IsOwned || IsSoon)
            return;

        StopRow();
        CurrencyMenus.OpenCommon(vehicle.id);
    }

    /// <summary>Vehicles that nobody sells come with missions. Those are shown.</summary>
    [Callable]
    public void GoToMissions()
    {
        Core.UI.GetWindow<MissionPackSelectWindow>()?.Wanted = MissionPacksConfigNode.Current.MissionPacks.Find(
            pack => pack.HasTask && Core.Store.IsItemUnlockDependent(pack.PackNameKey, vehicle?.vehicleStoreItemKey ?? ""));
        Core.UI.GetWindow<NewMenuWindow>()?.OpenNormalMode();
    }

    [Callable]
    public void Upgrade()
    {
        if (vehicle is not { id: var id })
            return;

        StopRow();
        upgrade.Buy(() =>
        {
            Figure?.ShowUpgrade(GarageConfigDataManager.Instance.Config.GetSerializableParameters(id).upgradeLevel);
            Refresh();
        });
    }

    /// <summary>Costs nothing, as on the road.</summary>
    [Callable]
    public void Repair()
    {
        VehicleDamageManager.Instance.SaveVehicleDamage(0, vehicle?.id);
        Refresh();
    }

    [Callable]
    public void TurnTabs(int steps)
    {
        if (steps > 0)
            MoveToNextGarage();
        else
            MoveToPreviousGarage();
    }

    /// <summary>From paints and buttons the keys go on from the vehicle on the platform, not from the card that lies nearest.</summary>
    public bool Moved(FocusMove direction)
    {
        var from = InterfaceInput.Current?.Focused?.Get<Control>();
        bool isToTheSide = from is GarageColor && direction is FocusMove.Left or FocusMove.Right;
        if (ChosenCard == null || !isToTheSide && from?.Neighbour(direction) is not VehicleCard)
            return false;

        ChosenCard.Focus();
        if (isToTheSide)
            (direction == FocusMove.Left ? (Action)PrevPage : NextPage)();
        return true;
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var panel in GaragePanels)
            panel.ChosenChanged += HandleChosen;

        colors.GarageVehicleColorChanged += Repaint;
        Core.Store.ItemPurchaseSuccess += HandleStore;
        Core.Store.CurrencyCountChanged += HandleCoins;
        ApplicationInitialization.Refresh += Refresh; // prices may be others
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandleStore;
        Core.Store?.CurrencyCountChanged -= HandleCoins;
        ApplicationInitialization.Refresh -= Refresh;
        base.Destroyed();
    }

    protected override void GarageSwitched()
    {
        var shown = GarageBay.All.FirstOrDefault(bay => bay.Id == CurrentGarage?.PanelName);
        foreach (var tab in tabs)
            tab.SetTypeFilter(shown?.Kind ?? VehicleInfo.VehicleType.None);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        HandleChosen();
    }

    /// <summary>The coins of new ranks come before he looks at prices.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        Betting.ShowLevelUpPopup();
    }

    /// <summary>What he has just bought may have ended an offer, and with it the price of another vehicle.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    /// <summary>One picture a frame, so that the screen never stands still.</summary>
    protected override void Frame()
    {
        base.Frame();
        cards.Find(card => card.IsWorking && card.CanTakePicture)?.TakePicture();
    }

    private static GarageFigure? Figure => GarageManager.Instance?.CurrentList?.CurrentGarageVehicle.modelReference.Alive()?.Get<GarageFigure>();

    /// <summary>Of the vehicle on the platform.</summary>
    internal VehicleCard? ChosenCard => CurrentGarage?.Chosen?.Object.Get<VehicleCard>();

    /// <summary>What is paid is for the vehicle that the player has seen. A row that he has flicked would bring another one meanwhile.</summary>
    private void StopRow() => CurrentGarage?.MoveTo(vehicle!.id);

    /// <summary>After another colour was chosen.</summary>
    private void Repaint(int color)
    {
        Figure?.Refresh();
        cards.Find(card => card.Object.Get<GarageVehicleTypeID>()!.vehicleId == vehicle?.id)?.TakePicture();
    }

    private void HandleStore(string item)
    {
        Refresh();
        if (!IsVisible || item != vehicle?.vehicleStoreItemKey)
            return;

        ScreenSounds.Play("car_lock");
        Figure?.Greet();
    }

    private void HandleCoins(string currency, long count) => Refresh();

    private void HandleChosen()
    {
        vehicle = ItemsGroup<VehicleInfo>.GetItem(CurrentGarage?.Chosen?.vehicleId);
        firstControl = ChosenCard;
        foreach (var card in cards)
            card.IsChosen = card == ChosenCard;

        Refresh();
        // The card that had the focus may have gone with its panel.
        var focused = InterfaceInput.Current?.Focused.Alive();
        if (IsEnabled && (focused is not { ActiveInScene: true } || focused.Get<VehicleCard>() != null))
            ChosenCard?.Focus();
    }

    private void Refresh()
    {
        foreach (var card in cards)
        {
            if (ItemsGroup<VehicleInfo>.GetItem(card.Object.Get<GarageVehicleTypeID>()!.vehicleId) is { } known)
                card.Show(known);
        }

        if (vehicle == null || Core.Store.GetStoreItem(vehicle.vehicleStoreItemKey) is not { } item)
            return;

        vehicleName.SetText(item.ItemNameLocaleKey);
        character.SetText(item.ItemDescriptionLocaleKey);
        ownedBadge.Active = condition.Object.Active = IsOwned;
        ShowCondition(VehicleDamageManager.Instance.GetVehicleDamage(vehicle.id));
        offer.Object.Active = !IsOwned;
        long coins = IsSoon ? 0 : Core.Store.GetItemCurrencyCost(item.ItemID, StoreKeys.Coins);
        long rank = Core.Store.GetItemCurrencyCost(item.ItemID, StoreKeys.Rank);
        if (IsSoon)
            offer.SetText("garageSoon");
        else if (coins > 0 && rank > 0)
            offer.SetText("garageOffer", TextUtils.IntFormater(coins), TextUtils.IntFormater(rank));
        else
            offer.SetText("garageGift");

        rent.Refresh();
        if (rent.unlockEverythingObj is { Active: true })
            everythingPrice.SetTextDirectly(ShopWords.PriceOf(StoreKeys.Deluxe));

        selection.SetState(vehicle, IsOwned, coins, rent.Offered?.Get<PlateButton>());
        upgrade.Show(vehicle, IsOwned);
        ShowMarks(vehicle);
        if (GarageManager.Instance?.CurrentList?.GetGarageVehicleOfVehicleType(vehicle.id) is { } place)
            colors.Show(place);
    }

    /// <param name="damage">0 to 1.</param>
    private void ShowCondition(float damage)
    {
        const float bad = 0.25f, noticed = 0.01f;
        repair.Active = IsOwned && damage > noticed;
        condition.SetText("garageCondition", $"{100 * (1 - damage):0}");
        condition.Color = damage > bad ? Palette.Stop : Palette.SoftText;
    }

    private void ShowMarks(VehicleInfo shown)
    {
        string own = GameplaySettings.VehicleId.Value ?? shown.id;
        var config = GarageConfigDataManager.Instance.Config;
        var (marks, mine) = (VehicleMarks.Of(shown.id, config.GetSerializableParameters(shown.id).upgradeLevel),
            VehicleMarks.Of(own, config.GetSerializableParameters(own).upgradeLevel));
        speed.Show(marks.Speed, mine.Speed);
        grip.Show(marks.Grip, mine.Grip);
        brakes.Show(marks.Brakes, mine.Brakes);
        parking.Show(marks.Parking, mine.Parking);
        if (ItemsGroup<VehicleInfo>.GetItem(own)?.DisplayNameKey is { } name)
            ownNote.SetText("garageOwnMark", Core.Locale.GetString(name));
    }
}
