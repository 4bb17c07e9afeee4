using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace OBRIN;

/// <summary>How much a duel is driven for: against anybody, or against <see cref="BettingManager.friendToChallenge"/>.</summary>
public class ChooseStakeWindowControl : StandardWindow, IChooseStakeWindow, IBackButton
{
    private const string lastKey = "BETTING_LAST_STAKE";

    public StakePanel[] stakePanels = [];
    public SelectorFrame stakePanelsSelectorFrame = null!;

    /// <summary>What the screen's main button does, too.</summary>
    [Callable]
    public void PlaySelected() => ChosenPanel?.PlayButton();

    public void StakePanelTapped(StakeLevel level, bool isFree)
    {
        if (isFree)
            BettingData.Change(() => BettingManager.paidStake = level.levelId);

        if (!BettingManager.CanPay(level))
        {
            StakePanel.AskForShop();
            return;
        }

        BettingData.Property(lastKey, "").Value = level.levelId;
        if (ScreenControl.GetWindow<IDrawingOpponentWindow>() is not { } window)
            return;

        if (BettingManager.friendToChallenge is { } friend)
            window.Show(friend, level);
        else
            window.Show(level, isInvitationAccepted: false, isDrawingAfterResultState: false);
    }

    [Callable]
    public void BackButton()
    {
        BettingManager.friendToChallenge = null;
        Hide();
    }

    protected StakePanel? ChosenPanel =>
        Array.Find(stakePanels, panel => panel.displayedStakeLevel != null && panel.displayedStakeLevel == stakePanelsSelectorFrame.selectedEntry);

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Core.Store.CurrencyCountChanged += HandleCurrency, () => Core.Store?.CurrencyCountChanged -= HandleCurrency);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        var levels = Betting.config.stakeLevels;
        for (int i = 0; i < stakePanels.Length; i++)
            stakePanels[i].DisplayValue(levels.ElementAtOrDefault(i));

        string last = BettingData.Property(lastKey, "").Value;
        var chosen = Array.Find(stakePanels, panel => panel.displayedStakeLevel is { IsUnlocked: true } level && level.levelId == last)
            ?? Array.Find(stakePanels, panel => panel.displayedStakeLevel is { isNoStakeLevel: false, IsUnlocked: true }) // nobody begins with half his coins
            ?? stakePanels[0];
        stakePanelsSelectorFrame.CenterAt(chosen, animated: false);
        firstControl = chosen.Object.GetInChildren<Control>(inactiveToo: true);
        Client.Instance?.LookAtWeek(ShowCompany);
    }

    /// <summary>Whatever has the focus is chosen.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (InterfaceInput.Current?.Focused.Alive()?.GetInParents<StakePanel>() is { displayedStakeLevel: not null } panel
            && panel.displayedStakeLevel != stakePanelsSelectorFrame.selectedEntry)
        {
            stakePanelsSelectorFrame.CenterAt(panel, animated: true);
            SelectionChanged();
        }
    }

    /// <summary>Another stake, or the same one has been opened.</summary>
    protected internal virtual void SelectionChanged() { }

    /// <summary>The last duel may be decided now, and bring the rank that opens another stake.</summary>
    private void HandleCurrency(string currency, long count)
    {
        if (!IsVisible)
            return;

        ShowCompany();
        SelectionChanged();
    }

    /// <summary>The service has said how many are there now.</summary>
    private void ShowCompany()
    {
        if (this.Alive() == null)
            return;

        foreach (var panel in stakePanels)
            panel.RefreshElement();
    }
}
