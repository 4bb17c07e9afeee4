using PluginAgents.TarvoAsyncMultiplayer;
using VirovovIror.UI;

namespace VirovovIror.Gameplay;

/// <summary>
/// From the last moment of play to the end screen. A run ends once, and gets there even when points or saving fail.
/// </summary>
internal sealed class LevelEnd(GameManager level)
{
    /// <summary>False before play, while a level is loading, and when it has ended already.</summary>
    public bool IsPossible => level.GameState is GameState.Playing or GameState.CheckingContinue;

    public void Begin(GameResult result)
    {
        if (!IsPossible)
            return;

        level.Decision.Drop();
        level.GameResult = result;
        level.OnGameStateChanged(GameState.EndGameAnimation);
        level.IsGameStarted = false;
        if (Core.UI.GetWindow(WindowKeys.Map) is { IsVisible: true } map)
            map.Hide();

        level.ShowInstruments(false);
        Try(() => level.Score?.CalculatePoints());
        if (level.EndGameAnimation.Alive() is { } animation)
            Try(animation.Play);

        level.OnEndGameAnimationStarted();
        if (level.EndGameAnimation.Alive() is not { IsPlaying: true })
            level.RunTask(ShowEndScreenSoon());
    }

    /// <summary>The animation is over.</summary>
    public void ShowEndScreen()
    {
        if (level.GameState != GameState.EndGameAnimation)
            return;

        // Stars and what they pay are saved together: neither comes without the other.
        Prefs.SaveTogether(() =>
        {
            if (GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer && !TarvoAsyncMultiplayerManager.IsChallengeRunning)
                Try(level.Results.Save);

            level.OnGameStateChanged(GameState.EndGameScreen);
            level.OnGameFinished();
        });
        Levels.LevelDataManager.Instance.DestroyVehicle();
    }

    private IEnumerator<Wait> ShowEndScreenSoon()
    {
        yield return Wait.Frame;
        ShowEndScreen();
    }

    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Journal.Error(error, level);
        }
    }
}
