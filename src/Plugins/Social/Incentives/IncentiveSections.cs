using Velmorin.Data.Config;

namespace SocialIncentive;

public class FacebookIncentivesConfig : ConfigNode
{
    public const string configKey = "facebookIncentives";

    public FacebookIncentiveConfig likeIncentive = new();

    public override string Key => configKey;
}

public class RatingIncentivesConfig : ConfigNode
{
    public const string configKey = "ratingIncentives";

    public RatingIncentiveConfig ratingIncentive = new();

    public override string Key => configKey;
}

public class TwitterIncentivesConfig : ConfigNode
{
    public const string configKey = "twitterIncentives";

    /// <summary>Whom to follow; empty: nobody.</summary>
    public string twitterUser = "";
    public IncentiveData followIncentive = new();

    public override string Key => configKey;
}
