/// <summary>What the configuration says about one provider.</summary>
public sealed class PMProvider
{
    /// <summary>Sequences of adverts name it by this.</summary>
    public string tag = "";

    public string providerName = "";

    /// <summary>See <see cref="PM.ProviderClasses"/>.</summary>
    public string className = "";

    public PMProviderPriority priority = PMProviderPriority.on_idle;
    public PMProviderType type = PMProviderType.ad;

    /// <summary>Parameters whose values it gets, in this order.</summary>
    public string[] keys = [];

    /// <summary>More tags for the same provider.</summary>
    public string[] alternativeTag = [];

    public bool enableAds = true;
    public bool enableVideo = true;
    public bool enableBanners = true;

    /// <summary>It stands in a waiting list.</summary>
    public bool waitForInit;

    public bool HaveAllFields() => tag != "" && providerName != "" && className != "";
}

/// <summary>When it comes to life.</summary>
public enum PMProviderPriority
{
    on_start = 0,
    on_idle = 1,

    /// <summary>When somebody first asks for it.</summary>
    on_demand = 2,

    never = 3,
}

/// <summary>It also says which consent counts.</summary>
public enum PMProviderType
{
    utility = 1,

    /// <summary>Left out when no sequence names it.</summary>
    ad = 2,

    mix = 3,
}
