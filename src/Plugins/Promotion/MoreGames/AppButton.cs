using PM;
using Velmorin.UI;

/// <summary>Beside a button: leads to a thing that is promoted, or into it when the player has it.</summary>
public abstract class AppButton : Behaviour
{
    private const string Campaign = "more_games";

    /// <summary>Empty while there is nothing on it.</summary>
    public abstract string appId { get; }

    protected bool isInstalled => PluginManager.AppIsInstalled(appId);

    /// <summary>For buttons.</summary>
    [Callable]
    public virtual void OnSubmit()
    {
        Core.Plugins.Tracking.LogEvent("MoreGames DisplayStore", new Dictionary<string, string> { ["appId"] = appId });
        if (appId == "")
        {
            PMLogger.Log("[Tarvo More Games] Was about to show app in the store, but the app id is null!");
            return;
        }

        if (isInstalled)
            AndroidUtilitiesManager.Instance.OpenApp(appId);
        else
            PluginManager.DisplayAppInStore(appId, Campaign, PlatformPluginManager.AppId);

        // It lies in this very game: the window would stand before it.
        if (IOwnThings.Current?.Knows(appId) == true)
            Object.GetInParents<TarvoMoreGamesWindowManager>()?.OnMoreGamesClosed();
    }
}
