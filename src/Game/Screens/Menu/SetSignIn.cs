using Kerbline.Plugins.Channel;

namespace VirovovIror.UI;

/// <summary>Notes in the log which days were signed in the calendar beside it.</summary>
public class SetSignIn : Behaviour
{
    private SignViewInfo? calendar;

    /// <param name="value">The day.</param>
    /// <param name="isSignIn">On its own day; false: afterwards.</param>
    public void onShow(int value, bool isSignIn) => Log.InfoFormat("第 {0} 天{1}成功", value, isSignIn ? "签到" : "补签");

    protected override void Created()
    {
        calendar = Object.Get<SignViewInfo>();
        calendar?.m_Action += onShow;
    }

    protected override void Destroyed() => calendar?.m_Action -= onShow;
}
