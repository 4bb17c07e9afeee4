using Velmorin.Data.Config;
using Velmorin.Plugins.Adverts;
using Velmorin.UI.DefinedWindows;

namespace Velmorin.Advertisements;

/// <summary>The places of the game at which adverts may come. Each names a variant, and the outside configuration says who serves it.</summary>
public class AdvertsConfig : ConfigNode
{
    public const string ConfigKey = "advertisements";

    public override string Key => ConfigKey;

    /// <summary>Whoever owns it sees only adverts that he asks for.</summary>
    public string noAdsStoreItem = "";

    public BannersConfig banners = new();
    public InterstitialsConfig interstitials = new();
    public VideosConfig video = new();
}

public class AdvertConfig
{
    /// <summary>The game's own name for the place.</summary>
    public string key = "";

    public string pmVariant = "";
}

public class BannersConfig
{
    public List<BannerConfig> configs = [];
}

public class BannerConfig : AdvertConfig
{
    public BannerPlacement bannerPlacement = BannerPlacement.BottomCenter;

    /// <summary>It is shown where one of them fits.</summary>
    public List<BannerContext> contexts = [];
}

/// <summary>Where in the game something belongs.</summary>
public class AdvertContext
{
    public bool isEnabled = true;
    public string stateKey = "";
}

public class BannerContext : AdvertContext
{
    public WindowContext uiWindowContext;
    public List<string> excludedWindows = [];
    public List<string> specifiedWindows = [];
}

/// <summary>Which windows matter.</summary>
public enum WindowContext
{
    None = 0,
    ExcludedWindows = 1,
    SpecifiedWindows = 2,
}

public class InterstitialsConfig
{
    public List<InterstitialConfig> configs = [new() { key = "crosspromo", pmVariant = "CROSS_PROMO", interval = 1 }];
}

public class InterstitialConfig : AdvertConfig
{
    /// <summary>Every how many requests one is shown; 0: always.</summary>
    public uint interval;
}

public class VideosConfig
{
    public List<VideoConfig> configs = [];
    public MessageDialogContent failPopup = new();
    public MessageDialogContent cancelPopup = new();
}

public class VideoConfig : AdvertConfig
{
    public bool showFailurePopups = true;
}
