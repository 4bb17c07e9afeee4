using Kerbline.Contracts;
using Velmorin.Items;

namespace OBRIN;

/// <summary>Which car belongs to whom on pages about players.</summary>
public static class PlayerCar
{
    /// <summary>With which the player drives duels and leagues: they are for cars, whatever else he has taken.</summary>
    public static string Own => GameplaySettings.VehicleFor(VehicleInfo.VehicleType.Car) ?? Chosen;

    /// <summary>What he has taken, of any kind: so he comes into a match.</summary>
    public static string Chosen => GameplaySettings.VehicleId.Value is { Length: > 0 } chosen && ItemsGroup<VehicleInfo>.GetItem(chosen) != null
        ? chosen : ItemsGroup<VehicleInfo>.DefaultID ?? "";

    /// <summary>Who has told none, such as practice partners, always has the same one by his id.</summary>
    public static string Of(string playerId, UserData? player)
    {
        if (playerId == OBRINRequests.playerID && playerId != "")
            return Own;

        if (CustomRecords.Read<DrivenCar>(player) is { } told && ItemsGroup<VehicleInfo>.GetItem(told.vehicle) != null)
            return told.vehicle;

        var cars = ItemsGroup<VehicleInfo>.GetAllItems().FindAll(vehicle => vehicle.vehicleType == VehicleInfo.VehicleType.Car);
        return cars.Count == 0 ? Own : cars[playerId.Sum(letter => letter) % cars.Count].id;
    }

    /// <summary>
    /// With which somebody drives beside the player. Practice partners share their runs, but each of them keeps the car that pages show.
    /// </summary>
    public static string In(Run? run, PlayerData? driver) =>
        driver is { isPracticePartner: true } ? Of(driver.id, driver.userData) : run?.Vehicle ?? Own;

    /// <summary>Lets others know the present car and rank. Does nothing when they know them.</summary>
    public static void Tell()
    {
        if (!MultiplayerState.isInitialized || PlayerProfile.GetCustomData<DrivenCar>()?.vehicle == Own)
            return;

        Client.SetCustomData(new DrivenCar { vehicle = Own });
        Client.UpdateUserDataRequest();
    }
}
