using Velmorin.Advertisements;

namespace VirovovIror.UI;

/// <summary>What the player reads when a clip brings him nothing.</summary>
public static class UnpaidClip
{
    /// <summary>Says nothing about one that he has seen to its end, nor about a second press while the first one brings a clip.</summary>
    public static void Tell(VideoPlaybackResult result)
    {
        if (result != VideoPlaybackResult.Finished && !Core.Activity.IsEntered)
            Core.UI.ShowWindow(result == VideoPlaybackResult.Failed ? WindowKeys.VideoAdNotAvailable : WindowKeys.VideoAdCanceled);
    }
}
