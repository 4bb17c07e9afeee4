using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using TarvoStore;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>
/// The buttons of the end screen. What most players want is amber and takes Enter: the next mission after a pass, or all of them where the
/// next one is still locked; the same one again after a loss. The other of the two stands beside it, with its own key.
/// </summary>
public sealed class WaysOn : Behaviour
{
    /// <summary>Pressed before everything was counted.</summary>
    private PlateButton? wanted;

    private bool wasWon;
    private bool wasGold;

    public Area corner = null!;
    public PlateButton menu = null!;
    public PlateButton garage = null!;

    /// <summary>From the lessons, once the licence is there.</summary>
    public PlateButton town = null!;
    public PlateButton again = null!;
    public PlateButton next = null!;

    /// <summary>After a loss, opens a locked next mission for coins.</summary>
    public PlateButton skip = null!;

    /// <summary>To another mission of the same pack. Gives way to the one above, and after a loss to the next one: there is no room for all.</summary>
    public PlateButton missions = null!;

    protected override void Created()
    {
        Listen(() => Core.Store.CurrencyCountChanged += HandleCurrency, () => Core.Store?.CurrencyCountChanged -= HandleCurrency);
        if (GameManager.Instance is { } level)
            Listen(() => level.LevelDataReloaded += OfferAgain, () => level.LevelDataReloaded -= OfferAgain);
    }

    protected override void Frame()
    {
        var window = Object.Get<EndScreenWindow>()!;
        if (window.IsCounting)
        {
            var pressed = Array.Find<(Shortcut Key, PlateButton Button)>(
                [
                    (Shortcut.Restart, again), (Shortcut.NextMission, next), (Shortcut.Back, menu), (Shortcut.Garage, garage),
                    (Shortcut.Map, missions), (Shortcut.City, town)
                ],
                static way => way.Key.WentDown && way.Button.Object.Active).Button;
            if (pressed == null)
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

    /// <summary>For coins, or another way where they are missing.</summary>
    [Callable]
    public void Skip()
    {
        if (CanPaySkip)
        {
            HUDCommands.OpenUnlockLevelMenu(autoLoadLevel: true);
            return;
        }

        Core.UI.ShowWindow(WindowKeys.SkipLevel);
    }

    /// <param name="isWon">False: lost.</param>
    /// <param name="isGold">Three stars.</param>
    public void Offer(bool isWon, bool isGold)
    {
        (wasWon, wasGold) = (isWon, isGold);
        var pack = GameplaySettings.MissionPack.Value;
        bool isLast = pack?.GetNextMission(GameplaySettings.Mission.Value) == null;
        bool isOpen = isLast ? isWon : GameManager.Instance is { } level
            && level.CurrentModeScoreData.ElementAtOrDefault(level.LevelIndex + 1) is { LevelState: not LevelState.Locked };
        next.Object.Active = isOpen && pack is not { HasTask: false };
        skip.Object.Active = !isWon && !isLast && !isOpen && (CanPaySkip || SkipLevel.Instance is { IsOffered: true });
        missions.Object.Active = pack is { IsTutorial: false, HasTask: true } && !skip.Object.Active && (isWon || !next.Object.Active);
        garage.Object.Active = NewMenuWindow.IsFirstMapUnlocked();
        again.caption!.SetText(isWon ? isGold ? "resultAgain" : "resultForGold" : "resultTryAgain");
        var main = !isWon ? again : next.Object.Active ? next : missions.Object.Active ? missions : again;
        Dress(next, isMain: main == next, Shortcut.NextMission);
        Dress(missions, isMain: main == missions, Shortcut.Map);
        Dress(again, isMain: main == again, Shortcut.Restart);
        again.Transform.ChildIndex = corner.Transform.ChildCount - 1;
        main.Transform.ChildIndex = corner.Transform.ChildCount - 1;

        Object.Get<FocusableWindow>()!.firstControl = main;
        Object.Get<MainAction>()!.button = main;
    }

    private static bool CanPaySkip => UnlockLevel.Instance != null && Purse.HoldsPriceOf(StoreKeys.SkipLevel);

    /// <summary>The next mission is open now, or can be paid.</summary>
    private void OfferAgain()
    {
        if (GameManager.Instance is { GameState: GameState.EndGameScreen })
            Offer(wasWon, wasGold);
    }

    private void HandleCurrency(string currency, long count) => OfferAgain();

    private static void Dress(PlateButton button, bool isMain, Shortcut key)
    {
        button.Become(isMain ? ButtonLook.Main : ButtonLook.Second);
        button.Wish(isMain ? Style.MainButton.X : -1, least: isMain ? -1 : Style.SecondLeast);
        button.Object.GetInChildren<KeySign>(inactiveToo: true)!.Shortcut = isMain ? Shortcut.Confirm : key;
    }
}
