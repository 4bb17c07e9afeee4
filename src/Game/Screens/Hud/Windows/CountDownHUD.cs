using GameStateRecording;
using Velmorin.Effects;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Multiplayer;

namespace VirovovIror.UI;

/// <summary>3, 2, 1 in real time, before a paused level goes on: until then it rests.</summary>
public class CountDownHUD : HudWindow
{
    private const int first = 3;
    private const string digitSound = "countdown";
    private const string startSound = "countdownStart";

    private FrameTask? counting;
    private bool offersRewind;

    public Label label = null!;

    /// <summary>Brings a digit in, and backwards out.</summary>
    public Effect? effect;

    /// <summary>Seconds that a digit stays fully shown.</summary>
    public float countdownDisplayTime = 0.4f;

    /// <summary>Of 1, 2 and 3.</summary>
    public Color[] colors = [new(0.29f, 0.69f, 0.02f), new(1, 0.66f, 0), new(1, 0, 0)];

    /// <summary>The level's messages know it, too.</summary>
    [Copied(false)]
    public bool CountDownRunning
    {
        get;
        private set
        {
            field = value;
            MessageManager.Instance?.CountDownRunning = value;
        }
    }

    public event Action? CountdownFinished;

    public event Action? CountdownCanceled;

    /// <summary>From the beginning when it runs already.</summary>
    public void PlayCountDown()
    {
        if (MultiplayerModule.useMultiplayer)
        {
            End(CountdownFinished); // nothing has stood still
            return;
        }

        counting?.Stop();
        CountDownRunning = true;
        GameManager.Instance?.RestWhile(this, () => CountDownRunning);
        offersRewind = GameStateRecorder.Instance is { RewindOnDemandActive: true };
        GameStateRecorder.Instance?.RewindOnDemandActive = false;
        counting = RunTask(CountDown());
    }

    public void StopCountDown()
    {
        counting?.Stop();
        effect?.Stop();
        effect?.ResetEffect();
        label.Object.Active = false;
        End(CountdownCanceled);
    }

    protected override void Initialize()
    {
        base.Initialize();
        label.Object.Active = false;
    }

    private static void PlaySound(string key)
    {
        if (Core.Audio.Play(key) is { } sound)
            sound.IgnoreListenerPause = true;
    }

    private IEnumerator<Wait> CountDown()
    {
        label.Object.Active = true;
        for (int digit = first; digit > 0; digit--)
        {
            label.SetTextDirectly(digit.ToString());
            label.Color = colors[digit - 1];
            PlaySound(digitSound);
            effect?.Play();
            yield return Wait.RealSeconds((effect?.DurationTime ?? 0) + countdownDisplayTime);
            effect?.PlayReverse();
            yield return Wait.RealSeconds(effect?.ReverseDurationTime ?? 0);
        }

        PlaySound(startSound);
        effect?.ResetEffect();
        label.Object.Active = false;
        End(CountdownFinished);
    }

    private void End(Action? outcome)
    {
        CountDownRunning = false;
        if (offersRewind)
            GameStateRecorder.Instance?.RewindOnDemandActive = true;

        offersRewind = false;
        EachHandler.Call(outcome);
    }
}
