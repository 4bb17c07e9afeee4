using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>One window from the search for an opponent to the pot. How each stage looks is up to the screen.</summary>
public abstract class DrawingOpponentWindowControl : StandardWindow, IDrawingOpponentWindow, IMatchmakingHandler, IBackButton
{
    public enum Stage
    {
        /// <summary>Somebody is looked for, or was asked.</summary>
        Drawing,

        /// <summary>He is there; the player decides when to drive.</summary>
        Found,

        /// <summary>On the way to the road.</summary>
        Leaving,

        /// <summary>The player has arrived, the other one still drives.</summary>
        Waiting,
        Result,

        /// <summary>There is no duel; nobody has lost anything.</summary>
        Failed,

        /// <summary>A friend has no time now. He can be challenged for later.</summary>
        Refused,
    }

    public StakesFrame stakesFrame = null!;

    private Friend? friend;

    [Copied(false)] public Stage stage { get; private set; }

    public bool isResultState => stage == Stage.Result;

    /// <summary>The result is that of a duel which the player has left behind: he may be doing something else now.</summary>
    protected bool ComesByItself { get; private set; }

    /// <summary>Null until the first duel.</summary>
    [Copied(false)] public StakeLevel? level { get; private set; }

    /// <summary>The one who was found, or against whom the player has driven.</summary>
    protected PlayerData? Opponent { get; set; }

    /// <summary>Null before the first result.</summary>
    protected Battle? Battle { get; set; }

    /// <summary>No service knows the opponent, so there is no stake and no result.</summary>
    [Copied(false)] protected bool IsForFun { get; private set; }

    /// <summary>The other one wants to drive once more, and the main button says yes.</summary>
    protected bool IsRematchOffered { get; private set; }

    /// <summary>The friend who was asked sits in his car.</summary>
    protected bool IsFriendDriving => friend is { status: UserStatus.Playing };

    public void Show(StakeLevel selectedLevel, bool isInvitationAccepted, bool isDrawingAfterResultState)
    {
        Begin(selectedLevel);
        if (!isInvitationAccepted)
            MatchmakingManager.DrawRandomOpponent(selectedLevel);

        Show();
    }

    public void Show(Friend friend, StakeLevel selectedLevel)
    {
        Begin(selectedLevel, new PlayerData(friend.id, friend.name, friend.level, friend.userData) { country = friend.country });
        this.friend = friend = FriendList.All.FirstOrDefault(known => known.id == friend.id) ?? friend; // what he does now
        if (friend.status is UserStatus.Active or UserStatus.Waiting)
            MatchmakingManager.SendInvitationToFriend(friend, selectedLevel);
        else
            SetStage(Stage.Refused);

        Show();
    }

    public void Show(EloWinner winner, int? stakeAmount, RageQuit rageQuit, object? gameResults)
    {
        MatchmakingManager.MatchmakingHandler = this;
        ComesByItself = Matchmaking.Instance is { locked: false };
        Battle = gameResults as Battle;
        Opponent = Battle?.opponent ?? Opponent;
        level = Betting.config.stakeLevels.Find(stake => Battle?.category.Split("__").Contains(stake.levelId) == true) ?? level;
        IsRematchOffered = false;
        if (Battle != null)
            MatchmakingManager.StayWith(Battle);

        if (stakeAmount > 0)
        {
            (stakesFrame.stakeAmount, stakesFrame.tax) = (stakeAmount.Value, level?.tax ?? 0);
            ShowPotOf(level);
            stakesFrame.PlayStakeAlphaAnimation(StakesFrame.Stake.Combined, stakesFrame.combinedStakeEffect, show: true);
            stakesFrame.ShowWinAnimation(winner, null);
        }
        else
            stakesFrame.Hide();

        SetStage(Stage.Result);
        ComeBackTo();
        Show();
    }

    public void ShowWaiting(Battle battle)
    {
        if (Battle?.id == battle.id)
        {
            if (stage == Stage.Waiting)
                SetStage(Stage.Waiting); // the service has heard of it now

            return;
        }

        (Battle, Opponent) = (battle, battle.opponent);
        stakesFrame.Hide();
        SetStage(Stage.Waiting);
        ComeBackTo();
        Show();
    }

