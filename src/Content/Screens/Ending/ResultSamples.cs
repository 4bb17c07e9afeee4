using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Invented results, for pictures.</summary>
internal static class ResultSamples
{
    public static void ShowWon(Window shown)
    {
        var window = Begin(shown, isWon: true);
        window.timeScoreLabel.SetTextDirectly("120");
        window.verdict.SetText("resultGold");
        window.medals[2].Active = true;
        window.sliderGreen.value = 0.78f;
        Write(window.parking, "91 %", "parkedNeatly", "40 cm");
        Write(window.handling, "+0", "resultRulesKept");
        Write(window.rules, "+0", "resultRulesKept");
        window.parking.value.Color = window.handling.value.Color = window.rules.value.Color = window.colorGreen;
        Write(window.best, "120", "resultTime", "0:41.06", "1:35");
        window.coinsValueLabel.SetTextDirectly("30");
        window.bonusValueLabel.SetTextDirectly("8");
        window.experience.SetTextDirectly("60");
        window.aboutCoins.Object.Active = window.moreForGold.Object.Active = false;
        window.outlook.SetText("resultGoal", Core.Locale.GetString("vehicle02"), "12");
        window.ways.Offer(isWon: true, isGold: true);
    }

    /// <summary>The first lesson with a way to the city: more words and buttons than anywhere else.</summary>
    public static void ShowSilver(Window shown)
    {
        ShowWon(shown);
        var window = (ResultWindow)shown;
        window.medals[2].Active = false;
        window.medals[1].Active = true;
        window.verdict.SetText("resultSilver", "15");
        window.levelNameLabel.SetText("tutorialNumberFormatLabel", "1");
        window.missionName.SetText("DrivingLicense_level01");
        window.outlook.SetText("resultGoalNear", Core.Locale.GetString("packHalvesk_Car"), "150");
        window.beatItEffect?.ResetEffect();
        window.reportExplanationEffect?.Skip();
        window.ways.Offer(isWon: true, isGold: false);
        window.ways.garage.Object.Active = window.skipTutorial!.Active = true;
    }

    /// <summary>With the offer to double the coins.</summary>
    public static void ShowDoubling(Window shown)
    {
        ShowWon(shown);
        var window = (ResultWindow)shown;
        window.doublingSum.SetTextDirectly("+38");
        window.doubling.Object.Active = true;
    }

    /// <summary>With all ways that a mission can offer.</summary>
    public static void ShowLost(Window shown)
    {
        var window = Begin(shown, isWon: false);
        window.timeScoreLabel.SetTextDirectly("−305");
        window.timeScoreLabel.Color = window.colorRed;
        window.verdict.SetText("resultLost");
        window.sliderRed.value = 1;
        window.reason.SetText("lostPoints");
        PointsEntry[] deeds =
            [new(ComfortPointsType.Crash, 11, -380), new(ComfortPointsType.TimePenalty, 2, -40), new(ComfortPointsType.Engine, 1, 10)];
        for (int i = 0; i < deeds.Length; i++)
            window.Show(window.causes[i], deeds[i]);

        window.advice.SetText("adviceBump");
        window.comfort.SetText("resultCoinsWait");
        window.ways.Offer(isWon: false, isGold: false);
        window.ways.garage.Object.Active = window.ways.next.Object.Active = true;
    }

    public static void ShowCar(Window shown) => ((NewCarModal)shown).Show("vehicle02", "Pelka_S");

    private static ResultWindow Begin(Window shown, bool isWon)
    {
        Core.UI.GetWindow(WindowKeys.Background)!.ShowWithoutTransition();
        Core.UI.GetWindow(WindowKeys.MiscHUD)!.ShowWithoutTransition();
        var window = (ResultWindow)shown;
        window.levelNameLabel.SetText("tutorialNumberFormatLabel", "3");
        window.missionName.SetText("DrivingLicense_level03");
        window.begunWith.SetText("resultBegunWith", "100");
        window.nextLessonLabel.SetText("followingLesson");
        window.elementsSuccess.Active = window.rays.Active = isWon;
        window.elementsFail.Active = window.noMedal.Active = !isWon;
        window.skipTutorial!.Active = window.postcard.Active = window.freeDrive.company.Active = false;
        foreach (var medal in window.medals)
            medal.Active = false;

        Effect?[] seen = isWon
            ? [window.passStickerEffect, window.medalEffect, window.newTopScoreEffect, window.bonusGoldEffect, window.beatItEffect]
            : [window.failStickerEffect];
        foreach (var effect in seen)
            effect?.Skip();

        window.reportExplanationEffect?.ResetEffect();

        (window.goldPoints.text, window.failPoints.text) = ("80", "−300");
        return window;
    }

    private static void Write(ResultRow row, string value, string remark, params string[] parameters)
    {
        row.value.SetTextDirectly(value);
        row.remark.SetText(remark, parameters);
    }
}
