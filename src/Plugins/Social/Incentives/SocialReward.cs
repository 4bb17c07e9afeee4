using System.Globalization;

namespace SocialIncentive;

/// <summary>What a friendly deed outside of the game pays, once.</summary>
public class SocialReward
{
    public int rewardCount;

    /// <summary>A currency of the store.</summary>
    public string? rewardCurrency;
    public string rewardDisplayFormat = "+{0}";

    /// <summary>How it is shown.</summary>
    public string Write(int count) =>
        count < 1 || rewardDisplayFormat == "" ? count.ToString(CultureInfo.InvariantCulture) : string.Format(CultureInfo.InvariantCulture, rewardDisplayFormat, count);

    /// <param name="key">A parameter that may say otherwise.</param>
    internal int CountNow(string key) =>
        int.TryParse(Core.Plugins.Config.GetParameter(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int count) ? count : rewardCount;

    /// <summary>The same for its currency; one that the store does not know changes nothing.</summary>
    internal string? CurrencyNow(string key) =>
        Core.Plugins.Config.GetParameter(key, "") is { Length: > 0 } wanted && Core.Store.GetAllCurrencyIDs().Contains(wanted) ? wanted : rewardCurrency;

    internal static void Pay(string? currency, int count)
    {
        if (currency != null && count > 0)
            Core.Store.AddCurrency(currency, count);
    }
}

public class FacebookIncentiveConfig : SocialReward;

public class RatingIncentiveConfig : SocialReward;

public class IncentiveData : SocialReward
{
    public bool isEnabled;
}
