using System.Globalization;
using ExponeaImplementation;
using Garage;
using PluginAgents;
using TarvoStore;
using Velmorin.Advertisements;
using Velmorin.Data.Preferences;
using Velmorin.Items;
using VirovovIror.Multiplayer;

namespace NewGarage;

/// <summary>
/// Lends the player a vehicle that he does not own, for one match: for coins, for a clip, or for nothing while an offer runs. Part of the
/// garage window; the static half is for the matches.
/// </summary>
public class RentCar : Behaviour
{
    public enum RentOption
    {
        NotAvailable = 0,
        Coins = 1,
        Video = 2,
    }

    /// <param name="option">How it is paid.</param>
    /// <param name="value">Coins; else 0.</param>
    public readonly record struct RentOptionValue(RentOption option, int value);

    private const string specialOfferEndKey = "specialOfferEnd";
    private const string standardVehicle = "Torvan_T150";

    private readonly Dictionary<string, RentOptionValue> vehicleRentOption = [];
    private VehicleInfo? selected;
    private int priceInCoins;
    private bool rentCarEnabled;
    private string? readPrices;

    /// <summary>There while the vehicle can be borrowed; below it, or beside it, one of the three ways.</summary>
    public SceneObject rentHolder = null!;
    public SceneObject rentForVideo = null!;
    public SceneObject rentForCoins = null!;
    public SceneObject tryForFree = null!;
    public Label rentForCoinsValue = null!;

    /// <summary>Names the vehicle that comes back after the match: {0}.</summary>
    public Label? ownVehicle;

    /// <summary>In its place outside of matches, where the shop sells everything at once.</summary>
    public SceneObject? unlockEverythingObj;

    /// <summary>The place for the clip.</summary>
    public string videoConfigKey = "rentCar";

    /// <summary>The way that is offered now; null: none.</summary>
    public SceneObject? Offered =>
        rentHolder.Active ? Array.Find([rentForVideo, rentForCoins, tryForFree], way => way.Active) : null;

    /// <summary>What the player could borrow, in the order of the catalogue.</summary>
    public static VehicleInfo[] Lendable => [.. ItemsGroup<VehicleInfo>.GetAllItems().Where(vehicle => !IsOwned(vehicle))];

    private static bool IsMatch => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;

    private static bool IsEverythingSold => Core.Store.IsItemDefined(StoreKeys.Deluxe) && !Core.Store.IsItemPurchased(StoreKeys.Deluxe);

    private static DateTime Now => Clock.Wall.GetUtcNow().DateTime; // a journey takes no hour of the offer

    /// <summary>Lent for a drive that is not over, perhaps because the program has broken off; empty: none. Saved.</summary>
    private static SmartProperty<string> Lent => Core.Data.GetProperty("lentVehicle", "", Persistence.CloudName);

    private static SmartProperty<DateTime> OfferEnd =>
        Core.Data.GetProperty(specialOfferEndKey, DateTime.MinValue, Persistence.CloudName);

    private static bool IsOfferRunning => OfferEnd.Value > Now;

    private static VehicleInfo? Played => ItemsGroup<VehicleInfo>.GetItem(GameplaySettings.VehicleId.Value);

    /// <summary>The match is over, and the player's own vehicle comes back. While everything is free he keeps the other.</summary>
    public static void CancelRentCar()
    {
        Lent.Value = "";
        Core.Data.Save(Persistence.CloudName); // whoever closes the window ends the match when all else is saved already
        if (IsOfferRunning || !CarIsRented())
            return;

        string own = lastValidVehicleType.Value is { Length: > 0 } last ? last : standardVehicle;
        if (ItemsGroup<VehicleInfo>.ContainsItem(own))
            GameplaySettings.VehicleId.Value = own;

        GameplaySettings.RentedCar = false;
    }

    /// <summary>
    /// What the player has borrowed is his for the next match, also when the program broke off or he has driven something else meanwhile; not
    /// when he has chosen another vehicle since.
    /// </summary>
    public static void TakeAgain()
    {
        if (isTaken.Value && !GameplaySettings.RentedCar)
            return;

        isTaken.Value = true;
        if (Lent.Value is { Length: > 0 } lent && ItemsGroup<VehicleInfo>.GetItem(lent) is { } vehicle && !IsOwned(vehicle))
            Take(vehicle);
    }

    /// <summary>The player is about to drive a vehicle that he does not own.</summary>
    public static bool CarIsRented() => Played is { } vehicle && !IsOwned(vehicle);

