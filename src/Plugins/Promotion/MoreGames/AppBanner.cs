using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using PM;

/// <summary>A strip that shows wide pictures of several things, one after another. A press leads to the one that is shown.</summary>
public sealed class AppBanner : AppButton
{
    private const string RefreshRate = "PM_MG_REFRESH_RATE", GrowsAtFirst = "PM_MG_FIRST_BANNER_ANIM";
    private const int GrowthFrames = 5;
    private const float UsualRate = 20, ShortestRate = 1, SlideTime = 0.3f; // seconds

    private readonly List<PMMGAppInfo> apps = [];
    private readonly List<(PMMGAppInfo App, Picture Picture)> loaded = [];
    private PMMGAppInfo? requested;
    private int currentBanner = -1;
    private bool bannerClicked;
    private FrameTask? mainLoop;

    // In its template: two pictures, of which the second waits at the right of the first.
    public Area bannerImgRoot = null!;
    public PictureWidget now = null!;
    public PictureWidget next = null!;

    /// <summary>It has had something to show.</summary>
    [Copied(false)] public bool isSetUp { get; private set; }

    /// <summary>There is nothing to show, and nothing on its way.</summary>
    public bool IsEmpty => loaded.Count == 0 && apps.Count == 0 && requested == null;

    /// <summary>Somebody looks at it: it does not change meanwhile.</summary>
    public Func<bool>? IsHeld { get; set; }

    public override string appId => currentBanner >= 0 && currentBanner < loaded.Count ? loaded[currentBanner].App.appId : "";

    /// <summary>Another one, its place, and how many there are.</summary>
    public event Action<PMMGAppInfo, int, int>? Changed;

    /// <summary>None of its pictures has come.</summary>
    public event Action? Failed;

    public override void OnSubmit()
    {
        bannerClicked = true;
        base.OnSubmit();
    }

    public void StartBannerSequence(IEnumerable<PMMGAppInfo> pMMGAppInfo)
    {
        StopBannerSequence();
        apps.AddRange(pMMGAppInfo);
        SetHeight(0);
        mainLoop = FrameTasks.Run(ShowAll()); // also while its window is still hidden
    }

    public void StopBannerSequence()
    {
        mainLoop?.Stop();
        StopLoading();
        now.Picture = next.Picture = null;
        foreach (var (app, _) in loaded)
            PMNewResourceManager.ReleaseResource(app.iconInResources);

        loaded.Clear();
        apps.Clear();
        (currentBanner, bannerImgRoot.Position) = (-1, Vector2.Zero);
    }

    protected override void Destroyed()
    {
        mainLoop?.Stop();
        StopLoading();
    }

    private IEnumerator<Wait> ShowAll()
    {
        while (true)
        {
            RequestNext();
            while (requested != null)
                yield return Wait.Frame;

            DropOwned();
            if (loaded.Count > 0)
            {
                int before = currentBanner;
                currentBanner = (currentBanner + 1) % loaded.Count;
                var (app, picture) = loaded[currentBanner];
                Changed?.Invoke(app, currentBanner, loaded.Count + apps.Count);
                PMActivityTracker.TrackAppImpression(app.appId, PMImpressionType.more_games_banner);
                if (before >= 0 && now.Picture != picture)
                    yield return Wait.For(Slide(picture));

                now.Picture = picture;
                isSetUp = true;
                if (before < 0)
                    yield return Wait.For(Expand());
            }
            else if (currentBanner < 0)
            {
                if (apps.Count > 0)
                    continue;

                Failed?.Invoke();
                yield break;
            }
            else
            {
                PMLogger.LogWarning("SetBannerTexture - NO MORE TEXTURES! Not changing texture.");
            }

            yield return Wait.For(Rest());
        }
    }

    /// <summary>As soon as it has something to show.</summary>
    private IEnumerator<Wait> Expand()
    {
        string wish = PluginManager.GetParameter(GrowsAtFirst);
        bool grows = wish == "" || wish.Equals("TRUE", StringComparison.OrdinalIgnoreCase);
        for (int frame = grows ? 1 : GrowthFrames; frame <= GrowthFrames; frame++)
        {
            SetHeight(frame / (float)GrowthFrames);
            yield return Wait.EndOfFrame;
        }
    }

    private void SetHeight(float share) => Transform.LocalScale = new Vector3(1, share, 1);

    /// <summary>What the player has got meanwhile.</summary>
    private void DropOwned()
    {
        for (int i = loaded.Count - 1; i >= 0; i--)
        {
            if (!PluginManager.AppIsInstalled(loaded[i].App.appId))
                continue;

            PMNewResourceManager.ReleaseResource(loaded[i].App.iconInResources);
            loaded.RemoveAt(i);
        }
    }

    private IEnumerator<Wait> Slide(Picture picture)
    {
        next.Picture = picture;
        for (float share = 0; share < 1; share += Clock.RealDelta / SlideTime)
        {
            bannerImgRoot.Position = new Vector2(-share * bannerImgRoot.Size.X, 0);
            yield return Wait.Frame;
        }

        bannerImgRoot.Position = Vector2.Zero;
        next.Picture = null;
    }

    /// <summary>A press ends it early, and so does getting what it shows.</summary>
    private IEnumerator<Wait> Rest()
    {
        float length = Math.Max(PluginManager.GetRemoteParameter(RefreshRate).Number() ?? UsualRate, ShortestRate);
        for (float rested = 0; rested < length && !bannerClicked && !isInstalled; rested += IsHeld?.Invoke() == true ? 0 : Clock.RealDelta)
            yield return Wait.Frame;

        bannerClicked = false;
    }

    private void RequestNext()
    {
        apps.RemoveAll(app => PluginManager.AppIsInstalled(app.appId));
        if (apps.Count == 0)
        {
            PMLogger.Log("Can't request next banner resource. All resources requested.");
            return;
        }

        requested = apps[0];
        apps.RemoveAt(0);
        PMNewResourceManager.ResourceLoadedEvent += OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent += OnFailed;
        PMNewResourceManager.LoadResource(requested.iconInResources, useFIFO: true);
    }

    private void OnLoaded(object content, string tag)
    {
        if (tag != requested?.iconInResources)
            return;

        if (content is Picture picture)
            loaded.Add((requested, picture));

        StopLoading();
    }

    private void OnFailed(string tag)
    {
        if (tag != requested?.iconInResources)
            return;

        PMLogger.LogWarning($"FAILED to load banner: {tag}");
        StopLoading();
    }

    private void StopLoading()
    {
        requested = null;
        PMNewResourceManager.ResourceLoadedEvent -= OnLoaded;
        PMNewResourceManager.FailToLoadResourceEvent -= OnFailed;
    }
}
