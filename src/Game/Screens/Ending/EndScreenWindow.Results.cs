using Velmorin.Effects;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <content>What the run has brought, before it is counted in front of the player.</content>
public partial class EndScreenWindow
{
    private const string nothing = " ";

    /// <summary>Missions after which a player has found his way into the game.</summary>
    private const int missionsOfABeginner = 3;

    /// <summary>Won runs, and missions won for the first time.</summary>
    private void CountLesson()
    {
        if (!IsWon || IsFreeDrive)
            return;

        PropertyKeys.LessonsCompleted.Value++;
        if (!IsFirstWin)
            return;

        if (IsLesson && LevelNumber == 1)
            TrackingScenarioController.Reach(TrackingScenarioController.ParameterType.TUTORIAL);

        if (!IsLesson && ++PropertyKeys.DifferentLessonsCompleted.Property.Value == missionsOfABeginner)
            TrackingScenarioController.Reach(TrackingScenarioController.ParameterType.THREE_LEVELS_COMPLETED);
    }

    private void TakeRewards()
    {
        var rewards = AddCurrencyRewardAtEndOfGame.Instance;
        (EarnedCoins, EarnedBonus) = (rewards?.CalculateRewardValue() ?? 0, rewards?.CalculateBonusPoints() ?? 0);
    }

    private void ClearResults()
    {
        foreach (var medal in medals)
            medal.Active = false;

        foreach (var label in (ReadOnlySpan<Velmorin.UI.Label>)[timeScoreLabel, coinsValueLabel, bonusValueLabel])
            label.SetTextDirectly(nothing);

        sliderGreen.value = sliderRed.value = 0;
        skipTutorial?.Active = IsLesson && Experience?.GetCurrentLevel() > 0;
        hideInTutorial?.Active = !IsLesson;
    }

    private void ShowResults(IScore score)
    {
        elementsFail.Active = !IsWon;
        elementsSuccess.Active = IsWon;
        if (IsWon && score.StarCount > 0 && score.StarCount <= medals.Length)
            medals[score.StarCount - 1].Active = true;

        ShowSum(carHandlingBonus, ComfortPoints.carHandlingBonus + ComfortPoints.carHandlingErrors);
        ShowSum(roadRulesBonus, ComfortPoints.roadRulesBonus + ComfortPoints.roadPenalties);
        personalBestLabel.SetTextDirectly(score.isFirst || IsFirstWin ? "-" : TextUtils.IntFormater(score.prevScore));
        if (ComfortPoints.Instance is { } points)
        {
            goldPoints.SetTextDirectly(TextUtils.Signed((int)points.goldPoints));
            failPoints.SetTextDirectly(TextUtils.Signed((int)points.minPoints));
        }

        coinsValueLabel.SetTextDirectly(EarnedBonus > 0 || EarnedCoins < 0 ? nothing : "0");
    }

    protected void ShowSum(Velmorin.UI.Label label, int sum)
    {
        label.SetTextDirectly(sum == 0 ? "+0" : TextUtils.Signed(sum)); // nothing lost is well done
        label.Color = sum < 0 ? colorRed : colorGreen;
    }

    /// <summary>A lost run neither gives nor takes any. Saved at once.</summary>
    private void GiveExperience(IScore score)
    {
        Opened.Clear();
        (NewRanks, EarnedExperience) = (0, 0);
        if (IsWon && Experience is { } experience && GameplaySettings.Mission.Value is { } mission)
        {
            float modifier = IsFirstWin ? 1 : 0.5f;
            EarnedExperience = experience.GetExperienceForLevelCompleated(score.StarCount, mission.ExpReward) * modifier;
            NewRanks = experience.GiveExperienceForEndGame(score.StarCount, mission.ExpReward, modifier);
        }

        Core.Data.SaveAll();
    }

    private void PrepareEffects()
    {
        Effect?[] effects =
        [
            medalEffect, failEffect, failStickerEffect, passStickerEffect, newTopScoreEffect, bonusGoldBlinkEffect, bonusGoldEffect, beatItEffect,
            reportExplanationEffect, IsFreeDrive ? FreeRideFailState : null
        ];
        foreach (var effect in effects.OfType<Effect>())
        {
            effect.Stop();
            effect.ResetEffect();
        }
    }
}
