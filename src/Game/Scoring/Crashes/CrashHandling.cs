using GameStateRecording;
using PluginAgents;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.Items;
using Velmorin.UI;
using Velmorin.Utility;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Scoring;

/// <summary>
/// Decides after a crash or the end of time whether the level goes on. Asked once, it answers once through
/// <see cref="ShouldGameEnd"/>, maybe seconds later; a restart or a load drops the question.
/// </summary>
public class CrashHandling : Behaviour
{
    public enum CrashContext
    {
        RegularCrash = 0,
        StuckCrash = 1,
        EndAreaCrash = 2,

        /// <summary>Hit a person.</summary>
        CruelCrash = 3,
        MinPointsReached = 4,
    }

    public enum CrashHandlingResult
    {
        EndGame = 0,
        ContinueGame = 1,
        CrashHandlingCanceled = 2,
    }

    private readonly ContinueOffers offers;
    private Difficulty? currentDifficulty;
    private IWindow? openOffer;
    private FrameTask? delay;
    private GameStateRecorder? rewound;
    private bool isOutOfTime;
    private int crashBlocksCount;

    /// <summary>Game time; 0: no window is open.</summary>
    private double invulStartTime;

    public CrashHandling() => offers = new ContinueOffers(this);

    public static CrashHandling? Instance => World.Single<CrashHandling>();

    public string crashVideoAdKey = "crash";

    /// <summary>Seconds in which crashes do not count after one that may be taken back.</summary>
    public float invulnerabilityDuration = 6;

    // Store items.
    public string unlimitedRewindsStoreItem = StoreKeys.UnlimitedTimeRewind;
    public string moreTimeStoreItem = StoreKeys.MoreTime;
    public string continueLevelStoreItemId = StoreKeys.ContinueLevel;
    public string iapProtectionName = StoreKeys.GameOverProtection;

    // Windows.
    public string crashMenuName = WindowKeys.CrashedModal;
    public string currencyMenuName = WindowKeys.CrashedModal;
    public string continueVideoAdMenuName = WindowKeys.ContinueVideoAd;
    public string continueIAPMenuName = WindowKeys.ContinueIAP;
    public string continueCurrencyMenuName = WindowKeys.ContinueCurrency;

    /// <summary>The player is being asked, or time is being wound back.</summary>
    public bool IsHandlingCrash { get; protected set; }

    public CrashContext CurrentCrashContext { get; protected set; }

    /// <summary>This window asks the player whether he goes on.</summary>
    public bool IsAskedIn(string? window) => openOffer != null && openOffer.Key == window;

    public event Action<CrashHandlingResult>? ShouldGameEnd;

    public event Action? RewindsLeftChanged;

    /// <summary>Seconds.</summary>
    public event Action<float>? InvulnerabilityStarted;

    public event Action? InvulnerabilityCanceled;

    public event Action? CrashHandlingStarted;

    public event Action? CrashHandlingCanceled;

    /// <param name="crashContext">Plain bumps are passed over unless the rules of the game say otherwise.</param>
    /// <param name="startHandlingDelay">Seconds of game time in which the player sees what has happened.</param>
    public virtual void HandleCrash(CrashContext crashContext, float startHandlingDelay = 0)
    {
        if (IsHandlingCrash)
        {
            OnShouldGameEnd(CrashHandlingResult.CrashHandlingCanceled);
            return;
        }

        if (IsPassedOver(crashContext))
        {
            OnShouldGameEnd(CrashHandlingResult.ContinueGame);
            return;
        }

        if (CrashProtectionActive())
            StopInvulnerability();

        CurrentCrashContext = crashContext;
        OnCrashHandlingStarted();
        if (startHandlingDelay > 0)
            delay = RunTask(DecideLater(startHandlingDelay));
        else
            TryHandlingCrash();
    }

