using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>The first screen of a new player, for stores that want one: without a yes there is no game. The answer is kept, and asked for once.</summary>
public sealed class JPrivacyPolicy : StandardWindow, IBackRequestHandler
{
    /// <summary>His answer is saved so.</summary>
    public const string AnswerKey = "Agree to the privacy policy";

    private const string agreed = "Agreed";

    public static bool IsAgreed => Prefs.GetText(AnswerKey) == agreed;

    /// <summary>The way is free.</summary>
    public event Action? Opened;

    /// <summary>The whole of it.</summary>
    [Callable]
    public void showPP() => AdShow.AdYscl();

    [Callable]
    public void onEnter()
    {
        Prefs.Set(AnswerKey, agreed);
        Prefs.SaveLater();
        openGame();
    }

    /// <summary>Declines, and leaves.</summary>
    [Callable]
    public void onExit() => AdShow.AdQuit();

    /// <summary>Refusing is as easy as agreeing.</summary>
    public void ProcessBackRequest() => onExit();

    private void openGame() => Opened?.Invoke();
}
