using Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using PluginAgents;
using TarvoStore;
using VirovovIror.Experience;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Measures.Economy;

/// <summary>
/// Plays and buys for hours in the real store, with made-up runs. One hour is a day, so that the daily bonus counts. Pays like the
/// end of a level: each new star a quarter, the third one two, and up to half more for points above the gold line.
/// </summary>
internal sealed class SimulatedPlayer
{
    private const int CoinsOnTheRoad = 30;

    /// <summary>Coins for a better run that still feel like a reward.</summary>
    private const int WorthMentioning = 10;
    private const double Day = 60;

    private readonly PlayerKind kind;
    private readonly Random luck;
    private readonly SimulatedRun run;
    private readonly ExperienceModule experience = Core.GetModule<ExperienceModule>()!;
    private readonly MissionRecord[] missions;
    private readonly Dictionary<string, double> owned = [];
    private readonly Dictionary<VehicleType, double> driven = [];
    private double lastReward;
    private int daysInARow;

    public SimulatedPlayer(PlayerKind kind, int seed)
    {
        this.kind = kind;
        luck = new Random(seed);
        run = new SimulatedRun(kind, luck);
        missions = [.. PackList.All.Where(pack => !pack.IsFreeDrive).SelectMany(pack => pack.Missions, (pack, mission) => new MissionRecord(pack, mission))];
        Core.Store.ItemPurchaseSuccess += Own;
    }

    /// <summary>Minutes.</summary>
    public double Time { get; private set; }

    /// <summary>Minutes without a star, a rank, a purchase, a bonus or a better run.</summary>
    public double LongestWait { get; private set; }

    /// <summary>Minutes until each item came.</summary>
    public IReadOnlyDictionary<string, double> Owned => owned;

    /// <summary>Minutes until he first drove each kind of vehicle.</summary>
    public IReadOnlyDictionary<VehicleType, double> Driven => driven;

    public int Won => missions.Count(record => record.Stars > 0);

    public int Golden => missions.Count(record => record.Stars == 3);

    private long Rank => experience.GetCurrentLevel();

    private long Coins => Core.Store.GetCurrencyCount();

    private bool HasLicence => Rank >= 1;

    public void Play(double hours)
    {
        for (double day = Day; Time < hours * 60;)
        {
            if (Time >= day)
            {
                day += Day;
                TakeDailyBonus();
            }

            var (record, isNew) = Choose();
            for (int tries = isNew ? kind.Patience : 2; tries > 0 && Time < hours * 60; tries--)
            {
                Play(record);
                Spend();
                if (run.Stars == 3)
                    break;
            }
        }
    }

    /// <summary>A pack that he has not tried yet, then the next new mission, else the easiest one to improve, else any.</summary>
    private (MissionRecord Record, bool IsNew) Choose()
    {
        var open = PackList.All.Where(IsOwned).SelectMany(OpenMissions).ToList();
        var untried = open.Find(record => record.Tries == 0 && !IsLesson(record) && record.Mission == record.Pack.Missions[0]);
        var fresh = untried ?? open.Find(record => record.Stars == 0 && !(HasLicence && IsLesson(record)));
        if ((fresh ?? open.Find(record => record.Stars == 0)) is { } next)
            return (next, true);

        var improvable = open.Where(record => record.Stars < 3).ToList();
        var best = improvable.Count > 0
            ? improvable.MinBy(record => record.Mission.Difficulty + 0.6 * record.Tries + luck.NextDouble())
            : open.Where(record => !IsLesson(record)).MinBy(record => 0.3 * record.Bonus + luck.NextDouble());
        return (best!, false);
    }

    private void Play(MissionRecord record)
    {
        bool isFirst = record.Tries == 0, wasWon = record.Stars > 0;
        driven.TryAdd(record.Pack.Vehicles, Time);
        run.Play(record, Time);
        record.Tries++;
        Time += run.Seconds / 60;
        if (run.Stars == 0)
            return;

        int coins = 0, pay = record.Mission.Coins;
        if (run.Stars > record.Stars)
        {
            coins += (int)((run.Stars - record.Stars) * 0.25 * pay) + (run.Stars == 3 ? (int)(0.25 * pay) : 0);
            record.Stars = run.Stars;
            Feel();
        }

        if (run.Stars == 3 && run.Neatness > record.Bonus)
        {
            int bonus = (int)(0.5 * pay * (run.Neatness - record.Bonus));
            coins += bonus;
            record.Bonus = run.Neatness;
            if (bonus >= WorthMentioning)
                Feel();
        }

        if (isFirst && !IsLesson(record))
            coins += (int)(CoinsOnTheRoad * kind.Curiosity);

        Core.Store.AddCurrency(coins);
        if (experience.GiveExperienceForEndGame(run.Stars, record.Mission.Experience, wasWon ? 0.5f : 1) > 0)
            Feel();
    }

