using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Tutorial;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Vera says what a lesson is about while the player starts the engine; not again at a restart, nor where a page says it.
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

    private void HandleNewLevel() => isNew = true;

    private void Say()
    {
        if (!isNew || GameplaySettings.MissionPack.Value?.PackName != Lessons)
            return;

        isNew = false;
        if (World.Find<ShowTutorialPopup>() == null)
            Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)?.ShowMessage("", $"lesson{level!.LevelIndex + 1:00}Start", autoHide: true);
    }
}