    public bool IsWaitingFor(Battle battle) => stage == Stage.Waiting && Battle?.id == battle.id;

    /// <summary>The way back from it leads to the page of duels, also when it opens by itself.</summary>
    protected virtual void ComeBackTo() { }

    [Callable]
    public void CancelBattle()
    {
        if (IsRematchOffered)
        {
            IsRematchOffered = false;
            Matchmaking.Instance?.CancelInvitation();
        }

        MatchmakingManager.opponentDrawn = false;
        MatchmakingManager.StopDrawing();
    }

    /// <summary>The search is over, whatever came of it.</summary>
    public void StopLoading() => ShowStage(stage);

    public void SetCustomPlayerSettings(string? playerSettings) => Betting.playerCustomSettings = playerSettings;

    /// <summary>What the main button does at each stage.</summary>
    [Callable]
    public void GoOn()
    {
        switch (stage)
        {
            case Stage.Found when MatchmakingManager.currentGame is { } game:
                BettingManager.currentLevel = level;
                SetStage(Stage.Leaving);
                MatchmakingManager.PlayWithOpponent(game);
                break;
            case Stage.Result when IsRematchOffered:
                IsRematchOffered = false;
                if (level is { } offered && !CanPay(offered))
                {
                    Matchmaking.Instance?.CancelInvitation(); // nobody drives against one who cannot come
                    ShowButtons(stage);
                    break;
                }

                SetStage(Stage.Drawing);
                Matchmaking.Instance?.AcceptInvitation();
                break;
            case Stage.Result when Opponent is { } last && level is { } same && CanPay(same):
                Begin(same, last);
                BettingManager.opponentData = last;
                Matchmaking.Instance?.SendRematchProposal(last.id, MatchmakingManager.CreateCategoryString(same.levelId, BettingManager.gameMode));
                break;
            case Stage.Failed when level is { } wanted && CanPay(wanted):
                if (friend != null)
                    Show(friend, wanted);
                else
                    Show(wanted, isInvitationAccepted: false, isDrawingAfterResultState: false);

                break;
            case Stage.Refused when friend != null && level is { } stake && CanPay(stake):
                SetStage(Stage.Leaving);
                Duel.Challenge(friend, stake);
                break;
        }
    }

    /// <summary>Somebody else for the same stake.</summary>
    [Callable]
    public void NextOpponent()
    {
        if (level is not { } same || !CanPay(same))
            return;

        CancelBattle();
        Show(same, isInvitationAccepted: false, isDrawingAfterResultState: true);
    }

