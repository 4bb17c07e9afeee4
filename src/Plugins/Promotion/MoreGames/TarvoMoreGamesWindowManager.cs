using System.Globalization;
using Kerbline.Engine.Interface;
using PM;
using Velmorin.Hosting;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using Velmorin.UI.Internal;

/// <summary>
/// The window "More games": all that can be promoted, the most important first, below a strip of wide pictures. It comes up when something of it
/// can be seen. However it goes away, it tells once how it ended.
/// </summary>
public class TarvoMoreGamesWindowManager : ModalWindow
{
    private const string CardTemplate = "PluginManager/TarvoMoreGames/AppLandscape";

    /// <summary>Seconds in which nothing has come.</summary>
    private const float Patience = 10;

    private readonly List<AppIcon> appIconsCreated = [];
    private int loadedIcons, iconsFailedToLoad;
    private FrameTask? createAppObjects;

    // In its template
    public Area MoreGamesListTransform = null!;
    public AppBanner banner = null!;

    /// <summary>Between the window and the game.</summary>
    public Widget Dimmer = null!;

    public event AdAction? MoreGamesOpened;

    public event AdAction? MoreGamesFailed;

    public event AdAction? MoreGamesClosed;

    /// <summary>Null: this program has none.</summary>
    public static TarvoMoreGamesWindowManager? Instance => Core.UI?.GetWindow<TarvoMoreGamesWindowManager>();

    /// <summary>Over the cover of the game, which waits for it.</summary>
    public override int RenderLayer => ActivityWindow.RenderingLayer + 1;

    /// <summary>From the call on to the end that is told.</summary>
    [Copied(false)] protected bool IsWanted { get; private set; }

    /// <summary>How many things it would offer.</summary>
    public static int CountMoreGamesAppsToShow() => ChooseApps().Count;

    public void ShowMoreGames()
    {
        PMLogger.Log("ShowMoreGames");
        IsWanted = true;
        var apps = ChooseApps();
        bool hasNothing = PMMGAppList.mgAppList.Count == 0 && PMMGAppList.mgBannerList.Count == 0;
        if (hasNothing || apps.Count == 0 && PMMGAppList.mgAppList.Count > 0)
        {
            OnMoreGamesFailed();
            return;
        }

        if (apps.Count == 0)
            PMLogger.Log("Can't LoadApps, mgAppList is empty.");

        iconsFailedToLoad = 0;
        banner.StartBannerSequence(ChooseBanners());
        createAppObjects = FrameTasks.Run(CreateAppObjects(apps));
        FrameTasks.Run(ShowMoreGamesWindow());
    }

    public void OnMoreGamesFailed()
    {
        if (!IsWanted)
            return;

        IsWanted = false;
        RemoveAppIcons();
        PMLogger.LogWarning("More Games failed!");
        EachHandler.Call(MoreGamesFailed, handler => handler());
    }

    [Callable]
    public void OnMoreGamesClosed() => Hide(new HideCallArgs { SkipQueue = true });

    public void AppIconLoaded(AppIcon appIcon)
    {
        loadedIcons++;
        appIcon.Object.Active = true;
    }

    /// <summary>There is one less.</summary>
    public void AppIconFailed(AppIcon appIcon)
    {
        PMLogger.Log($"App icon FAILED to load: {appIcon.appId}. DESTROY object. Total failed: {++iconsFailedToLoad}");
        appIconsCreated.Remove(appIcon);
        World.Destroy(appIcon.Object);
    }

    /// <summary>How much of the game can be seen behind the window is up to the configuration.</summary>
    public void SetDimness()
    {
        const float usual = 0.8f;
        float alpha = PluginManager.GetRemoteParameter("PM_MG_DIMNESS") is { Length: > 0 } wanted ? Math.Clamp(wanted.Number() ?? 0, 0, 1) : usual;
        Dimmer.Color = Dimmer.Color.WithAlpha(alpha);
        PMLogger.Log(string.Create(CultureInfo.InvariantCulture, $"[More Games] Set dimness: {alpha}"));
    }

