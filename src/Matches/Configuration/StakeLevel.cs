using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>One size of duel: what it costs, what it brings, and who may drive it.</summary>
public class StakeLevel : DataObject
{
    private const string unlockedKey = "STAKE_LEVEL_UNLOCKED_";

    public int stakeAmount;
    public List<PrestigeStake>? prestigeStakes;
    public int baseExperienceGain;

    /// <summary>
    /// Also the category in which opponents are looked for; the service knows its missions, see its stakes.json.
    /// </summary>
    public string levelId = "";

    /// <summary>Key of a text.</summary>
    public string levelName = "";

    /// <summary>Only against practice partners.</summary>
    public bool forceBot;
    public bool isAvailableByVideoAd;

    /// <summary>Path of its picture.</summary>
    public string levelPictureName = "";

    /// <summary>As players count, from 1.</summary>
    public int requiredLevelToUnlock;
    public bool unlockForCurrency;
    public string currencyID = "";
    public int amountToUnlock;
    public string unlockSaveKey = "";

    /// <summary>Share of the pot that nobody gets, 0 to 1.</summary>
    public float tax;
    public List<CustomStakeParameter> customParameters = [];
    public bool isNoStakeLevel;
    public string noStakeLevelID = "";

    public StakeLevel()
    {
    }

    /// <summary>A level made in code.</summary>
    public StakeLevel(bool isNoStakeLevel, string? levelId)
    {
        this.isNoStakeLevel = isNoStakeLevel;
        this.levelId = levelId ?? "noStake";
        if (isNoStakeLevel)
            baseExperienceGain = BettingConfig.Current.noStakeLevelExperienceGain;
    }

    public Picture? levelSprite => Assets.Load<Picture>(levelPictureName);

    public int currentStakeAmount =>
        prestigeStakes?.Find(stake => stake.prestigeID == BettingData.Text("currentPrestige"))?.stakeAmount ?? stakeAmount;

    /// <summary>Reached, or bought before. Setting it remembers the purchase.</summary>
    public bool IsUnlocked
    {
        get => PlayerProfile.level >= requiredLevelToUnlock || BettingData.Flag(unlockedKey + levelId);
        set => BettingData.SetFlag(unlockedKey + levelId, value);
    }
}

public class PrestigeStake : DataObject
{
    public string prestigeID = "";
    public int stakeAmount;
}

public class CustomStakeParameter : DataObject
{
    public string ParameterName = "", Mode = "", Value = "";
}
