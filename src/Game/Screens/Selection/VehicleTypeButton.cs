using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>A tab that shows the packs for one kind of vehicle.</summary>
public class VehicleTypeButton : Behaviour
{
    public VehicleInfo.VehicleType Type;

    /// <summary>Its look while its packs are shown, over the resting one.</summary>
    public SceneObject chosenState = null!;

    public void SetTypeFilter(VehicleInfo.VehicleType type) => chosenState.Active = type == Type;
}
