using Velmorin.Hosting;

namespace VirovovIror.Gameplay;

/// <content>What it tells. A listener that fails is logged and keeps neither the others nor the level from going on.</content>
public partial class GameManager
{
    /// <summary>A new manager exists; who starts before it hooks itself on here.</summary>
    public static event Action? InstanceInit { add => instanceInit.Value += value; remove => instanceInit.Value -= value; }

    // In the order in which they come

    /// <summary>Scores of the pack were read again; also in the middle of a drive, when a mission was opened or results came from another computer.</summary>
    public event Action? LevelDataReloaded;

    public event Action? LevelPreload;

    public event Action? ScenryUnloaded;

    /// <summary>Vehicle, trailers and their size are known; the vehicle still stands still.</summary>
    public event Action? VehicleLoaded;

    /// <summary>Everything stands and is visible; play begins two frames later, or when the countdown lets the car go.</summary>
    public event Action? LevelLoaded;

    public event Action? GameStarted;

    /// <summary>Before the old vehicle is destroyed.</summary>
    public event Action? GameRestart;

    public event Action<GameState>? GameStateChanged;

    public event Action<float>? TimePenaltyApplied;

    public event Action? TimeUp;

    public event Action? EndGameAnimationStarted;

    /// <summary>The score is saved, the end screen may come; the vehicle is destroyed right after.</summary>
    public event Action? GameFinished;

    /// <summary>At every pause and resume.</summary>
    public Action<bool>? onPauseChanged;

    public Action<bool>? onMultiplayerPauseChanged;

    // Raisers, for the manager itself and for a stand-in level in tests

    protected internal void OnLevelDataReloaded() => EachHandler.Call(LevelDataReloaded);

    protected internal void OnLevelPreload() => EachHandler.Call(LevelPreload);

    protected internal void OnSceneryUnloaded() => EachHandler.Call(ScenryUnloaded);

    protected void OnVehicleLoaded() => EachHandler.Call(VehicleLoaded);

    protected internal virtual void OnLevelLoaded()
    {
        IsLevelLoaded = true;
        AdShow.AdLoadEnd();
        EachHandler.Call(LevelLoaded);
    }

    protected void OnGameStarted() => EachHandler.Call(GameStarted);

    protected internal void OnGameRestart() => EachHandler.Call(GameRestart);

    /// <summary>Stores the state and tells it; an equal state tells nothing.</summary>
    protected internal void OnGameStateChanged(GameState state)
    {
        if (GameState == state)
            return;

        GameState = state;
        EachHandler.Call(GameStateChanged, state);
    }

    protected void OnTimePenaltyApplied(float penalty) => EachHandler.Call(TimePenaltyApplied, penalty);

    protected void OnTimeUp() => EachHandler.Call(TimeUp);

    protected internal void OnEndGameAnimationStarted() => EachHandler.Call(EndGameAnimationStarted);

    protected internal void OnGameFinished() => EachHandler.Call(GameFinished);

    protected static void OnInstanceInit() => EachHandler.Call(instanceInit.Value);

    private static readonly PerRun<Action?> instanceInit = new();
}
