using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>Hands mark-up to the library that plays it. Its answers go to <see cref="PMTagsManager"/>.</summary>
public static class PMTagsBinding
{
    /// <param name="placement">By which its news name it.</param>
    /// <param name="tag">The mark-up.</param>
    /// <param name="pays">The player asks for it himself.</param>
    public static void LoadTag(string placement, string tag, bool pays)
    {
        PMLogger.Log($"PMTagsBinding LoadInterstitial {placement}: {tag.Length} signs");
        library.Value.Load(placement, pays ? AdvertKind.Video : AdvertKind.Interstitial);
    }

    /// <summary>Only one that is ready.</summary>
    public static void ShowTag(string placement)
    {
        PMLogger.Log($"PMTagsBinding ShowInterstitial {placement}");
        library.Value.Show(placement);
    }

    public static bool IsTagReady(string placement) => library.Value.IsReady(placement);

    private static readonly PerRun<TagLibrary> library = new(() => new("MZ", nameof(PMTagsManager), nameof(PMTagsManager.TagDisplayDidSuccedd)));
}
