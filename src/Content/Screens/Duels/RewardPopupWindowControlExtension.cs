using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using TarvoStore;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;

namespace OBRIN;

/// <summary>The places in the league, the world and the own country side by side.</summary>
public sealed class RewardPopupWindowControlExtension : RewardPopupWindowControl
{
    public RewardPlace league = null!;
    public RewardPlace world = null!;
    public RewardPlace country = null!;

    /// <summary>The road of that week, or the town.</summary>
    public Label lvlLabel = null!;

    /// <summary>Of the town; with its frame it is only there when one is named.</summary>
    public PictureWidget lvlImage = null!;
    public SceneObject view = null!;

    public override void Show(List<Reward> rewards)
    {
        league.Show(Best(rewards, RewardInfo.League));
        world.Show(Best(rewards, RewardInfo.Global));
        country.Show(Best(rewards, RewardInfo.Country));
        string category = rewards.Select(one => one.info.category).FirstOrDefault(name => name.StartsWith(ScoreReport.Additive, StringComparison.Ordinal)) ?? "";
        view.Active = category != "";
        if (category == "")
            lvlLabel.SetText("rewardWhere");
        else
            ShowTown(category[ScoreReport.Additive.Length..]);

        base.Show(rewards);
    }

    private void ShowTown(string category)
    {
        lvlLabel.SetText("empty", MultiplayerModule.TranslatedWeeklyCategory(category));
        lvlImage.Picture = Assets.Load<Picture>($"Pictures/Packs/{MultiplayerModule.CategoryToMap(category)}_FreeRoam") ?? lvlImage.Picture;
    }

    /// <summary>Of several weeks the best place, with the coins of all.</summary>
    private static Reward? Best(List<Reward> rewards, string scope)
    {
        Reward[] all = [.. rewards.Where(one => one.info.scope == scope)];
        return all.Length == 0 ? null : new Reward
        {
            info = all.MinBy(one => one.info.rank)!.info,
            items = new() { [Reward.Coins] = all.Sum(one => AmountOf(one, Reward.Coins)) },
        };
    }
}

/// <summary>Also names the stake or the missions that the rank opens.</summary>
public sealed class LevelUpWindowControlExtension : LevelUpWindowControl
{
    public RankShield rank = null!;
    public Label rankName = null!;
    public SceneObject road = null!;
    public Label roadName = null!;
    public SceneObject missions = null!;
    public Label missionsName = null!;

    public override void Show(int lvl, int reward, string currency, Action<ButtonName>? actionOnCollectButton, bool isRewardItem)
    {
        rank.Rank = lvl + 1;
        rankName.SetText("rankTitle", $"{lvl + 1}");
        var stake = Betting.config.stakeLevels.Find(level => level.requiredLevelToUnlock == lvl + 1);
        road.Active = stake != null;
        if (stake != null)
            roadName.SetText(stake.levelName);

        var pack = MissionPacksConfigNode.Current.MissionPacks.Find(pack =>
            pack is { HasTask: true, IsComingSoon: false } && Core.Store.GetItemCurrencyCost(pack.PackNameKey, StoreKeys.Rank) == lvl + 1);
        missions.Active = pack != null;
        if (pack != null)
            missionsName.SetText(Core.Store.GetStoreItem(pack.PackNameKey)!.ItemNameLocaleKey);

        base.Show(lvl, reward, currency, actionOnCollectButton, isRewardItem);
    }
}
