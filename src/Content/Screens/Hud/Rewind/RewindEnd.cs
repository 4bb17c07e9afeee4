using GameStateRecording;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using VirovovIror.Controls;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>After a lost run: until the driver has gone back far enough to drive on, he may end it instead.</summary>
public sealed class RewindEnd : Behaviour
{
    public SceneObject button = null!;

    /// <summary>What the driver can do with his keys: at first only one thing.</summary>
    public SceneObject back = null!;
    public SceneObject both = null!;

    /// <summary>Only who has wished to go back may think better of it.</summary>
    public SceneObject cancel = null!;

    [Callable]
    public void End()
    {
        if (CrashHandling.Instance is not { IsHandlingCrash: true } judge)
            return;

        GameStateRecorder.Instance?.ReturnToPresent(); // the result counts what ended the run
        judge.EndGame();
        GameStateRecorder.Instance?.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
    }

    protected override void Switched(bool on)
    {
        if (!on)
            return;

        var onPad = Array.Find<PadButton>([PadButton.North, PadButton.West, PadButton.Down], static button => !Winds(button));
        var key = new Shortcut(Winds(Keys.Enter) ? Keys.End : Keys.Enter, onPad);
        button.Get<ShortcutReader>()!.shortcut = button.GetInChildren<KeySign>(inactiveToo: true)!.Shortcut = key;
        Frame();
    }

    /// <summary>The driver has chosen it for something that he does now: it must not end his drive.</summary>
    private static bool Winds(InputSource source) => Bindings.UsedBy(source)?.Name
        is DriverActions.Rewind or DriverActions.SteerLeft or DriverActions.SteerRight or DriverActions.Accelerate or DriverActions.Pause;

    protected override void Frame()
    {
        bool isBound = CrashHandling.Instance is { MayDriveOn: false }, isLost = CrashHandling.Instance is { IsHandlingCrash: true };
        (button.Active, back.Active, both.Active, cancel.Active) = (isBound && isLost, isBound, !isBound, !isLost);
    }
}
