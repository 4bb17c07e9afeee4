using VirovovIror.UI;

namespace OBRIN;

/// <summary>Somebody wants to drive against the player, who has a while to say yes or no.</summary>
public class AcceptInvitationWindowControl : ModalWindow, IAcceptInvitationWindow, IBackButton
{
    /// <summary>Seconds.</summary>
    public const float Patience = 20;

    private StakeLevel? stake;
    private double end;

    protected float SecondsLeft => (float)Math.Max(0, end - Clock.RealNow);

    /// <param name="category">See <see cref="MatchmakingManager.CreateCategoryString"/>.</param>
    public void Show(string name, string category)
    {
        string[] parts = category.Split("__");
        stake = Betting.config.stakeLevels.Find(level => parts.Contains(level.levelId));
        if (stake == null)
        {
            Refuse(); // a game with other stakes
            return;
        }

        end = Clock.RealNow + Patience;
        ShowInvitation(name, stake);
        Show();
    }

    /// <summary>The other one sees him, too. While the player reads that, the question may be taken back.</summary>
    [Callable]
    public void Accept() => ConsentToMeet.Then(() =>
    {
        if (stake is not { } level || !IsVisible)
            return;

        if (!BettingManager.CanPay(level))
        {
            Refuse();
            StakePanel.AskForShop();
            return;
        }

        Hide();
        BettingManager.friendToChallenge = null;
        ScreenControl.GetWindow<IDrawingOpponentWindow>()?.Show(level, isInvitationAccepted: true, isDrawingAfterResultState: false);
        Matchmaking.Instance?.AcceptInvitation();
    });

    [Callable]
    public void Refuse()
    {
        stake = null;
        Hide(Cancel, Cancel);

        // The next invitation may come at once, and needs the window.
        static void Cancel() => Matchmaking.Instance?.CancelInvitation();
    }

    public void BackButton() => Refuse();

    protected virtual void ShowInvitation(string name, StakeLevel level) { }

    protected override void Frame()
    {
        base.Frame();
        if (IsVisible && stake != null && SecondsLeft == 0)
        {
            Refuse();
        }
    }
}
