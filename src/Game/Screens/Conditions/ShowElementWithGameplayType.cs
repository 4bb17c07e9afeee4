namespace VirovovIror.UI;

/// <summary>In one way of playing: alone or in a match.</summary>
public class ShowElementWithGameplayType : ShowElementWithConditionFullfiled
{
    public GameplayType gameplayType;

    public override bool IsConditionFullfiled() => GameplaySettings.GameplayType.Value == gameplayType;

    protected override void Listen(bool on)
    {
        if (Core.Data == null)
            return;

        if (on)
            GameplaySettings.GameplayType.ValueChanged += HandleChange;
        else
            GameplaySettings.GameplayType.ValueChanged -= HandleChange;
    }

    private void HandleChange(GameplayType type) => SetState();
}
