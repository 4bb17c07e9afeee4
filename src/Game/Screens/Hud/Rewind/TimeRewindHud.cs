using GameStateRecording;
using Velmorin.UI;
using VirovovIror.Controls;

namespace VirovovIror.UI;

/// <summary>There exactly while the player winds time. Takes no focus: he winds with his driving keys.</summary>
public class TimeRewindHud : HudWindow
{
    private GameStateRecorder? recorder;

    protected override void Initialize()
    {
        base.Initialize();
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += Follow;
    }

    protected override void Destroyed()
    {
        recorder.Alive()?.StateChanged -= Follow;
        base.Destroyed();
    }

    private void Follow(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Rewinding)
        {
            Hide();
            return;
        }

        Show();
        if (Core.UI.GetTopHistoryWindow() == null)
            InputManager.SetProfileState(ProfileState.Gameplay); // after a crash nobody drives, and the keys may belong to the screens
    }
}
