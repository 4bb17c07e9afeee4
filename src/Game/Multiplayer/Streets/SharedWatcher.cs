using Kerbline.Engine.Drawing;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>
/// Something that lives in the streets of a match: the master's program moves it, all others show it. Nobody needs it any more when none
/// of the players has seen it for a while and none is near.
/// </summary>
public abstract class SharedWatcher : NetworkingViewController
{
    /// <summary>Seconds of game time, and metres.</summary>
    private const float disableWhenInvisibleTime = 10, disableDistance = 100;

    /// <summary>Where it waits for its first state; nobody sees that far down.</summary>
    private static readonly Vector3 nowhere = new(0, -100, 0);

    /// <summary>Real seconds after which it tells again whether it is there.</summary>
    private const float answerPause = 2;

    private SharedAnswer whetherHere = null!; // from Created on
    private bool wasMine;

    protected VisibilityReporter visibilityReporter { get; private set; } = null!; // from Created on

    /// <summary>It was on once: from now on its switches are news.</summary>
    protected bool fullyLoaded { get; private set; }

    protected override void Created()
    {
        wasMine = view.isControlledByMe;
        whetherHere = new SharedAnswer(answerPause, () =>
        {
            if (IsAlive && view.isControlledByMe)
                TellSwitched(Object.Active);
        });
        visibilityReporter = Object.Add<VisibilityReporter>();
        visibilityReporter.Initialize(view, Object.GetInChildren<Drawable>(inactiveToo: true));
        Listen(() => Networking.onMessageRecived += HandleMessage, () => Networking.onMessageRecived -= HandleMessage);
        Listen(() => Networking.masterClientChanged += HandleMaster, () => Networking.masterClientChanged -= HandleMaster);
    }

    protected override void Switched(bool on)
    {
        if (view.isControlledByMe && fullyLoaded)
            TellSwitched(on);

        fullyLoaded = true;
        Desynchronize();
        SetupRigidbody();
        if (on && !view.isControlledByMe)
            myRigidbody.Alive()?.Teleport(nowhere, Quaternion.Identity);
    }

    protected override void Frame()
    {
        if (!view.isControlledByMe || !CanDisable())
            return;

        visibilityReporter.visibleLastTime = Networking.timestamp;
        Disable();
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (!paused)
            ClearBuffer();
    }

    /// <summary>The others must follow.</summary>
    protected abstract void TellSwitched(bool on);

    /// <summary>Back into its pool.</summary>
    protected abstract void Disable();

    /// <summary>This program moves it from now on, from where it is.</summary>
    protected abstract void TakeOver();

    /// <summary>Another program does: this one was away for too long.</summary>
    protected abstract void HandOver();

    protected abstract void HandleMessage(int code, object? value1, object? value2, object? value3);

    /// <summary>Somebody has come who does not know it.</summary>
    protected void AnswerWhetherHere() => whetherHere.Ask();

    private bool CanDisable() => Networking.timestamp - visibilityReporter.visibleLastTime > disableWhenInvisibleTime
        && !PlayersOnRoad.IsAnyNear(Transform.Position, disableDistance);

    private void HandleMaster(IPlayer master)
    {
        bool isLost = wasMine && !view.isControlledByMe;
        wasMine = view.isControlledByMe;
        if (isLost)
        {
            HandOver();
            Desynchronize();
            SetupRigidbody();
        }

        if (master.actorID != Networking.myID)
            return;

        visibilityReporter.visibleLastTime = Networking.timestamp; // nobody could tell for a while
        var velocity = simulatedVelocity;
        SetupRigidbody();
        TakeOver();
        if (Object.Active)
            myRigidbody.Alive()?.Velocity = velocity;
    }
}
