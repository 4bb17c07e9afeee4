using Velmorin.UI;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>Writes the number of the running mission into the label beside it; for one without a number its name.</summary>
public class SetLevelName : Behaviour
{
    private GameManager? level;

    protected override void Started()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Write;
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Write;

    private void Write()
    {
        string name = GameplaySettings.Mission.Value?.missionName ?? "";
        if (int.TryParse(name.Replace("level", "", StringComparison.Ordinal), out int number))
            Object.Get<Label>()?.SetTextDirectly($"{number}");
        else
            Object.Get<Label>()?.SetText(name);
    }
}
