using PM;
using Velmorin;

namespace SocialIncentive;

/// <summary>What a friendly deed pays at present. Parameters may say otherwise than the game itself, also later in a run.</summary>
internal sealed class PresentReward
{
    /// <param name="reward">What the game itself says.</param>
    /// <param name="countKey">Parameter with another sum.</param>
    /// <param name="currencyKey">Parameter with another currency.</param>
    public PresentReward(SocialReward reward, string countKey, string currencyKey)
    {
        Refresh();
        PlatformPluginManager.ConfigurationWasChangedEvent += Refresh;

        void Refresh()
        {
            Currency.Value = reward.CurrencyNow(currencyKey);
            Count.Value = reward.CountNow(countKey);
            Text.Value = reward.Write(Count.Value);
        }
    }

    public SmartProperty<int> Count { get; } = new();

    public SmartProperty<string?> Currency { get; } = new();

    /// <summary>How it is shown.</summary>
    public SmartProperty<string> Text { get; } = new("");
}
