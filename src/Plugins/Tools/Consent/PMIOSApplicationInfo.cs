using System.Text.Json;
using Velmorin.Hosting;
using Velmorin.Utility;

namespace PM;

/// <summary>
/// Which other programs of the maker stand on this computer: each tells a service, and reads what the others have told. Only where the
/// parameter "app_info_server" names one ("own": the game's service), and only for players who agree to figures.
/// </summary>
public sealed class PMIOSApplicationInfo : Behaviour
{
    private const string ServerKey = "app_info_server", Own = "own";
    private const string LastListKey = "PM_LastInstallList", RegisteredKey = "PM_WasInstallationRegistered";
    private const int MostBytes = 100_000;

    private HashSet<string> installedApps = [];

    public static PMIOSApplicationInfo? instance => live.Value.Alive();

    /// <summary>The list is as new as it can be: no question is on its way.</summary>
    public static bool RegisteredAppsUpdated => instance is not { isAsking: true };

    public static event PMAction? RegisteredAppsUpdatedEvent { add => updated.Value += value; remove => updated.Value -= value; }

    private bool isAsking;

    public static bool AppIsInstalled(string appId) => instance?.installedApps.Contains(appId) ?? false;

    public static void UpdateRegisteredApps() => instance?.Begin();

    protected override void Created()
    {
        live.Value = this;
        installedApps = [.. Prefs.GetText(LastListKey).SplitWithoutEmpty(';')];
        ConsentManager.instance!.ConsentsReadyEvent += Begin;
        ServiceAddress.Changed += Begin;
    }

    protected override void Destroyed() => ServiceAddress.Changed -= Begin;

    private static string Server => PluginManager.GetParameter(ServerKey) is var wanted && wanted == Own ? ServiceAddress.Current?.TrimEnd('/') ?? "" : wanted;

    private void Begin()
    {
        isAsking = Server != "" && ConsentManager.instance!.HasConsent(ConsentType.analytics);
        if (isAsking)
            RunTask(RegisterAndRead());
        else
            Finish();
    }

    private IEnumerator<Wait> RegisterAndRead()
    {
        if (Prefs.GetInt(RegisteredKey) == 0)
            yield return Wait.For(RegisterAppInstallation());

        yield return Wait.For(UpdateInstalledApps());
        Finish();
    }

    private static string ThisDevice => CryptographyUtility.MD5(PMNativeUtils.GetAdvertisingId());

    private static IEnumerator<Wait> RegisterAppInstallation()
    {
        string device = ThisDevice, app = PMNativeUtils.GetBundleIdentifier();
        var registration = Send($"register?D={device}&A={app}&r={CryptographyUtility.MD5($"{device}_{app}_")}");
        yield return registration;
        if (Read(registration) != null)
            Prefs.Set(RegisteredKey, 1);
    }

    private IEnumerator<Wait> UpdateInstalledApps()
    {
        string device = ThisDevice;
        var list = Send($"read?D={device}&r={CryptographyUtility.MD5($"{device}_")}");
        yield return list;
        if (Read(list) is { } apps)
        {
            installedApps = [.. apps];
            Prefs.Set(LastListKey, string.Join(';', apps));
        }
    }

    private void Finish()
    {
        isAsking = false;
        EachHandler.Call(updated.Value, handler => handler());
    }

    private static WebCall Send(string question) => Web.Send(new WebRequest($"{Server}/cpdev/{question}") { SizeLimit = MostBytes });

    /// <summary>Null: it was not done. What names no programs gives an empty list.</summary>
    private static string[]? Read(WebCall call)
    {
        try
        {
            using var answer = JsonDocument.Parse(call.Error == null ? call.Result!.Text : "{}");
            if (!answer.RootElement.TryGetProperty("Ss", out var isDone) || !isDone.GetBoolean())
                return null;

            return answer.RootElement.TryGetProperty("Data", out var about) && about.ValueKind == JsonValueKind.Object && about.TryGetProperty("As", out var apps)
                ? [.. apps.EnumerateArray().Select(app => app.GetString() ?? "")]
                : [];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            PMLogger.LogWarning($"WWW error: {e.Message}");
            return null;
        }
    }

    private static readonly PerRun<PMIOSApplicationInfo?> live = new();
    private static readonly PerRun<PMAction?> updated = new();
}
