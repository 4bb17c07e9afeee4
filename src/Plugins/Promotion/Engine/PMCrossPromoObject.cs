using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;
using Velmorin.UI;

/// <summary>
/// Shows one promoting picture at a time: over the darkened game with a cross beside it, or as a strip. It chooses, loads and counts nothing.
/// How it looks beyond the picture is up to its template.
/// </summary>
public sealed class PMCrossPromoObject : Behaviour
{
    private const string Template = "PluginManager/CrossPromo/CrossPromo";
    private const string DimnessKey = "PM_CP_DIMNESS";
    private const float InsetShare = 0.75f, StripShare = 0.1f, CrossShare = 0.1f;
    private const float Settling = 3; // seconds in which a window that has just turned is still looked at

    // In the template
    public Button getItCollider = null!;
    public Button closeCollider = null!;
    public Button dimnessCollider = null!;
    public PictureWidget picture = null!;
    public PictureWidget cross = null!;
    public Widget dimness = null!;

    private PMCrossPromoCreative? creative;
    private string location = "";
    private Vector2 layout;
    private bool isDimnessDeaf;

    public static PMCrossPromoObject? Instance => live.Value.Alive();

    public bool IsDisplayed { get; private set; }

    /// <summary>It covers the game. Strips do not.</summary>
    public bool IsCovering => IsDisplayed && creative!.Type is not (PMCrossPromoCreativeType.banner or PMCrossPromoCreativeType.screen_ad);

    /// <summary>Time to say in words what the picture shows.</summary>
    public event Action<PMCrossPromoCreative>? Displayed;

    public event AdAction<string, PMCrossPromoApplication>? InterstitialClickEvent;

    public event AdAction<string, PMCrossPromoApplication>? InterstitialCloseEvent;

    public event AdAction<string, PMCrossPromoApplication>? InterstitialFailEvent;

    public event AdAction<string, PMCrossPromoApplication>? BannerClickEvent;

    public event AdAction<string, PMCrossPromoApplication>? BannerFailEvent;

    public event AdAction<string, PMCrossPromoApplication>? BannerHideEvent;

    public event AdAction<string, PMCrossPromoApplication>? ScreenAdClickEvent;

    public event AdAction<string, PMCrossPromoApplication>? ScreenAdFailEvent;

    public event AdAction<string, PMCrossPromoApplication>? ScreenAdHideEvent;

    /// <summary>From its template, or plain where there is none.</summary>
    public static PMCrossPromoObject Make(Transform parent)
    {
        var root = Assets.Load<SceneObject>(Template) is { } template ? World.Copy(template, parent) : new SceneObject("CrossPromo", parent);
        root.Active = false;
        var made = root.Get<PMCrossPromoObject>() ?? Build(root);
        made.Initialize();
        return live.Value = made;
    }

    /// <summary>The bare pieces, one over the other.</summary>
    public static PMCrossPromoObject Build(SceneObject root)
    {
        root.Add<Sheet>(sheet => sheet.Order = OverlayLayers.Promotions);
        var page = root.GetOrAdd<Area>();
        var made = root.Add<PMCrossPromoObject>();
        var veil = page.Add<PlateWidget>("Dimness");
        (veil.Style, made.dimness) = (new PlateStyle(Color.Black), veil);
        made.dimnessCollider = veil.Object.Add<Button>();
        made.picture = page.Add<PictureWidget>("Picture");
        made.getItCollider = made.picture.Object.Add<Button>();
        made.cross = page.Add<PictureWidget>("Cross");
        made.closeCollider = made.cross.Object.Add<Button>();
        return made;
    }

    public void ShowInterstitial(PMCrossPromoCreative creative, string location, Picture texture)
    {
        string? refusal = IsDisplayed ? "ATTENTION ShowInterstitial can't display Interstitial, still displaying other creative"
            : texture.Alive() == null ? "ShowInterstitial - can't show! The texture is null!"
            : texture.Width > texture.Height && Display.Width < Display.Height
                ? "ShowInterstitial - can't show! The texture is landscape but screen is portrait!"
            : texture.Height > texture.Width && Display.Height < Display.Width
                ? "ShowInterstitial - can't show! The texture is portrait but screen is landscape!"
            : null;
        if (refusal != null)
        {
            PMLogger.Log(refusal);
            Tell(InterstitialFailEvent, location, creative.App);
            return;
        }

        Put(creative, location, texture, PMImpressionType.cross_promo_interstitial, isNew: true);
        creative.App.WasDisplayed();
        RunTask(WatchSize());
    }

