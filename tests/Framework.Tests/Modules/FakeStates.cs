using Velmorin;
using Velmorin.States;

namespace Kerbline.Framework.Tests.Modules;

/// <summary>A state module that can do nothing; for tests of the start-up.</summary>
public abstract class FakeStates : AsyncCoreModule, IStateModule
{
    public IState Active => throw new NotSupportedException();

    public IState CurrentState => throw new NotSupportedException();

    public IReadOnlyList<IState> StateStack => [];

    public bool IsSwitchingState => false;

    public float Progress => 0;

    public event StateSwitchAction? ActiveStateWillChange;

    public event StateSwitchAction? ActiveStateChanged;

    public event Action? ScenesWereUpdated;

    public event Action? StateWasLoaded;

    public event Action? StartFailed;

    public event Action<float>? ProgressChangedTo;

    public event Action? OperationCompleted;

    public void Run() { }

    public void SwitchState(string stateKey, Action<IState>? enterStateCallback, LoadingWindowBehaviour loadingWindowBehaviour) { }

    public void SwitchState(string stateKey, LoadingWindowBehaviour loadingWindowBehaviour) { }

    public T? SwitchState<T>(Action<T>? enterStateCallback, LoadingWindowBehaviour loadingWindowBehaviour) where T : State => null;

    public void EnterSubstate(string stateKey, Action<ISubState>? leaveSubstateCallback) { }

    public T? EnterSubstate<T>(Action<T>? leaveSubstateCallback) where T : SubState => null;

    public void UnloadSubtate(string key) { }

    public void UnloadSubtate(ISubState substate) { }

    public void ReloadCurrentState(LoadingWindowBehaviour loadingWindowBehaviour, Action? callback) { }

    public void ProcessBackRequest() { }

    public void Shutdown(Action callback) => callback();

    protected override void Deinitialize(Action callback) => callback();
}
