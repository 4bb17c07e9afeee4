using OBRIN;
using TarvoStore;
using Velmorin.Items;
using VirovovIror.Experience;
using VirovovIror.GameConfiguration;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.Vehicles;

namespace ExponeaImplementation;

/// <summary>Goods, ranks and results as reports call them.</summary>
public sealed class PlayerFacts : IPlayerFacts
{
    public long Rank => Core.Store.GetCurrencyCount(StoreKeys.Rank);

    public bool IsDriving => Core.States.Active?.Key == StateKeys.Gameplay;

    public IReadOnlyDictionary<string, object?> All => new Dictionary<string, object?>
    {
        ["coins_balance"] = Whole(Core.Store.GetCurrencyCount(StoreKeys.Coins)),
        ["xp_balance"] = (int)((Experience?.GetCurrentNormalizedExperience() ?? 0) * 100),
        ["user_rank"] = Whole(Rank),
        ["cars_owned"] = ItemsGroup<VehicleInfo>.GetAllItems().Count(IsOwned),
        ["missions_completed"] = GetDoneLevelCount(),
        ["matches_total"] = PropertyKeys.MatchesTotal.Value,
        ["attempts_total"] = PropertyKeys.AttemptsTotal.Value,
        ["cds_uid"] = PlayerProfile.guestName,
        ["wins_total"] = PropertyKeys.MultiplayerWinTotal.Value,
        ["win_streak"] = PropertyKeys.WinStreak.Value,
        ["total_winnings"] = ExponeaWrapper.TotalWinnings.Value,
        ["xp_next_level"] = Experience?.GetExperienceForNextLevel() ?? 0,
        ["xp_overall"] = (int)PropertyKeys.Experience.Value
    };

    public string? FindVehicle(string storeItem) => ItemsGroup<VehicleInfo>.GetAllItems().Find(item => item.vehicleStoreItemKey == storeItem)?.id;

    private static ExperienceModule? Experience => Core.GetModule<ExperienceModule>();

    private static int Whole(long count) => (int)Math.Min(count, int.MaxValue);

    private static bool IsOwned(VehicleInfo car) =>
        Core.Store.IsItemDefined(car.vehicleStoreItemKey) && Core.Store.IsItemPurchased(car.vehicleStoreItemKey);

    private static int GetDoneLevelCount() => (
        from mode in GameConfigDataManager.Instance.Config.ModeConfigs?.Keys ?? Enumerable.Empty<string>()
        from difficulty in ItemsGroup<Difficulty>.GetAllIDs()
        from level in LevelScoreDataManager.Instance.LoadScoresForMissionPack(mode, difficulty)
        where level is { StarCount: > 0, LevelState: not LevelState.Locked }
        select level).Count();
}