    public void ShowScreenAd(PMCrossPromoCreative creative, string location, Picture texture)
    {
        if (IsDisplayed)
            Tell(ScreenAdFailEvent, location, creative.App);
        else
            Put(creative, location, texture, PMImpressionType.screen_ad, isNew: true);
    }

    /// <param name="isReload">It takes the place of one that was clicked.</param>
    public void ShowBanner(PMCrossPromoCreative creative, string location, Picture texture, bool isReload)
    {
        if (IsDisplayed && !isReload)
        {
            PMLogger.Log("ATTENTION PMCrossPromoObject DisplayBanner can't display banner, reason: still don't ended diaplaying other creative");
            Tell(BannerFailEvent, location, creative.App);
            return;
        }

        bool isNew = !IsDisplayed;
        World.Destroy(TakePicture());
        Put(creative, location, texture, PMImpressionType.cross_promo_banner, isNew);
        creative.App.WasDisplayed();
    }

    public void HideBanner() => Hide(PMCrossPromoCreativeType.banner, BannerHideEvent);

    public void HideScreenAd() => Hide(PMCrossPromoCreativeType.screen_ad, ScreenAdHideEvent);

    /// <summary>Lays out what is shown anew, if the window has changed.</summary>
    public void UpdateSize()
    {
        if (IsDisplayed && layout != View)
            PutInPlace();
    }

    /// <summary>Another sign for the button that closes.</summary>
    public void SetCross(Picture sign) => cross.Picture = sign;

    /// <param name="alpha">0: the game is seen as it is.</param>
    public void SetDimness(float alpha) => dimness.Color = dimness.Color.WithAlpha(Math.Clamp(alpha, 0, 1));

    protected override void Frame()
    {
        OverlayLayers.MakeRoomForQuestions(Object.Get<Sheet>()!, isStrip: creative?.Type == PMCrossPromoCreativeType.banner);
        if (IsDisplayed && creative!.Type != PMCrossPromoCreativeType.banner && (Keyboard.WentUp(Keys.Escape) || Pads.Current?.WentUp(PadButton.East) == true))
            AtFrameEnd(Close);
    }

    protected override void Destroyed() => PlatformPluginManager.ConfigurationWasChangedEvent -= SetConfiguration;

    private void Initialize()
    {
        getItCollider.Click += _ => Click();
        closeCollider.Click += _ => Close();
        dimnessCollider.Click += _ =>
        {
            if (!isDimnessDeaf)
                Close();
        };
        SetConfiguration();
        PlatformPluginManager.ConfigurationWasChangedEvent += SetConfiguration;
    }

    /// <summary>Once deaf it stays so.</summary>
    private void SetConfiguration() => isDimnessDeaf |= PluginManager.GetRemoteParameter("PM_DIMNESS_IS_COLLIDER") == "FALSE";

    private Vector2 View => Object.Get<Sheet>()!.Size;

    private void Put(PMCrossPromoCreative shown, string place, Picture texture, PMImpressionType type, bool isNew)
    {
        if (isNew)
            PMCameraControler.EnableTarvoCamera();

        (IsDisplayed, creative, location) = (true, shown, place);
        PMActivityTracker.TrackAppImpression(shown.App.AppId, type);
        picture.Picture = texture;
        Object.Get<Sheet>()!.Modal = IsCovering;
        Object.Active = true;
        PutInPlace();
        Displayed?.Invoke(shown);
    }

    private void PutInPlace()
    {
        layout = View;
        if (picture.Picture.Alive() is not { } texture)
            return;

        float shape = (float)texture.Height / texture.Width;
        var size = SizeOf(shape);
        var area = getItCollider.Area;
        area.LowerAnchor = area.UpperAnchor = area.Pivot = new Vector2(0.5f);
        (area.Size, area.Position) = (size, PlaceOf(size));

        dimness.Object.Active = closeCollider.Object.Active = IsCovering;
        if (!IsCovering)
            return;

        dimness.Area.Fill(new Margins(-2));
        SetUsualDimness();

        // Its middle lies on the picture's corner. Where the picture fills the window, all of it stays inside.
        float side = CrossShare * layout.X, inside = creative!.Type == PMCrossPromoCreativeType.rect ? 0 : side / 2;
        var corner = closeCollider.Area;
        corner.LowerAnchor = corner.UpperAnchor = corner.Pivot = new Vector2(0.5f);
        (corner.Size, corner.Position) = (new Vector2(side), size / 2 - new Vector2(inside));
    }

