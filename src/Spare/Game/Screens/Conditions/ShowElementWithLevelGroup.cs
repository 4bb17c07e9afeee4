using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>In one mission pack.</summary>
public class ShowElementWithLevelGroup : ShowElementWithConditionFullfiled
{
    /// <summary>Name of the pack.</summary>
    public string levelGroup = "";

    public override bool IsConditionFullfiled() => GameplaySettings.MissionPack.Value?.PackName == levelGroup;

    protected override void Listen(bool on)
    {
        if (Core.Data == null)
            return;

        if (on)
            GameplaySettings.MissionPack.ValueChanged += HandleChange;
        else
            GameplaySettings.MissionPack.ValueChanged -= HandleChange;
    }

    private void HandleChange(MissionPack? pack) => SetState();
}
