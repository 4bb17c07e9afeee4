using GameStateRecording;
using Velmorin.UI;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How many seconds the driver has gone back.</summary>
public sealed class RewoundTime : Behaviour
{
    private int shown = -1;

    public Label label = null!;

    protected override void Frame()
    {
        if (GameStateRecorder.Instance is not { State: GameStateRecorder.RecorderState.Rewinding } recorder || GameManager.Instance is not { } level)
            return;

        int tenths = (int)MathF.Round(10 * (recorder.recordingEndTime - level.ElapsedTime));
        if (tenths == shown)
            return;

        shown = tenths;
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{(tenths == 0 ? "" : "−")}{tenths / 10}.{tenths % 10} s", out int length);
        label.SetText(text[..length]);
    }
}
