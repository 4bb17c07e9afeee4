using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using Velmorin;

namespace Kerbline.Content.Promotion;

/// <summary>What the game promotes of itself: whatever has a price, cheap things first. Needs nothing that is running.</summary>
/// <param name="Item">In the store; lists know it by this.</param>
/// <param name="Vehicle">What looks out of its sign.</param>
/// <param name="Coins">Price.</param>
/// <param name="Rank">Comes by itself with it; 0: it does not.</param>
/// <param name="Pack">Its name; null: it is a vehicle.</param>
internal sealed record Promoted(string Item, string Vehicle, int Coins, int Rank, string? Pack)
{
    /// <summary>Ranks from which something takes more skill.</summary>
    private static readonly int[] steps = [8, 20, 50, 120];

    public static IReadOnlyList<Promoted> All { get; } =
    [
        .. PackList.All.Where(pack => pack is { IsFreeDrive: false, StoreItem: not null, Coins: > 0 })
            .Select(pack => new Promoted(pack.StoreItem!, VehicleFor(pack), pack.Coins, pack.Rank, pack.Name))
            .Concat(VehicleList.All.Where(vehicle => vehicle.Coins > 0)
                .Select(vehicle => new Promoted(vehicle.Item, vehicle.Id, vehicle.Coins, vehicle.Rank ?? 0, null)))
            .OrderBy(thing => thing.Coins)
    ];

    public static bool IsAllOwned => All.All(thing => Core.Store.IsItemPurchased(thing.Item));

    /// <summary>1 to 5: how much one has driven when it comes by itself.</summary>
    public int Skill => 1 + steps.Count(step => Rank >= step);

    /// <summary>Of its vehicle, on nothing.</summary>
    public string SignPath => $"Pictures/Promotion/{Item}";

    /// <summary>As large as a screen; there may be none of it.</summary>
    public string WidePath => $"Pictures/Packs/{Pack}Wide";

    public bool HasWidePicture => Pack != null && Assets.FilePaths("Pictures/Packs").Contains(WidePath);

    /// <summary>What comes with it, else what most of its missions lend, else one of its kind.</summary>
    private static string VehicleFor(PackPlan pack) =>
        VehicleList.All.FirstOrDefault(vehicle => vehicle.Item == pack.Gift)?.Id
        ?? pack.Missions.Select(mission => mission.Vehicle).OfType<string>().GroupBy(id => id).MaxBy(group => group.Count())?.Key
        ?? VehicleList.All.Where(vehicle => vehicle.Kind == pack.Vehicles).OrderBy(vehicle => Math.Abs(vehicle.Coins - pack.Coins)).First().Id;
}
