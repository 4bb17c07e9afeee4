using GameStateRecording;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>All that the driver sees during the whole level. The level shows and hides its content.</summary>
public sealed class InstrumentsWindow : HudWindow
{
    private GameManager? level;
    private GameStateRecorder? recorder;

    // Beside the switches.
    public PointsSign engineSign = new();
    public PointsSign seatbeltSign = new();
    public PointsSign headLightsSign = new();
    public PointsSign wipersSign = new();
    public PointsSign leftBlinkerSign = new();
    public PointsSign rightBlinkerSign = new();

    /// <summary>Shakes the button that winds time back, and shows words that point to it.</summary>
    public Effect? rewindButton;
    public Effect? rewindHint;

    protected override void Initialize()
    {
        base.Initialize();
        level = GameManager.Instance;
        if (level != null)
        {
            level.EndGameAnimationStarted += HideNews;
            level.GameRestart += HideNews;
            level.LevelPreload += HideNews;
        }

        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += HandleRecorder;
        if (ComfortPoints.Instance is not { } points)
            return;

        (points.timeRewindButton, points.timeRewindHint) = (rewindButton, rewindHint);

        (points.engineSign, points.seatbeltSign, points.headLightsSign) = (engineSign, seatbeltSign, headLightsSign);
        (points.wipersSign, points.leftBlinkerSign, points.rightBlinkerSign) = (wipersSign, leftBlinkerSign, rightBlinkerSign);
    }

    protected override void Destroyed()
    {
        level.Alive()?.EndGameAnimationStarted -= HideNews;
        level.Alive()?.GameRestart -= HideNews;
        level.Alive()?.LevelPreload -= HideNews;
        recorder.Alive()?.StateChanged -= HandleRecorder;
        base.Destroyed();
    }

    /// <summary>What is taken back was never said, and how it is taken back he knows now.</summary>
    private void HandleRecorder(GameStateRecorder.RecorderState state)
    {
        if (state is GameStateRecorder.RecorderState.Rewinding or GameStateRecorder.RecorderState.ForcingRewind)
            HideNews();
    }

    /// <summary>What was said about the run is over with it.</summary>
    private void HideNews()
    {
        if (rewindHint is { IsPlaying: true })
            rewindHint.Skip();

        foreach (var news in Core.UI.GetWindows<PopupHUD>())
        {
            (news as ComfortPointMessage)?.ClearQueue();
            news.HideWithoutTransition();
        }
    }
}
