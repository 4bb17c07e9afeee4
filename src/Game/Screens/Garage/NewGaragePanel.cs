using Garage;
using Kerbline.Engine.Interface;
using NewGarage;
using Velmorin.Items;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>The vehicles of one garage as a row. The garage shows the one in its middle.</summary>
public class NewGaragePanel : Behaviour
{
    private List<GarageVehicleTypeID> garageButtonList = [];
    private bool initialized;

    /// <summary>Id of the garage.</summary>
    public string PanelName = "";
    public ScrollRectSnap list = null!;

    /// <summary>Leaves the cameras alone when it shows.</summary>
    [Copied(false)]
    public bool _showFade { get; set; }

    /// <summary>Null for a garage that is not configured.</summary>
    public GarageWindowConfig.GarageWindow? Configuration => ItemsGroup<GarageWindowConfig.GarageWindow>.GetItem(PanelName);

    /// <summary>The card in the middle.</summary>
    public GarageVehicleTypeID? Chosen { get; private set; }

    /// <summary>Told after <see cref="Chosen"/> has changed.</summary>
    public event Action? ChosenChanged;

    public void Init()
    {
        if (initialized)
            return;

        initialized = true;
        list.Initialize();
        garageButtonList = [.. list.Elements.Select(element => element.Object.Get<GarageVehicleTypeID>()!)];
        list.snappedElement += HandleSnapped;
    }

    public bool Holds(string? vehicleId)
    {
        Init();
        return garageButtonList.Exists(card => card.vehicleId == vehicleId);
    }

    /// <summary>Goes to the vehicle; false when it is not in this garage.</summary>
    public bool FindCar(string? vehicleId)
    {
        Init();
        int place = string.IsNullOrEmpty(vehicleId) ? -1 : garageButtonList.FindIndex(card => card.vehicleId == vehicleId);
        if (place >= 0)
            list.SetCurrentElement(place);

        return place >= 0;
    }

    /// <summary>The same with a movement.</summary>
    public void MoveTo(string vehicleId)
    {
        Init();
        list.SetCurrentElementAndMove(garageButtonList.FindIndex(card => card.vehicleId == vehicleId));
    }

    public void Show()
    {
        if (!FindCar(GarageManager.Instance?.CurrentCarID))
            list.SetCurrentElement(0);

        if (_showFade || GarageManager.Instance is not { } garage)
            return;

        garage.MoveCamera();
        garage.SwitchGarageCameras(false, true);
    }

    protected override void Started() => Init();

    private void HandleSnapped(Area element)
    {
        if (element.Object.Get<GarageVehicleTypeID>() is not { } card)
            return;

        Chosen = card;
        GarageConfigDataManager.Instance.Config.CurrentVehicleType = card.vehicleId;
        Velmorin.Hosting.EachHandler.Call(ChosenChanged);
    }
}
