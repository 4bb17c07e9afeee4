using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Hosting;

namespace SocialIncentive;

/// <summary>A reward that is granted once in a player's life.</summary>
public class Incentive
{
    private readonly SmartProperty<bool> isAvailable = new();
    private SmartProperty<bool> wasAwarded = new();
    private IncentiveData incentiveData = new();

    public SmartProperty<bool> IsAvailable => isAvailable;

    /// <summary>Saved.</summary>
    public bool WasAwarded
    {
        get => wasAwarded.Value;
        set
        {
            wasAwarded.Value = value;
            if (value)
                EachHandler.Call(Awarded);

            Refresh();
        }
    }

    public bool IsEnabled => incentiveData.isEnabled;

    public string? RewardCurrency => incentiveData.rewardCurrency;

    public int RewardCount => incentiveData.rewardCount;

    public string RewardText => incentiveData.Write(RewardCount);

    public event Action? Awarded;

    /// <param name="wasAwardedKey">Under which it is saved that he has had it.</param>
    public virtual void Initialize(string wasAwardedKey, IncentiveData data)
    {
        incentiveData = data;
        wasAwarded = Core.Data.GetProperty(wasAwardedKey, false, Persistence.CloudName);
        wasAwarded.ValueChanged += _ => Refresh();
        Refresh();
    }

    public virtual bool CheckAvailability() => !WasAwarded && IsEnabled && RewardCount > 0;

    /// <summary>Counts from the next look at it on.</summary>
    public void Enable() => incentiveData.isEnabled = true;

    public void Disable() => incentiveData.isEnabled = false;

    protected internal void Refresh() => isAvailable.Value = CheckAvailability();
}
