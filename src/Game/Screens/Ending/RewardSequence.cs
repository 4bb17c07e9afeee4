using Kerbline.Engine.Input;
using Velmorin.Audio;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>
/// Counts the results of a run in front of the player: points, stamp, medal, coins, best, bonus, rank. All in real time. One press
/// hurries it to its end. Nothing else on the screen answers until then, and whatever happens, it answers afterwards.
/// </summary>
internal sealed class RewardSequence(EndScreenWindow window)
{
    private const float firstWait = 0.2f;
    private const float rankTime = 0.5f; // seconds for a full bar
    private const string step = "lowSound";

    private FrameTask? running;
    private FrameTask? ranking;
    private ICoreAudioSource? ticking;
    private bool skip;
    private bool canSkip;

    public bool IsRunning { get; private set; }

    public void Start()
    {
        Stop();
        IsRunning = true;
        (skip, canSkip) = (false, true);
        Core.UI.GetWindow(WindowKeys.BlockInputModal)?.ShowWithoutTransition();
        running = Core.BehaviourHost.StartTask(Run());
    }

    /// <summary>The player leaves: rank and coins are shown as they are.</summary>
    public void Stop()
    {
        running?.Stop();
        running = null;
        if (ranking is not { IsDone: false })
            return;

        ranking.Stop();
        Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues();
    }

    /// <summary>Once a frame.</summary>
    public void Watch()
    {
        if (canSkip && IsPressed())
            Hurry();
    }

    public void Hurry() => (skip, canSkip) = (true, false);

    /// <summary>Silent in a hurry, and after a free drive.</summary>
    public ICoreAudioSource? Play(string sound)
    {
        if (skip || EndScreenWindow.IsFreeDrive || Core.Audio.Play(sound) is not { } source)
            return null;

        source.IgnoreListenerPause = true;
        return source;
    }

    /// <summary>Lets a number run from one value to another.</summary>
    public FrameTask Count(Label label, int from, int to) => Count(label, from, to, window.textAnimationTime);

    private static FrameTask Count(Label label, int from, int to, float seconds) =>
        Core.BehaviourHost.StartTask(CountUps.AnimateText(from, to, label, Write, seconds, ""));

    /// <summary>With a real minus.</summary>
    private static string Write(float points) => TextUtils.IntFormater(points).Replace('-', '−');

    private static bool IsPressed()
    {
        foreach (var key in (ReadOnlySpan<Keys>)[Keys.Enter, Keys.PadEnter, Keys.Space, Keys.Escape])
        {
            if (Keyboard.WentDown(key))
                return true;
        }

        return TouchScreen.Touches is [.., { Phase: TouchPhase.Began }] // the mouse, too
            || Pads.Current is { } pad && (pad.WentDown(PadButton.South) || pad.WentDown(PadButton.East));
    }

