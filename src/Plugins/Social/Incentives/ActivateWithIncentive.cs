using Velmorin;

namespace SocialIncentive;

/// <summary>Shows its object only while a reward can still be earned, or only when not.</summary>
public abstract class ActivateWithIncentive : Behaviour
{
    public bool stateWithIncentive = true;

    /// <summary>Whether there is one, for as long as the object lives.</summary>
    protected abstract SmartProperty<bool> Availability { get; }

    public virtual bool IsIncentiveAvailable() => Availability.Value;

    protected override void Created()
    {
        var availability = Availability;
        Listen(() => availability.ValueChanged += Apply, () => availability.ValueChanged -= Apply);
        Apply(availability.Value);
    }

    protected override void Switched(bool on)
    {
        if (on)
            Apply(IsIncentiveAvailable());
    }

    private void Apply(bool isAvailable) => Object.Active = IsIncentiveAvailable() == stateWithIncentive;
}

public sealed class ActivateWithTwitterIncentive : ActivateWithIncentive
{
    protected override SmartProperty<bool> Availability => Twitter.FollowIncentive.IsAvailable;
}

public sealed class SetActiveWithFacebookIncentiveAvailable : ActivateWithIncentive
{
    protected override SmartProperty<bool> Availability => Facebook.IsIncentiveAvailable;
}

/// <summary>Also gone where rating pays nothing.</summary>
public sealed class SetActiveWithRatingIncentiveAvailable : ActivateWithIncentive
{
    protected override SmartProperty<bool> Availability => Rating.IsIncentiveAvailable;

    public override bool IsIncentiveAvailable() => base.IsIncentiveAvailable() && Rating.Reward.Value > 0;
}
