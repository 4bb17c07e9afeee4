namespace VirovovIror.UI;

/// <summary>At some difficulties.</summary>
public class ShowElementWithDifficulty : ShowElementWithConditionFullfiled
{
    public List<string> difficultiesActive = [];

    public override bool IsConditionFullfiled() => difficultiesActive.Contains(GameplaySettings.Difficulty.Value ?? "");

    protected override void Listen(bool on)
    {
        if (Core.Data == null)
            return;

        if (on)
            GameplaySettings.Difficulty.ValueChanged += HandleChange;
        else
            GameplaySettings.Difficulty.ValueChanged -= HandleChange;
    }

    private void HandleChange(string? difficulty) => SetState();
}