    /// <summary>Number of the store item of the vehicle that the player is about to drive; -1 without one.</summary>
    public static int GetCarIndex()
    {
        string? number = Played?.vehicleStoreItemKey.Replace("vehicle", "", StringComparison.Ordinal);
        return int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index) ? index : -1;
    }

    /// <summary>Until then all vehicles can be borrowed for nothing.</summary>
    public static void UnlockAllCarsToDate(DateTime date) => OfferEnd.Value = date;

    /// <summary>Behind the end of an offer that runs, else from now on.</summary>
    public static void IncreaseRentCarForFreeTime(int days, int hours, int minutes) =>
        UnlockAllCarsToDate((IsOfferRunning ? OfferEnd.Value : Now) + new TimeSpan(days, hours, minutes, 0));

    /// <summary>Shows what holds for the vehicle in the garage.</summary>
    public void Refresh()
    {
        ReadConfig();
        rentHolder.Active = rentForVideo.Active = rentForCoins.Active = tryForFree.Active = false;
        selected = ItemsGroup<VehicleInfo>.GetItem(GarageConfigDataManager.Instance.Config.CurrentVehicleType) ?? Played;
        unlockEverythingObj?.Active = !IsMatch && IsEverythingSold && selected is { } wanted && !IsOwned(wanted);
        if (!IsMatch || !rentCarEnabled || selected == null || IsOwned(selected))
            return;

        var (option, price) = vehicleRentOption.GetValueOrDefault(selected.vehicleStoreItemKey);
        priceInCoins = price;
        bool isFree = IsOfferRunning || selected == Played || selected.id == Lent.Value; // that one is paid, and not driven yet
        tryForFree.Active = isFree;
        rentForVideo.Active = !isFree && option == RentOption.Video;
        rentForCoins.Active = !isFree && option == RentOption.Coins;
        rentHolder.Active = isFree || option != RentOption.NotAvailable;
        rentForCoinsValue.SetTextDirectly(TextUtils.IntFormater(price));
        ownVehicle?.SetParameters(Core.Locale.GetString(FindOwn()?.DisplayNameKey ?? ""));
    }

    /// <param name="prices">As in <see cref="RentCarConfigNode.rentCarParam"/>.</param>
    public void ReadOptions(string prices)
    {
        vehicleRentOption.Clear();
        if (prices == "")
            return;

        foreach (var (place, price) in prices.Split(';').Index())
        {
            vehicleRentOption[$"vehicle{place + 1:00}"] = price.Equals("v", StringComparison.OrdinalIgnoreCase)
                ? new(RentOption.Video, 0)
                : int.TryParse(price, NumberStyles.Integer, CultureInfo.InvariantCulture, out int coins)
                    ? new(RentOption.Coins, coins)
                    : default;
        }
    }

    [Callable]
    public void RentForCoins()
    {
        if (selected is not { } vehicle)
            return;

        int price = priceInCoins;
        PayQuestion.Ask(vehicle.DisplayNameKey ?? "", "rentTake", () => price, Pay);

        void Pay()
        {
            bool isPaid = false;
            Prefs.SaveTogether(() => // neither the coins nor the vehicle without the other
            {
                isPaid = Core.Store.TryReduceCurrency(price);
                if (isPaid)
                    Lend(vehicle);
            });
            if (isPaid)
                ExponeaWrapper.ReportRentCar(vehicle.id, "coins", price);
            else
                Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
        }
    }

    [Callable]
    public void ShowVideoAd()
    {
        var vehicle = selected;
        Core.Adverts.Videos.Show(videoConfigKey, (key, result) =>
        {
            Log.InfoFormat("Rent a car video [{0}] '{1}'", key, result);
            UnpaidClip.Tell(result);
            if (result == VideoPlaybackResult.Finished && IsMatch && vehicle != null)
            {
                ExponeaWrapper.ReportRentCar(vehicle.id, "ad", 1);
                Lend(vehicle);
            }
        });
    }

    [Callable]
    public void RentForFree()
    {
        if (selected is not { } vehicle)
            return;

        Lend(vehicle);
        ExponeaWrapper.ReportRentCar(vehicle.id, "none", 0);
    }

    protected override void Created() => ReadConfig();

    private static bool IsOwned(VehicleInfo vehicle) =>
        !Core.Store.IsItemDefined(vehicle.vehicleStoreItemKey) || Core.Store.IsItemPurchased(vehicle.vehicleStoreItemKey);

    /// <summary>The garage may ask before this object wakes, and a service tells its prices later.</summary>
    private void ReadConfig()
    {
        var config = Core.Config.GetDeserializedContainer<RentCarConfigNode>(RentCarConfigNode.configKey);
        rentCarEnabled = config.rentCarEnabled;
        string prices = PluginManagerUtil.GetRemoteParameter(RemoteParamName.VEHICLE_RENT_PRICE) is { Length: > 0 } outside ? outside : config.rentCarParam;
        if (prices != readPrices)
            ReadOptions(readPrices = prices);
    }

    /// <summary>What the player drives when nothing is lent to him.</summary>
    private static VehicleInfo? FindOwn() => Played is { } played && IsOwned(played)
        ? played
        : ItemsGroup<VehicleInfo>.GetItem(lastValidVehicleType.Value ?? GarageConfigDataManager.Instance.Config.LastSelectedVehicleId);

    private static void Take(VehicleInfo vehicle)
    {
        if (FindOwn() is { } own)
            lastValidVehicleType.Value = own.id;

        Lent.Value = GameplaySettings.VehicleId.Value = vehicle.id;
        isTaken.Value = GameplaySettings.RentedCar = true;
        Core.Data.SaveAll();
    }

    private void Lend(VehicleInfo vehicle)
    {
        Take(vehicle);
        Refresh();
        if (IsMatch)
            Core.UI.HideWindow(WindowKeys.Garage); // the question of the price may still lie over it
        else
            Core.UI.ShowWindow(WindowKeys.ScenerySelect);

        PropertyKeys.CarRentedAlready.Value = true;
        if (!MultiplayerModule.IsConnected())
            MultiplayerModule.ConnectAgain();
    }

    private static readonly PerRun<string?> lastValidVehicleType = new();
    private static readonly PerRun<bool> isTaken = new();
}
