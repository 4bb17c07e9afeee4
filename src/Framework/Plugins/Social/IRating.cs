namespace Velmorin.Plugins.Social;

public interface IRating
{
    void Initialize();

    void Deinitialize();

    bool IsAvailable();

    /// <param name="callback">Told once: whether the player rated.</param>
    void ShowRatePopup(Action<bool>? callback);

    void OpenRatePage(Action<bool>? callback);

    event Action? RatingPageOpened;

    event Action? RatingPopupOpened;

    event Action? RatingSuccess;

    event Action? RatingFail;
}
