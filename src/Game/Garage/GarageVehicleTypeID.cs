/// <summary>Names the vehicle that a piece of a screen stands for.</summary>
public class GarageVehicleTypeID : Component
{
    public string vehicleId = "";
}
