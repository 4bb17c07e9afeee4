using Velmorin.Hosting;

namespace Velmorin.States;

/// <summary>
/// The game as a stack of states. What a state does wrong in its own hooks and tasks is logged, and the switch goes on: nobody
/// waits for ever.
/// </summary>
[RequiredModules]
[InitializeAfterModules(typeof(ILoggerConfiguratorModule))]
public sealed class DefaultStateModule : AsyncCoreModule, IStateModule
{
    private readonly List<IState> stateStack = [];
    private readonly CoreTransitionState transitionState = new();
    private readonly OperationsProgressTracker progressTracker;
    private readonly RequiredScenes scenes;
    private ConfigReader configReader = null!;
    private StateObjects states = null!;
    private FrameTask? switching;

    public DefaultStateModule()
    {
        progressTracker = new OperationsProgressTracker(
            value => EachHandler.Call(ProgressChangedTo, value),
            () => EachHandler.Call(OperationCompleted));
        scenes = new RequiredScenes(() => EachHandler.Call(ScenesWereUpdated));
        Active = CurrentState = transitionState;
    }

    public IState Active { get; private set; }

    public IState CurrentState { get; private set; }

    public IReadOnlyList<IState> StateStack => stateStack;

    public bool IsSwitchingState { get; private set; }

    public float Progress => progressTracker.Progress;

    public event StateSwitchAction? ActiveStateWillChange;

    public event StateSwitchAction? ActiveStateChanged;

    public event Action? ScenesWereUpdated;

    public event Action? StateWasLoaded;

    public event Action? StartFailed;

    public event Action<float>? ProgressChangedTo;

    public event Action? OperationCompleted;

    public void Run()
    {
        Scenes.Active = Core.Scene;
        string firstState = configReader.Config.initialState;
        Log.InfoFormat("Starting Core state machine. Current scene: '{0}'", Core.Scene.Name);
        if (firstState == "")
            EachHandler.Call(StartFailed);
        else
            Log.InfoFormat("Initializing default state ({1}) for scene {0}.", Core.Scene.Name, firstState);

        Active = CurrentState = firstState == "" ? new CoreIdleState() : new CoreInitState();
        stateStack.Add(Active);
        if (firstState != "")
            SwitchState(firstState);
    }

    public void SwitchState(string stateKey, LoadingWindowBehaviour loadingWindowBehaviour) =>
        SwitchState(stateKey, null, loadingWindowBehaviour);

    public void SwitchState(
        string stateKey,
        Action<IState>? enterStateCallback = null,
        LoadingWindowBehaviour loadingWindowBehaviour = LoadingWindowBehaviour.Default) =>
        TrySwitch(stateKey, state => enterStateCallback?.Invoke(state), loadingWindowBehaviour);

    public T? SwitchState<T>(
        Action<T>? enterStateCallback = null,
        LoadingWindowBehaviour loadingWindowBehaviour = LoadingWindowBehaviour.Default)
        where T : State
    {
        string key = configReader.GetStateKeyForType(typeof(T), false);
        return key == "" ? null : TrySwitch(key, state => enterStateCallback?.Invoke((T)state), loadingWindowBehaviour) as T;
    }

    public void ReloadCurrentState(
        LoadingWindowBehaviour loadingWindowBehaviour = LoadingWindowBehaviour.Default,
        Action? callback = null)
    {
        if (IsSwitchingState)
            Log.Error("Can't switch state, because is currently in state switching progress");
        else if (Active is SubState or not State)
            Log.Error("Can't reload state, as the current active state is a substate");
        else if (configReader.GetStateData(Active.Key) is { } data)
            StartSwitch((State)Active, data, true, _ => callback?.Invoke(), loadingWindowBehaviour);
    }

    public void EnterSubstate(string stateKey, Action<ISubState>? leaveSubstateCallback = null) =>
        TryEnter(stateKey, leaveSubstateCallback);

    public T? EnterSubstate<T>(Action<T>? leaveSubstateCallback = null) where T : SubState
    {
        string key = configReader.GetStateKeyForType(typeof(T), true);
        return key == "" ? null : TryEnter(key, state => leaveSubstateCallback?.Invoke((T)state)) as T;
    }

    public void UnloadSubtate(string key)
    {
        if (states.FindSubstate(key) is { } substate)
            UnloadSubtate(substate);
    }

