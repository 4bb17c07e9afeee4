using Garage;
using TarvoStore;
using Velmorin;
using Velmorin.Hosting;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>
/// Two windows that sell a vehicle for coins: one for players who have enough, one for the others. It changes over by itself when the
/// coins suffice. There is a pair for the menus and one for the end of a level.
/// </summary>
public class CurrencyMenus : Behaviour
{
    public const string CommonEnoughCurrencyMenuName = "CommonCurrencyEnoughMenu";
    public const string CommonNotEnoughCurrencyMenuName = "CommonCurrencyNotEnoughMenu";
    public const string EndScreenEnoughCurrencyMenuName = "EndScreenCurrencyEnoughMenu";
    public const string EndScreenNotEnoughCurrencyMenuName = "EndScreenCurrencyNotEnoughMenu";

    /// <summary>Set while a window of the pair is open.</summary>
    private VehicleInfo? currentVehicle;

    /// <summary>Item that brings everything at once.</summary>
    public string unlockAllInap = StoreKeys.Deluxe;

    /// <summary>This is the pair of the end screen.</summary>
    public bool isEndScreen;

    /// <summary>The vehicle on offer was bought.</summary>
    public static event Action? SpecificGarageVehicleBought { add => bought.Value += value; remove => bought.Value -= value; }

    /// <summary>It came with something else.</summary>
    public static event Action? CurrencyPackContainingSpecificGarageVehicleBought
    {
        add => gained.Value += value;
        remove => gained.Value -= value;
    }

    public static event Action? NothingBought { add => refused.Value += value; remove => refused.Value -= value; }

    /// <summary>Id of the vehicle on offer; both pairs share it.</summary>
    public static string vehicleType { get => offered.Value; private set => offered.Value = value; }

    /// <summary>Null when it is not there.</summary>
    public VehicleOfferWindow? EnoughCurrencyMenu =>
        Core.UI.GetWindow<VehicleOfferWindow>(isEndScreen ? EndScreenEnoughCurrencyMenuName : CommonEnoughCurrencyMenuName);

    public VehicleOfferWindow? NotEnoughCurrencyMenu =>
        Core.UI.GetWindow<VehicleOfferWindow>(isEndScreen ? EndScreenNotEnoughCurrencyMenuName : CommonNotEnoughCurrencyMenuName);

    public static void OpenCommon(string vehicleId) => Open(vehicleId, CommonEnoughCurrencyMenuName, CommonNotEnoughCurrencyMenuName);

    public static void OpenEndScreen(string vehicleId) =>
        Open(vehicleId, EndScreenEnoughCurrencyMenuName, EndScreenNotEnoughCurrencyMenuName);

    public static void CloseAll()
    {
        Core.UI.HideWindow(CommonEnoughCurrencyMenuName);
        Core.UI.HideWindow(CommonNotEnoughCurrencyMenuName);
        Core.UI.HideWindow(EndScreenEnoughCurrencyMenuName);
        Core.UI.HideWindow(EndScreenNotEnoughCurrencyMenuName);
    }

    public static void OnNothingBought() => EachHandler.Call(refused.Value);

    protected override void Created()
    {
        Core.UI.WindowWillShow += HandleWillShow;
        Core.UI.WindowWillHide += HandleWillHide;
    }

    protected override void Destroyed()
    {
        StopFollowing();
        if (Core.UI == null)
            return;

        Core.UI.WindowWillShow -= HandleWillShow;
        Core.UI.WindowWillHide -= HandleWillHide;
    }

    private static void Open(string vehicleId, string enough, string notEnough)
    {
        if (ItemsGroup<VehicleInfo>.GetItem(vehicleId) is not { } vehicle)
            return;

        vehicleType = vehicleId;
        Core.UI.ShowWindow(Core.Store.IsItemAffordable(vehicle.vehicleStoreItemKey) ? enough : notEnough);
    }

    private void HandleWillShow(IWindow window)
    {
        if (window is not VehicleOfferWindow offer)
            return;

        if (offer == EnoughCurrencyMenu)
        {
            Core.Store.ItemPurchaseSuccess += HandlePurchaseWithEnough;
        }
        else if (offer == NotEnoughCurrencyMenu)
        {
            Core.Store.CurrencyCountChanged += HandleCurrency;
            Core.Store.ItemPurchaseSuccess += HandlePurchaseWithout;
        }
        else
        {
            return; // of the other pair
        }

        currentVehicle = ItemsGroup<VehicleInfo>.GetItem(vehicleType);
        if (currentVehicle is { } vehicle)
            offer.Present(vehicle);
    }

    private void HandleWillHide(IWindow window)
    {
        if (window is VehicleOfferWindow offer && (offer == EnoughCurrencyMenu || offer == NotEnoughCurrencyMenu))
            StopFollowing();
    }

    private void StopFollowing()
    {
        if (Core.Store == null)
            return;

        Core.Store.ItemPurchaseSuccess -= HandlePurchaseWithEnough;
        Core.Store.ItemPurchaseSuccess -= HandlePurchaseWithout;
        Core.Store.CurrencyCountChanged -= HandleCurrency;
    }

    private void HandlePurchaseWithEnough(string item)
    {
        if (item == unlockAllInap)
            EnoughCurrencyMenu?.Hide();

        if (currentVehicle is not { } vehicle)
            return;

        if (Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey))
            EnoughCurrencyMenu?.Hide();
        else if (item != unlockAllInap)
            return; // the coins for it: a purchase is told after they have come

        currentVehicle = null;
        if (item != vehicle.vehicleStoreItemKey)
        {
            EachHandler.Call(gained.Value);
            return;
        }

        if (GameManager.Instance is null or { GameState: GameState.EndGameScreen })
            GarageConfigDataManager.Instance.Config.CurrentVehicleType = vehicle.id;

        EachHandler.Call(bought.Value);
    }

    private void HandlePurchaseWithout(string item)
    {
        if (currentVehicle is not { } vehicle || !Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey))
            return;

        currentVehicle = null;
        NotEnoughCurrencyMenu?.Hide();
        EachHandler.Call(gained.Value);
    }

    private void HandleCurrency(string currency, long count)
    {
        if (currentVehicle is not { } vehicle)
            return;

        if (!Core.Store.IsItemAffordable(vehicle.vehicleStoreItemKey))
        {
            NotEnoughCurrencyMenu?.Present(vehicle); // less is missing now
            return;
        }

        NotEnoughCurrencyMenu?.Hide();
        EnoughCurrencyMenu?.Show();
    }

    private static readonly PerRun<Action?> bought = new();
    private static readonly PerRun<Action?> gained = new();
    private static readonly PerRun<Action?> refused = new();
    private static readonly PerRun<string> offered = new(() => "");
}
