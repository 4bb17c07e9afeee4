using GameStateRecording;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Knows the keys and sides that a hint may name, see <see cref="HintWords"/>. Nobody reads two things at once: Vera's words step back while a
/// fault is told, and come again.
/// </summary>
public sealed class HintWindow : PopupHUD
{
    /// <summary>A second.</summary>
    private const float fading = 6;

    private PointsNews? news;

    /// <summary>What a lesson has written there to stay: text keys.</summary>
    private (string Header, string Info) staying = ("", "");

    public ElementGroup words = null!;

    public override void ShowMessage(string headerKey, string infoKey, bool autoHide)
    {
        staying = autoHide ? ("", "") : (headerKey, infoKey);
        info?.SetParameters(HintWords.Now());
        showTransitionTime = HalfTimeFor(Core.Locale.GetString(infoKey)); // the label itself still has the last words
        base.ShowMessage(headerKey, infoKey, autoHide);
    }

    protected override bool CanBeRead => base.CanBeRead && words.Opacity == 1;

    protected override void Frame()
    {
        news ??= Core.UI.GetWindow<PointsNews>();
        bool isFaultTold = news is { IsHidden: false, Message.points: < 0 };
        words.Opacity = Maths.MoveTowards(words.Opacity, isFaultTold ? 0 : 1, fading * Clock.Delta);
        base.Frame();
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

    /// <summary>Long words stay for longer.</summary>
    private static float HalfTimeFor(string words)
    {
        const float perLetter = 0.055f, perChineseSign = 3 * perLetter; // seconds
        const char firstChineseSign = '\u2E80';
        return MathF.Max(HintScreen.HalfTime, words.Sum(sign => sign < firstChineseSign ? perLetter : perChineseSign));
    }
}