    public void UnloadSubtate(ISubState substate)
    {
        if (substate is not SubState known)
        {
            Log.ErrorFormat("Invalid substate type. Substate has to be of type '{0}'", typeof(SubState).FullName);
            return;
        }

        Core.BehaviourHost.StartTask(UnloadAlone(known));
    }

    public void ProcessBackRequest() => (Active as State)?.ProcessBackRequest();

    public void Shutdown(Action callback)
    {
        if (callback == null)
            throw new ArgumentNullException(nameof(callback), "Callback is required when using shutdown method!");

        switching?.Stop();
        progressTracker.Clear();
        StartSwitch(new CoreInitState(), new StateData(), true, _ => callback(), LoadingWindowBehaviour.Default, isLast: true);
    }

    /// <summary>Takes a sub-state that leaves off the stack; the state below becomes active again.</summary>
    internal void FinalizeSubstate(SubState substate)
    {
        if (stateStack.Count == 0)
            return;

        if (stateStack[^1] != substate)
            Log.Warning("State that is called to leave is not top substate! Makre sure it is intended");

        if (!stateStack.Remove(substate) || stateStack.Count == 0)
            return;

        var next = stateStack[^1];
        Guard(() => substate.OnExit(next as State));
        SwitchActiveState(substate, next, deactivateLast: true, callEnter: false);
    }

    protected override void Initialize(Action<bool> callback)
    {
        configReader = new ConfigReader();
        states = new StateObjects(configReader);
        callback(true);
    }

    protected override void Deinitialize(Action callback) => callback();

    private State? TrySwitch(string key, Action<State> callback, LoadingWindowBehaviour behaviour)
    {
        if (IsSwitchingState)
        {
            Log.ErrorFormat("Can't switch state to {0}, because is currently in state switching progress", key);
            return null;
        }

        if (configReader.Config.IsDefaultConfig)
        {
            Log.Error("Used config is default config. Please make sure you have a config created, before using State Machine.");
            return null;
        }

        if (states.Get(key, false) is not { } state || configReader.GetStateData(key) is not { } data)
            return null;

        StartSwitch(state, data, false, callback, behaviour);
        return state;
    }

    private void StartSwitch(
        State newState,
        StateData data,
        bool releaseScenes,
        Action<State> callback,
        LoadingWindowBehaviour behaviour,
        bool isLast = false) =>
        Start(newState, progress => ProcessStateSwitch(newState, data, releaseScenes, callback, behaviour, isLast, progress));

    private SubState? TryEnter(string key, Action<ISubState>? leaveCallback)
    {
        if (IsSwitchingState)
        {
            Log.Error("Can't enter substate, because is currently in state switching progress");
            return null;
        }

        if (states.Get(key, true) is not SubState substate || configReader.GetSubstateData(key) is not { } data)
            return null;

        substate.StateModule = this;
        if (leaveCallback != null)
            CallOnceOnLeave(substate, leaveCallback);

        Start(substate, progress => ProcessEnterSubstate(substate, data, progress));
        return substate;
    }

    /// <summary>An aborted sub-state does not leave; its next stay must not call the old callback.</summary>
    private static void CallOnceOnLeave(SubState substate, Action<ISubState> callback)
    {
        substate.WillLeave += Leaving;
        substate.WillAbort += Forget;

        void Leaving(ISubState state)
        {
            Forget(state);
            callback(state);
        }

        void Forget(ISubState state)
        {
            substate.WillLeave -= Leaving;
            substate.WillAbort -= Forget;
        }
    }

    /// <summary>Runs a switch or an entry. However it ends, the next one is possible afterwards.</summary>
    private void Start(State newState, Func<CumulativeProgress, IEnumerator<Wait>> steps)
    {
        IsSwitchingState = true;
        var progress = progressTracker.RegisterOperation();
        var task = Core.BehaviourHost.StartTask(steps(progress));
        if (!task.IsDone)
            switching = task;

        task.Done += _ =>
        {
            progressTracker.UnregisterOperation(progress);
            if (task.Error == null)
                return;

            if (Active == transitionState)
                SwitchActiveState(null, newState, deactivateLast: false, callEnter: true);

            IsSwitchingState = false;
        };
    }