    /// <summary>Time is up.</summary>
    public virtual void HandleContinue()
    {
        if (IsHandlingCrash)
            return;

        if (GameManager.Instance is not { Time.CanRunOut: true })
        {
            OnShouldGameEnd(CrashHandlingResult.ContinueGame);
            return;
        }

        isOutOfTime = true;
        if (TryOffer(offers.ForTimeout()))
            return;

        Say("Out of time!", aboveMiddle: true);
        OnShouldGameEnd(CrashHandlingResult.EndGame);
    }

    /// <summary>The player accepted an offer; ignored when none is open.</summary>
    public virtual void ContinueGame()
    {
        if (!IsHandlingCrash)
            return;

        CloseOffer(isAccepted: true);
        var rescue = isOutOfTime ? Rescue.AnotherGo : ChooseRescue();
        if (rescue == Rescue.None)
            rescue = CanRewind ? Rescue.TimeRewind : Rescue.AnotherGo;

        if (!isOutOfTime)
            CountRescue();

        Carry(rescue);
    }

    /// <summary>The player does not want to go on; ignored when nothing was asked.</summary>
    public virtual void EndGame()
    {
        if (!IsHandlingCrash)
            return;

        CloseOffer(isAccepted: false);
        OnShouldGameEnd(CrashHandlingResult.EndGame);
    }

    public virtual void StopInvulnerability()
    {
        invulStartTime = 0;
        OnInvulnerabilityCanceled();
    }

    /// <summary>Crashes and wishes that this run still takes back for nothing; null: any number.</summary>
    public int? RewindsLeft => IsInvincible || IsOwned(unlimitedRewindsStoreItem) ? null : Math.Max(0, FreeRetries - crashBlocksCount);

    /// <summary>While time is wound: the player has gone back far enough to do it better.</summary>
    public bool MayDriveOn
    {
        get
        {
            const float leastTime = 1, leastShare = 0.1f; // seconds, and of the window; either will do
            if (GameStateRecorder.Instance is not { IsRewinding: true } recorder || GameManager.Instance is not { } level
                || level.ElapsedTime <= recorder.recordingStartTime)
                return true;

            float back = recorder.recordingEndTime - level.ElapsedTime;
            return back > leastTime || back > leastShare * (recorder.recordingEndTime - recorder.recordingStartTime);
        }
    }

    /// <summary>The player winds time back without a crash. It counts only when he really goes back.</summary>
    public virtual void RewindByWish()
    {
        if (!CanRewind || IsHandlingCrash)
            return;

        rewound = GameStateRecorder.Instance!;
        rewound.StateChanged += CountWish;
        rewound.StartRewind();
    }

    /// <summary>Crashes do not count for some seconds.</summary>
    public virtual bool CrashProtectionActive() => invulStartTime > 0 && Clock.Now - invulStartTime < invulnerabilityDuration;

    public virtual bool CanOfferMoreTime() => !IsInvincible && Core.Store.IsItemDefined(moreTimeStoreItem) && !IsOwned(moreTimeStoreItem);

    public virtual bool CanOfferProtection() => !IsInvincible
        && (FreeRetries == 0 && HasProtectionItem && !IsOwned(iapProtectionName) || CanRewind && !IsOwned(unlimitedRewindsStoreItem));

    /// <summary>The last offer after a crash was refused: such offers may rest for a while.</summary>
    public bool UseAdPopupInterval() => RemotePrefsAgent.GetInt(nameof(PrefNamesInt.UseAdPopupInterval)) != 0;

    protected override void Started()
    {
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        if (GameManager.Instance is not { } level)
            return;

        level.LevelLoaded += BeginLevel;
        level.GameRestart += Cancel;
        level.LevelPreload += Cancel;
        level.EndGameAnimationStarted += StopInvulnerability;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        ForgetRewind();
        if (GameManager.Instance is not { } level)
            return;

        level.LevelLoaded -= BeginLevel;
        level.GameRestart -= Cancel;
        level.LevelPreload -= Cancel;
        level.EndGameAnimationStarted -= StopInvulnerability;
    }

