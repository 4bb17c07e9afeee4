namespace PM;

// Providers that the configuration keeps away: from a device, from old or new versions, or altogether.
public abstract partial class PlatformPluginManager
{
    private const string OrNewer = ">";

    /// <summary>Tags that are never made on this system.</summary>
    protected string[] BlockedProviders { get; private set; } = [];

    /// <summary>False: it has something that is switched on, or offers no adverts at all. What is off is switched off in it.</summary>
    private static bool CheckThatProviderIsDisabled(IProvider provider, PMProvider data)
    {
        if (provider is IAdsProvider)
            provider.IsProviderEnable = data.enableAds;

        if (provider is IBannerProvider banners)
            banners.IsBannerEnable = data.enableBanners;

        if (provider is IVideoAds videos)
            videos.IsVideoEnable = data.enableVideo;

        bool offersAny = provider is IAdsProvider or IBannerProvider or IVideoAds;
        return offersAny && !(provider is IAdsProvider && data.enableAds || provider is IBannerProvider && data.enableBanners
            || provider is IVideoAds && data.enableVideo);
    }

    /// <summary>When the layer becomes ready, and with each later configuration. Nobody comes back before the next start.</summary>
    private void ExcludePlugins()
    {
        foreach (var (tag, devices) in Pairs("PM_EXCLUDE_PROVIDER_BY_DEVICE"))
        {
            if (devices.Split(',').Any(device => device == GetDeviceTypeString() || device == GetDeviceType().ToString()))
                providers.ExcludeProvider(tag);
        }

        foreach (string tag in GetRemoteParameter("PM_EXCLUDE_PROVIDERS").SplitWithoutEmpty(';'))
            providers.ExcludeProvider(tag);

        (string Kind, string Version)[] versions =
            [("IOS", PMNativeUtils.GetOSVersionString()), ("APP", PMNativeUtils.GetAppVersion()), ("PM", PMVersion.Version)];
        foreach (string type in (string[])["", "_VIDEO", "_BANNER"])
        {
            foreach (var (kind, version) in versions)
                ExcludePlugins(type, $"PM_EXCLUDE{type}_PROVIDER_WITH_{kind}_VERSION", ParseVersion(version));
        }
    }

    private void ExcludePlugins(string type, string key, int[] current)
    {
        foreach (var (name, version) in Pairs(key))
        {
            bool isFromThere = name.Length > 1 && name.StartsWith(OrNewer, StringComparison.Ordinal);
            string tag = isFromThere ? name[1..] : name;
            int order = CompareVersion(current, ParseVersion(version));
            if (isFromThere ? order < 0 : order > 0)
                continue;

            if (type == "_VIDEO")
                providers.ExcludeVideoProvider(tag);
            else if (type == "_BANNER")
                providers.ExcludeBannerProvider(tag);

            providers.ExcludeAdProvider(tag);
        }
    }

    /// <summary>"tag-value;tag-value". Others are left out.</summary>
    private IEnumerable<(string Tag, string Value)> Pairs(string key) =>
        from entry in GetRemoteParameter(key).SplitWithoutEmpty(';')
        let parts = entry.SplitWithoutEmpty('-')
        where parts.Length == 2
        select (parts[0], parts[1]);
}
