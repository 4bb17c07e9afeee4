using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>When the pack has a mission after this one.</summary>
public class ShowElementWithNextLevelAvailable : ShowElementWithConditionFullfiled
{
    private GameManager? heard;

    public override bool IsConditionFullfiled() =>
        GameManager.Instance is { } level && !string.IsNullOrEmpty(level.GetNextLevelName("", level.LevelIndex));

    protected override void Listen(bool on)
    {
        heard ??= GameManager.Instance;
        if (on)
            heard?.LevelLoaded += SetState;
        else
            heard.Alive()?.LevelLoaded -= SetState;
    }
}
