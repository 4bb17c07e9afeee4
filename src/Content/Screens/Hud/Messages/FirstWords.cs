using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Tutorial;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Vera says what a lesson or mission is about while the player starts the engine; not again at a restart, nor where a page says it. Whoever
/// is elsewhere as it begins hears it when he is back.
/// </summary>
public sealed class FirstWords : Behaviour
{
    internal const string Lessons = "DrivingLicense";

    private GameManager? level;
    private bool isNew;

    protected override void Created()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.LevelPreload += HandleNewLevel;
        level.GameStarted += Say;
    }

    protected override void Destroyed()
    {
        if (level.Alive() is not { } known)
            return;

        known.LevelPreload -= HandleNewLevel;
        known.GameStarted -= Say;
    }

    private void HandleNewLevel()
    {
        isNew = true;
        StopAllTasks();
    }

    private void Say()
    {
        if (!isNew || GameplaySettings.MissionPack.Value is not { HasTask: true } pack
            || GameplaySettings.Mission.Value is not { } mission)
            return;

        isNew = false;
        if (World.Find<ShowTutorialPopup>() != null || Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup) is not { } popup)
            return;

        popup.HideWithoutTransition(); // what was said last in the mission before
        if (pack.PackName == Lessons)
            RunTask(SayToDriver(popup, "", $"lesson{level!.LevelIndex + 1:00}Start"));
        else if (GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer)
            RunTask(SayToDriver(popup, mission.missionNameLocaleKey, mission.missionLineLocaleKey));
    }

    private IEnumerator<Wait> SayToDriver(PopupHUD popup, string header, string info)
    {
        yield return Wait.Until(() => level is { IsPaused: false });
        popup.ShowMessage(header, info, autoHide: true);
    }
}