    /// <summary>First the next pack, then vehicles for the packs he has, then upgrades when he has waited for something.</summary>
    private void Spend()
    {
        int unplayed = missions.Count(record => IsOwned(record.Pack) && !IsLesson(record) && record.Stars == 0);
        var next = PackList.All.Where(pack => pack is { IsFreeDrive: false, Coins: > 0 } && !IsOwned(pack)).MinBy(pack => pack.Coins);
        if (HasLicence && next != null && unplayed <= 2 && Core.Store.TryItemPurchaseForCurrency(next.StoreItem!, 1))
            return;

        long saved = next != null && unplayed <= 3 ? next.Coins : 0;
        var kinds = PackList.All.Where(IsOwned).Select(pack => pack.Vehicles).Append(VehicleType.Car);
        var wishes = VehicleList.All
            .Where(offer => offer.Coins > 0 && kinds.Contains(offer.Kind) && !Core.Store.IsItemPurchased(offer.Item))
            .OrderBy(offer => offer.Coins)
            .ToList();
        if (wishes is [var wish, ..] && Coins - saved >= wish.Coins)
            Core.Store.TryItemPurchaseForCurrency(wish.Item, 1);
        else if (wishes.Count == 0 || Time - lastReward > 12 || luck.NextDouble() < 0.04)
            Upgrade(saved);
    }

    private void Upgrade(long saved)
    {
        var garage = GarageConfigDataManager.Instance.Config;
        var own = VehicleList.All.Where(offer => Core.Store.IsItemPurchased(offer.Item));
        string vehicle = own.Select(offer => offer.Id).MinBy(id => garage.GetSerializableParameters(id).upgradeLevel)!;
        garage.CurrentVehicleType = vehicle;
        string item = $"upgrade{garage.GetSerializableParameters(vehicle).upgradeLevel + 1}";
        if (Core.Store.IsItemDefined(item) && Coins - saved >= Core.Store.GetItemCurrencyCost(item))
            Core.Store.TryItemPurchaseForCurrency(item, 1);
    }

    /// <summary>Six days in seven he comes back in time.</summary>
    private void TakeDailyBonus()
    {
        if (!HasLicence)
            return;

        string[] rewards = PluginManagerUtil.GetRemoteParameter(RemoteParamName.DAILY_BONUS_REWARDS, "")!.Split(';');
        daysInARow = luck.NextDouble() < 0.15 ? 0 : daysInARow;
        string reward = rewards[daysInARow % 7];
        if (Core.Store.IsItemPurchased(reward))
            reward = rewards[7];

        if (int.TryParse(reward, out int coins))
            Core.Store.AddCurrency(coins);
        else
            Core.Store.UnlockStoreItem(reward);

        daysInARow++;
        Feel();
    }

    private IEnumerable<MissionRecord> OpenMissions(PackPlan pack)
    {
        var own = missions.Where(record => record.Pack == pack).ToList();
        int open = pack.OpensAtOnce;
        while (open < own.Count && own.Take(open).All(record => record.Stars > 0))
            open += pack.OpensAtOnce;

        return own.Take(open);
    }

    private static bool IsLesson(MissionRecord record) => record.Pack.StoreItem == null;

    private static bool IsOwned(PackPlan pack) => pack.StoreItem == null || Core.Store.IsItemPurchased(pack.StoreItem);

    private void Own(string item)
    {
        if (owned.TryAdd(item, Time) || Core.Store.IsItemConsumable(item))
            Feel();
    }

    /// <summary>Something good has happened.</summary>
    private void Feel()
    {
        LongestWait = Math.Max(LongestWait, Time - lastReward);
        lastReward = Time;
    }
}
