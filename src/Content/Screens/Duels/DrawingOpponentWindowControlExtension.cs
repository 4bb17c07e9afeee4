using Kerbline.Content.Look;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Shows each stage with the same pieces.</summary>
public sealed class DrawingOpponentWindowControlExtension : DrawingOpponentWindowControl
{
    public Label title = null!;
    public DuelistSide me = null!;
    public DuelistSide other = null!;
    public SceneObject search = null!;
    public Silhouette silhouette = null!;

    /// <summary>A wheel, and what it waits for.</summary>
    public SceneObject asking = null!;
    public Label searchText = null!;
    public SceneObject failed = null!;
    public SceneObject refused = null!;

    /// <summary>He has not answered the last challenge yet: one at a time.</summary>
    public SceneObject challenged = null!;
    public SceneObject result = null!;

    /// <summary>In the order of <see cref="EloWinner"/>.</summary>
    public SceneObject[] stamps = [];
    public DrivenRun myRun = null!;
    public DrivenRun theirRun = null!;
    public SpokenWords myWords = null!;
    public SpokenWords theirWords = null!;
    public PlateButton back = null!;
    public PlateButton talk = null!;
    public PlateButton next = null!;
    public PlateButton main = null!;

    public override void HideWinEffect() => ShowStamp(null);

    public override void PlayerWinEffect() => ShowStamp(EloWinner.Player);

    public override void OpponentWinEffect() => ShowStamp(EloWinner.Opponent);

    public override void CashUnblendEffect() => ShowStamp(EloWinner.Draw);

    public override void SetOpponentAvatar(Picture? picture) => other.face.Picture = picture;

    /// <summary>For pictures.</summary>
    internal void Present(Stage stage, PlayerData? opponent, Battle? battle)
    {
        (Opponent, Battle) = (opponent, battle);
        SetStage(stage);
        ShowStamp(battle?.winner);
    }

    protected override void ComeBackTo()
    {
        if (Core.UI.GetWindow(WindowKeys.Duels) is { IsHidden: true, IsRegisteredInShowQueue: false } page && !Core.UI.GetWindowsHistory().Contains(page))
            page.Show();
    }

    protected override void ShowStage(Stage stage)
    {
        bool isOver = stage is Stage.Result or Stage.Waiting, isAsked = stage == Stage.Drawing && Opponent != null;
        title.TellOf(stage switch
        {
            Stage.Refused when IsFriendDriving => "opponentWaits",
            Stage.Drawing or Stage.Failed or Stage.Refused => "opponentSearch",
            Stage.Found or Stage.Leaving => IsForFun ? "opponentForFun" : "opponentFound",
            Stage.Waiting => Duel.IsUnheard ? "opponentUnheard" : Duel.Current is { isChallenge: true } ? "opponentAnswers" : "opponentWaits",
            _ => Battle switch
            {
                { rageQuit: RageQuit.Opponent } or { rageQuit: RageQuit.ConnectionLost, opponentScore: null } => "opponentGone",
                { rageQuit: RageQuit.Player, winner: EloWinner.Draw } => "opponentNobody",
                { rageQuit: RageQuit.Player } => "opponentMeGone",
                _ => "opponentDone",
            },
        }, Opponent?.name ?? "");
        me.Show(new PlayerData(OBRINRequests.playerID, PlayerProfile.myNickname, LevellingManager.level, PlayerProfile.UserData)
        {
            country = PlayerProfile.country
        }, isMe: true);
        other.Show(stage == Stage.Failed ? null : Opponent, isMe: false);
        other.car.Object.Active &= stage != Stage.Refused; // words stand there
        if (stage is Stage.Found or Stage.Leaving)
            SetOpponentAvatar(Betting.opponentAvatar ?? other.face.Picture);

        search.Active = stage == Stage.Drawing && !isAsked;
        asking.Active = stage is Stage.Drawing or Stage.Waiting;
        silhouette.Picture = VehiclePictures.Of("KestoCX", VehicleSide.FrontLeft);
        searchText.SetText(stage == Stage.Waiting ? "opponentFree"
            : MatchmakingManager.isServiceAway ? "opponentNoService"
            : isAsked ? "opponentAsked" : "opponentLooking");
        bool isChallenged = stage == Stage.Refused && Duel.Unanswered.Any(duel => duel.Battle!.opponent.id == Opponent?.id);
        (failed.Active, refused.Active, result.Active) = (stage == Stage.Failed, stage == Stage.Refused && !isChallenged, isOver);
        challenged.Active = isChallenged;
        ShowStamp(stage == Stage.Result && !stakesFrame.Object.Active ? Battle?.winner : null);
        myRun.Show(Battle?.score, Battle?.seconds, Battle?.winner == EloWinner.Player, Battle?.rageQuit == RageQuit.Player);
        theirRun.Show(Battle?.opponentScore, Battle?.opponentSeconds, Battle?.winner == EloWinner.Opponent, Battle?.rageQuit == RageQuit.Opponent);
        ShowButtons(stage);
        firstControl = main.Object.Active && !(stage == Stage.Result && ComesByItself) ? main : back; // his Enter may be for something else
        if (IsFocused && IsEnabled)
            firstControl.Focus();
    }

    protected override void ShowWords(string? text, bool isMine)
    {
        if (text != null)
            (isMine ? myWords : theirWords).Say(text, Icons.Talk);
    }

    protected override void ShowImage(int number, bool isMine) => (isMine ? myWords : theirWords).Say(null, TalkSigns.Of(number));

    protected override void OnWillShow()
    {
        base.OnWillShow();
        myWords.Object.Active = theirWords.Object.Active = false;
    }

    protected override void ShowButtons(Stage stage)
    {
        back.caption!.SetText(stage == Stage.Drawing ? "opponentCancel" : "back");
        back.Interactive = stage != Stage.Leaving;
        talk.Object.Active = stage is Stage.Found or Stage.Result;
        next.Object.Active = stage == Stage.Result;
        main.Object.Active = stage is not (Stage.Drawing or Stage.Waiting) && !challenged.Active;
        main.Interactive = stage != Stage.Leaving;
        main.caption!.SetText(stage switch
        {
            Stage.Found or Stage.Leaving => "opponentGo",
            Stage.Failed => "togetherRetry",
            Stage.Refused => "opponentChallenge",
            Stage.Result when IsRematchOffered => "friendsAccept",
            _ => "opponentAgain",
        });
        main.icon!.Icon = stage is Stage.Found or Stage.Leaving ? Icons.Play : Icons.Restart;
    }

    private void ShowStamp(EloWinner? winner)
    {
        for (int i = 0; i < stamps.Length; i++)
            stamps[i].Active = i == (int?)winner;
    }
}
