using Garage;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace NewGarage;

/// <summary>Place of one vehicle in a garage. Its model comes when it is shown for the first time.</summary>
public class GarageVehicle : Behaviour
{
    public enum GarageVehicleState
    {
        Unloaded = 0,
        Hidden = 1,
        Loading = 2,
        Shown = 3,
    }

    /// <summary>A vehicle id.</summary>
    public string vehicleType = "";
    public SceneObject? modelReference;

    /// <summary>Never unloaded.</summary>
    public bool forceToStayLoaded;

    /// <summary>The paint that the player has chosen for it; 0: its own. Saved at once.</summary>
    public int CurrentColorID
    {
        get => GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicleType).currentColorID;
        set
        {
            GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicleType).currentColorID = value;
            GarageConfigDataManager.Instance.SaveGarageConfig();
        }
    }

    public GarageVehicleState currentState { get; private set; }

    /// <param name="lowQuality">There is one model for all.</param>
    public void Show(bool lowQuality)
    {
        currentState = GarageVehicleState.Loading;
        if (modelReference.Alive() is { } known)
            known.Active = true;
        else if (ItemsGroup<VehicleInfo>.GetItem(vehicleType) is { } vehicle
            && Assets.Load<SceneObject>(vehicle.PathToGarageCar) is { } template)
            modelReference = World.Copy(template, Transform);

        currentState = GarageVehicleState.Shown;
    }

    public void Hide()
    {
        if (currentState == GarageVehicleState.Shown)
            modelReference.Alive()?.Active = false;

        currentState = GarageVehicleState.Hidden;
    }

    public void UnloadModel()
    {
        if (forceToStayLoaded)
            return;

        World.Destroy(modelReference);
        modelReference = null;
        currentState = GarageVehicleState.Unloaded;
    }

    protected override void Created()
    {
        if (Transform.ChildCount > 0)
            modelReference ??= Transform.Child(0).Object;
    }
}
