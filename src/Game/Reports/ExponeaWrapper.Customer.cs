using OBRIN;
using PM;
using Velmorin.Items;
using VirovovIror.Experience;
using VirovovIror.GameConfiguration;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace ExponeaImplementation;

/// <content>What goes with every event: how far this player is.</content>
public sealed partial class ExponeaWrapper
{
    private void UpdateCustomer()
    {
        if (Core.GetModule<ExperienceModule>() is not { } experience)
            return;

        Exponea.UpdateExponeaParemeters(new Dictionary<string, object?>
        {
            ["coins_balance"] = Whole(Core.Store.GetCurrencyCount(currencyID)),
            ["xp_balance"] = (int)(experience.GetCurrentNormalizedExperience() * 100),
            ["user_rank"] = Whole(experience.GetCurrentLevel()),
            ["cars_owned"] = ItemsGroup<VehicleInfo>.GetAllItems().Count(IsOwned),
            ["missions_completed"] = GetDoneLevelCount(),
            ["matches_total"] = PropertyKeys.MatchesTotal.Value,
            ["attempts_total"] = PropertyKeys.AttemptsTotal.Value,
            ["cds_uid"] = PlayerProfile.guestName,
            ["wins_total"] = PropertyKeys.MultiplayerWinTotal.Value,
            ["win_streak"] = PropertyKeys.WinStreak.Value,
            ["total_winnings"] = PropertyKeys.TotalWinnings.Value,
            ["xp_next_level"] = experience.GetExperienceForNextLevel(),
            ["xp_overall"] = (int)PropertyKeys.Experience.Value
        });
    }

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