    /// <summary>The player may have got some of it meanwhile.</summary>
    public void OnInstalledAppsUpdated()
    {
        bool showsOwned = Says("PM_MG_SHOW_INSTALLED_APPS", usual: true);
        foreach (var card in appIconsCreated.ToList())
        {
            card.SetInstalledAppGraphics();
            if (showsOwned || !card.HasApp.Active)
                continue;

            appIconsCreated.Remove(card);
            World.Destroy(card.Object);
        }
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (!paused && IsEnabled)
            OnInstalledAppsUpdated();
    }

    /// <summary>For pictures of it: nobody waits for anything.</summary>
    protected void FillAtOnce()
    {
        banner.StartBannerSequence(ChooseBanners());
        ChooseApps().ForEach(CreateAppObject);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        SetDimness();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (!IsWanted)
            return;

        IsWanted = false;
        RemoveAppIcons();
        PMLogger.Log("More Games closed");
        EachHandler.Call(MoreGamesClosed, handler => handler());
    }

    /// <summary>In the order in which they stand there.</summary>
    private static List<PMMGAppInfo> ChooseApps()
    {
        int most = PluginManager.GetRemoteParameter("PM_MG_MAX_APPS") is { Length: > 0 } limit ? limit.WholeNumber() ?? 0 : -1;
        bool showsOwned = Says("PM_MG_SHOW_INSTALLED_APPS", usual: true), missingFirst = Says("PM_MG_SHOW_NOT_INSTALLED_APPS_FIRST", usual: true);
        string own = PlatformPluginManager.AppId;
        var sorted = PMMGAppList.mgAppList.Where(app => app.appId != own).OrderBy(app => app.priority).ToLookup(app => PluginManager.AppIsInstalled(app.appId));
        var chosen = !showsOwned ? sorted[false] : missingFirst ? sorted[false].Concat(sorted[true]) : sorted[true].Concat(sorted[false]);
        return [.. most < 1 ? chosen : chosen.Take(most)];
    }

    /// <summary>For the strip.</summary>
    private static IEnumerable<PMMGAppInfo> ChooseBanners()
    {
        int all = PMMGAppList.mgBannerList.Count;
        int most = PluginManager.GetRemoteParameter("PM_MG_MAX_BANNERS") is { Length: > 0 } limit ? limit.WholeNumber() ?? 0 : all;
        string own = PlatformPluginManager.AppId;
        bool showsOwned = Says("PM_SHOW_BANNERS_INSTALLED_APPS", usual: false);
        return PMMGAppList.mgBannerList
            .Where(app => app.appId != own && (showsOwned || !PluginManager.AppIsInstalled(app.appId)))
            .Take(most < 0 ? all : most)
            .OrderBy(app => app.priority);
    }

    private static bool Says(string key, bool usual) =>
        PluginManager.GetRemoteParameter(key) is { Length: > 0 } value ? bool.TryParse(value, out bool says) && says : usual;

    private IEnumerator<Wait> CreateAppObjects(List<PMMGAppInfo> apps)
    {
        foreach (var app in apps)
        {
            CreateAppObject(app);
            yield return Wait.Frame;
        }
    }

    private void CreateAppObject(PMMGAppInfo app)
    {
        var card = World.Copy(Assets.Load<SceneObject>(CardTemplate)!, MoreGamesListTransform.Transform).Get<AppIcon>()!;
        appIconsCreated.Add(card);
        card.Object.Active = false; // until its picture is there
        card.SetAndLoad(app);
    }

    private IEnumerator<Wait> ShowMoreGamesWindow()
    {
        for (double begin = Clock.RealNow; loadedIcons == 0 && !banner.isSetUp;)
        {
            yield return Wait.Frame;
            if (Clock.RealNow - begin <= Patience)
                continue;

            OnMoreGamesFailed();
            yield break;
        }

        var args = new ShowCallArgs { SkipQueue = true };
        args.SuccessCallback += () => EachHandler.Call(MoreGamesOpened, handler => handler());
        args.FailCallback += () => MainThread.Post(OnMoreGamesFailed);
        Show(args);
    }

    private void RemoveAppIcons()
    {
        createAppObjects?.Stop();
        banner.StopBannerSequence();
        appIconsCreated.ForEach(card => World.Destroy(card.Object));
        appIconsCreated.Clear();
        loadedIcons = 0;
    }
}
