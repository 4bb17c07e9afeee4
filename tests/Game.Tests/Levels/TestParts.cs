using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Levels;

internal sealed class TestVehicle : Vehicle;

/// <summary>Won when the test says so.</summary>
internal sealed class TestFinish : GameFinishMonitor
{
    public void Win() => EndGame();

    protected override bool CanEndGame() => false;
}

/// <summary>Plays for three frames.</summary>
internal sealed class TestEndAnimation : EndGameAnimation
{
    private FrameTask? playing;

    public override void Play()
    {
        IsPlaying = true;
        playing = RunTask(Run());
    }

    public override void Stop()
    {
        playing?.Stop();
        IsPlaying = false;
    }

    private IEnumerator<Wait> Run()
    {
        yield return Wait.Frames(3);
        IsPlaying = false;
        OnAnimationFinished();
    }
}

/// <summary>Passes bumps over, and keeps the rest open until the test answers.</summary>
internal sealed class TestJudge : CrashHandling
{
    public bool PassesOver { get; set; } = true;

    public int Asked { get; private set; }

    public void Answer(CrashHandlingResult result) => OnShouldGameEnd(result);

    public override void HandleCrash(CrashContext crashContext, float startHandlingDelay = 0)
    {
        Asked++;
        if (PassesOver)
            Answer(CrashHandlingResult.ContinueGame);
        else
            OnCrashHandlingStarted();
    }

    public override void HandleContinue() => Asked++;
}
