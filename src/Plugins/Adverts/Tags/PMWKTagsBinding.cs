using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>Hands addresses of adverts to the library that plays them in a page. Its answers go to <see cref="PMWKTagsManager"/>.</summary>
public static class PMWKTagsBinding
{
    /// <param name="url">Of the advert.</param>
    /// <param name="type">"interstitial" or "video"; its news name it so.</param>
    public static void LoadTag(string url, string type)
    {
        PMLogger.Log($"PMWKTagsBinding LoadInterstitial: {url} : {type}");
        library.Value.Load(type, type == "video" ? AdvertKind.Video : AdvertKind.Interstitial);
    }

    /// <summary>Only one that is ready.</summary>
    public static void ShowTag(string type)
    {
        PMLogger.Log($"PMWKTagsBinding ShowTag: {type}");
        library.Value.Show(type);
    }

    public static bool IsTagReady(string placement) => library.Value.IsReady(placement);

    private static readonly PerRun<TagLibrary> library = new(() => new("MZ", nameof(PMWKTagsManager), nameof(PMWKTagsManager.TagDisplayDidSucceed)));
}
