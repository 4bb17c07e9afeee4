using Velmorin.UI;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>Writes the title of the chosen mission pack into the label beside it.</summary>
public class SetGameModeName : Behaviour
{
    protected override void Started()
    {
        GameplaySettings.MissionPack.ValueChanged += Write;
        Write(GameplaySettings.MissionPack.Value);
    }

    protected override void Destroyed()
    {
        if (Core.Data != null)
            GameplaySettings.MissionPack.ValueChanged -= Write;
    }

    private void Write(MissionPack? pack)
    {
        if (pack != null)
            Object.Get<Label>()?.SetText(pack.PackNameLocaleKey);
    }
}
