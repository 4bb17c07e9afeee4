using GameStateRecording;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;
using State = GameStateRecording.GameStateRecorder.RecorderState;

namespace Kerbline.Content.Tests.Screens;

/// <summary>The player winds time with his own keys, and pays for it in the end.</summary>
public sealed class TakingItBack : IDisposable
{
    private readonly HeadlessHost game =
        new(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = "DrivingLicense/level01" }) });

    public TakingItBack()
    {
        Assert.True(game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.Intro }, limit: 60));
        game.Input.Tap(Keys.Enter); // read
        game.StepSeconds(0.6f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TwoWishesAreFreeAndThenEndlessOnesAreSold()
    {
        game.Input.Tap(Keys.E);
        game.Input.Press(Keys.W);
        game.StepSeconds(4);
        game.Input.Release(Keys.W);
        OpenAndCloseWithoutCost();
        for (int left = 2; left > 0; left--)
        {
            Assert.Equal(left, Rules.RewindsLeft);
            float before = Level.ElapsedTime;
            game.Input.Press(Keys.Backspace); // held, it goes back at once
            game.StepSeconds(0.6f);
            game.Input.Release(Keys.Backspace);
            game.Step(2);
            Assert.InRange(before - Level.ElapsedTime, 0.5f, 4);
            game.Input.Tap(Keys.W);
            game.StepSeconds(4); // slow at first
            Assert.Equal((State.Recording, 1), (Recorder.State, Clock.Scale));
        }

        game.Input.Tap(Keys.Backspace);
        Assert.True(game.StepUntil(() => IsAsked, limit: 1));
        Assert.Equal(0, Clock.Scale);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(0.5f);
        Assert.Equal((false, 1, State.Recording), (IsAsked, Clock.Scale, Recorder.State));

        Core.Store.AddCurrency(1500);
        game.Input.Tap(Keys.Backspace);
        Assert.True(game.StepUntil(() => IsAsked, limit: 1));
        Core.UI.GetWindow<Velmorin.UI.ModalWindow>(WindowKeys.TimeRewindOnDemand)!.Object.Get<UnlimitedRewindFromStore>()!.BuyUnlimitedRewind();
        Assert.True(game.StepUntil(() => Recorder.State == State.Rewinding, limit: 1));
        Assert.Equal((null, ""), (Rules.RewindsLeft, World.Single<RewindsLeft>()!.label.Text));
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.W);
        game.Step(2);
        Assert.Equal(State.Rewinding, Recorder.State); // he has not gone back yet
        game.Input.Press(Keys.Backspace);
        game.StepSeconds(0.6f);
        game.Input.Release(Keys.Backspace);
        game.Input.Tap(Keys.W);
        game.Step(2);
        Assert.Equal(State.Recording, Recorder.State);
        Assert.Empty(game.Errors);
    }

    /// <summary>Closing the settings lost the run.</summary>
    [Fact]
    public void WhoLooksElsewhereAfterACrashCanStillTakeItBack()
    {
        game.Input.Tap(Keys.E);
        game.StepSeconds(3);
        Level.CallCrashHandling(CrashHandling.CrashContext.CruelCrash);
        game.StepSeconds(1);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Pause);
        game.Input.Tap(Keys.Escape);
        game.StepSeconds(1);
        Assert.Equal((GameState.CheckingContinue, State.Rewinding), (Level.GameState, Recorder.State));
        Assert.Empty(game.Errors);
    }

    private static GameManager Level => GameManager.Instance!;

    private static GameStateRecorder Recorder => GameStateRecorder.Instance!;

    private static CrashHandling Rules => CrashHandling.Instance!;

    private static bool IsAsked =>
        Core.UI.GetCurrentFocusedWindow() is { IsEnabled: true, Key: WindowKeys.TimeRewindOnDemand };

    /// <summary>He has looked back and thinks better of it: the drive goes on where it was.</summary>
    private void OpenAndCloseWithoutCost()
    {
        float before = Level.ElapsedTime;
        game.Input.Press(Keys.Backspace);
        game.StepSeconds(0.6f);
        game.Input.Release(Keys.Backspace);
        Assert.Equal(State.Rewinding, Recorder.State);
        Assert.True(Level.ElapsedTime < before - 0.5f);
        game.Input.Tap(Keys.Escape);
        game.Step(2);
        Assert.Null(Core.UI.GetCurrentFocusedWindow());
        Assert.InRange(Level.ElapsedTime, before, before + 0.2f);
        game.StepSeconds(4);
        Assert.Equal((State.Recording, 1), (Recorder.State, Clock.Scale));
    }
}