    protected void OnShouldGameEnd(CrashHandlingResult result) => EachHandler.Call(ShouldGameEnd, result);

    protected void OnInvulnerabilityStarted(float seconds) => EachHandler.Call(InvulnerabilityStarted, seconds);

    protected void OnInvulnerabilityCanceled() => EachHandler.Call(InvulnerabilityCanceled);

    /// <summary>The question is taken seriously: play rests until the answer. Not told for a crash that is passed over.</summary>
    protected void OnCrashHandlingStarted() => EachHandler.Call(CrashHandlingStarted);

    protected void OnCrashHandlingCanceled() => EachHandler.Call(CrashHandlingCanceled);

    private static bool CanRewind => GameStateRecorder.RecordingEnabled && GameStateRecorder.Instance is { HasRecording: true };

    private bool IsInvincible => currentDifficulty?.parameters.infiniteRetries == true;

    private int FreeRetries => currentDifficulty?.parameters.freeRetriesCount ?? 0;

    private bool HasProtectionItem => Core.Store.IsItemDefined(iapProtectionName);

    private static bool IsOwned(string item) => Core.Store.IsItemPurchased(item);

    /// <summary>Leaving the map always counts: nobody can play on out there.</summary>
    private bool IsPassedOver(CrashContext context)
    {
        if (GameManager.Instance is not { IsGameStarted: true })
            return true;

        bool isBump = context is CrashContext.RegularCrash or CrashContext.StuckCrash;
        return isBump && !GameConfigDataManager.Instance.Config.EndGameAtCrash
            || context != CrashContext.EndAreaCrash && CrashProtectionActive();
    }

    private IEnumerator<Wait> DecideLater(float seconds)
    {
        IsHandlingCrash = true; // one question at a time
        if (CanRewind && GameStateRecorder.Instance is { } recorder)
            EndWindowBeforeCrash(recorder);

        yield return Wait.Seconds(seconds);
        IsHandlingCrash = false;
        TryHandlingCrash();
    }

    private void TryHandlingCrash()
    {
        isOutOfTime = false;
        var rescue = ChooseRescue();
        if (rescue != Rescue.None)
        {
            CountRescue();
            Carry(rescue);
        }
        else if (!TryOffer(offers.ForCrash()))
        {
            OnShouldGameEnd(CrashHandlingResult.EndGame);
        }
    }

    private Rescue ChooseRescue()
    {
        bool isFirst = crashBlocksCount == 0;
        return new CrashFacts(
            CurrentCrashContext,
            CanRewind,
            GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayerTournament,
            IsInvincible,
            HasRewinds: crashBlocksCount < FreeRetries || IsOwned(unlimitedRewindsStoreItem),
            HasSecondChance: isFirst && HasProtectionItem && (FreeRetries > 0 || IsOwned(iapProtectionName))).Choose();
    }

    /// <summary>Answers at once, or when time has been wound back.</summary>
    private void Carry(Rescue rescue)
    {
        if (rescue == Rescue.TimeRewind)
        {
            StartTimeRewind();
            return;
        }

        CurrentCrashContext = CrashContext.RegularCrash; // forgiven: what ends the run later is something else
        GameStateRecorder.Instance?.ResetTimeEndLimit(); // or a rewind long after this crash would lead back to it
        if (rescue == Rescue.OptionalRewind)
            OfferRewind();
        else
            Say("Have another go!", aboveMiddle: true);

        OnShouldGameEnd(CrashHandlingResult.ContinueGame);
    }

    private void StartTimeRewind()
    {
        IsHandlingCrash = true;
        rewound = GameStateRecorder.Instance!;
        if (rewound.rewindTimeEndLimit < 0)
            EndWindowBeforeCrash(rewound);

        rewound.StartRewind();
        rewound.StateChanged += HandleRecorderState;
    }

