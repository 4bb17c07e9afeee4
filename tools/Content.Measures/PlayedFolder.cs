using Garage;
using Kerbline.Engine.Hosting;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.Items;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures;

/// <summary>Writes what somebody has who played for some evenings, so that later pages can be seen without playing so long.</summary>
internal static class PlayedFolder
{
    private const int rank = 12, coins = 500, stars = 2;

    [Example("FOLDER", "a folder for --user-folder with a player who has won the first half of each pack")]
    public static IEnumerable<Figure> Measure(string folder)
    {
        if (folder == "showroom") // what the tool says when nobody has said anything
            throw new ArgumentException("Which folder? It is made where you stand.");

        using var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()) });
        if (!game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, limit: 60))
            throw new InvalidOperationException("The menu does not come.");

        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        GarageConfigDataManager.Instance.Config.SetupSelectedVehicles();
        Core.Store.AddCurrency(StoreKeys.Rank, rank);
        Core.Store.SetCurrencyCount(StoreKeys.Coins, coins);
        int won = 0;
        foreach (string pack in ItemsGroup<LevelGroup>.GetAllIDs())
        {
            foreach (string difficulty in ItemsGroup<Difficulty>.GetAllIDs())
                won += WinHalf(pack, difficulty);
        }

        game.StepSeconds(1);
        yield return new Figure("missions won", won, "");
    }

    /// <summary>The first half of a pack; the next mission is open.</summary>
    private static int WinHalf(string pack, string difficulty)
    {
        var levels = LevelScoreDataManager.Instance.LoadModeScores(pack, difficulty, ItemsGroup<VehicleInfo>.DefaultID!);
        int half = pack == "DrivingLicense" ? levels.Count : levels.Count / 2;
        foreach (var level in levels.Take(half))
        {
            (level.LevelState, level.StarCount, level.IsReplay) = (LevelState.Unlocked, stars, true);
            (level.ScoreBest, level.TimeBest) = (100, 60);
        }

        if (half < levels.Count)
            levels[half].LevelState = LevelState.Unlocked;

        LevelScoreDataManager.Instance.SaveModeScores(levels, pack, difficulty, ItemsGroup<VehicleInfo>.DefaultID!);
        return half;
    }
}
