using Kerbline.Content.Levels.Elements;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Pickups;
using VirovovIror.Pickups.Coins;

namespace Kerbline.Content.Missions;

/// <summary>Coins on the road that a player has found in all his drives, of those that lie there.</summary>
internal readonly record struct CoinHunt(int Found, int All)
{
    /// <summary>In the running level.</summary>
    public static CoinHunt Now
    {
        get
        {
            var coins = PickupCoinManager.Instance.Coins;
            return new CoinHunt(coins.Count(coin => coin is PersistentPickup { IsGone: true }), coins.Count);
        }
    }

    /// <summary>Coins that the player gets for so many.</summary>
    public static int Value(int found) => found * Coins.Value;

    /// <summary>As it is saved, for menus.</summary>
    public static CoinHunt Of(MissionPack pack)
    {
        var hunt = new CoinHunt();
        foreach (var mission in pack.Missions ?? [])
        {
            var level = LevelDataManager.Instance.GetLevelData(mission.missionName, pack.PackName);
            var saved = PersistentLevelStateManager.LoadLevelState(mission.missionName, pack.PackName);
            int all = level?.Elements.GetValueOrDefault("Pickups/Coin")?.Count ?? 0;
            int found = saved.ObjectsState.Count(thing => thing.ObjectState is false);
            hunt = new CoinHunt(hunt.Found + found, hunt.All + all);
        }

        return hunt;
    }
}
