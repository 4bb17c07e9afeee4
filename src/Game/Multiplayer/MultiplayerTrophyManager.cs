using Velmorin;

namespace VirovovIror.Multiplayer;

/// <summary>
/// The clock of trophy events, the same for all players, and the places of trophies. No event runs until its loop is built; whoever
/// shows events can listen already.
/// </summary>
public class MultiplayerTrophyManager : ICoreModule
{
    /// <summary>Null before the start of the framework.</summary>
    public static MultiplayerTrophyManager? Instance => Core.GetModule<MultiplayerTrophyManager>();

    /// <summary>An event runs, and this player takes part.</summary>
    public static bool EventRunning { get => isRunning.Value; protected set => isRunning.Value = value; }

    /// <summary>He takes part in the present event; who comes in its last third waits for the next.</summary>
    public static bool EnabledLocally { get => isEnabled.Value; protected set => isEnabled.Value = value; }

    public static event Action<bool>? EventRunningStateChanged { add => changed.Value += value; remove => changed.Value -= value; }

    public bool IsInitialized { get; private set; }

    /// <summary>Seconds; each frame of a match.</summary>
    public event Action<float>? TimeToNextEventUpdated;

    /// <summary>Seconds; below 0 in the pause.</summary>
    public event Action<float>? TimeToEventEndUpdated;

    public void Initialize() => IsInitialized = true;

    public void Deinitialize() => IsInitialized = false;

    /// <summary>Tells everybody where each trophy is.</summary>
    /// <param name="delay">Real seconds.</param>
    public void RefreshTrophiesWithDelay(float delay) { }

    /// <summary>The master's times hold; the event goes on.</summary>
    /// <param name="duration">Seconds of an event.</param>
    /// <param name="cycle">Seconds of event and pause.</param>
    public void SynchronizeTime(float duration, float cycle) { }

    private static readonly PerRun<bool> isRunning = new();
    private static readonly PerRun<bool> isEnabled = new();
    private static readonly PerRun<Action<bool>?> changed = new();
}
