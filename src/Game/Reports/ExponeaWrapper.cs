using System.Globalization;
using PM;
using TarvoStore;
using Velmorin.Items;
using Velmorin.Store;
using VirovovIror.States;
using VirovovIror.Vehicles;

namespace ExponeaImplementation;

/// <summary>
/// What the game tells about its play, for statistics: names and keys are those that readers of the reports know. Screens report at fixed
/// points, all else is heard here. It ends in the player's own file, if he wants one.
/// </summary>
public sealed partial class ExponeaWrapper : Behaviour
{
    private const string vehicle = "vehicle", scenery = "scenery", coinPack = "coinPack", unknown = "notFound";
    private const string video = "video", interstitial = "interstitial";

    /// <summary>The network that showed the last one, and what it was for.</summary>
    private string? interstitialProvider, videoProvider;
    private LastAdData myLastAdData = new(null, null, 0);

    /// <summary>Null: nothing is reported.</summary>
    public static ExponeaWrapper? Instance => live.Value.Alive();

    public string currencyID = StoreKeys.Coins;
    public string rankCurrencyID = StoreKeys.Rank;

    /// <summary>Once in a run; it stays to the end.</summary>
    public static void Open() => World.KeepAcrossLoads(new SceneObject("Reports").Add<ExponeaWrapper>().Object);

    /// <param name="action">"offered", "played", "finished", "canceled", "failed" or "clicked".</param>
    /// <param name="location">Empty: the last place with its reward.</param>
    /// <param name="reward_type">"level", "rewind", "coins" or "none".</param>
    /// <param name="reward_amount">Amount of it.</param>
    /// <param name="ad_type">"video" or "interstitial".</param>
    public static void ReportAd(string action, string location, string reward_type, int reward_amount, string ad_type)
    {
        if (Instance is not { } wrapper)
            return;

        if (location != "")
            wrapper.myLastAdData = new LastAdData(location, reward_type, reward_amount);

        var (place, reward, amount) = wrapper.myLastAdData;
        string? source = ad_type == video ? wrapper.videoProvider : wrapper.interstitialProvider;
        Send(
            "ad_view", ("action", action), ("location", place), ("reward_type", reward), ("reward_amount", amount), ("ad_source", source),
            ("ad_type", ad_type));
    }

    /// <summary>Coins that are none are not told.</summary>
    public static void ReportReward(string type, int value, string source, string name, bool double_coins)
    {
        if (Instance == null || type == "coins" && value < 1)
            return;

        if (type == "coins")
            PropertyKeys.TotalWinnings.Value += value;

        Send("reward", ("type", type), ("amount", value), ("source", source), ("name", Has(name, vehicle) ? GetCarName(name) : name), ("double_coins", double_coins));
    }

    /// <param name="price_type">"cash" or "coins".</param>
    /// <param name="id">A store item.</param>
    public static void ReportShopItemClicked(string price_type, string id)
    {
        string price = price_type switch
        {
            "cash" => Core.Store.GetItemFormattedPrice(id, null, PriceFormat.Raw),
            "coins" => Text(CostIn(StoreKeys.Coins, id)),
            _ => "0"
        };
        Send("shop_item_clicked", ("price_type", price_type), ("id", NameOfPack(id)), ("price", price));
    }

    public static void ReportStoreOpened() => Send("shop_opened");

    /// <param name="base_cost">Not told: what the configuration says counts.</param>
    public static void ReportSpecialOffer(
        string source,
        string interaction_type,
        string offer_type,
        string offer_name,
        float base_cost,
        int gem_cost,
        int gold_cost,
        bool is_free,
        bool last_chance) =>
        Send(
            "offer_interaction", ("source", source), ("interaction_type", interaction_type), ("offer_type", offer_type), ("offer_name", offer_name),
            ("gem_cost", gem_cost), ("gold_cost", gold_cost), ("is_free", is_free), ("last_chance", last_chance), ("base_cost", GetItemBaseCost(offer_name)));