    private IEnumerator<Wait> ProcessStateSwitch(
        State newState,
        StateData data,
        bool releaseScenes,
        Action<State> callback,
        LoadingWindowBehaviour behaviour,
        bool isLast,
        CumulativeProgress progress)
    {
        AbortSubStates();
        var lastState = Active == transitionState ? null : Active as State;
        bool isFirst = lastState is CoreInitState;
        Active = transitionState;
        if (lastState != null && !stateStack.Remove(lastState))
            Log.Error("Top state in stack is incorrect");

        bool showsWindow = behaviour == LoadingWindowBehaviour.ForceShow
            || behaviour == LoadingWindowBehaviour.Default && data.showLoadingWindow;
        if (showsWindow && isFirst)
            Guard(() => Core.UI.DefinedWindows.LoadingWindow.ShowWithoutTransition());
        else if (showsWindow)
            yield return Own(ShowLoadingWindow);

        EachHandler.Call(ActiveStateWillChange, handler => handler(lastState, newState));
        bool isUnloaded = false;
        if (lastState != null)
        {
            var lastData = configReader.GetStateData(lastState.Key) ?? new StateData();
            Guard(() => lastState.BecameInactive(newState));
            Guard(() => lastState.OnExit(newState));
            yield return Own(lastState.ProcessUnload);
            scenes.Release(lastData.scenes);
            if (releaseScenes || lastData.releaseScenesBeforeLoadingNewState)
            {
                yield return Wait.For(scenes.Update(progress.StartSubprogress(0.3f), lastData.clearMemoryImmediately));
                progress.FinishSubprogress();
                Guard(lastState.Unloaded);
                isUnloaded = true;
            }

            if (!lastData.reuseInstanceObject)
                states.Remove(lastState);
        }

        if (isLast)
            scenes.ReleaseAll();

        if (progress.Progress < 0.3f)
            progress.Progress = 0.3f;

        yield return Wait.For(UnloadSubstates(data, isLast));
        yield return Wait.For(scenes.LoadNew(data.scenes, data.activeSceneIndex, progress.StartSubprogress(0.4f)));
        progress.FinishSubprogress();
        if (lastState != null && !isUnloaded)
            Guard(lastState.Unloaded);

        yield return Wait.For(ProcessStateLoad(newState));
        yield return Wait.For(PreloadSubstates(data, isFirst, progress.StartSubprogress(0.3f)));
        progress.FinishSubprogress();

        if (showsWindow && (data.automaticallyHideLoadingWindow || behaviour == LoadingWindowBehaviour.ForceShow))
            Guard(() => Core.UI.DefinedWindows.LoadingWindow.Hide());

        // Closed before the state becomes active: it may ask for the next switch right there.
        progressTracker.UnregisterOperation(progress);
        SwitchActiveState(lastState, newState, deactivateLast: false, callEnter: true);
        Guard(() => callback(newState));
    }

    private IEnumerator<Wait> ProcessEnterSubstate(SubState substate, SubStateData data, CumulativeProgress progress)
    {
        if (data.showLoadingWindow)
            yield return Own(ShowLoadingWindow);

        if (!substate.HasResourcesLoaded)
        {
            yield return Wait.For(scenes.LoadNew(data.scenes, -1, progress.StartSubprogress(1)));
            progress.FinishSubprogress();
            yield return Wait.For(ProcessStateLoad(substate));
        }

        if (data.showLoadingWindow)
            Guard(() => Core.UI.DefinedWindows.LoadingWindow.Hide());

        progressTracker.UnregisterOperation(progress);
        SwitchActiveState(Active, substate, deactivateLast: true, callEnter: true);
    }

    private IEnumerator<Wait> ProcessStateLoad(State state)
    {
        yield return Own(state.ProcessLoad);
        EachHandler.Call(StateWasLoaded);
        yield return Wait.For(Memory.Release());
        Guard(state.Loaded);
    }

