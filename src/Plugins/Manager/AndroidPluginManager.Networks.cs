using Kerbline.Plugins.Outside;

namespace PM;

// Accounts of the game in social networks. It has none; in the trial somebody plays their part, as the trial rules say.
public sealed partial class AndroidPluginManager
{
    private const string followsKey = "TRIAL_FOLLOWS";

    public override void TwitterFollow(string twitterUser) => AskNetwork(isDone =>
    {
        if (!isDone)
        {
            OnTwitterFollowFail(twitterUser);
            return;
        }

        Prefs.Set(followsKey, 1);
        OnTwitterFollowSuccess(twitterUser);
    });

    public override void CheckTwitterFollow(string twitterUser) => AskNetwork(isDone =>
    {
        if (isDone)
            OnTwitterCheckFollowSuccess(twitterUser, Prefs.GetInt(followsKey) == 1);
        else
            OnTwitterCheckFollowFail(twitterUser);
    });

    /// <summary>Never answers inside the call.</summary>
    private static void AskNetwork(Action<bool> answer)
    {
        bool isTrial = OutsideChoice.Current.IsTrial;
        var rules = TrialRules.Current;
        if (!isTrial || rules.End != TrialEnd.Silent)
            Core.BehaviourHost.InvokeAfterRealtime(() => answer(isTrial && rules.End is not (TrialEnd.Cancelled or TrialEnd.Failed)), isTrial ? rules.Delay : 0);
    }
}
