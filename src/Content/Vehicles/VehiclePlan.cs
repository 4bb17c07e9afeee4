using Kerbline.Content.Vehicles.Driving;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Vehicles;

/// <summary>A vehicle that the player can have.</summary>
/// <param name="Id">By which missions and saves know it: never change it.</param>
/// <param name="Item">
/// Its store item, "vehicle" and a number of its own. Saves know by it what the player owns: never change it. Its name is the text under
/// it, what it is like the one under it and "Info".
/// </param>
/// <param name="Make">Builds its body, on any thread.</param>
/// <param name="Drive">How it drives.</param>
/// <param name="Kind">Who may drive which packs.</param>
/// <param name="Coins">Price; 0: not for coins.</param>
/// <param name="Rank">Free from this rank on; null: it comes with something else.</param>
internal sealed record VehiclePlan(
    string Id, string Item, Func<VehicleModel> Make, DriveFigures Drive, VehicleType Kind, int Coins, int? Rank)
{
    public NewVehicleAttributes Traits { get; init; }
}