    private static void ShowOwned(int uncounted) =>
        Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)?.UncountedCoins = uncounted;

    private IEnumerator<Wait> Run()
    {
        try
        {
            yield return Rest(firstWait);
            if (window.Score is { } score)
            {
                yield return Wait.For(ShowPoints(score));
                yield return Wait.For(ShowResult(score));
                yield return Wait.For(ShowCoins());
                if (window.IsWon && score.isHighscore)
                    yield return Wait.For(ShowBest(score));

                yield return Wait.For(ShowRank());
                if (window.HasMoreToShow) // else the page is complete, and the next press is meant for a button
                    yield return Rest(window.textAnimationTime);
            }
        }
        finally
        {
            Close();
        }

        window.CheckForLevelOne();
        if (window.reportExplanationEffect != null && EndScreenWindow.IsLesson && window.LevelNumber == 1)
        {
            yield return Rest(window.textAnimationTime);
            yield return Wait.For(Show(window.reportExplanationEffect));
        }
    }

    private IEnumerator<Wait> ShowPoints(IScore score)
    {
        Play(step);
        window.timeScoreLabel.Color = score.finalScore < 0 ? window.colorRed : window.colorGreen;
        Count(window.timeScoreLabel, 0, score.finalScore, skip ? 0 : window.textAnimationTime);
        ticking = Play("pointsTick");
        ticking?.Loop = true;
        if (score.finalScore < 0)
        {
            yield return Fill(window.sliderRed, PropertyKeys.CurrentPointsNegative.Value, window.textAnimationTime / 4);
        }
        else if (score.finalScore > 0 && ComfortPoints.Instance is { goldPoints: > 0 } points)
        {
            float gold = Math.Min(score.finalScore / points.goldPoints, 1);
            float above = Maths.Share(points.goldPoints, Math.Max(points.goldPoints, points.maxPoints), score.finalScore);
            float share = (gold + above) / 2;
            if (window.IsWon)
                Core.BehaviourHost.StartTask(TellStars(window.sliderGreen, share, score.StarCount));

            yield return Fill(window.sliderGreen, share, window.textAnimationTime / 2);
        }

        StopTicking();
    }

    /// <summary>Each star sounds as the bar comes to its part.</summary>
    private IEnumerator<Wait> TellStars(Slider bar, float full, int stars)
    {
        for (int star = 1; star <= stars; star++)
        {
            float place = 0.98f * full * star / stars;
            yield return Wait.Until(() => skip || !bar.IsAlive || bar.value >= place);
            Play($"star_{star}");
        }
    }

    private IEnumerator<Wait> ShowResult(IScore score)
    {
        Play(step);
        if (!window.IsWon)
        {
            yield return Wait.For(Show(window.failStickerEffect));
            yield return Wait.For(Show(window.failEffect));
            yield break;
        }

        yield return Wait.For(Show(window.passStickerEffect));
        if (window.medalEffect != null && score.StarCount > 0)
            Play(score.StarCount switch { 1 => "bronzeMedal", 2 => "silverMedal", _ => "goldMedal" });

        yield return Wait.For(Show(window.medalEffect));
    }

    private IEnumerator<Wait> ShowCoins()
    {
        if (window.EarnedCoins < 1)
            yield break;

        Pay(window.coinsValueLabel, window.EarnedCoins, uncounted: window.EarnedBonus);
        yield return CountInTurn(window.coinsValueLabel, window.EarnedCoins);
    }

    private IEnumerator<Wait> ShowBest(IScore score)
    {
        if (window.Level?.CurrentScoreData is { } saved)
        {
            bool isFirst = score.isFirst || window.IsFirstWin; // what came before were only tries
            int best = isFirst ? score.finalScore : saved.ScoreBest;
            window.personalBestLabel.Color = best < 0 ? window.colorRed : window.colorGreen;
            Count(window.personalBestLabel, isFirst ? 0 : score.prevScore, best, skip ? 0 : window.textAnimationTime);
        }

        Play(step);
        if (window.newTopScoreEffect == null)
            yield return Rest(window.textAnimationTime);

        yield return Wait.For(Show(window.newTopScoreEffect));
        if (window.EarnedBonus >= 1)
            yield return Wait.For(ShowBonus());

        if (window.beatItEffect == null || score.StarCount < 3 || !(ComfortPoints.Instance?.maxPoints > score.finalScore))
            yield break;

        Play(step);
        yield return Wait.For(Show(window.beatItEffect, quickly: EndScreenWindow.IsFreeDrive));
    }

    private IEnumerator<Wait> ShowBonus()
    {
        if (window.bonusGoldEffect != null)
            Play(step);

        yield return Wait.For(Show(window.bonusGoldEffect, quickly: EndScreenWindow.IsFreeDrive));
        Pay(window.bonusValueLabel, window.EarnedBonus, uncounted: 0);
        yield return CountInTurn(window.bonusValueLabel, window.EarnedBonus);
        window.bonusGoldBlinkEffect?.Play();
    }

    private void Pay(Label counted, int coins, int uncounted)
    {
        Play("goldReward");
        ShowOwned(uncounted);
        if (!skip)
            window.OnCoinsPaid(counted, coins);
    }

    /// <summary>In a hurry nobody waits for the bar. A loss brings nothing, and so has nothing to show.</summary>
    private IEnumerator<Wait> ShowRank()
    {
        if (!window.IsWon || Core.GetModule<ExperienceModule>() is not { } experience)
            yield break;

        ranking = Core.BehaviourHost.StartTask(experience.ExperienceAnimation(window.NewRanks, rankTime));
        yield return Wait.Until(() => skip || ranking.IsDone);
    }

    /// <summary>A missing one takes no time.</summary>
    private IEnumerator<Wait> Show(Effect? effect, bool quickly = false)
    {
        if (effect == null)
            yield break;

        if (!skip && !quickly)
        {
            effect.Play();
            yield return Rest(effect.DurationTime);
        }

        if (skip || quickly)
            effect.Skip();
    }

    private Wait Fill(Slider bar, float share, float seconds)
    {
        var filling = Core.BehaviourHost.StartTask(CountUps.AnimateComfortBar(share, skip ? 0 : seconds, bar));
        return Wait.Until(() => skip || filling.IsDone);
    }

    private Wait CountInTurn(Label label, int value)
    {
        var counting = Count(label, 0, value, skip ? 0 : window.textAnimationTime);
        return Wait.Until(() => skip || counting.IsDone);
    }

    /// <summary>Seconds of real time, or until the player is in a hurry.</summary>
    private Wait Rest(float seconds)
    {
        double end = Clock.RealNow + seconds;
        return Wait.Until(() => skip || Clock.RealNow >= end);
    }

    private void StopTicking()
    {
        ticking?.Loop = false;
        ticking = null;
    }

    private void Close()
    {
        StopTicking();
        IsRunning = false;
        if (!Core.IsInitialized)
            return;

        ShowOwned(uncounted: 0);
        Core.UI.GetWindow(WindowKeys.BlockInputModal)?.HideWithoutTransition();
        if (EndScreenWindow.IsFreeDrive)
            window.FreeRideFailState?.Play();
    }
}
