using Velmorin.Events;

namespace VirovovIror.Gameplay;

public static class GameplayCommands
{
    /// <summary>At once, without a loading window.</summary>
    [EventMethod]
    public static void RestartGameplay() => GameManager.Instance?.RestartLevel();
}
