using GameStateRecording;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Where time can be wound back.</summary>
public class ShowElementWithGameRecorder : ShowElementWithConditionFullfiled
{
    private GameManager? level;

    public override bool IsConditionFullfiled() => GameStateRecorder.Instance != null && GameStateRecorder.RecordingEnabled;

    protected override void Listen(bool on)
    {
        level ??= GameManager.Instance;
        if (on)
            level?.LevelLoaded += SetState;
        else
            level.Alive()?.LevelLoaded -= SetState;
    }
}
