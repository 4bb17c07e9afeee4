using System.Globalization;
using Velmorin.Serialization.Json;
using Velmorin.Utility;

namespace PM;

/// <summary>What only the operating system knows. What a desktop does not have is answered as missing.</summary>
public static class PMNativeUtils
{
    /// <summary>Name of this program in shops.</summary>
    private const string Bundle = "kerbline";

    /// <summary>First number of the system's version; 0: unknown.</summary>
    public static int SystemLevel => PlatformPluginManager.ParseVersion(GetOSVersionString())[0];

    /// <summary>Random, and only for this installation.</summary>
    public static string GetIdForVendor() => Device.Id;

    /// <summary>Cannot be led back to the one above, nor to a person.</summary>
    public static string GetAdvertisingId() => CryptographyUtility.MD5("advertising" + Device.Id);

    /// <summary>The player for the maker's own counts.</summary>
    public static string GetSorvaneId() => CryptographyUtility.MD5(Bundle + CryptographyUtility.MD5(Bundle + GetAdvertisingId()));

    public static bool IsLimitedAdTracking() => ConsentManager.instance?.HasConsent(ConsentType.advertisements) != true;

    /// <summary>The country of the phone's network, as three digits. A desktop has none.</summary>
    public static string GetMCC() => "";

    public static bool IsTablet() => false;

    public static PMDeviceType GetDeviceType() => PMDeviceType.Unknown;

    public static string GetDeviceTypeString() => Device.Model;

    public static string GetAppstoreLang() => Device.Region;

    public static string GetDeviceLang() => Device.LanguageCode;

    /// <summary>Its first two numbers, such as 24.04.</summary>
    public static float GetOSVersion()
    {
        string numbers = string.Join('.', GetOSVersionString().Split('.').Take(2));
        return float.TryParse(numbers, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float version) ? version : SystemLevel;
    }

    public static string GetOSVersionString() => Device.SystemVersion;

    public static string GetBundleIdentifier() => Bundle;

    public static string GetAppVersion() => Application.Version;

    public static string GetBuildVersion() => Application.Version;

    /// <summary>Packaged keys and texts. Empty when there are none, or they cannot be read.</summary>
    public static IReadOnlyDictionary<string, string> GetPlistDict(string filename)
    {
        try
        {
            var container = Json.GetContainerFromJson(Assets.Text(filename) ?? "", filename);
            return container.Properties.ToDictionary(parameter => parameter.Key, parameter => parameter.Value.Value);
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return new Dictionary<string, string>();
        }
    }

    /// <summary>Megabytes that this program uses.</summary>
    public static float GetAppUsedMemory() => Environment.WorkingSet / (float)(1 << 20);

    public static void CopyToClipboard(string text) => Device.Clipboard = text;

    public static string PasteFromClipboard() => Device.Clipboard;

    /// <summary>This very program, and whatever the player owns in it. Nothing else is looked for.</summary>
    public static bool HasAppInstalledById(string appId) =>
        appId == Bundle || appId == PlatformPluginManager.AppId || IOwnThings.Current?.IsOwned(appId) == true;
}
