using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Checks;

/// <summary>Every mission that is offered can be played, with a vehicle that the player has.</summary>
internal static class MissionCheck
{
    public static IEnumerable<string> Run() => PackList.All.SelectMany(Check);

    private static IEnumerable<string> Check(PackPlan pack)
    {
        if (PackList.All.Count(other => other.Name == pack.Name) != 1)
            yield return $"There are two packs {pack.Name}.";

        if (pack.StoreItem != null && !PackList.All.Any(other => other.StoreItem == pack.StoreItem && other.Rank > 0))
            yield return $"Nobody sells '{pack.StoreItem}', which opens {pack.Name}.";

        if (!pack.IsFreeDrive && !HasVehicle(pack))
            yield return $"A player can own {pack.Name} without a vehicle for it.";

        for (int i = 0; i < pack.Missions.Count; i++)
        {
            foreach (string problem in Check(pack.Missions[i]))
                yield return $"{pack.Name}, mission {i + 1}: {problem}";
        }
    }

    private static IEnumerable<string> Check(MissionPlan mission)
    {
        var shown = mission.Make("", "");
        if (mission.Difficulty is < 1 or > 10) yield return $"there is no difficulty {mission.Difficulty}.";
        if (shown.GoldMinPoints is var gold && (gold <= 0 || gold >= shown.MaxPoints)) yield return $"three stars at {gold} points make no sense.";
        if (mission.LostAt >= 0) yield return "it is lost before it begins.";
        if (mission.Vehicle != null && VehicleList.All.All(offer => offer.Id != mission.Vehicle))
            yield return $"there is no {mission.Vehicle} to lend.";

        if (SceneryCatalogue.All.All(scenery => scenery.Name != mission.Scenery))
            yield return $"there is no scenery {mission.Scenery}.";
    }

    /// <summary>One that comes with the pack, one that everybody has from the start, or lent ones.</summary>
    private static bool HasVehicle(PackPlan pack) =>
        pack.Missions.All(mission => mission.Vehicle != null)
        || VehicleList.All.Any(vehicle => vehicle.Kind == pack.Vehicles && (vehicle.Item == pack.Gift || vehicle.Rank == 0));
}
