using Garage;
using Velmorin.Items;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>
/// Finds the mission that the player would play next: in the scenery he got last, with the kind of vehicle he got last, else in the
/// first pack that he owns and has not finished, of that kind if there is one: he may have a bus and no errands for it.
/// </summary>
internal sealed class ContinueSearch(TrackLastUnlockedCarAndScenery last, IReadOnlyList<MissionPack> packs)
{
    private static string Difficulty => GameplaySettings.Difficulty.Value ?? ItemsGroup<Difficulty>.DefaultID ?? "";

    /// <summary>Null when nothing is left to play.</summary>
    public (MissionPack Pack, Mission Mission)? Find()
    {
        var type = TypeOf(last.LastVehicle?.id);
        var latest = packs.Where(pack => pack.PackNameKey == last.lastUnlockedScenery.Value && pack.VehicleTypeAllowed == type)
            .MaxBy(pack => pack.PackName == last.lastPlayedPack.Value);
        if (latest != null && FindFrom(latest) is { } next)
            return next;

        var unfinished = packs.Where(pack => IsPlayable(pack) && !LevelScoreDataManager.Instance.IsAllGold(pack))
            .MaxBy(pack => (pack.VehicleTypeAllowed == type, pack.PackNameKey == last.lastUnlockedScenery.Value));
        return unfinished == null ? null : FindFrom(unfinished);
    }

    private static bool IsPlayable(MissionPack pack) => pack.IsAvailableLesson && !pack.IsLocked;

    private static VehicleInfo.VehicleType TypeOf(string? vehicle)
    {
        var garage = GarageConfigDataManager.Instance.Config;
        foreach (var type in Enum.GetValues<VehicleInfo.VehicleType>())
        {
            if (vehicle != null && garage.GetSelectedVehicleId(type) == vehicle)
                return type;
        }

        return VehicleInfo.VehicleType.Car;
    }

    /// <summary>From the mission played last onwards, and once round through all packs.</summary>
    private (MissionPack Pack, Mission Mission)? FindFrom(MissionPack first)
    {
        int start = Math.Clamp(last.lastPlayedMission.Value, 0, first.Missions?.Length ?? 0);
        return packs.SkipWhile(pack => pack != first)
            .Concat(packs.TakeWhile(pack => pack != first))
            .Append(first)
            .Select((pack, place) => FindIn(pack, place == 0 ? start : 0))
            .FirstOrDefault(found => found != null);
    }

    /// <summary>Open and without a star yet.</summary>
    private static (MissionPack Pack, Mission Mission)? FindIn(MissionPack pack, int start)
    {
        bool hasVehicle = pack.VehicleTypeAllowed == VehicleInfo.VehicleType.None
            || GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed) != null;
        if (!IsPlayable(pack) || !hasVehicle)
            return null;

        var scores = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, Difficulty);
        int next = scores.FindIndex(
            Math.Min(start, scores.Count), score => score is { LevelState: LevelState.Unlocked, StarCount: <= 0 });
        return next >= 0 && pack.Missions?.ElementAtOrDefault(next) is { } mission ? (pack, mission) : null;
    }
}
