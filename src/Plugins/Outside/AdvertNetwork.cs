using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Between an adapter and the program part of its network; here a real one would be joined. Whatever that program does, each load is
/// answered once, and so is each show: what it tells twice or too late is dropped, and its silence counts as a failure. News come on the
/// main thread, never inside a call. Those of something that covered the game come before the game learns that the player is back.
/// </summary>
/// <param name="name">Of the network, written on its adverts.</param>
public sealed class AdvertNetwork(string name)
{
    /// <summary>Seconds in which frames may pass without an answer.</summary>
    public const float LongestSilence = 10;

    private const string nothing = "NO_FILL", broken = "SHOW_FAILED", silence = "NO_ANSWER";

    private readonly Dictionary<string, Unit> units = [];
    private SceneObject? banner;
    private int bannerRequests;

    /// <summary>What has happened to which unit.</summary>
    public event Action<AdvertNews, string, AdvertKind>? Told;

    /// <summary>While a failure is told: why, in the words of its program.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Points of the last offers, until they are taken.</summary>
    public int Credits { get; private set; }

    /// <summary>
    /// The player lets adverts use what is known about him. Some programs want to hear the opposite, such as "gdpr_required". Null: this
    /// network does not ask.
    /// </summary>
    public bool? HasConsent { get; set; }

    /// <summary>What its program says a video is worth. The game pays by its own rules.</summary>
    public int PointsForVideo => 10;

    public bool IsLoaded(string unit) => units.GetValueOrDefault(unit) is { IsLoaded: true };

    public bool IsLoading(string unit) => units.GetValueOrDefault(unit) is { IsLoaded: false };

    /// <summary>Answered by Loaded or LoadFailed. Nothing while it is there or on its way.</summary>
    /// <param name="unit">The network's word for one place with adverts of one kind.</param>
    /// <param name="kind">Interstitial or video.</param>
    public void Load(string unit, AdvertKind kind)
    {
        var load = new Unit(kind, Clock.RealNow);
        if (!units.TryAdd(unit, load))
            return;

        TestNetwork.Load(news => Hear(news, nothing));
        After(LongestSilence, () => Hear(AdvertNews.LoadFailed, silence));

        void Hear(AdvertNews news, string error)
        {
            if (units.GetValueOrDefault(unit) != load || load.IsLoaded && news != AdvertNews.Expired)
                return;

            if (news == AdvertNews.Loaded)
                (load.IsLoaded, load.Seconds) = (true, Clock.RealNow - load.Begun);
            else
                units.Remove(unit);

            Tell(news, unit, kind, error);
        }
    }

    /// <summary>Only what is loaded, and once. Answered by Opened, perhaps Clicked, then exactly one of Completed, Left and ShowFailed.</summary>
    /// <param name="unit">As it was loaded.</param>
    /// <param name="askedBy">The place in the game.</param>
    public void Show(string unit, string askedBy)
    {
        if (!IsLoaded(unit) || !units.Remove(unit, out var loaded))
            throw new InvalidOperationException($"{name} has nothing loaded for '{unit}'.");

        Show(new AdvertRequest(name, unit, loaded.Kind, askedBy, (float)loaded.Seconds, HasConsent));
    }

    /// <summary>A list of tasks. Answered as a clip; what it has brought lies in <see cref="Credits"/>.</summary>
    public void ShowOffers(string unit) => Show(new AdvertRequest(name, unit, AdvertKind.Offers, "", 0, HasConsent));

    public int TakeCredits()
    {
        int taken = Credits;
        Credits = 0;
        return taken;
    }

    /// <summary>One at a time. Answered by Loaded or LoadFailed, unless it is hidden before; a cross on it tells Left.</summary>
    public void ShowBanner(string unit, BannerPosition position)
    {
        HideBanner();
        int request = bannerRequests;
        bool isAnswered = false;
        TestNetwork.Load(news => Hear(news, nothing));
        After(LongestSilence, () => Hear(AdvertNews.LoadFailed, silence));

        void Hear(AdvertNews news, string error)
        {
            if (request != bannerRequests || isAnswered)
                return;

            isAnswered = true;
            if (news == AdvertNews.Loaded)
                banner = AdvertStrip.Show(name, unit, position, pressed => Told?.Invoke(pressed, unit, AdvertKind.Banner));

            Tell(news, unit, AdvertKind.Banner, error);
        }
    }

    public void HideBanner()
    {
        bannerRequests++;
        World.Destroy(banner.Alive());
        banner = null;
    }

    private void Show(AdvertRequest request)
    {
        bool isOpen = false, isOver = false;
        TestNetwork.Show(request, news => Hear(news, broken), credits => Credits += credits);
        After(LongestSilence, () => Hear(AdvertNews.ShowFailed, silence));

        void Hear(AdvertNews news, string error)
        {
            if (isOver || news == AdvertNews.Opened && isOpen)
                return;

            isOpen = true;
            isOver = news is AdvertNews.Completed or AdvertNews.Left or AdvertNews.ShowFailed;
            Tell(news, request.Unit, request.Kind, error);
        }
    }

    private void Tell(AdvertNews news, string unit, AdvertKind kind, string error)
    {
        Error = news is AdvertNews.LoadFailed or AdvertNews.ShowFailed ? error : "";
        Told?.Invoke(news, unit, kind);
    }

    private static void After(float seconds, Action call) => Core.BehaviourHost.InvokeAfterRealtime(call, seconds);

    private sealed class Unit(AdvertKind kind, double begun)
    {
        public AdvertKind Kind => kind;

        public double Begun => begun;

        /// <summary>It took.</summary>
        public double Seconds { get; set; }

        public bool IsLoaded { get; set; }
    }
}

/// <param name="Network">Its name.</param>
/// <param name="Unit">The network's word for the place.</param>
/// <param name="Kind">What it is.</param>
/// <param name="AskedBy">The place in the game.</param>
/// <param name="LoadedIn">Seconds.</param>
/// <param name="HasConsent">As the network knows it.</param>
internal sealed record AdvertRequest(string Network, string Unit, AdvertKind Kind, string AskedBy, float LoadedIn, bool? HasConsent);
