using System.Globalization;
using Kerbline.Content.Adverts;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using PluginAgents;
using Velmorin.Audio;
using Velmorin.UI;
using VideoAdBehaviours;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Puts words to the numbers of a run, and offers first what the player will want next.</summary>
public sealed class ResultWindow : EndScreenWindow
{
    private const int allStars = 3, goodStars = 2;
    private const float musicFade = 0.6f;

    // From mission to mission another one.
    private static readonly string[] praises = ["resultGold", "resultGold2", "resultGold3", "resultGold4"];
    private static readonly string[] praisesOfTheDrive = ["resultGoldDriven", "resultGoldDriven2"];

    private ICoreAudioSource? music;

    public Label missionName = null!;
    public Label verdict = null!;

    /// <summary>The points that every run begins with: without them the lines at the right would not make the sum.</summary>
    public Label begunWith = null!;
    public SceneObject rays = null!;
    public SceneObject noMedal = null!;

    // Won
    public ResultRow parking = null!;
    public ResultRow handling = null!;
    public ResultRow rules = null!;
    public ResultRow best = null!;
    public SceneObject coinsCard = null!;
    public SceneObject bonusCard = null!;

    /// <summary>Offers the coins of the run once more, for a clip.</summary>
    public PlateButton doubling = null!;
    public Label doublingSum = null!;

    /// <summary>Stands in the place of cards that are not there.</summary>
    public Label aboutCoins = null!;

    /// <summary>The same, while the mission still owes its gold medal.</summary>
    public Label moreForGold = null!;
    public Label experience = null!;
    public Label outlook = null!;

    // Lost
    public Label reason = null!;
    public ResultRow[] causes = [];
    public Label advice = null!;
    public Label comfort = null!;

    /// <summary>All that stands there after a mission, and after a free drive.</summary>
    public SceneObject score = null!;
    public FreeDriveResult freeDrive = null!;

    public WaysOn ways = null!;

    /// <summary>Only for whoever has parked well.</summary>
    public SceneObject postcard = null!;

    private static bool IsDrift => GameManager.Instance is { ScoringMode: ScoringMode.Drift };

    /// <summary>Null where there was no place to park in.</summary>
    private static float? Precision => (GameManager.Instance?.FinishMonitor as PreciseParkingFinish)?.ParkingPrecision;

    protected override void Initialize()
    {
        base.Initialize();
        GameManager.Instance?.LevelLoaded += freeDrive.Begin;
        AddCurrencyRewardAtEndOfGame.Instance?.doubleRewardButton = doubling.Object;
        AddCurrencyRewardAtEndOfGame.Instance?.notEarnedGoldYetObject = moreForGold.Object;
    }

    [Callable]
    public void DoubleCoins() => AddCurrencyRewardAtEndOfGame.Instance?.WatchVideoForDoubleReward();

    /// <summary>A picture of the parked vehicle, for the player's friends.</summary>
    [Callable]
    public void SendPostcard()
    {
        if (EndPhoto.Last is not { } photo || GameplaySettings.Mission.Value is not { } mission || GameplaySettings.MissionPack.Value is not { } pack)
            return;

        bool isClean = (ComfortPoints.Instance?.Account ?? new PointsAccount()).Faults(ComfortPointsType.Crash) == 0;
        string line = Core.Locale.GetStringFormat(isClean ? "shareClean" : "sharePassed", Core.Locale.GetString(mission.missionNameLocaleKey));
        SocialAgent.Share(line, photo, pack.IsTutorial
            ? Core.Locale.GetString("shareGreetingSchool") : Core.Locale.GetStringFormat("shareGreeting", Core.Locale.GetString(TownOf(pack.PackName))));
    }

    protected override void Destroyed()
    {
        GameManager.Instance?.LevelLoaded -= freeDrive.Begin;
        EndMusic(); // on the way to the menu it is never hidden
        base.Destroyed();
    }

    protected override void OnResultsKnown()
    {
        Opened.RemoveAll(item => !Goal.IsForPlaying(item) && !Goal.IsGift(item)); // what cannot be played yet is told when it can
        missionName.SetText(GameplaySettings.Mission.Value?.missionNameLocaleKey ?? "");
        (score.Active, freeDrive.Object.Active, freeDrive.company.Active) = (!IsFreeDrive, IsFreeDrive, IsFreeDrive);
        if (IsFreeDrive)
        {
            postcard.Active = false;
            ShowFreeDrive();
            return;
        }

        postcard.Active = IsWon && Score!.StarCount >= goodStars && EndPhoto.Last != null;
        rays.Active = IsWon;
        noMedal.Active = !IsWon;
        begunWith.Object.Active = !IsDrift; // there only what was won by sliding counts
        begunWith.SetText("resultBegunWith", $"{ComfortPoints.Instance?.startPoints ?? 0}");
        int stars = IsWon ? Score!.StarCount : 0;
        var deeds = ComfortPoints.Instance?.Account ?? new PointsAccount();
        if (stars == goodStars)
        {
            string words = IsDrift ? "resultSilverSlides" : Precision >= ParkingRemark.Neat ? "resultSilverNeat" : "resultSilver";
            verdict.SetText(words, $"{(ComfortPoints.Instance?.goldPoints ?? 0) - Score!.finalScore:0}");
        }
        else
        {
            verdict.SetText(stars switch
            {
                0 when IsDrift => "resultLostSlides",
                1 when IsDrift => "resultBronzeSlides",
                allStars when Counted(deeds).Any(entry => entry.Points < 0) => "resultGoldMarked",
                allStars => Praise(GameManager.Instance!.LevelIndex),
                > 0 => "resultBronze",
                _ => "resultLost"
            });
        }

        if (IsWon)
            ShowGains(stars, deeds);
        else
            ShowCauses(deeds);

        bool isLastLesson = IsWon && IsLesson && GameplaySettings.MissionPack.Value?.GetNextMission(GameplaySettings.Mission.Value) == null;
        if (isLastLesson)
            skipTutorial?.Active = false; // the next mission is in the city

        ways.Offer(IsWon, stars == allStars);
        music = Core.Audio.Play(IsWon ? "level_won" : "level_lost");
        music?.IgnoreListenerPause = true;
    }

