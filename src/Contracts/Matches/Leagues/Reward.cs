namespace OBRIN;

/// <summary>Something that the service owes the player. Stays there until the game says that it was credited.</summary>
public sealed class Reward
{
    public const string Coins = "COINS";
    public const string SecondaryCoins = "COINS2";

    /// <summary>Tells rewards apart.</summary>
    public long id { get; set; }

    public string name { get; set; } = "";

    /// <summary>Item or currency key, and how many.</summary>
    public Dictionary<string, int> items { get; set; } = [];

    public RewardInfo info { get; set; } = new();
}

/// <summary>What it is for.</summary>
public sealed class RewardInfo
{
    public const string Global = "global", Country = "country", League = "league";

    public int rank { get; set; }

    public float score { get; set; }

    /// <summary>One of the constants here.</summary>
    public string scope { get; set; } = "";

    public string category { get; set; } = "";
}

public sealed class RewardsQuestion
{
    /// <summary>Ids that were credited since the last question. Naming one twice does no harm.</summary>
    public long[] credited { get; set; } = [];
}

public sealed class GetRewardsArgs
{
    public Reward[] rewards { get; set; } = [];
}
