using System.Globalization;
using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;

/// <summary>
/// The library of a service that counts kinds of events. Computers have none: the trial writes its calls into the file of events, and
/// otherwise nothing happens.
/// </summary>
public static class GameAnalyticsBinding
{
    public static void GameAnalyticsInitializeWithGameKey(string gameKey, string secretKey) => Call("_gameAnalyticsInitialize", gameKey);

    public static void GameAnalyticsSendCustomEvent(string content) => Call("_gameAnalyticsSendCustomEvent", content);

    public static void GameAnalyticsSendCustomEvent(string content, float value) =>
        Call("_gameAnalyticsSendCustomEventWithValue", content, Text(value));

    public static void GameAnalyticsSendProgressEventWithProgressionStatus(int status, string p1, string p2, string p3) =>
        Call("_gameAnalyticsSendProgressEvent", Text(status), p1, p2, p3);

    public static void GameAnalyticsSendProgressEventWithProgressionStatus(int status, string p1, string p2, string p3, int value) =>
        Call("_gameAnalyticsSendProgressEventWithValue", Text(status), p1, p2, p3, Text(value));

    public static void GameAnalyticsSendResourcessEvent(int flowType, string currency, string amount, string itemType, string itemId) =>
        Call("_gameAnalyticsSendResourceEvent", Text(flowType), currency, amount, itemType, itemId);

    public static void GameAnalyticsSendBusinessEvent(
        string currency, int amount, string itemType, string itemId, string cartType, string receipt) =>
        Call("_gameAnalyticsSendBusinessEvent", currency, Text(amount), itemType, itemId, cartType, receipt);

    public static void GameAnalyticsConfigureDimensions(string dim1, string dim2, string dim3) =>
        Call("_gameAnalyticsConfigureDimensions", dim1, dim2, dim3);

    public static void GameAnalyticsSetDimension1(string value) => Call("_gameAnalyticsSetDimension1", value);

    public static void GameAnalyticsSetDimension2(string value) => Call("_gameAnalyticsSetDimension2", value);

    public static void GameAnalyticsSetDimension3(string value) => Call("_gameAnalyticsSetDimension3", value);

    public static void GameAnalyticsConfigureCurrency(string currencyTypes, string itemTypes) =>
        Call("_gameAnalyticsConfigureCurrency", currencyTypes, itemTypes);

    private static void Call(string function, params string[] arguments)
    {
        if (UsageFile.IsWanted)
            EventFile.Add("GameAnalytics", function, arguments.Index().ToDictionary(argument => Text(argument.Index), argument => argument.Item));
    }

    private static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
