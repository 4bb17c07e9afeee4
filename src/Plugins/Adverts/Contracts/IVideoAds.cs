/// <summary>Videos that pay.</summary>
public interface IVideoAds
{
    PMVideoAvailability Availability { get; }

    bool IsVideoEnable { get; set; }

    /// <summary>Points: 1, unless the network says otherwise. The game pays by its own rules.</summary>
    event AdActionInt? VideoWatchedWithSuccessEvent;

    event AdAction? FailWhileWathchingVideoEvent;

    /// <summary>The player left before the end.</summary>
    event AdAction? VideoWatchingCaneceledEvent;

    bool IsVideoAvailable();

    void CacheVideo(string variant);

    /// <summary>Exactly one of the three events follows, never inside the call.</summary>
    void ShowVideoForCoin(string variant);
}

/// <summary>How far <see cref="IVideoAds.IsVideoAvailable"/> can be trusted.</summary>
public enum PMVideoAvailability
{
    instant = 0,

    /// <summary>Only after a load.</summary>
    after_cache = 1,

    impossible_to_verify = 2,
}

/// <summary>Reports about videos under the network's own code.</summary>
public interface IVideoTracking
{
    /// <summary>Code and variant.</summary>
    event AdActionDoubleString? GetVideoRequestEvent;

    event AdActionString? VideoCachedSuccessfulEvent;

    event AdActionString? VideoCachedFailEvent;

    event AdActionString? VideoClickEvent;

    event AdActionString? VideoDisplayEvent;
}

/// <summary>The same for a named place of the network.</summary>
public interface IVideoLocation
{
    bool IsVideoAvailable(string placement);

    void CacheVideo(string variant, string placement);

    void ShowVideoForCoin(string variant, string placement);
}

public interface IManyPlacementsVideo
{
    bool AreAllPlacementCached();
}