    private Vector2 SizeOf(float shape)
    {
        float windowShape = layout.Y / layout.X;
        switch (creative!.Type)
        {
            case PMCrossPromoCreativeType.banner:
                return shape < StripShare * windowShape ? new Vector2(layout.X, shape * layout.X) : new Vector2(StripShare * layout.Y / shape, StripShare * layout.Y);
            case PMCrossPromoCreativeType.screen_ad:
                float height = layout.Y * ((PMCrossPromoScreenAd)creative).ScreenAdHeight;
                return new Vector2(height / shape, height);
            case PMCrossPromoCreativeType.rect:
                return InsetShare * (windowShape > shape ? new Vector2(layout.X, layout.X * shape) : new Vector2(layout.Y / shape, layout.Y));
            default:
                return layout;
        }
    }

    /// <summary>From the middle of the window.</summary>
    private Vector2 PlaceOf(Vector2 size) => creative switch
    {
        { Type: PMCrossPromoCreativeType.banner } => new Vector2(0, (size.Y - layout.Y) / 2),
        PMCrossPromoScreenAd { Aligment: PMCrossPromoCreativeAligment.left } => new Vector2(-size.X / 2, 0),
        PMCrossPromoScreenAd { Aligment: PMCrossPromoCreativeAligment.right } => new Vector2(size.X / 2, 0),
        _ => Vector2.Zero
    };

    /// <summary>What the configuration says is kept for starts without one.</summary>
    private void SetUsualDimness()
    {
        string wanted = PluginManager.GetRemoteParameter(DimnessKey);
        if (wanted.Number() is { } alpha)
        {
            Prefs.Set(DimnessKey, wanted);
            SetDimness(alpha);
        }
        else if (Prefs.GetText(DimnessKey).Number() is { } kept)
        {
            SetDimness(kept);
        }
    }

    private IEnumerator<Wait> WatchSize()
    {
        for (double end = Clock.RealNow + Settling; Clock.RealNow < end && IsCovering;)
        {
            UpdateSize();
            yield return Wait.EndOfFrame;
        }
    }

    private void Click()
    {
        if (!IsDisplayed)
            return;

        var (shown, place) = (creative!, location);
        var (type, variant, campaign, handlers) = shown.Type switch
        {
            PMCrossPromoCreativeType.banner =>
                (PMAdType.banner, PlatformPluginManager.LastBanner.Variant, "banner_" + PlatformPluginManager.LastBanner.Variant, BannerClickEvent),
            PMCrossPromoCreativeType.screen_ad => (PMAdType.interstitial, PlatformPluginManager.LastAd.Variant, "screen_ad", ScreenAdClickEvent),
            _ => (PMAdType.interstitial, PlatformPluginManager.LastAd.Variant, "inter_" + PlatformPluginManager.LastAd.Variant, InterstitialClickEvent)
        };
        bool goes = IsCovering;
        if (goes)
            PMCameraControler.DisableTarvoCamera();

        Open(shown.App, campaign);
        PMAdTracker.instance?.TrackClick("AA", type, shown.App.AppId, variant, shown.Id);
        if (goes)
            TakeAway();

        Tell(handlers, place, shown.App);
    }

    private static void Open(PMCrossPromoApplication app, string campaign)
    {
        PMLogger.Log($"PMCrossPromoObject :: DisplayStoreOrLink :: {app.AppId}");
        if (app.link == "")
            PluginManager.DisplayAppInStore(app.AppId, campaign, PlatformPluginManager.AppId);
        else
            OutsideDevice.OpenPage(app.link);
    }

    /// <summary>Anything but a banner.</summary>
    private void Close()
    {
        if (!IsDisplayed || creative!.Type == PMCrossPromoCreativeType.banner)
            return;

        PMCameraControler.DisableTarvoCamera();
        TakeAway();
        Tell(InterstitialCloseEvent, location, creative.App);
    }

    private void Hide(PMCrossPromoCreativeType type, AdAction<string, PMCrossPromoApplication>? handlers)
    {
        if (!IsDisplayed || creative!.Type != type)
            return;

        PMCameraControler.DisableTarvoCamera();
        TakeAway();
        Tell(handlers, location, creative.App);
    }

    private void TakeAway()
    {
        World.Destroy(TakePicture());
        IsDisplayed = Object.Active = false;
    }

    private Picture? TakePicture()
    {
        var shown = picture.Picture;
        picture.Picture = null;
        return shown;
    }

    /// <summary>Not a task of its own: it may go to sleep meanwhile.</summary>
    private static void AtFrameEnd(Action call)
    {
        FrameTasks.Run(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            call();
        }
    }

    private static void Tell(AdAction<string, PMCrossPromoApplication>? handlers, string place, PMCrossPromoApplication app) =>
        EachHandler.Call(handlers, handler => handler(place, app));

    private static readonly PerRun<PMCrossPromoObject?> live = new();
}