    /// <summary>Whoever reads these reports knows the event by this spelling.</summary>
    public static void ReportMultiplayerOpened(string fromWhere) => Send("mutliplayer_opened", ("fromWhere", fromWhere));

    /// <param name="car_name">A vehicle id.</param>
    /// <param name="currency">"coins", "ad" or "none".</param>
    /// <param name="price">In that currency.</param>
    public static void ReportRentCar(string car_name, string currency, int price) =>
        Send("car_rent", ("car_name", car_name), ("currency", currency), ("price", price));

    protected override void Created() => live.Value = this;

    protected override void Started()
    {
        Exponea.UpdateExponeaParametersEvent += UpdateCustomer;
        PluginManager.InterstitialClickedEvent += HandleInterstitialClick;
        PluginManager.VideoClickedEvent += HandleVideoClick;
        PluginManager.InterstitialDisplayedEvent += HandleInterstitial;
        PluginManager.VideoDisplayedEvent += HandleVideo;
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        Core.Plugins.PushNotification.NotificationReceived += HandleNotice;
        Core.Plugins.PushNotification.LaunchAfterNotificationWithParams += HandleLaunch;
    }

    protected override void Destroyed()
    {
        Exponea.UpdateExponeaParametersEvent -= UpdateCustomer;
        PluginManager.InterstitialClickedEvent -= HandleInterstitialClick;
        PluginManager.VideoClickedEvent -= HandleVideoClick;
        PluginManager.InterstitialDisplayedEvent -= HandleInterstitial;
        PluginManager.VideoDisplayedEvent -= HandleVideo;
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        Core.Plugins?.PushNotification.NotificationReceived -= HandleNotice;
        Core.Plugins?.PushNotification.LaunchAfterNotificationWithParams -= HandleLaunch;
    }

    private static void Send(string name, params ReadOnlySpan<(string Key, object? Value)> values)
    {
        if (Instance == null)
            return;

        var properties = new Dictionary<string, object?>();
        foreach (var (key, value) in values)
            properties[key] = value;

        Exponea.TrackEvent(name, properties);
    }

    // Adverts

    private static void HandleInterstitialClick(string network) => ReportAd("clicked", "", "none", 0, interstitial);

    private static void HandleVideoClick(string network) => ReportAd("clicked", "", "none", 0, video);

    private void HandleInterstitial(string network)
    {
        interstitialProvider = network;
        ReportAd("played", Core.States.Active?.Key == StateKeys.Gameplay ? "game" : "menu", "none", 0, interstitial);
    }

    private void HandleVideo(string network) => videoProvider = network;

    // Messages from outside

    private static void HandleNotice(string text, string additional, string message) => Send("notification_send", ("type", text), ("message", message));

    private static void HandleLaunch(IReadOnlyDictionary<string, string> parameters) => Send("notification_open");

    // Names and prices

    private static bool Has(string id, string kind) => id.Contains(kind, StringComparison.Ordinal);

    private static string GetCarName(string vehicleStoreItemKey) =>
        ItemsGroup<VehicleInfo>.GetAllItems().Find(item => item.vehicleStoreItemKey == vehicleStoreItemKey)?.id ?? unknown;

    /// <summary>How the reports call a pack of coins; one that they do not know keeps its id.</summary>
    private static string NameOfPack(string id) => Has(id, coinPack) && GetCoinValue(id) is { Length: > 0 } value ? value : id;

    private static string GetCoinValue(string id) => id switch
    {
        "coinPackMini" => "coins25k",
        "coinPackSmall" => "coins75k",
        "coinPackMedium" => "coins180k",
        "coinPackBig" => "coins420k",
        "coinPackHuge" => "coins700k",
        _ => ""
    };

    private static float GetItemBaseCost(string itemID) => PluginAgents.PluginManagerUtil.GetRemoteParameterFloat("base_cost_" + itemID, 0);

    private static int CostIn(string currency, string item) => Core.Store.GetStoreItem(item)?.GetCurrencyCost(currency) ?? 0;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private sealed record LastAdData(string? Location, string? Reward, int Amount);

    private static readonly PerRun<ExponeaWrapper?> live = new();
}
