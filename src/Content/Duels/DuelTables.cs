using System.Collections.Immutable;
using Kerbline.Content.Adverts;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.People;
using OBRIN;
using TarvoStore;

namespace Kerbline.Content.Duels;

/// <summary>
/// Stakes, leagues, faces and words of duels. Which missions belong to a stake stands in the service's stakes.json.
/// </summary>
internal static class DuelTables
{
    public const string FacesPath = "People/Faces/", FramesPath = "People/Frames/", MedalsPath = "People/Medals/", PilesPath = "People/Piles/";

    /// <summary>Group of the frames round number plates.</summary>
    public const string Frames = "frames";

    /// <summary>See <see cref="BettingConfig.spinPrizes"/>. All fields are equally likely.</summary>
    public static readonly ImmutableArray<int> SpinPrizes = [50, 100, 30, 200, 50, 0, 30, 500];

    private static readonly ImmutableArray<string> leagues =
        ["leagueBronze", "leagueSilver", "leagueGold", "leagueGlass", "leagueMaster"];

    /// <summary>Amounts, and the rank that opens each. A win brings as much experience as a good replay of a mission.</summary>
    private static List<StakeLevel> MakeStakes() =>
    [
        new() { levelId = "0", levelName = "stakeFun", isNoStakeLevel = true },
        new() { levelId = "1", levelName = "stakeSide", stakeAmount = 50, isAvailableByVideoAd = true, baseExperienceGain = 60 },
        new()
        {
            levelId = "2", levelName = "stakeMain", stakeAmount = 150, isAvailableByVideoAd = true, baseExperienceGain = 70,
            requiredLevelToUnlock = 4, currencyID = StoreKeys.Coins, amountToUnlock = 300
        },
        new()
        {
            levelId = "3", levelName = "stakeRing", stakeAmount = 400, baseExperienceGain = 80,
            requiredLevelToUnlock = 8, currencyID = StoreKeys.Coins, amountToUnlock = 800
        },
        new()
        {
            levelId = "4", levelName = "stakeMotorway", stakeAmount = 1000, baseExperienceGain = 90,
            requiredLevelToUnlock = 14, currencyID = StoreKeys.Coins, amountToUnlock = 2000
        },
        new()
        {
            levelId = "5", levelName = "stakeNight", stakeAmount = 2000, baseExperienceGain = 100,
            requiredLevelToUnlock = 20, currencyID = StoreKeys.Coins, amountToUnlock = 4000
        },
    ];

    public static BettingConfig MakeSection() => new()
    {
        bettingCurrency = StoreKeys.Coins,
        stakePanelVideoAdKey = AdvertPlaces.Stake,
        showRewardsAsSum = false,
        shouldShowMessageBoxBeforeOpeningShop = true,
        stakeLevels = MakeStakes(),
        noStakeLevelExperienceGain = 40,
        levelRewards = MakeRewards(),
        leagues = [.. leagues.Select((name, index) => new League { index = index, leagueName = name, reward = 150 * (index + 1) })],
        medals = [.. Enumerable.Range(1, 3).Select(place => MedalsPath + place)],
        giftAmount = 50,
        softCurrencyPictures = [.. Enumerable.Range(0, CoinPile.Levels).Select(level => PilesPath + level)],
        spinPrizes = [.. SpinPrizes],
        avatarsGroup = new VanityItemsGroup
        {
            groupId = "faces",
            groupName = "lookPicture",
            picturesPath = FacesPath,
            items = [.. Faces.All.Select((face, id) => new VanityItem
            {
                id = id,
                pictureName = face.PictureName,
                isAlwaysAvailable = id < 6,
                rarity = (VanityItemRarity)Math.Clamp((id - 4) / 2, 0, 3),
            })],
        },
        additionalVanityItemsGroups =
        [
            new VanityItemsGroup
            {
                groupId = Frames,
                groupName = "lookFrames",
                picturesPath = FramesPath,
                items = [.. PlateFrame.Names.Select((name, id) => new VanityItem
                {
                    id = id,
                    pictureName = name,
                    isAlwaysAvailable = id < 2,
                    rarity = (VanityItemRarity)id,
                })],
            },
        ],
        messages = ["talkLuck", "talkWell", "talkClose", "talkAgain", "talkThanks", "talkOops", "talkCar", "talkBye"],
    };

    /// <summary>Pages that are there while the menu is, from the first sign-in on.</summary>
    public static OBRINWindowConfig MakeWindows() => new()
    {
        InterstateWindowGroup = [.. Screens.Duels.DuelsPlans.Windows],
    };

    /// <summary>
    /// A rank that opens a stake brings a tenth of it to try it with. Those before the first one are celebrated, too, and those that open
    /// missions.
    /// </summary>
    private static List<LevelRewards> MakeRewards()
    {
        const int usual = 10; // coins
        var stakes = MakeStakes();
        int first = stakes.Where(stake => stake.requiredLevelToUnlock > 0).Min(stake => stake.requiredLevelToUnlock);
        int[] packs = [.. PackList.All.Select(pack => pack.Rank)];
        return
        [
            .. Enumerable.Range(1, Math.Max(stakes.Max(stake => stake.requiredLevelToUnlock), packs.Max())).Select(rank => new LevelRewards
            {
                rewards = [.. (rank < first || packs.Contains(rank)
                        ? [usual]
                        : stakes.Where(stake => stake.requiredLevelToUnlock == rank).Select(stake => stake.stakeAmount / 10))
                    .Select(amount => new LevelUpReward { rewardID = StoreKeys.Coins, amount = amount })],
            }),
        ];
    }
}
