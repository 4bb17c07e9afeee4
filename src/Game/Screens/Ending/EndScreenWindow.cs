using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin;
using Velmorin.Effects;
using Velmorin.Store;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>
/// The result of a single player's run. When the level has ended it counts the lesson, gives experience, shows itself, and then points,
/// medal, coins and rank one after another, each run once. What has opened by them follows in windows of its own.
/// </summary>
public partial class EndScreenWindow : StandardWindow
{
    /// <summary>How a number is written while it runs.</summary>
    public delegate string FormatValueToString(float value);

    private readonly RewardSequence sequence;
    private GameManager? level;
    private bool isEndShown;
    private bool playSequence;

    public EndScreenWindow() => sequence = new RewardSequence(this);

    // Numbers. Those that may be null have no place in some layouts.
    public Label timeScoreLabel = null!;
    public Label personalBestLabel = null!;
    public Label levelNameLabel = null!;
    public Label coinsValueLabel = null!;
    public Label bonusValueLabel = null!;
    public Label goldPoints = null!;
    public Label failPoints = null!;
    public Label carHandlingBonus = null!;
    public Label roadRulesBonus = null!;
    public Label nextLessonLabel = null!;
    public Label? skipLessonLabel;

    /// <summary>For one, two and three stars.</summary>
    public SceneObject[] medals = [];

    // Movements of the count; a missing one is passed over.
    public Effect? medalEffect;
    public Effect? failEffect;
    public Effect? failStickerEffect;
    public Effect? passStickerEffect;
    public Effect? newTopScoreEffect;
    public Effect? bonusGoldEffect;
    public Effect? bonusGoldBlinkEffect;
    public Effect? beatItEffect;
    public Effect? reportExplanationEffect;
    public Effect? FreeRideFailState;

    public SceneObject? hideInTutorial;
    public SceneObject? skipTutorial;
    public SceneObject elementsSuccess = null!;
    public SceneObject elementsFail = null!;

    /// <summary>Points above and below 0, as shares. The first half of the green one ends at the line for gold.</summary>
    public Slider sliderGreen = null!;
    public Slider sliderRed = null!;

    /// <summary>Seconds in which a number runs up.</summary>
    public float textAnimationTime = 1.2f;

    [KeyOf(KeyKind.Text)] public string nextLessonLabelKey = "nextLesson";

    /// <summary>In its place after the last mission that the player owns, when the way leads to the selection.</summary>
    [KeyOf(KeyKind.Text)] public string noNextLabelKey = "nextLesson";
    [KeyOf(KeyKind.Text)] public string nextTutorialLabelKey = "nextTutorial";
    [KeyOf(KeyKind.Text)] public string driveLabelKey = "driveLabel";

    public Color colorGreen = new(0.121f, 0.703f, 0.109f);
    public Color colorRed = new(1, 0, 0);

    /// <summary>Of the ended run.</summary>
    protected internal int EarnedCoins { get; private set; }

    /// <summary>Coins for points above the line for gold.</summary>
    protected internal int EarnedBonus { get; private set; }

    protected float EarnedExperience { get; private set; }

    protected internal int NewRanks { get; private set; }

    /// <summary>From the name of the mission; 0 when there is none in it.</summary>
    protected internal int LevelNumber { get; private set; }

    protected internal bool IsWon => level is { GameResult: GameResult.Finished };

    /// <summary>The player had never won the mission before.</summary>
    protected internal bool IsFirstWin { get; private set; }

    protected internal IScore? Score => level.Alive()?.Score;

    /// <summary>Store items that came with the rank.</summary>
    protected List<IStoreItem> Opened { get; } = [];

    internal GameManager? Level => level.Alive();

    protected internal static bool IsLesson => GameplaySettings.MissionPack.Value is { IsTutorial: true };

    protected internal static bool IsFreeDrive => GameplaySettings.MissionPack.Value is { HasTask: false };

    private static ExperienceModule? Experience => Core.GetModule<ExperienceModule>();

    /// <summary>For the window's buttons: makes room for the level.</summary>
    [Callable]
    public void HideWithOthers()
    {
        sequence.Stop();
        var ground = Core.UI.GetWindow<HudWindow>(WindowKeys.Background);
        Hide();
        Core.UI.HideWindow(WindowKeys.MiscHUD);
        InTurn(ground, window => window.Hide());
    }

    /// <summary>Results are being counted: nothing on the screen answers.</summary>
    public bool IsCounting => sequence.IsRunning;

    /// <summary>To the end of the count.</summary>
    public void Hurry() => sequence.Hurry();

    public void StartAnimation()
    {
        if (!playSequence)
            return;

        playSequence = false;
        sequence.Start();
    }

