using VirovovIror.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>A vehicle in the garage: what kind it is, and how the player gets it. Its engine and weight come from how it drives.</summary>
/// <param name="Id">The same as in <see cref="Vehicles.VehicleCatalogue"/>.</param>
/// <param name="Kind">Who may drive which packs.</param>
/// <param name="Coins">Price; 0: not for coins.</param>
/// <param name="Rank">Free from this rank on; null: it comes with something else.</param>
internal sealed record VehicleOffer(string Id, VehicleInfo.VehicleType Kind, int Coins, int? Rank)
{
    public VehicleInfo.NewVehicleAttributes Traits { get; init; }
}
