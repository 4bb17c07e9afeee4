using Garage;
using Velmorin.Items;

namespace NewGarage;

/// <summary>Shows the player's vehicle of one kind, and leads to the garage where it stands.</summary>
public class OpenGarageButton : Behaviour
{
    /// <summary>Which vehicle the button stands for.</summary>
    public GarageVehicleTypeID activeVehicle = null!;

    /// <summary>Its picture.</summary>
    public PictureWidget? spriteRenderer;

    /// <summary>Where the way back leads.</summary>
    [KeyOf(KeyKind.Window)]
    public string windowName = "";

    /// <summary>The player stays in the garage of this kind.</summary>
    public bool disableSwitchingGarages;

    /// <summary>None: whatever he chose last.</summary>
    public VehicleInfo.VehicleType vehicleType;

    /// <summary>Takes the colour of the garage.</summary>
    public Widget? backgroundFrame;
    public Button buttonScript = null!;

    /// <summary>He has no vehicle for what he wants to drive.</summary>
    public SceneObject? lockedFrame;
    public SceneObject? unlockedFrame;

    /// <summary>Takes the player's choice of this kind.</summary>
    public void SwitchButtons()
    {
        var config = GarageConfigDataManager.Instance.Config;
        string? own = vehicleType == VehicleInfo.VehicleType.None ? config.LastSelectedVehicleId : config.GetSelectedVehicleId(vehicleType);
        if (own != null && (vehicleType == VehicleInfo.VehicleType.None || GarageManager.Instance?.FindGarageWithCar(own, false) == true))
            activeVehicle.vehicleId = own;

        ShowPicture();
    }

    public void SetVehicleType(VehicleInfo.VehicleType type)
    {
        if (vehicleType != type)
            AdShow.AdOther();

        vehicleType = type;
        SwitchButtons();
    }

    [Callable]
    public void OpenGarage()
    {
        if (GarageManager.Instance is not { } garage)
            return;

        bool isOfKind = vehicleType == VehicleInfo.VehicleType.None || TypeOf(activeVehicle.vehicleId) == vehicleType;
        if (isOfKind && garage.FindGarageWithCar(activeVehicle.vehicleId, false))
            garage.FindGarageWithCar(activeVehicle.vehicleId, true);
        else if (garage.FindGarageWithOldType(vehicleType, true))
            garage.FindGarageWithCar(garage.CurrentCarID, true); // the first one of its garage comes onto the platform

        if (windowName == WindowKeys.MainMenu)
            Core.UI.GetWindow<NewMenuWindow>()?.OpenGarage();
        else
            garage.OpenGarage(disableSwitchingGarages, windowName);

        AdShow.AdCom();
    }

    public void ShowEnabled(bool enable)
    {
        unlockedFrame?.Active = enable;
        lockedFrame?.Active = !enable;
    }

    protected override void Started()
    {
        var played = GameplaySettings.VehicleId;
        Listen(() => played.ValueChanged += HandlePlayed, () => played.ValueChanged -= HandlePlayed);
        if (GarageManager.Instance == null)
            Listen(() => GarageManager.GarageManagerInitialized += HandleGarage, () => GarageManager.GarageManagerInitialized -= HandleGarage);
    }

    protected override void Switched(bool on)
    {
        if (on)
            HandleGarage();
    }

    private static VehicleInfo.VehicleType? TypeOf(string? id) => ItemsGroup<VehicleInfo>.GetItem(id)?.vehicleType;

    private void HandleGarage()
    {
        buttonScript.Interactive = GarageManager.Instance != null;
        SwitchButtons();
    }

    private void HandlePlayed(string? id)
    {
        if (TypeOf(id) is not { } type || vehicleType != VehicleInfo.VehicleType.None && vehicleType != type)
            return;

        activeVehicle.vehicleId = id!;
        ShowPicture();
    }

    private void ShowPicture()
    {
        if (!IsWorking)
            return;

        spriteRenderer?.Picture = VehicleImageSingleton.Instance.GetSpriteOfCar(activeVehicle.vehicleId);
        if (GarageManager.Instance is { } garage)
            backgroundFrame?.Color = garage.GetGarageColor(activeVehicle.vehicleId);
    }
}
