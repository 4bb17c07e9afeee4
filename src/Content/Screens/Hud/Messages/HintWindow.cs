using GameStateRecording;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Knows the keys and sides that a hint may name, see <see cref="HintWords"/>.</summary>
public sealed class HintWindow : PopupHUD
{
    /// <summary>What a lesson has written there to stay: text keys.</summary>
    private (string Header, string Info) staying = ("", "");

    public override void ShowMessage(string headerKey, string infoKey, bool autoHide)
    {
        staying = autoHide ? ("", "") : (headerKey, infoKey);
        info?.SetParameters(HintWords.Now());
        base.ShowMessage(headerKey, infoKey, autoHide);
    }

    /// <summary>What was said on the way does not matter any more when the vehicle has parked.</summary>
    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Core.UI.WindowHidden += NameAnew, () => Core.UI?.WindowHidden -= NameAnew);
        Object.Add<SettingsRecorder>().Remember(() => IsHidden ? ("", "") : staying, GoBack);
        if (GameManager.Instance is { } level)
            Listen(() => level.EndGameAnimationStarted += HideWithoutTransition, () => level.EndGameAnimationStarted -= HideWithoutTransition);
    }

    /// <summary>The player may have chosen other keys, another language or the other side of the road.</summary>
    private void NameAnew(IWindow window)
    {
        if (window.Key == WindowKeys.Settings)
            info?.SetParameters(HintWords.Now());
    }

    /// <summary>A rewind takes all words away. Those that stood there then come again: nobody would say them a second time.</summary>
    private void GoBack((string Header, string Info) then)
    {
        if (then == ("", ""))
        {
            if (!autoHide)
                HideWithoutTransition();
        }
        else if (IsHidden || staying != then)
        {
            ShowMessage(then.Header, then.Info, autoHide: false);
        }
    }
}
