using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>Shows its object for some vehicles only, or for all others. Looks again at each level: the scenery may stay.</summary>
public class EnableObjectForVehicle : Behaviour
{
    /// <summary>Ids.</summary>
    public string[] vehicles = [];
    public bool disableForSelected;

    protected override void Created()
    {
        Object.Active = IsWanted;
        if (GameManager.Instance is { } level)
            Listen(() => level.LevelPreload += Choose, () => level.LevelPreload -= Choose);
    }

    private bool IsWanted => vehicles.Contains(GameplaySettings.VehicleId.Value) != disableForSelected;

    private void Choose()
    {
        Object.Active = false; // whatever else hides it looks when it comes
        Object.Active = IsWanted;
    }
}
