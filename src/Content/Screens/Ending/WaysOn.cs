using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>
/// The buttons of the end screen. What the player wants most stands in the corner and takes Enter: the next mission after gold, else the
/// same one again. The others stay where they are, each with its key.
/// </summary>
public sealed class WaysOn : Behaviour
{
    /// <summary>Pressed before everything was counted.</summary>
    private PlateButton? wanted;

    public Area corner = null!;
    public Area bar = null!;
    public PlateButton menu = null!;
    public PlateButton garage = null!;
    public PlateButton again = null!;
    public PlateButton next = null!;

    /// <summary>Opens a locked next mission for coins.</summary>
    public PlateButton skip = null!;

    protected override void Frame()
    {
        var window = Object.Get<EndScreenWindow>()!;
        if (window.IsCounting)
        {
            var pressed = Shortcut.Restart.WentDown ? again : Shortcut.NextMission.WentDown ? next : null;
            if (pressed == null || !pressed.Object.Active)
                return;

            wanted = pressed;
            window.Hurry();
        }
        else if (wanted != null)
        {
            if (wanted.CanBeUsed) // else something has opened over the results
                wanted.Submitted();

            wanted = null;
        }
    }

    public void Offer(bool isWon, bool isGold)
    {
        var pack = GameplaySettings.MissionPack.Value;
        bool isLast = pack?.GetNextMission(GameplaySettings.Mission.Value) == null;
        bool isOpen = isLast ? isWon : GameManager.Instance is { } level
            && level.CurrentModeScoreData.ElementAtOrDefault(level.LevelIndex + 1) is { LevelState: not LevelState.Locked };
        next.Object.Active = isOpen;
        skip.Object.Active = !isLast && !isOpen && UnlockLevel.Instance != null;
        garage.Object.Active = NewMenuWindow.IsFirstMapUnlocked();
        again.caption!.SetText(isWon ? isGold ? "resultAgain" : "resultForGold" : "resultTryAgain");
        var main = isGold && isOpen ? next : again;
        Place(main, isMain: true, Shortcut.Confirm);
        if (main == again)
            Place(next, isMain: false, Shortcut.NextMission);
        else
            Place(again, isMain: false, Shortcut.Restart);

        Object.Get<FocusableWindow>()!.firstControl = main;
        Object.Get<MainAction>()!.button = main;
    }

    private void Place(PlateButton button, bool isMain, Shortcut sign)
    {
        button.Transform.SetParent(isMain ? corner.Transform : bar.Transform, keepWorldPlace: false);
        button.Become(isMain ? ButtonLook.Main : ButtonLook.Second);
        button.Wish(isMain ? Style.MainButton.X : -1, least: isMain ? -1 : Style.SecondLeast);
        button.Object.GetInChildren<KeySign>(inactiveToo: true)!.Shortcut = sign;
    }
}
