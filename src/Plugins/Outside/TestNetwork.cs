using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Plays the program part of any advert network, as well or as badly as <see cref="TrialRules"/> want it. In a run without trial it never
/// has anything.
/// </summary>
internal static class TestNetwork
{
    /// <summary>Seconds until an answer comes that takes its time.</summary>
    private const float late = 6;

    /// <summary>Seconds until it comes once more.</summary>
    private const float again = 2;

    /// <summary>Nobody may keep an advert longer.</summary>
    private const float life = 1800;

    public static void Load(Action<AdvertNews> tell)
    {
        var rules = TrialRules.Current;
        if (rules.End == TrialEnd.Silent && OutsideChoice.Current.IsTrial)
            return;

        bool isFine = OutsideChoice.Current.IsTrial && rules.End != TrialEnd.Failed;
        Tell(rules.End == TrialEnd.Late ? late : rules.Delay, isFine ? AdvertNews.Loaded : AdvertNews.LoadFailed, tell);
        if (isFine)
            Core.BehaviourHost.InvokeAfterRealtime(() => tell(AdvertNews.Expired), life);
    }

    public static void Show(AdvertRequest request, Action<AdvertNews> tell, Action<int> credit)
    {
        switch (TrialRules.Current.End)
        {
            case TrialEnd.Silent:
                return;
            case TrialEnd.Late:
                Tell(late, AdvertNews.Completed, tell);
                return;
        }

        TestAdvert surface = request.Kind == AdvertKind.Offers ? new AdvertWall(request) : new AdvertClip(request);
        Application.ShowModal(surface).Done += show =>
        {
            if (show.Error != null)
            {
                tell(AdvertNews.ShowFailed);
                return;
            }

            credit(surface.Credits);
            foreach (var news in surface.News)
                TellAgain(news, tell);
        };
    }

    private static void Tell(float after, AdvertNews news, Action<AdvertNews> tell) =>
        Core.BehaviourHost.InvokeAfterRealtime(() => TellAgain(news, tell), after);

    /// <summary>Once now. What a bad program tells more often comes at once and some time later.</summary>
    private static void TellAgain(AdvertNews news, Action<AdvertNews> tell)
    {
        tell(news);
        for (int time = 1; time < TrialRules.Current.Times; time++)
        {
            tell(news);
            Core.BehaviourHost.InvokeAfterRealtime(() => tell(news), time * again);
        }
    }
}
