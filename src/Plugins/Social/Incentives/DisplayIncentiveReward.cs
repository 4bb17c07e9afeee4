using Velmorin;
using Velmorin.UI;

namespace SocialIncentive;

/// <summary>Writes what a reward is worth, anew whenever it appears or changes.</summary>
public abstract class DisplayIncentiveReward : Behaviour
{
    /// <summary>Null: the one on the same object.</summary>
    public ILabel? label;

    protected abstract string RewardText { get; }

    public virtual void UpdateRewardLabel() => label?.SetTextDirectly(RewardText);

    /// <summary>For as long as the label lives.</summary>
    protected void Follow(SmartProperty<string> text)
    {
        Listen(() => text.ValueChanged += Update, () => text.ValueChanged -= Update);

        void Update(string _) => UpdateRewardLabel();
    }

    protected override void Switched(bool on)
    {
        if (!on)
            return;

        label ??= Object.Get<Label>();
        if (label == null)
            Log.Error("DisplayIncentiveReward requires ILabel component. Initialization fail.");

        UpdateRewardLabel();
    }
}

public sealed class DisplayTwitterIncentiveReward : DisplayIncentiveReward
{
    protected override string RewardText => Twitter.FollowIncentive.RewardText;

    protected override void Created() => Listen(() => Twitter.DataChanged += UpdateRewardLabel, () => Twitter.DataChanged -= UpdateRewardLabel);
}

public sealed class DisplayFacebookIncentiveReward : DisplayIncentiveReward
{
    protected override string RewardText => Facebook.LikeRewardText.Value;

    protected override void Created() => Follow(Facebook.LikeRewardText);
}

public sealed class DisplayRatingIncentiveReward : DisplayIncentiveReward
{
    protected override string RewardText => Rating.RewardText.Value;

    protected override void Created() => Follow(Rating.RewardText);
}
