using Velmorin.Data.Config;
using Velmorin.Data.Preferences;

namespace OBRIN;

/// <summary>Section with all that a game author decides about duels, leagues and what players wear.</summary>
public class BettingConfig : ConfigNode
{
    public const string ConfigKey = "Betting";

    public string dataContainerKey = Persistence.CloudName;

    /// <summary>Only players with the same text are brought together. Empty: everybody.</summary>
    public string gameVersion = "";

    /// <summary>Seconds between two questions for an opponent.</summary>
    public float waitingForOpponentTimeOut = 10;

    /// <summary>Seconds until a forced practice partner is there.</summary>
    public float forcedBotWaitingTime = 2;
    public bool isMatchmakingBotWithNoInternetEnabled = true;

    /// <summary>Share of practice partners with a picture of <see cref="MultiplayerState.avatarsForBots"/>.</summary>
    public float botFbAvatarProbability = 0.65f;
    public bool dontUseFakeBotNames;
    public bool dontUseFacebookAvatars;

    /// <summary>False: whoever is asked for a rematch outside of the result page refuses by himself.</summary>
    public bool displayInvitationPopupForRematches = true;

    /// <summary>True: a second invitation is refused at once.</summary>
    public bool disableInvitationQueue;
    public bool isLevellingEnabled;
    public int noStakeLevelExperienceGain;
    public List<StakeLevel> stakeLevels = [];
    public List<League> leagues = [];
    public VanityItemsGroup avatarsGroup = new();
    public List<VanityItemsGroup> additionalVanityItemsGroups = [];

    /// <summary>Empty: no duel for a video.</summary>
    public string stakePanelVideoAdKey = "";
    public bool shouldShowMessageBoxBeforeOpeningShop;
    public string bettingCurrency = "Coins";
    public string bettingSecondaryCurrency = "";

    /// <summary>Paths of the pictures of places 1, 2 and so on.</summary>
    public List<string> medals = [];

    /// <summary>Paths of piles, the smallest first.</summary>
    public List<string> softCurrencyPictures = [];
    public bool isManualShowingLevelUpWindowEnabled;

    /// <summary>False: world and country stand side by side.</summary>
    public bool showRewardsAsSum = true;

    /// <summary>Keys of the texts that players can say to each other.</summary>
    public List<string> messages = [];

    /// <summary>Coins in a gift for a friend.</summary>
    public int giftAmount = 1000;

    /// <summary>Coins on each field of the daily wheel; 0: something to wear.</summary>
    public List<int> spinPrizes = [];

    /// <summary>Rewards of each level; the place in the list is the level, from 0.</summary>
    public List<LevelRewards> levelRewards = [];

    public override string Key => ConfigKey;

    public static BettingConfig Current => Core.Config.GetDeserializedContainer<BettingConfig>(ConfigKey);

    /// <summary>Null when there is no such text.</summary>
    public string? GetMessage(int index) => messages.ElementAtOrDefault(index);

    public override void OnDeserialization()
    {
        foreach (var group in additionalVanityItemsGroups.Prepend(avatarsGroup))
        {
            foreach (var item in group.items)
                (item.groupId, item.picturesPath) = (group.groupId, group.picturesPath);
        }
    }
}

public class League : DataObject
{
    public int index;

    /// <summary>Key of a text.</summary>
    public string leagueName = "";

    /// <summary>From 0.</summary>
    public int minLevel;
    public int maxLevel;
    public int reward;

    /// <summary>Path of its picture.</summary>
    public string leagueBadge = "";
}

public class LevelRewards : DataObject
{
    public List<LevelUpReward> rewards = [];
}

public class LevelUpReward : DataObject
{
    /// <summary>A currency or an item.</summary>
    public string rewardID = "";
    public int amount;
    public bool isRewardItem;
}
