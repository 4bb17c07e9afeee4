namespace VirovovIror.UI;

/// <summary>In free drives.</summary>
public class ShowElementInFreeRoam : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => GameplaySettings.MissionPack.Value is { IsFreeRoam: true };
}
