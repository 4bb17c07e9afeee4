using System.Globalization;
using PM;

/// <summary>A service that counts kinds of events: things done, levels begun and ended, money and goods. Needs an account of the game.</summary>
public sealed class IOSGameAnalyticsProvider : Behaviour, IProvider
{
    private static readonly PerRun<bool> initialized = new();

    public bool IsProviderEnable { get; set; }

    public event AdAction? FalseBackFromBackgroundEvent;

    public static bool IsInitialized() => initialized.Value;

    public static void ConfigureDimensions()
    {
        if (IsInitialized())
            SendDimensions();
    }

    public static void ConfigureCurrency()
    {
        if (IsInitialized())
            SendCurrencies();
    }

    /// <param name="parameters">From the general to the particular.</param>
    public static void LogEvent(string[] parameters) =>
        Do("LogEvent", () => GameAnalyticsBinding.GameAnalyticsSendCustomEvent(Join(parameters)));

    public static void LogEventWithValue(string[] parameters, float value) =>
        Do("LogEvent with value", () => GameAnalyticsBinding.GameAnalyticsSendCustomEvent(Join(parameters), value));

    public static void LogProgressionEvent(GAProgressionStatus progressionStatus, string progression1, string progression2, string progression3) =>
        Do("LOG PROGRESSION EVENT", () => GameAnalyticsBinding.GameAnalyticsSendProgressEventWithProgressionStatus(
            (int)progressionStatus, progression1, progression2, progression3));

    public static void LogProgressionEvent(
        GAProgressionStatus progressionStatus, string progression1, string progression2, string progression3, int score) =>
        Do("LOG PROGRESSION EVENT WITH VALUE", () => GameAnalyticsBinding.GameAnalyticsSendProgressEventWithProgressionStatus(
            (int)progressionStatus, progression1, progression2, progression3, score));

    public static void LogResourcessEvent(GAResourceFlowType flowType, string currency, int amount, string itemType, string itemId) =>
        Do("LOG RESOURCESS EVENT", () => GameAnalyticsBinding.GameAnalyticsSendResourcessEvent(
            (int)flowType, currency, amount.ToString(CultureInfo.InvariantCulture), itemType, itemId));

    public static void LogBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, string receipt) =>
        Do("LOG BUSINESS EVENT", () => GameAnalyticsBinding.GameAnalyticsSendBusinessEvent(currency, amount, itemType, itemId, cartType, receipt));

    public static void SetDimension1(GADimensionDef1 value) =>
        Do("SET DIMENSION 1", () => GameAnalyticsBinding.GameAnalyticsSetDimension1($"{value}"));

    public static void SetDimension2(GADimensionDef2 value) =>
        Do("SET DIMENSION 2", () => GameAnalyticsBinding.GameAnalyticsSetDimension2($"{value}"));

    public static void SetDimension3(GADimensionDef3 value) =>
        Do("SET DIMENSION 3", () => GameAnalyticsBinding.GameAnalyticsSetDimension3($"{value}"));

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (parent != null)
            Transform.SetParent(parent);

        if (ids is not [{ } gameKey, { } secretKey, ..])
            return;

        PMLogger.Log("START GAMEANALYTICS INITIALIZE");
        SendDimensions();
        SendCurrencies();
        GameAnalyticsBinding.GameAnalyticsInitializeWithGameKey(gameKey, secretKey);
        initialized.Value = true;
    }

    /// <summary>A missing beginning leaves no mark, a missing middle does.</summary>
    public static string Join(IEnumerable<string> parameters) =>
        parameters.Aggregate("", (text, part) => text == "" ? part : $"{text}:{part}");

    private static void SendDimensions()
    {
        PMLogger.Log("GameAnalyticsProvider.ConfigureDimensions");
        GameAnalyticsBinding.GameAnalyticsConfigureDimensions(Names<GADimensionDef1>(), Names<GADimensionDef2>(), Names<GADimensionDef3>());

        static string Names<T>() where T : struct, Enum => string.Join(';', Enum.GetNames<T>());
    }

    private static void SendCurrencies() => GameAnalyticsBinding.GameAnalyticsConfigureCurrency(
        PluginManager.GetLocalParameter("GA_currencyTypes"), PluginManager.GetLocalParameter("GA_itemTypes"));

    private static void Do(string what, Action send)
    {
        if (!IsInitialized())
            return;

        PMLogger.Log($"GAMEANALYTICS {what}");
        send();
    }
}