    /// <summary>The reward was multiplied: its numbers run on.</summary>
    public void HandleVideoWatched(float multipler)
    {
        if (EarnedCoins >= 1)
            sequence.Count(coinsValueLabel, EarnedCoins, (int)(EarnedCoins * multipler));

        if (EarnedBonus >= 1)
            sequence.Count(bonusValueLabel, EarnedBonus, (int)(EarnedBonus * multipler));
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (GameplaySettings.GameplayType.Value != GameplayType.AsyncMultiplayer && GameManager.Instance is { } running)
        {
            level = running;
            level.EndGameAnimationStarted += RememberWins;
            level.GameFinished += HandleGameFinished;
            level.GameRestart += HandleGameRestart;
            level.LevelLoaded += HandleGameRestart;
        }

        Core.Store.ItemPurchaseSuccess += Store_ItemPurchaseSuccess;
        if (AddCurrencyRewardAtEndOfGame.Instance is { } rewards)
            rewards.WideoWatched += HandleVideoWatched;
    }

    protected override void Destroyed()
    {
        sequence.Stop();
        if (level != null)
        {
            level.EndGameAnimationStarted -= RememberWins;
            level.GameFinished -= HandleGameFinished;
            level.GameRestart -= HandleGameRestart;
            level.LevelLoaded -= HandleGameRestart;
        }

        Core.Store?.ItemPurchaseSuccess -= Store_ItemPurchaseSuccess;
        if (AddCurrencyRewardAtEndOfGame.Instance is { } rewards)
            rewards.WideoWatched -= HandleVideoWatched;

        base.Destroyed();
    }

    protected override void Frame() => sequence.Watch();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        bool hasNext = GameplaySettings.MissionPack.Value?.GetNextMission(GameplaySettings.Mission.Value) != null;
        string key = !IsLesson ? NextMission.IsThere ? nextLessonLabelKey : noNextLabelKey : hasNext ? driveLabelKey : nextTutorialLabelKey;
        nextLessonLabel.SetText(key);
        skipLessonLabel?.SetText(key);
    }

    protected override void OnShown()
    {
        base.OnShown();
        StartAnimation();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        NewRanks = 0;
        Opened.Clear();
    }

    /// <summary>What was earned is on its labels, but nothing has been counted yet.</summary>
    protected virtual void OnResultsKnown() { }

    /// <summary>Coins go from here to those that the player owns.</summary>
    protected internal virtual void OnCoinsPaid(Label counted, int coins) { }

    /// <summary>The ground changes together with the screen over it.</summary>
    private static void InTurn(HudWindow? ground, Action<HudWindow> request)
    {
        if (ground == null)
            return;

        ground.useQueue = true;
        request(ground);
        ground.useQueue = false;
    }

    /// <summary>Before the run is saved.</summary>
    private void RememberWins() => IsFirstWin = level!.CurrentScoreData is not ({ StarCount: > 0 } or { TimeBest: > 0 });

    private void HandleGameFinished()
    {
        if (isEndShown || TarvoAsyncMultiplayerManager.IsChallengeRunning || level?.Score is not { } score)
            return;

        isEndShown = playSequence = true;
        LevelNumber = int.TryParse(GameplaySettings.Mission.Value?.missionName.Replace("level", "", StringComparison.Ordinal), out int number)
            ? number
            : 0;
        CountLesson();
        TakeRewards();
        ShowGround();
        ClearResults();
        ShowResults(score);
        levelNameLabel.SetText(IsLesson ? "tutorialNumberFormatLabel" : "lessonNumberFormatLabel", $"{LevelNumber}");
        GiveExperience(score);
        level.SlowWhile(this, () => playSequence, static () => 0); // it stands until the count begins
        PrepareEffects();
        OnResultsKnown();
        InTurn(Core.UI.GetWindow<HudWindow>(WindowKeys.Background), window => window.Show());
        Show();
    }

    private void HandleGameRestart()
    {
        isEndShown = playSequence = false;
        sequence.Stop();
    }

    /// <summary>Owned coins are shown as they were: the new ones come when they are counted.</summary>
    private void ShowGround()
    {
        Core.UI.GetWindow(WindowKeys.Background)?.ShowWithoutTransition();
        if (Core.UI.GetWindow<HudWindow>(WindowKeys.MiscHUD) is not { } owned)
            return;

        (owned as TopHUD)?.UncountedCoins = EarnedCoins + EarnedBonus;
        owned.ShowWithoutTransition();
    }

    private void Store_ItemPurchaseSuccess(string itemID)
    {
        if (isEndShown && Core.Store.GetStoreItem(itemID) is { } item)
            Opened.Add(item);
    }
}
