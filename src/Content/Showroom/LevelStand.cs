using VirovovIror.Gameplay;

namespace Kerbline.Content.Showroom;

/// <summary>A mission as the player meets it: loaded, with his vehicle at the start.</summary>
internal static class LevelStand
{
    /// <param name="level">"pack/mission".</param>
    public static IEnumerator<Wait> Show(string level)
    {
        GameStart.StartFramework(new StartChoice { Mission = level });
        yield return Wait.Until(() => GameManager.Instance is { GameState: GameState.Playing });
    }
}
