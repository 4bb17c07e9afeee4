using PM;
using Velmorin.Hosting;

/// <summary>
/// Promotes things by campaigns that one document describes. One for the whole run; providers and the platform manager ask it, and it tells
/// the outcome of each request by its events. Its files follow its subjects.
/// </summary>
public sealed partial class PMCrossPromoMechanism : Behaviour
{
    private const string DocumentKey = "PM_CP_CONF";
    private const string Usual = "DEFAULT";

    private PMCrossPromoObject crossPromoObj = null!;

    /// <summary>Whether to show something right after the start is still to be decided.</summary>
    private bool isFirstInit = true;
    private bool afterInitialization;

    public static PMCrossPromoMechanism? instance => run.Value.Engine.Alive();

    public static bool ExistsInstance => instance != null;

    /// <summary>The last document was read, or could not be.</summary>
    public static bool IsAfterInitialization => instance is { afterInitialization: true };

    /// <summary>When a document was last asked for.</summary>
    public static DateTime lastRefreshTime => run.Value.LastRefresh;

    /// <summary>The platform manager has its own first configuration.</summary>
    public static bool AfterFirstConfig { set => run.Value.HasConfig = value; }

    /// <summary>The first promotion of this run is being shown: others have to wait.</summary>
    public static bool FirstInterstitialOn { get => run.Value.IsFirstOn; private set => run.Value.IsFirstOn = value; }

    /// <summary>It comes as soon as the menu stands.</summary>
    public static bool IsFirstWaiting { get => run.Value.IsFirstWaiting; private set => run.Value.IsFirstWaiting = value; }

    /// <summary>The first promotion has failed, and nothing else may take its place. Reading it clears it.</summary>
    public static bool CancelFail
    {
        get
        {
            bool isCancelled = run.Value.CancelsFail;
            run.Value.CancelsFail = false;
            return isCancelled;
        }
    }

    public static void StartCrossPromoMechanism(Transform? parent)
    {
        if (ExistsInstance)
            return;

        var engine = new SceneObject("PMCPMechanism", parent).Add<PMCrossPromoMechanism>();
        run.Value.Engine = engine;
        engine.Initialize();
    }

    /// <summary>A video that stood in its place is over.</summary>
    public static void FirstVideoWatched() => FirstInterstitialOn = false;

    /// <summary>Another document, from now on.</summary>
    /// <param name="crossPromoConfig">Its address.</param>
    public void RefreshConfig(string crossPromoConfig)
    {
        if (crossPromoConfig == "")
            return;

        Prefs.Set(DocumentKey, crossPromoConfig);
        if (afterInitialization)
            RefreshConfigWhenReady();
        else
            CrossPromoAfterInitEvent += RefreshConfigWhenReady;
    }

    public void RefreshConfigWhenReady()
    {
        CrossPromoAfterInitEvent -= RefreshConfigWhenReady;
        afterInitialization = false;
        RunTask(GetConfig(Prefs.GetText(DocumentKey), initialConfig: false));
    }

    /// <summary>Decides once in a run, as soon as the platform manager has a configuration.</summary>
    /// <param name="blockAllAds">The game wants nothing over itself.</param>
    public void InitFirstAd(bool blockAllAds)
    {
        if (!isFirstInit)
            return;

        string startOn = Prefs.GetText("PM_CP_START_ON", "TRUE");
        int afterPurchase = Prefs.GetInt("PM_BLOCK_ADS_AFTER_INAPP");
        PMLogger.Log($"PMCrossPromoMechanism InitFirstAd isInReview={PluginManager.IsInReview()} afterFirstConfig={run.Value.HasConfig} "
            + $"isFirstInit={isFirstInit}  PM_CP_START_ON={startOn} BLOCK_AFTER_INAPP={afterPurchase}");
        isFirstInit = !run.Value.HasConfig;
        bool isWanted = startOn != "FALSE"
            && afterPurchase != 1
            && !blockAllAds
            && PluginManager.GetGameState() != PMGameState.gameplay
            && Prefs.GetInt("PM_NUMBER_OF_STARTS", 1) >= Prefs.GetInt("PM_CP_AFTER_WHICH_START");
        if (!isWanted || PluginManager.IsInReview())
            return;

        if (isFirstInit)
        {
            PMLogger.Log("PMCrossPromoMechanism, first config is still not loaded.");
            return;
        }

        PMLogger.Log("PMCrossPromoMechanism OnCrossPromoInitSuccess FIRST Interstitial");
        if (IOwnThings.Current is { } own)
            RunTask(ShowFirstInMenu(own));
        else
            ShowFirst();
    }

    private IEnumerator<Wait> ShowFirstInMenu(IOwnThings own)
    {
        IsFirstWaiting = true;
        yield return Wait.Until(() => own.IsMenuOpen);
        IsFirstWaiting = false;
        if (!PluginManager.IsAdVisible())
            ShowFirst();
    }

    private void ShowFirst()
    {
        if (Prefs.GetText("PM_CP_START_IS_VIDEO", "FALSE") == "TRUE")
        {
            ShowVideoOnStart(Usual);
            return;
        }

        EachHandler.Call(willShow.Value, handler => handler());
        FirstInterstitialOn = true;
        ShowInterstitial(Usual, isFirstAd: true);
    }

    private void Initialize()
    {
        run.Value.LastRefresh = PMCrossPromoApplication.Now;
        if (!Prefs.Has(DocumentKey) && PluginManager.GetLocalParameter(DocumentKey) is { Length: > 0 } packaged)
            Prefs.Set(DocumentKey, packaged);

        crossPromoObj = PMCrossPromoObject.Make(Transform);
        FollowDisplay();
        if (Prefs.GetText(DocumentKey) is { Length: > 0 } address)
            RunTask(GetConfig(address, initialConfig: true));
        else
            AtFrameEnd(FinishLoading);
    }

    private IEnumerator<Wait> GetConfig(string url, bool initialConfig)
    {
        string address = AddressWith.Language(url);
        PMLogger.Log($"Start PM Cross Promo Downloading Config {address}");
        var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
        yield return call;
        run.Value.LastRefresh = PMCrossPromoApplication.Now;
        if (call.Error == null)
        {
            ParseCrossPromoConfig(call.Result!.Text, url, initialConfig);
            yield break;
        }

        PMLogger.LogWarning($"WARNING problem with connections to get cross promo config: {url}");
        FinishLoading();
    }

    private void FinishLoading()
    {
        afterInitialization = true;
        EachHandler.Call(CrossPromoAfterInitEvent, handler => handler());
    }

    private void AtFrameEnd(Action call)
    {
        RunTask(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.EndOfFrame;
            call();
        }
    }

    private sealed class Run
    {
        public PMCrossPromoMechanism? Engine { get; set; }

        public DateTime LastRefresh { get; set; }

        public bool HasConfig { get; set; }

        public bool IsFirstOn { get; set; }

        public bool IsFirstWaiting { get; set; }

        public bool CancelsFail { get; set; }

        public AdSequenceReader? Interstitials { get; set; }

        public AdSequenceReader? Videos { get; set; }

        public AdSequenceReader? Banners { get; set; }
    }

    private static readonly PerRun<Run> run = new(() => new Run());
}
