using Velmorin.States;
using Velmorin.UI;

namespace Velmorin;

/// <summary>
/// Covers the game while something outside has the player: enters a sub-state of its own, then shows the activity window. A
/// switch of states takes both down for its time and gets them back afterwards.
/// </summary>
[InitializeAfterModules(typeof(ILoggerConfiguratorModule), typeof(IStateModule), typeof(IUIModule))]
public sealed class ActivityModule : AsyncCoreModule, IActivityModule
{
    private readonly Semaphore entered = new();
    private ActivityConfig config = new();
    private ISubState? activitySubstate;
    private Action<bool>? enterCallback;
    private Action<bool>? exitCallback;
    private bool enterWithTransition;
    private bool isEntering;

    /// <summary>The sub-state was asked for and is still loading.</summary>
    private bool isSubstateComing;

    /// <summary>The sub-state is entered as soon as the states have settled.</summary>
    private bool isAwaitingStateTransition;
    private bool wasActivitySubstateAborted;

    public bool IsEntered => entered.IsLocked;

    private static IWindow ActivityWindow => Core.UI.DefinedWindows.ActivityWindow;

    public void Enter(bool withTransition = true, Action<bool>? callback = null)
    {
        Log.Info("Activity Enter");
        enterWithTransition = withTransition;
        entered.Raise();
        if (entered.Value > 1)
        {
            Log.InfoFormat("Activity was already entered. Raising entered state to '{0}'", entered.Value);
            if (isEntering)
                enterCallback += callback;
            else
                callback?.Invoke(true);

            return;
        }

        isEntering = true;
        enterCallback += callback;
        if (!Core.States.IsSwitchingState)
            EnterSubstate();
        else if (!isSubstateComing)
            isAwaitingStateTransition = true;
    }

    public void Exit(bool withTransition = true, Action<bool>? callback = null)
    {
        Log.Info("Activity Exit");
        if (entered.IsUnlocked)
        {
            callback?.Invoke(false);
            Exceptions.Throw(new InvalidOperationException("Trying to exit Activity when it was not entered"));
            return;
        }

        exitCallback += callback;
        entered.Release();
        if (entered.IsLocked)
        {
            Log.InfoFormat("Activity entered state released. Current entered state is '{0}'", entered.Value);
            return;
        }

        if (isAwaitingStateTransition)
        {
            isAwaitingStateTransition = wasActivitySubstateAborted = false;
            FinishEntering(false);
            FinishExiting(true);
            return;
        }

        var left = activitySubstate;
        if (withTransition)
            ActivityWindow.Hide(() => Leave(true), () => Leave(false));
        else
            ActivityWindow.HideWithoutTransition(() => Leave(true), () => Leave(false));

        void Leave(bool isHidden)
        {
            if (isHidden || entered.IsUnlocked)
                left?.Leave();

            FinishExiting(isHidden);
        }
    }

    protected override void Initialize(Action<bool> callback)
    {
        config = Core.Config.GetDeserializedContainer<ActivityConfig>(ActivityConfig.ConfigKey);
        Core.States.ActiveStateChanged += StatesOnActiveStateChanged;
        Core.Plugins.System.DisableAllTouches += OnTouchesDisabled;
        Core.Plugins.System.EnableAllTouches += OnTouchesEnabled;
        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        Core.States.ActiveStateChanged -= StatesOnActiveStateChanged;
        Core.Plugins.System.DisableAllTouches -= OnTouchesDisabled;
        Core.Plugins.System.EnableAllTouches -= OnTouchesEnabled;
        callback();
    }

    private void OnTouchesDisabled() => Enter();

    private void OnTouchesEnabled() => Exit();

    /// <summary>Whoever waits is told false when there is no such sub-state.</summary>
    private void EnterSubstate()
    {
        isSubstateComing = true;
        Core.States.EnterSubstate(config.activitySubstateKey);
        if (Core.States.IsSwitchingState || activitySubstate != null)
            return;

        isSubstateComing = false;
        Log.ErrorFormat(
            "Activity Substate in activity config is not configured. Check ActivityConfig. (It names '{0}')",
            config.activitySubstateKey);
        FinishEntering(false);
    }

    private void StatesOnActiveStateChanged(IState? previous, IState? active)
    {
        if (Core.States.IsSwitchingState || Core.IsDeinitializing)
            return;

        if (isAwaitingStateTransition)
        {
            isAwaitingStateTransition = false;
            if (wasActivitySubstateAborted)
                ActivityWindow.ShowWithoutTransition();

            wasActivitySubstateAborted = false;
            EnterSubstate();
        }
        else if (active is ISubState subState && subState.Key == config.activitySubstateKey)
        {
            OnSubstateActive(subState);
        }
    }

    private void OnSubstateActive(ISubState subState)
    {
        bool wasAskedFor = isSubstateComing;
        isSubstateComing = false;
        if (activitySubstate != subState)
        {
            activitySubstate = subState;
            subState.WillAbort -= ActivitySubstateOnWillAbort;
            subState.WillAbort += ActivitySubstateOnWillAbort;
        }

        if (entered.IsUnlocked)
        {
            if (!wasAskedFor)
            {
                Log.Warning("Activity Substate became active without use of Core.Activity module. This is not recommended." +
                    "Use 'Core.Activity.Enter' instead of manipulating ActivitySubstate yourself.");
                return;
            }

            // Everybody has left again while the sub-state was loading. It goes once the states have settled.
            FinishEntering(false);
            Core.BehaviourHost.InvokeAfterRealtime(() => LeaveUnlessNeeded(subState), 0);
            return;
        }

        if (!isEntering)
            return;

        if (enterWithTransition)
            ActivityWindow.Show(() => FinishEntering(true), Fail);
        else
            ActivityWindow.ShowWithoutTransition(() => FinishEntering(true), Fail);

        void Fail()
        {
            if (wasActivitySubstateAborted)
            {
                FinishEntering(false); // the cover comes back with the next state
                return;
            }

            if (entered.IsLocked)
                Log.Error("Something is interfeering with ActivityWindow while Activity is using it. This should never happen!");

            FinishEntering(false);
            subState.Leave();
        }
    }

    private void LeaveUnlessNeeded(ISubState subState)
    {
        if (entered.IsUnlocked && Core.States.Active == subState)
            subState.Leave();
    }

    private void ActivitySubstateOnWillAbort(ISubState subState)
    {
        activitySubstate = null;
        if (entered.IsUnlocked)
            return;

        Log.Info("ActivitySubstate is being aborted. It will be resumed once next state is loaded.");
        isAwaitingStateTransition = wasActivitySubstateAborted = true;
        ActivityWindow.HideWithoutTransition();
    }

    private void FinishEntering(bool result)
    {
        isEntering = false;
        Take(ref enterCallback)?.Invoke(result);
    }

    private void FinishExiting(bool result) => Take(ref exitCallback)?.Invoke(result);

    /// <summary>Handlers may enter or exit again, so the list is empty before they run.</summary>
    private static Action<bool>? Take(ref Action<bool>? callbacks)
    {
        var taken = callbacks;
        callbacks = null;
        return taken;
    }
}