    private static void EndWindowBeforeCrash(GameStateRecorder recorder) =>
        recorder.SetTimeEndLimit((GameManager.Instance?.ElapsedTime ?? 0) - recorder.forcedTimeRewind);

    private void HandleRecorderState(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Recording)
            return;

        ForgetRewind();
        IsHandlingCrash = false;
        CurrentCrashContext = CrashContext.RegularCrash; // it never happened
        OnShouldGameEnd(CrashHandlingResult.ContinueGame);
    }

    private void CountRescue()
    {
        crashBlocksCount++;
        EachHandler.Call(RewindsLeftChanged);
    }

    private void HandlePurchase(string item)
    {
        if (item == unlimitedRewindsStoreItem)
            EachHandler.Call(RewindsLeftChanged);
    }

    private void CountWish(GameStateRecorder.RecorderState state)
    {
        const float leastWay = 0.5f; // seconds
        if (state != GameStateRecorder.RecorderState.Recording)
            return;

        if (rewound!.recordingEndTime - GameManager.Instance!.ElapsedTime > leastWay)
            CountRescue();

        ForgetRewind();
    }

    private void ForgetRewind()
    {
        rewound?.StateChanged -= HandleRecorderState;
        rewound?.StateChanged -= CountWish;
        rewound = null;
    }

    private void OfferRewind()
    {
        Say("Want to rewind?", aboveMiddle: false);
        invulStartTime = Clock.Now;
        StopTasks(nameof(EndRewindOffer));
        RunTask(EndRewindOffer());
    }

    private IEnumerator<Wait> EndRewindOffer()
    {
        if (GameStateRecorder.Instance is not { } recorder)
            yield break;

        recorder.RewindOnDemandActive = true;
        yield return Wait.Seconds(invulnerabilityDuration);
        recorder.Alive()?.RewindOnDemandActive = false;
    }

    /// <summary>The level rests while the player decides, the sound plays on.</summary>
    private bool TryOffer(IWindow? offer)
    {
        if (offer == null)
            return false;

        openOffer = offer;
        IsHandlingCrash = true;
        GameManager.Instance?.RestWhile(this, () => openOffer == offer);
        offer.Show();
        return true;
    }

    private void CloseOffer(bool isAccepted)
    {
        if (openOffer?.Key == crashMenuName)
            RemotePrefsAgent.SetInt(nameof(PrefNamesInt.UseAdPopupInterval), isAccepted ? 0 : 1);

        openOffer = null;
        delay?.Stop();
        ForgetRewind();
        IsHandlingCrash = false;
    }

    private void BeginLevel()
    {
        currentDifficulty = ItemsGroup<Difficulty>.GetItem(GameplaySettings.Difficulty.Value ?? "")
            ?? ItemsGroup<Difficulty>.GetItem(ItemsGroup<Difficulty>.DefaultID ?? "");
        ForgetRewind();
        CurrentCrashContext = CrashContext.RegularCrash;
        crashBlocksCount = 0;
        invulStartTime = 0;
        EachHandler.Call(RewindsLeftChanged);
    }

    /// <summary>The level begins anew: nothing is being asked any more.</summary>
    private void Cancel()
    {
        StopAllTasks();
        ForgetRewind();
        if (openOffer is { IsHidden: false })
            openOffer.Hide();

        openOffer = null;
        IsHandlingCrash = false;
        invulStartTime = 0;
        GameStateRecorder.Instance?.RewindOnDemandActive = false;
        OnCrashHandlingCanceled();
    }

    private static void Say(string text, bool aboveMiddle)
    {
        if (MessageDisplayManager.Instance is not { } display)
            return;

        var place = display.DefaultPosition + new Vector3(0, aboveMiddle ? 50 : -40, 0);
        string translated = TextUtility.ToCase(Core.Locale.GetString(text), TextCaseFormat.Upper);
        display.DisplayMessage(translated, MessageStyle.Warning, place, textAnimationTime: 0.25f, duration: 2.5f);
    }
}
