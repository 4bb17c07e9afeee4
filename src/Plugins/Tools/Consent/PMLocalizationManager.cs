using System.Globalization;
using System.Text.Json;
using Velmorin.Hosting;

namespace PM.Utils;

/// <summary>
/// Where the player lives, as far as it matters for his data. A phone's network knows it best, then the service, then the system's region;
/// when nobody knows, the strictest rules hold. Found out anew in each run.
/// </summary>
public sealed class PMLocalizationManager : Behaviour
{
    public const string Unknown = "Unknown";

    private const string NoCountry = "901"; // a network of no country

    /// <summary>Countries where players are asked before their data is used, with the other names that some of them go by.</summary>
    private const string EuCountries =
        "AT BE BG HR CH CY CZ DK EE FI FR DE EL GR HU IE IS IT LI LV LT LU MT NL NO PL PT RO SK SI ES SE UK GB GF GP MQ YT MF RE GI AX MC SM VA AD";

    /// <summary>The same as networks number them, with some of overseas regions.</summary>
    private const string EuNetworks =
        "202 204 206 208 212 213 214 216 219 222 225 226 228 230 231 232 234 238 240 242 244 246 247 248 260 262 266 268 270 272 274 278 280 "
        + "284 292 293 295 308 310 334 609 647";

    private string byIp = "", network = "", region = "";
    private bool isReady;

    /// <summary>The service has answered, or will not.</summary>
    public static bool IsReady => live.Value is { isReady: true };

    /// <summary>What is known is enough to ask for consents, or to leave it.</summary>
    public static bool IsReadyForConsent => live.Value is { } manager && (manager.isReady || manager.network is not ("" or NoCountry));

    public static bool IsInEu => live.Value is { } manager && IsInEU(manager.network, manager.byIp, manager.region);

    /// <summary>Of the phone's network; empty: there is none.</summary>
    public static string MccCode => live.Value?.network ?? "";

    /// <summary>Two capitals, "Unknown", or empty until the service has answered.</summary>
    public static string CountryByIp => live.Value?.byIp ?? "";

    public static string DeviceRegion => live.Value?.region ?? "";

    public static event AdAction? LocalizationManagerReadyEvent { add => ready.Value += value; remove => ready.Value -= value; }

    public static bool IsInEU(string network, string byIp, string region)
    {
        if (network is not ("" or NoCountry))
            return EuNetworks.Split(' ').Contains(network);

        string country = byIp is "" or Unknown ? region : byIp;
        return country == "" || EuCountries.Split(' ').Contains(country);
    }

    public void Initialize()
    {
        live.Value = this;
        (network, region) = (PMNativeUtils.GetMCC(), Device.Region);
        RunTask(AskService());
    }

    private static float GetTimeout()
    {
        const float usual = 5;
        return float.TryParse(PluginManager.GetParameter("PM_LOCALIZATION_TIMEOUT"), NumberStyles.Float, CultureInfo.InvariantCulture, out float limit)
            ? limit
            : usual;
    }

    private IEnumerator<Wait> AskService()
    {
        yield return Wait.EndOfFrame; // the configuration is read meanwhile
        double start = Clock.RealNow;
        float limit = GetTimeout(); // 0 or less: none
        yield return Wait.Until(() => ServiceAddress.Current != null || IsLate());
        WebCall? call = null;
        if (ServiceAddress.Current is { } service)
        {
            call = Web.Send(new WebRequest(service + "geo/me") { SizeLimit = 1000 });
            yield return Wait.Until(() => call.IsDone || IsLate());
        }

        byIp = call is not { IsDone: true } ? region : call.Error == null ? CountryIn(call.Result!.Text) : Unknown;
        isReady = true;
        PMLogger.Log("PMLocalizationManager localization from ip is ready");
        EachHandler.Call(ready.Value, handler => handler());

        bool IsLate() => limit > 0 && Clock.RealNow - start >= limit;
    }

    private static string CountryIn(string answer)
    {
        try
        {
            using var document = JsonDocument.Parse(answer);
            return document.RootElement.TryGetProperty("country", out var country) && country.GetString() is { Length: > 0 } code ? code : Unknown;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return Unknown;
        }
    }

    private static readonly PerRun<PMLocalizationManager?> live = new();
    private static readonly PerRun<AdAction?> ready = new();
}
