using Velmorin.Hosting;

namespace PM;

// The player leaves and comes back. Minimising counts, and whatever covers the whole game; another window in front does not.
public abstract partial class PlatformPluginManager
{
    private float configRefreshDelay = 10; // minutes

    /// <summary>He was really away.</summary>
    protected void OnBackFromBackground()
    {
        SetNumber("PM_CONFIG_REFRESH_DELAY", ref configRefreshDelay);
        if (xmlUrl != "" && (Clock.RealNow - lastConfigRefresh) / 60 > configRefreshDelay)
            RefreshConfig();

        EachHandler.Call(BackFromBackgroundEvent, handler => handler());
    }
}