    private IEnumerator<Wait> PreloadSubstates(StateData data, bool isFirst, CumulativeProgress progress)
    {
        var loaded = configReader.Config.subStates
            .Where(substate => isFirst && substate.preloadOnApplicationStart || IsKeptBy(data, substate.key))
            .Select(substate => (State: states.Get(substate.key, true), substate.scenes))
            .Where(substate => substate.State is { HasResourcesLoaded: false })
            .ToList();
        foreach (var (_, names) in loaded)
            scenes.Lock(names);

        foreach (var (state, _) in loaded)
        {
            // The first round loads the scenes of all.
            yield return Wait.For(scenes.LoadNew([], -1, progress.StartSubprogress(1f / loaded.Count)));
            progress.FinishSubprogress();
            yield return Wait.For(ProcessStateLoad(state!));
        }
    }

    private IEnumerator<Wait> UnloadSubstates(StateData newData, bool isLast)
    {
        foreach (var substate in states.SubStates)
        {
            var data = configReader.GetSubstateData(substate.Key);
            bool isKept = data?.preloadOnApplicationStart == true || IsKeptBy(newData, substate.Key);
            if (!isKept || isLast)
                yield return Wait.For(Unload(substate, data));
        }
    }

    private IEnumerator<Wait> UnloadAlone(SubState substate)
    {
        yield return Wait.For(Unload(substate, configReader.GetSubstateData(substate.Key)));
        var progress = progressTracker.RegisterOperation();
        yield return Wait.For(scenes.Update(progress, false));
        progressTracker.UnregisterOperation(progress);
    }

    private IEnumerator<Wait> Unload(SubState substate, SubStateData? data)
    {
        Log.InfoFormat("Unloading substate {0}", substate.Key);
        if (substate.HasResourcesLoaded)
            scenes.Release(data?.scenes ?? []);

        states.Remove(substate);
        yield return Own(substate.ProcessUnload);
    }

    private void AbortSubStates()
    {
        while (stateStack.Count > 0 && stateStack[^1] is SubState top)
        {
            stateStack.RemoveAt(stateStack.Count - 1);
            Guard(top.Abort);
            var next = stateStack.Count > 0 ? stateStack[^1] : transitionState;
            Guard(() => top.OnExit(next as State));
            Active = next;
        }

        if (stateStack.Count > 1)
            Log.Error("All substates has been aborted, but there is unexpected amount of states left in the stack");
    }

    private void SwitchActiveState(IState? last, IState next, bool deactivateLast, bool callEnter)
    {
        var lastState = last as State;
        if (next is not State newState)
        {
            Log.ErrorFormat(
                "Invalid state type. State is of type '{0}' but only '{1}' is supported.", next.GetType().FullName, typeof(State).FullName);
            return;
        }

        // What comes while an activity covers the game goes beneath it, and is told when the activity has ended.
        bool isQuiet = stateStack.Count > 0 && stateStack[^1] is ActivitySubstate cover && cover != newState;
        if (isQuiet && !stateStack.Contains(newState))
            stateStack.Insert(stateStack.Count - 1, newState);
        else if (!isQuiet && (stateStack.Count == 0 || stateStack[^1] != newState))
            stateStack.Add(newState);

        if (!isQuiet && deactivateLast)
        {
            EachHandler.Call(ActiveStateWillChange, handler => handler(lastState, newState));
            if (lastState != null)
                Guard(() => lastState.BecameInactive(newState));
        }

        if (newState is not SubState)
            CurrentState = newState;

        if (!isQuiet)
            Active = newState;

        IsSwitchingState = false;
        if (!isQuiet)
            EachHandler.Call(ActiveStateChanged, handler => handler(lastState, newState));

        if (callEnter)
            Guard(() => newState.OnEnter(lastState));

        if (isQuiet)
            return;

        Guard(() => newState.BecameActive(lastState));
        Log.InfoFormat("Switched active state to {0}", newState.Key);
    }

    private static IEnumerator<Wait> ShowLoadingWindow()
    {
        yield return new WaitForWindowShow(Core.UI.DefinedWindows.LoadingWindow);
    }

    private static bool IsKeptBy(StateData data, string substateKey) =>
        data.substatesConfig.Exists(substate => substate.key == substateKey);

    /// <summary>A task that others have written, such as a state's own. It ends alone when it fails.</summary>
    private static FrameTask Own(Func<IEnumerator<Wait>> routine)
    {
        return Core.BehaviourHost.StartTask(Run());

        IEnumerator<Wait> Run()
        {
            yield return Wait.For(routine());
        }
    }

    private static void Guard(Action hook) => EachHandler.Call(hook);
}
