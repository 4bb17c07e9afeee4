using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands in for the program part of one advert network. It loads after a while and shows a full-screen test clip that stops the whole
/// game. In a run without trial it never loads anything. News come on the main thread, never inside a call: those of a clip when it has
/// gone, before the game learns that the player is back.
/// </summary>
/// <param name="name">Of the network, written on its clips.</param>
public sealed class AdvertNetwork(string name)
{
    private readonly HashSet<string> loaded = [];
    private SceneObject? banner;

    /// <summary>What has happened to which unit.</summary>
    public event Action<AdvertNews, string>? Told;

    public bool IsLoaded(string unit) => loaded.Contains(unit);

    /// <summary>Answered by Loaded or LoadFailed.</summary>
    /// <param name="unit">The network's word for one place with adverts of one kind.</param>
    public void Load(string unit) => Core.BehaviourHost.InvokeAfterRealtime(() =>
    {
        bool isFine = OutsideChoice.Current.IsTrial && TrialRules.Current.End != TrialEnd.Failed;
        if (isFine)
            loaded.Add(unit);

        Told?.Invoke(isFine ? AdvertNews.Loaded : AdvertNews.LoadFailed, unit);
    }, TrialRules.Current.Delay);

    /// <summary>Only what is loaded, and once. Answered by Opened, perhaps Clicked, then exactly one of Completed, Left and ShowFailed.</summary>
    public void Show(string unit)
    {
        if (!loaded.Remove(unit))
            throw new InvalidOperationException($"{name} has nothing loaded for '{unit}'.");

        var clip = new AdvertClip(name, unit);
        Application.ShowModal(clip).Done += show =>
        {
            foreach (var news in show.Error == null ? clip.News : [AdvertNews.ShowFailed])
                Told?.Invoke(news, unit);
        };
    }

    /// <summary>One at a time. False: this run has none.</summary>
    public bool ShowBanner(string unit, BannerPosition position)
    {
        HideBanner();
        if (OutsideChoice.Current.IsTrial)
            banner = AdvertStrip.Show($"Test banner · {name} · {unit}", position);

        return banner != null;
    }

    public void HideBanner()
    {
        World.Destroy(banner.Alive());
        banner = null;
    }
}

public enum AdvertNews
{
    Loaded,
    LoadFailed,
    Opened,
    Clicked,

    /// <summary>Seen to its end: what it pays is earned.</summary>
    Completed,

    /// <summary>The player has closed it before.</summary>
    Left,

    ShowFailed,
}
