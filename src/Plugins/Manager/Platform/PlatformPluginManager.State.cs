namespace PM;

// Where the player is. While he drives nothing is loaded and no provider starts.
public abstract partial class PlatformPluginManager
{
    private PMGameState gameState = PMGameState.main_menu;

    public virtual void SetGameState(PMGameState state)
    {
        if (state == PMGameState.gameplay && GetRemoteParameter("PM_DISABLE_GAMEPLAY_STATE") == "TRUE")
            state = PMGameState.main_menu;

        if (gameState == state)
            return;

        gameState = state;
        if (state != PMGameState.gameplay)
            CacheForPauses();
    }

    public PMGameState GetGameState() => gameState;

    public void SetInGameplay(bool inGameplay) { }

    /// <summary>Our own promotions are loaded between two drives.</summary>
    private void CacheForPauses()
    {
        const string own = "AA";
        if (providers.GetProviders().GetValueOrDefault(own) is not ICachedInterstitial provider)
            return;

        provider.CacheInterstitial("save");
        RunTask(WaitBeforeActivityIsEnd(PMActivityTracker.StartTrackPluginActivityAndGetId(PMActivityType.cache_interstitial, own)));
    }
}