    [Callable]
    public void Talk() => ScreenControl.GetWindow<IChooseMessageWindow>()?.Show((kind, id) =>
    {
        MatchmakingManager.SendMessage(kind, id);
        if (kind == DirectMessageType.Text)
            ShowWords(Betting.config.GetMessage(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture)), isMine: true);
        else
            ShowImage(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture), isMine: true);
    });

    [Callable]
    public void BackButton()
    {
        if (stage == Stage.Leaving)
            return; // the stake is in the pot

        if (stage != Stage.Waiting)
            CancelBattle();

        if (stage is not (Stage.Waiting or Stage.Result))
            BettingManager.friendToChallenge = friend; // the page of stakes, which lies below, is still about him

        stakesFrame.Hide();
        Hide();
    }

    void IMatchmakingHandler.OnConnectionEstablished(GameConnectionData data)
    {
        MatchmakingManager.opponentDrawn = true;
        level = level is { isNoStakeLevel: true } ? level : BettingManager.currentLevel ?? level;
        (Opponent, IsForFun) = (data.opponentData, data.roomId == null);
        SetStage(Stage.Found);
        if (level is { isNoStakeLevel: false } && !IsForFun)
        {
            stakesFrame.HideAllStake();
            ShowPotOf(level);
            stakesFrame.ShowCashInAnimation(level.currentStakeAmount, level.tax);
        }
        else
            stakesFrame.Hide();
    }

    void IMatchmakingHandler.OnConnectionFailed() => SetStage(Stage.Failed);

    void IMatchmakingHandler.OnFriendInvitationFailed() => TellNo();

    void IMatchmakingHandler.OnRematchFailed() => TellNo();

    void IMatchmakingHandler.OnRematchSucceeded()
    {
    }

    void IMatchmakingHandler.OnRematchInvitationReceived(GameConnectionData data)
    {
        IsRematchOffered = stage == Stage.Result;
        if (IsRematchOffered)
        {
            ShowWords("talkAgain", isMine: false);
            ShowButtons(stage);
        }
        else
            Matchmaking.Instance?.CancelInvitation();
    }

    void IMatchmakingHandler.OnOpponentLeave()
    {
        if (stage == Stage.Found)
        {
            friend ??= FriendList.All.FirstOrDefault(other => other.id == Opponent?.id); // to ask him once more
            CancelBattle();
            SetStage(Stage.Failed);
        }
        else if (stage == Stage.Result)
        {
            IsRematchOffered = false;
            ShowWords("talkBye", isMine: false);
            ShowButtons(stage);
        }
    }

    void IMatchmakingHandler.OnTextMessageReceived(string? text) => ShowWords(text, isMine: false);

    void IMatchmakingHandler.OnImageMessageReceived(int imageId) => ShowImage(imageId, isMine: false);

    void IMatchmakingHandler.OnOpponentSettingsReceived(string? settings)
    {
    }

    public virtual void SetOpponentAvatar(Picture? picture) { }

    // What happens to the money; for the screen.
    public virtual void OpponentCashInEffect() { }

    public virtual void CashBlendEffect() { }

    public virtual void CashUnblendEffect() { }

    public virtual void PlayerWinEffect() { }

    public virtual void OpponentWinEffect() { }

    public virtual void HideWinEffect() { }

    protected abstract void ShowStage(Stage stage);

    protected virtual void ShowButtons(Stage stage) { }

    /// <param name="text">Key of a text; null: nothing that this game knows.</param>
    /// <param name="isMine">The player has said it.</param>
    protected virtual void ShowWords(string? text, bool isMine) { }

    protected virtual void ShowImage(int number, bool isMine) { }

    protected override void Initialize()
    {
        base.Initialize();
        MatchmakingManager.ServiceAwayChanged += ShowSearch;
    }

    protected override void Deinitialize()
    {
        MatchmakingManager.ServiceAwayChanged -= ShowSearch;
        base.Deinitialize();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        MatchmakingManager.MatchmakingHandler = this;
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (IsRegisteredInShowQueue)
            return; // it comes back at once

        if (stage is Stage.Drawing or Stage.Found)
        {
            CancelBattle(); // another page has taken its place, and whoever is found would wait in vain
            SetStage(Stage.Failed);
        }

        if (stage == Stage.Waiting)
            Duel.Leave();

        if (MatchmakingManager.MatchmakingHandler == this)
            MatchmakingManager.MatchmakingHandler = null;
    }

    protected void SetStage(Stage next)
    {
        stage = next;
        ShowStage(next);
    }

    /// <param name="known">Who is asked; null: anybody.</param>
    private void Begin(StakeLevel selectedLevel, PlayerData? known = null)
    {
        MatchmakingManager.MatchmakingHandler = this;
        (level, friend, Opponent, IsRematchOffered, IsForFun) = (selectedLevel, null, known, false, false);
        stakesFrame.Hide();
        SetStage(Stage.Drawing);
    }

    /// <summary>The one who was asked does not want to, or has gone. Or he takes back what he has asked himself.</summary>
    private void TellNo()
    {
        IsRematchOffered = false;
        if (stage != Stage.Drawing)
        {
            ShowButtons(stage);
            return;
        }

        friend ??= FriendList.All.FirstOrDefault(other => other.id == Opponent?.id);
        SetStage(friend == null || MatchmakingManager.isServiceAway ? Stage.Failed : Stage.Refused);
    }

    private void ShowPotOf(StakeLevel? stake) => stakesFrame.SetStakeFrame(int.TryParse(stake?.levelId, out int number) ? Math.Max(number, 0) : 0);

    private void ShowSearch()
    {
        if (stage == Stage.Drawing)
            ShowStage(stage);
    }

    private static bool CanPay(StakeLevel stake)
    {
        if (BettingManager.CanPay(stake))
            return true;

        StakePanel.AskForShop();
        return false;
    }
}
