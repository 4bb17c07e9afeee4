using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>When the next mission of the pack is open.</summary>
public class ShowElementWithUnlockedNextLevel : ShowElementWithConditionFullfiled
{
    private GameManager? heard;

    public override bool IsConditionFullfiled() =>
        GameManager.Instance is { } level
            && level.CurrentModeScoreData.ElementAtOrDefault(level.LevelIndex + 1) is { LevelState: not LevelState.Locked };

    protected override void Listen(bool on)
    {
        heard ??= GameManager.Instance;
        if (on)
        {
            heard?.GameFinished += SetState;
            heard?.LevelDataReloaded += SetState;
        }
        else
        {
            heard.Alive()?.GameFinished -= SetState;
            heard.Alive()?.LevelDataReloaded -= SetState;
        }
    }
}
