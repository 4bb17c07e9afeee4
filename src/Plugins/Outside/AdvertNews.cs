namespace Kerbline.Plugins.Outside;

/// <summary>What a network tells about one of its units.</summary>
public enum AdvertNews
{
    /// <summary>A banner is on the screen now.</summary>
    Loaded,
    LoadFailed,

    /// <summary>It was loaded, and has become too old.</summary>
    Expired,
    Opened,
    Clicked,

    /// <summary>Seen to its end: what it pays is earned.</summary>
    Completed,

    /// <summary>The player has closed it before.</summary>
    Left,

    ShowFailed,
}

public enum AdvertKind
{
    Interstitial,

    /// <summary>One that pays.</summary>
    Video,
    Banner,

    /// <summary>A list of tasks that pay.</summary>
    Offers,
}
