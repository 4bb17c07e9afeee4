using Kerbline.Contracts;
using Kerbline.Engine.Input;
using OBRIN;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

public sealed class Meetings
{
    [Fact]
    public void WhoSearchesIsBroughtTogetherWithWhoWaitsOrGetsAPartner()
    {
        using var run = new DuelRun();
        run.Service.Ask("Ida", MatchRoads.Opponent, new OpponentQuestion { category = DuelRun.Stake });
        DuelRun.Search();
        run.Game.StepSeconds(1);
        var offer = run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Random).connection!;
        Assert.Null(run.Found);
        run.Send("Ida", MessageKind.Confirm, offer);
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 5));
        Assert.Equal((offer.roomId, "Ida"), (run.Found!.roomId, run.Found.opponentData!.name));
        Assert.Equal(UserStatus.Playing, Client.Instance!.userStatus);

        run.Service.Ask("Ida", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "0" });
        run.Service.Ask("Eve", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "1" });
        run.Game.StepSeconds(1);
        Assert.Equal(["text talkLuck"], run.Heard);

        MatchmakingManager.StopDrawing();
        run.Game.StepSeconds(1);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { key: "exitGame", category: "control" });
        Assert.Equal(UserStatus.Active, Client.Instance.userStatus);

        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => run.Found.opponentData!.isPracticePartner, limit: 25));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>From there he drove alone, the other one waited, and no friend could ask him any more.</summary>
    [Fact]
    public void WhoGoesOnToAnotherPageLeavesTheOneWhoWasFound()
    {
        using var run = new DuelRun();
        var page = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        run.Service.Ask("Ida", MatchRoads.Opponent, new OpponentQuestion { category = DuelRun.Stake });
        page.Show(Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!, false, false);
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Confirm, run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Random).connection!);
        Assert.True(run.Game.StepUntil(() => page is { stage: DrawingOpponentWindowControl.Stage.Found, IsVisible: true }, limit: 5));
        Core.UI.ShowWindow(WindowKeys.Shop);
        run.Game.StepSeconds(2);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { key: "exitGame", category: "control" });
        Assert.Equal((UserStatus.Active, false), (Client.Instance!.userStatus, Matchmaking.Instance!.locked));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>She confirmed a moment later, and drove alone.</summary>
    [Fact]
    public void WhoLeavesBeforeTheOtherOneHasConfirmedTellsHer()
    {
        using var run = new DuelRun();
        run.Service.Ask("Ida", MatchRoads.Opponent, new OpponentQuestion { category = DuelRun.Stake });
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => Matchmaking.Instance!.currentInvitation != null, limit: 5));
        MatchmakingManager.StopDrawing();
        run.Game.StepSeconds(1);
        var news = run.MessagesOf("Ida");
        Assert.Contains(news, message => message is { key: "exitGame", category: "control" });
        Assert.Contains(news, message => message.kind == MessageKind.BattleOver);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void ASearchOutlivesALostService()
    {
        using var run = new DuelRun();
        run.Service.Reach(false);
        DuelRun.Search();
        Assert.True(run.Game.StepUntil(() => MatchmakingManager.isServiceAway, limit: 60));
        Assert.Empty(run.Heard);
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 30));
        Assert.NotNull(run.Found!.roomId);
        Assert.False(MatchmakingManager.isServiceAway);

        run.Service.Reach(false);
        DuelRun.Search();
        MatchmakingManager.StopDrawing(); // whoever leaves is not looked for any longer
        run.Service.Reach(true);
        run.Game.StepSeconds(15);
        Assert.Equal(UserStatus.Active, Client.Instance!.userStatus);
        Assert.Null(MatchmakingManager.currentGame);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [InlineData(null)]
    public void AFriendSaysYesNoOrNothing(bool? answer)
    {
        using var run = new DuelRun();
        string ida = run.Service.IdOf("Ida");
        MatchmakingManager.SendInvitationToFriend(new Friend { id = ida, name = "Ida" }, DuelRun.Stake);
        run.Game.StepSeconds(1);
        var invitation = Assert.Single(run.MessagesOf("Ida"), message => message.kind == MessageKind.Invitation).connection!;
        run.Send("Eve", MessageKind.Response, MeetingWith("Eve", run, invitation.roomId!), result: false); // nobody has asked her
        run.Game.StepSeconds(1);
        Assert.Empty(run.Heard);
        if (answer is { } told)
            run.Send("Ida", MessageKind.Response, invitation, told);

        run.Game.StepSeconds(answer == null ? 27 : 2);
        bool isYes = answer == true;
        Assert.Equal(isYes ? [] : new[] { "refused" }, run.Heard);
        Assert.Equal(isYes ? ida : null, run.Found?.opponentData?.id);
        if (answer != false)
            Assert.Contains(run.MessagesOf("Ida"), message => message.kind == MessageKind.Confirm && message.result == isYes);

        Assert.Null(Matchmaking.Instance!.currentInvitation);
        Assert.Equal(isYes, Matchmaking.Instance.locked);
    }

    /// <summary>It was not on the screen yet, and he waited for ever.</summary>
    [Theory]
    [InlineData("Ida")] // both press at the same moment
    [InlineData("Eve")]
    public void AQuestionThatHasJustComeKeepsNobodyFromAskingAFriend(string other)
    {
        using var run = new DuelRun();
        string ida = run.Service.IdOf("Ida"), room = OBRIN.MessageManager.GetFirebaseInvitation(ida, DuelRun.Stake, false).roomId!;
        run.Send(other, MessageKind.Invitation, MeetingWith(other, run, room));
        Assert.True(run.Game.StepUntil(() => Matchmaking.Instance!.currentInvitation != null, limit: 3));
        MatchmakingManager.SendInvitationToFriend(new Friend { id = ida, name = "Ida" }, DuelRun.Stake);
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Response, run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Invitation).connection!);
        Assert.True(run.Game.StepUntil(() => run.Found?.opponentId == ida, limit: 3));
        Assert.Equal(other == "Ida" ? null : other, Matchmaking.Instance!.currentInvitation?.data.senderName);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>Both waited for an answer, and both read a no.</summary>
    [Theory]
    [InlineData("!", true)] // the order of the rooms decides
    [InlineData("~", false)]
    public void OfTwoWhoInviteEachOtherForDifferentStakesOneIsAsked(string room, bool isAsked)
    {
        using var run = new DuelRun();
        var page = Core.UI.GetWindow<DrawingOpponentWindowControlExtension>()!;
        page.Show(
            new Friend { id = run.Service.IdOf("Ida"), name = "Ida", status = UserStatus.Active },
            Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!);
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, room));
        run.Game.StepSeconds(3);
        Assert.Equal(isAsked, Core.UI.GetWindow<AcceptInvitationWindowControl>()!.IsVisible);
        Assert.Equal(isAsked, run.MessagesOf("Ida").Any(message => message is { kind: MessageKind.Confirm, result: false }));
        Assert.Equal(!isAsked, Matchmaking.Instance!.currentInvitation!.isSender);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>Enter would have answered it, in place of what he was reading; below a page that covers the game nobody saw it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnInvitationWaitsForTheQuestionOrPageThatIsOpen(bool isQuestion)
    {
        using var run = new DuelRun();
        MatchmakingManager.MatchmakingHandler = null;
        if (isQuestion)
            Core.UI.ShowWindow(WindowKeys.Quit);
        else
            Core.Adverts.MoreGames.Show();

        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, "room"));
        run.Game.StepSeconds(2);
        var invitation = Core.UI.GetWindow<AcceptInvitationWindowControl>()!;
        Assert.False(invitation.IsVisible);
        run.Game.Input.Tap(Keys.Escape);
        run.Game.StepSeconds(2);
        Assert.True(invitation.IsVisible);
    }

    /// <summary>The friend has gone meanwhile and takes nothing back: from then on nobody could ask the player.</summary>
    [Fact]
    public void AQuestionThatAMatchHasTakenAwayComesAgain()
    {
        using var run = new DuelRun();
        MatchmakingManager.MatchmakingHandler = null;
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, "room"));
        var question = Core.UI.GetWindow<AcceptInvitationWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => question.IsVisible, limit: 3));
        GameplaySettings.Choose("DrivingLicense", "level01");
        LevelLoader.LoadLevel(); // as when the host begins
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        CommonCommands.SwitchState(StateKeys.Menu);
        Assert.True(run.Game.StepUntil(() => question.IsVisible, limit: 30));
        question.Refuse();
        run.Game.StepSeconds(2);
        Assert.Equal((false, null), (question.IsVisible, Matchmaking.Instance!.currentInvitation));
    }

    [Fact]
    public void AServiceThatIsAwayIsNotAFriendWithoutTime()
    {
        using var run = new DuelRun();
        var page = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        run.Service.Reach(false);
        page.Show(
            new Friend { id = run.Service.IdOf("Ida"), name = "Ida", status = UserStatus.Active },
            Betting.config.stakeLevels.Find(level => level.levelId == DuelRun.Stake)!);
        Assert.True(run.Game.StepUntil(() => page.stage != DrawingOpponentWindowControl.Stage.Drawing, limit: 60));
        Assert.Equal(DrawingOpponentWindowControl.Stage.Failed, page.stage);
        run.Service.Reach(true);
        page.GoOn();
        Assert.True(run.Game.StepUntil(() => run.MessagesOf("Ida").Any(message => message.kind == MessageKind.Invitation), limit: 10));
    }

    [Fact]
    public void SomebodyElseWhoTakesHisQuestionBackDisturbsNoAgreement()
    {
        using var run = new DuelRun();
        MatchmakingManager.SendInvitationToFriend(new Friend { id = run.Service.IdOf("Ida"), name = "Ida" }, DuelRun.Stake);
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Response, run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Invitation).connection!);
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 3));
        var question = MeetingWith("Eve", run, "room");
        run.Send("Eve", MessageKind.Invitation, question);
        Assert.True(run.Game.StepUntil(() => Matchmaking.Instance!.currentInvitation != null, limit: 3));
        run.Send("Eve", MessageKind.Confirm, question, result: false);
        Assert.True(run.Game.StepUntil(() => Matchmaking.Instance!.currentInvitation == null, limit: 3));
        Assert.Equal((run.Found, true), (MatchmakingManager.currentGame, Matchmaking.Instance!.locked));
        Assert.Empty(run.Heard);
    }

    [Fact]
    public void WhatIsTakenBackAtOnceIsNeverAsked()
    {
        using var run = new DuelRun();
        MatchmakingManager.MatchmakingHandler = null;
        var question = MeetingWith("Ida", run, "room");
        run.Send("Ida", MessageKind.Invitation, question);
        run.Send("Ida", MessageKind.Confirm, question, result: false);
        run.Game.StepSeconds(2);
        Assert.False(Core.UI.GetWindow<AcceptInvitationWindowControl>()!.IsVisible);
        run.Send("Eve", MessageKind.Invitation, MeetingWith("Eve", run, "another room"));
        run.Game.StepSeconds(2);
        Assert.True(Core.UI.GetWindow<AcceptInvitationWindowControl>()!.IsVisible);
    }

    [Fact]
    public void AtTheResultBothCanTalkAndGoOnAlsoWhenEachHasDrivenInHisOwnTime()
    {
        using var run = new DuelRun();
        var ida = new PlayerData(run.Service.IdOf("Ida"), "Ida", 1, null);
        var page = Core.UI.GetWindow<DrawingOpponentWindowControlExtension>()!;
        page.Show(
            EloWinner.Draw, null, RageQuit.None, new Battle { opponent = ida, category = DuelRun.Stake, winner = EloWinner.Draw });
        run.Game.StepSeconds(1);
        MatchmakingManager.SendMessage(DirectMessageType.Text, "0");
        run.Game.StepSeconds(1);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { kind: MessageKind.Text, key: "0" });

        var onceMore = MeetingWith("Ida", run, "room");
        onceMore.rematch = true;
        run.Send("Ida", MessageKind.Invitation, onceMore);
        run.Game.StepSeconds(1);
        Assert.Equal("friendsAccept", page.main.caption!.LocaleKey);
        page.BackButton();
        run.Game.StepSeconds(1);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { kind: MessageKind.Response, result: false });
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The other one set off, and drove for nothing.</summary>
    [Fact]
    public void WhoCannotPayForARematchSaysNo()
    {
        using var run = new DuelRun();
        var ida = new PlayerData(run.Service.IdOf("Ida"), "Ida", 1, null);
        var page = Core.UI.GetWindow<DrawingOpponentWindowControlExtension>()!;
        page.Show(EloWinner.Opponent, null, RageQuit.None, new Battle { opponent = ida, category = DuelRun.Stake, winner = EloWinner.Opponent });
        Core.Store.SetCurrencyCount(1);
        var onceMore = MeetingWith("Ida", run, "room");
        onceMore.rematch = true;
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Invitation, onceMore);
        run.Game.StepSeconds(1);
        page.GoOn();
        run.Game.StepSeconds(1);
        Assert.False(run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Response).result);
        Assert.True(Core.UI.DefinedWindows.MessageDialog.IsVisible); // why not
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void AFriendWhoTakesHisQuestionForARematchBackCanAskAgain()
    {
        using var run = new DuelRun();
        MatchmakingManager.SendInvitationToFriend(new Friend { id = run.Service.IdOf("Ida"), name = "Ida" }, DuelRun.Stake);
        run.Game.StepSeconds(1);
        run.Send("Ida", MessageKind.Response, run.MessagesOf("Ida").Single(message => message.kind == MessageKind.Invitation).connection!);
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 3));
        var page = Core.UI.GetWindow<DrawingOpponentWindowControlExtension>()!;
        page.Show(
            EloWinner.Draw, null, RageQuit.None, new Battle { opponent = run.Found!.opponentData!, category = DuelRun.Stake, winner = EloWinner.Draw });
        MatchmakingManager.ReportResult();
        var onceMore = MeetingWith("Ida", run, "room");
        onceMore.rematch = true;
        foreach (bool isBack in new[] { false, true, false })
        {
            run.Send("Ida", isBack ? MessageKind.Confirm : MessageKind.Invitation, onceMore, result: false);
            run.Game.StepSeconds(1);
            Assert.Equal(isBack ? "opponentAgain" : "friendsAccept", page.main.caption!.LocaleKey);
        }

        Assert.Empty(run.Game.Errors);
    }

    /// <summary>He paid what he had agreed on with the friend before, and won as much.</summary>
    [Fact]
    public void ARematchIsForTheStakeOfItsDuel()
    {
        using var run = new DuelRun();
        string other = Betting.config.stakeLevels.Last().levelId;
        MatchmakingManager.SendInvitationToFriend(new Friend { id = run.Service.IdOf("Ida"), name = "Ida" }, other);
        Agree("Ida");
        Assert.True(run.Game.StepUntil(() => run.Found != null, limit: 3));
        MatchmakingManager.ReportResult();

        var page = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        var eve = new PlayerData(run.Service.IdOf("Eve"), "Eve", 1, null);
        page.Show(EloWinner.Draw, null, RageQuit.None, new Battle { opponent = eve, category = DuelRun.Stake, winner = EloWinner.Draw });
        run.Game.StepSeconds(1);
        page.GoOn();
        Agree("Eve");
        Assert.True(run.Game.StepUntil(() => page.stage == DrawingOpponentWindowControl.Stage.Found, limit: 3));
        Assert.Equal(DuelRun.Stake, page.level!.levelId);

        void Agree(string name)
        {
            run.Game.StepSeconds(1);
            run.Send(name, MessageKind.Response, run.MessagesOf(name).Single(message => message.kind == MessageKind.Invitation).connection!);
        }
    }

    [Fact]
    public void FurtherInvitationsWaitUntilThePlayerIsFree()
    {
        using var run = new DuelRun();
        var offered = new List<string?>();
        Matchmaking.InvitationReceived += data => offered.Add(data.senderName);
        Matchmaking.Instance!.Lock();
        foreach (string name in new[] { "Ida", "Eve", "Ida" })
        {
            run.Send(name, MessageKind.Invitation, MeetingWith(name, run, "room of " + name));
            run.Service.Pass(TimeSpan.FromMinutes(2));
        }

        run.Game.StepSeconds(1);
        Assert.Empty(offered);
        Assert.Equal(2, Matchmaking.Instance.pendingInvitations.Count);
        Matchmaking.Instance.Unlock();
        run.Game.StepSeconds(1);
        Assert.Equal(["Ida"], offered);
        Core.UI.GetWindow<AcceptInvitationWindowControl>()!.Refuse();
        run.Game.StepSeconds(2);
        Assert.Equal(["Ida", "Eve"], offered);
        Assert.True(Core.UI.GetWindow<AcceptInvitationWindowControl>()!.IsVisible);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { kind: MessageKind.Response, result: false });
    }

    [Fact]
    public void WhoWantsToBeSeenByNobodyIsAskedBeforeHeAccepts()
    {
        using var run = new DuelRun();
        MatchmakingManager.MatchmakingHandler = null;
        ConsentManager.instance!.ChangeConsent(ConsentType.multiplayer, false);
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, "room"));
        var invitation = Core.UI.GetWindow<AcceptInvitationWindowControl>()!;
        foreach (var answer in (Keys[])[Keys.Escape, Keys.Enter])
        {
            Assert.True(run.Game.StepUntil(() => invitation.IsFocused, limit: 5));
            run.Game.StepSeconds(0.5f);
            invitation.Accept();
            run.Game.WaitForWindow("PrivacyQuestion");
            Assert.DoesNotContain(run.MessagesOf("Ida"), message => message.kind == MessageKind.Response);
            run.Game.Input.Tap(answer);
            run.Game.StepSeconds(1);
        }

        Assert.Contains(run.MessagesOf("Ida"), message => message is { kind: MessageKind.Response, result: true });
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>He would have waited for somebody who has gone.</summary>
    [Fact]
    public void WhoReadsThatOthersWillSeeHimWhileTheQuestionIsTakenBackStaysWhereHeIs()
    {
        using var run = new DuelRun();
        MatchmakingManager.MatchmakingHandler = null;
        ConsentManager.instance!.ChangeConsent(ConsentType.multiplayer, false);
        var question = MeetingWith("Ida", run, "room");
        run.Send("Ida", MessageKind.Invitation, question);
        var invitation = Core.UI.GetWindow<AcceptInvitationWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => invitation.IsFocused, limit: 5));
        run.Game.StepSeconds(0.5f);
        invitation.Accept();
        run.Game.WaitForWindow("PrivacyQuestion");
        run.Send("Ida", MessageKind.Confirm, question, result: false);
        run.Game.StepSeconds(1);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(2);
        Assert.Equal(WindowKeys.MainMenu, Core.UI.GetCurrentFocusedWindow()?.Key);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The question would have gone with the menu.</summary>
    [Fact]
    public void WhoIsAskedWhileHisDriveLoadsAnswersAfterIt()
    {
        using var run = new DuelRun();
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Core.UI.GetWindow<NewMenuWindow>()!.ContinueGame();
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, "room"));
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.True(run.Game.StepUntil(() => Matchmaking.Instance!.currentInvitation != null, limit: 3));
        CommonCommands.SwitchState(StateKeys.Menu);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow<AcceptInvitationWindowControl>()!.IsVisible, limit: 20));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoAcceptsAndHearsNothingMoreIsFreeAfterFiveSeconds()
    {
        using var run = new DuelRun();
        Matchmaking.Instance!.Lock();
        run.Send("Ida", MessageKind.Invitation, MeetingWith("Ida", run, "room"));
        run.Game.StepSeconds(1);
        int failures = 0;
        Matchmaking.InvitationFailed += _ => failures++;
        Matchmaking.Instance.AcceptInvitation();
        run.Game.StepSeconds(4);
        Assert.Equal(0, failures);
        run.Game.StepSeconds(2);
        Assert.Equal(1, failures);
        Assert.Null(Matchmaking.Instance.currentInvitation);
    }

    /// <param name="name">Who asks.</param>
    private static GameConnectionData MeetingWith(string name, DuelRun run, string room) =>
        new(ConnectionState.Play, room, run.Service.IdOf(name), name, DuelRun.Stake, null, OBRINRequests.playerID, null);
}
