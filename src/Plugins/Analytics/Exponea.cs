using Velmorin.Hosting;

namespace PM;

/// <summary>
/// The front door for reports about play; see <see cref="ExponeaProvider"/>. Who wants to add something to every event listens to
/// <see cref="UpdateExponeaParametersEvent"/>.
/// </summary>
public static class Exponea
{
    public static event AdAction? SessionStartEvent { add => sessionStart.Value += value; remove => sessionStart.Value -= value; }

    /// <summary>An event goes out now: the moment to refresh what goes with each.</summary>
    public static event AdAction? UpdateExponeaParametersEvent { add => update.Value += value; remove => update.Value -= value; }

    /// <summary>Once: from now on events do not wait any more.</summary>
    public static event AdAction? ExponeaReadyEvent { add => ready.Value += value; remove => ready.Value -= value; }

    /// <summary>Key of the item, price, currency, base cost.</summary>
    public static event Action<string, string, string, string>? PurchaseSuccsefullEvent
    {
        add => purchase.Value += value;
        remove => purchase.Value -= value;
    }

    public static void TrackEvent(string eventName) => ExponeaProvider.TrackEvent(eventName);

    public static void TrackEvent(string eventName, IReadOnlyDictionary<string, object?> properties) =>
        ExponeaProvider.TrackEvent(eventName, properties);

    public static void Identify(string playerIdentity) => ExponeaProvider.Identify(playerIdentity);

    /// <summary>Goes with every event from now on.</summary>
    public static void UpdateExponeaParemeter(string paramKey, object? paramValue) => ExponeaProvider.UpdateExponeaParemeter(paramKey, paramValue);

    public static void UpdateExponeaParemeters(IReadOnlyDictionary<string, object?>? exponeaParameters) =>
        ExponeaProvider.UpdateExponeaParemeters(exponeaParameters);

    public static int GetSessionNumber() => ExponeaProvider.GetSessionNumber();

    /// <summary>Empty while nobody reports.</summary>
    public static string GetBaseCost(string inappKey) => ExponeaProvider.Current?.GetBaseCost(inappKey) ?? "";

    internal static void OnSessionStart() => EachHandler.Call(sessionStart.Value, handler => handler());

    internal static void OnUpdateExponeaParameters() => EachHandler.Call(update.Value, handler => handler());

    internal static void OnExponeaReady() => EachHandler.Call(ready.Value, handler => handler());

    internal static void OnPurchaseSuccesfull(string iapKey, string price, string currency, string baseCost) =>
        EachHandler.Call(purchase.Value, handler => handler(iapKey, price, currency, baseCost));

    private static readonly PerRun<AdAction?> sessionStart = new();
    private static readonly PerRun<AdAction?> update = new();
    private static readonly PerRun<AdAction?> ready = new();
    private static readonly PerRun<Action<string, string, string, string>?> purchase = new();
}
