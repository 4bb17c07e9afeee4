using PM;
using Velmorin.Hosting;

namespace Velmorin.Plugins.Social;

/// <summary>Asks the player what he thinks of the game. Whoever asks hears the next answer, whatever it was to.</summary>
public sealed class Rating : IRating
{
    private Action<bool>? ratingCallback;

    public event Action? RatingPageOpened;

    public event Action? RatingPopupOpened;

    public event Action? RatingSuccess;

    public event Action? RatingFail;

    public void Initialize()
    {
        PluginManager.RateThisAppSuccessEvent += HandleSuccess;
        PluginManager.RateThisAppFailEvent += HandleFail;
    }

    public void Deinitialize()
    {
        PluginManager.RateThisAppSuccessEvent -= HandleSuccess;
        PluginManager.RateThisAppFailEvent -= HandleFail;
    }

    public bool IsAvailable() => PluginManager.CanShowRateThisApp();

    public void ShowRatePopup(Action<bool>? callback)
    {
        ratingCallback = callback; // first: the answer may come at once
        PluginManager.ShowRateThisApp();
        EachHandler.Call(RatingPopupOpened);
    }

    /// <summary>Nobody can see what he does there, so this alone is no answer.</summary>
    public void OpenRatePage(Action<bool>? callback)
    {
        ratingCallback = callback;
        PluginManager.DisplayAppReviewPage(Core.Plugins.Config.GetParameter("appId", "") ?? "");
        EachHandler.Call(RatingPageOpened);
    }

    private void HandleSuccess() => Tell(true, RatingSuccess);

    private void HandleFail() => Tell(false, RatingFail);

    private void Tell(bool hasRated, Action? listeners)
    {
        var callback = ratingCallback;
        ratingCallback = null;
        callback?.Invoke(hasRated);
        EachHandler.Call(listeners);
    }
}