    /// <summary>After a free drive there is nothing to count in front of the player.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        if (IsFreeDrive)
            Hurry();
    }

    protected override void OnCoinsPaid(Label counted, int coins)
    {
        if (Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD) is { currencyCountAnim: { } owned } bar)
            CoinFlight.Start(bar.Area, counted.Area, owned.Area, coins);
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        EndMusic();
    }

    private void EndMusic()
    {
        music?.FadeOut(musicFade);
        music = null;
    }

    private void ShowFreeDrive()
    {
        elementsSuccess.Active = elementsFail.Active = false;
        skipTutorial?.Active = false;
        levelNameLabel.SetText(GameplaySettings.MissionPack.Value!.PackNameLocaleKey);
        var deeds = ComfortPoints.Instance?.Account ?? new PointsAccount();
        freeDrive.Show(GameManager.Instance!.ElapsedTime, deeds.Faults(ComfortPointsType.Crash));
        ShowSum(freeDrive.handling.value, ComfortPoints.carHandlingBonus + ComfortPoints.carHandlingErrors);
        ShowSum(freeDrive.rules.value, ComfortPoints.roadRulesBonus + ComfortPoints.roadPenalties);
        ShowDeeds(freeDrive.rules, deeds, areRules: true);
        ways.Offer(isWon: true, isGold: true); // however it has ended
    }

    private void ShowGains(int stars, PointsAccount deeds)
    {
        var level = GameManager.Instance!;
        var place = level.FinishMonitor as PreciseParkingFinish;
        WonPanel.PlaceRows(this, hasParking: place != null, hasRules: !IsDrift);
        if (place != null)
            ShowParking(place);

        ShowDeeds(handling, deeds, areRules: false);
        ShowDeeds(rules, deeds, areRules: true);
        if (IsDrift)
            ShowSum(handling.value, Score!.finalScore);

        string time = TextUtils.TimeFormater(Score!.ScoredTime);
        if (World.Find<ReducePointsInIntervalsV2>()?.LateFrom is { } late // as the clock of the drive has said
            && (Score.ScoredTime < (int)late || deeds.Faults(ComfortPointsType.TimePenalty) > 0)) // whoever lost nothing was not late
            best.remark.SetText("resultTime", time, $"{(int)late / 60}:{(int)late % 60:00}");
        else
            best.remark.SetText("resultOwnTime", time);

        ShowCoins(stars);
        experience.SetTextDirectly(TextUtils.IntFormater(EarnedExperience));
        outlook.Color = Look.Palette.SoftText;
        if (Goal.NamesOf(Opened) is { Length: > 0 } opened)
        {
            outlook.SetText("resultOpened", opened);
            outlook.Color = Look.Palette.Main;
        }
        else if (Goal.Next() is { } goal)
        {
            bool isNear = goal.ExperienceLeft > 0;
            outlook.SetText(isNear ? "resultGoalNear" : "resultGoal", goal.Name, $"{(isNear ? goal.ExperienceLeft : goal.Rank)}");
            outlook.Color = isNear ? Look.Palette.Text : Look.Palette.SoftText;
        }
        else
        {
            outlook.SetTextDirectly("");
        }
    }

    /// <summary>How well, and what was missing most.</summary>
    private void ShowParking(PreciseParkingFinish place)
    {
        parking.value.SetTextDirectly($"{place.ParkingPrecision * 100:0} %");
        parking.value.Color = place.ParkingPrecision >= ParkingRemark.Neat ? colorGreen : Look.Palette.Text;
        parking.remark.SetTextDirectly(TextUtils.List(ParkingRemark.Of(place).Select(
            static (fault, i) => i == 0 ? fault : char.ToLower(fault[0], CultureInfo.CurrentCulture) + fault[1..])));
    }

    private static string Praise(int mission) =>
        Precision < ParkingRemark.Neat ? praisesOfTheDrive[mission % praisesOfTheDrive.Length] : praises[mission % praises.Length];

    private static void ShowDeeds(ResultRow row, PointsAccount deeds, bool areRules)
    {
        string told = TellDeeds(deeds, areRules);
        if (told == "")
            row.remark.SetText("resultRulesKept");
        else
            row.remark.SetTextDirectly(told);
    }

    /// <summary>Where nothing was earned, it says what would be.</summary>
    private void ShowCoins(int stars)
    {
        doublingSum.SetTextDirectly($"+{VideoRewardMultiplier.GetSurplus(AdvertPlaces.DoubleReward, EarnedCoins + EarnedBonus)}");
        bool hasCoins = EarnedCoins > 0, hasBonus = EarnedBonus > 0 && Score!.isHighscore;
        coinsCard.Active = hasCoins;
        bonusCard.Active = hasBonus;
        int before = AddCurrencyRewardAtEndOfGame.Instance?.startStarCount ?? 0;
        bool isGoldOwed = stars < allStars && before < allStars;
        aboutCoins.Object.Active = !isGoldOwed && (!hasCoins || !hasBonus);
        bool hasMore = AddCurrencyRewardAtEndOfGame.Instance is { HasMore: true };
        aboutCoins.SetText(hasCoins ? "resultCoinsForPoints" : hasMore ? "resultNoCoins" : "resultAllCoins");
        WonPanel.PlaceRemark(isGoldOwed ? moreForGold : aboutCoins, hasCoins, hasBonus);
    }

    private void ShowCauses(PointsAccount deeds)
    {
        reason.SetText(DeedNames.Reason());
        PointsEntry[] shown = [.. deeds.Entries.OrderBy(entry => entry.Points)];
        for (int i = 0; i < causes.Length; i++)
        {
            causes[i].Object.Active = i < shown.Length;
            if (i < shown.Length)
                Show(causes[i], shown[i]);
        }

        if (shown.Length > causes.Length)
            ShowRest(causes[^1], shown[(causes.Length - 1)..]);

        advice.SetText(DeedNames.Advice(shown is [{ Points: < 0 } worst, ..] ? worst.Type : null));
        int stars = GameManager.Instance?.CurrentScoreData?.StarCount ?? 0;
        comfort.SetText(stars switch { 0 => "resultCoinsWait", 1 => "resultStarStays", _ => "resultStarsStay" }, $"{stars}");
    }

    internal void Show(ResultRow row, PointsEntry deed) => Show(row, DeedNames.IconOf(deed), DeedNames.Of(deed), deed.Count, deed.Points);

    /// <summary>What finds no room, as one: so the rows make the sum beside them.</summary>
    private void ShowRest(ResultRow row, PointsEntry[] deeds) =>
        Show(row, Look.Icons.Steering, "resultRest", deeds.Sum(deed => deed.Count), deeds.Sum(deed => deed.Points));

    private void Show(ResultRow row, Outline icon, string title, int count, int points)
    {
        row.icon.Icon = icon;
        row.title.SetText(title);
        row.remark.SetText(count == 1 ? "resultOnce" : "resultTimes", $"{count}");
        row.value.SetTextDirectly(TextUtils.Signed(points));
        row.value.Color = points < 0 ? colorRed : colorGreen;
    }

    /// <summary>Free drives are called like the town.</summary>
    private static string TownOf(string pack) => pack.Split('_')[0] switch
    {
        "TavorenDocks" => "packTavoren_FreeRoam",
        var town => $"pack{town}_FreeRoam",
    };

    /// <summary>What makes the score: on the ice only slides do, while bumps and lateness can lose the run.</summary>
    private static IEnumerable<PointsEntry> Counted(PointsAccount deeds) =>
        deeds.Entries.Where(static entry => !IsDrift || entry.Type == ComfortPointsType.Drift);

    /// <summary>
    /// Each with its points, the worst first; what finds no room is told as one, faults apart from good deeds. So the line makes the sum
    /// beside it, and no fault hides behind praise.
    /// </summary>
    private static string TellDeeds(PointsAccount deeds, bool areRules)
    {
        const int most = 3;
        PointsEntry[] all = [.. Counted(deeds).Where(entry => DeedNames.IsRule(entry.Type) == areRules).OrderBy(entry => entry.Points)];
        PointsEntry[] faults = [.. all.Where(entry => entry.Points < 0)], good = all[faults.Length..];
        int roomForGood = Math.Min(good.Length, Math.Max(most - faults.Length, 1));
        return TextUtils.List([.. Tell(faults, most - roomForGood, "faultOther"), .. Tell(good, roomForGood, "goodOther")]);
    }

    private static IEnumerable<string> Tell(PointsEntry[] deeds, int most, string others) => deeds.Length <= most
        ? deeds.Select(Tell)
        : deeds.Take(most - 1).Select(Tell).Append($"{Core.Locale.GetString(others)} {TextUtils.Signed(deeds.Skip(most - 1).Sum(entry => entry.Points))}");

    private static string Tell(PointsEntry deed)
    {
        string name = Core.Locale.GetString(DeedNames.Of(deed));
        return $"{name}{(deed.Count > 1 ? $" ×{deed.Count}" : "")} {TextUtils.Signed(deed.Points)}";
    }
}
