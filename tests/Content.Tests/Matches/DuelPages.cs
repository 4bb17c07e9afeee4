using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Contracts;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Service.Runs;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoStore;
using Velmorin.Data.Preferences;
using Velmorin.Hosting;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.Tutorial;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

/// <summary>What a player does on the pages round the duels, with keys alone and a real service.</summary>
public sealed class DuelPages : IDisposable
{
    private readonly DuelRun run = new();

    public DuelPages()
    {
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        MatchmakingManager.MatchmakingHandler = null;
        Core.UI.GetWindow<MainMenuWindow>()!.ChooseDuels();
        run.Game.WaitForWindow("PrivacyQuestion"); // once
        Press(Keys.Enter, WindowKeys.Duels);
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void ADuelIsFoundDrivenAndPaid()
    {
        BettingManager.forceBot = true;
        Press(Keys.Enter, "ChooseStakeWindow");
        Press(Keys.Enter, "DrawingOpponentWindow");
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => window.stage == DrawingOpponentWindowControl.Stage.Found, limit: 10));
        run.Game.StepSeconds(3); // the coins fly
        Assert.Equal("100", window.stakesFrame.combinedStake.Text);
        long purse = DuelRun.Coins;
        run.Game.Input.Tap(Keys.Enter);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        new DrivenLevel(run.Game).Drive();
        Assert.True(run.Game.StepUntil(() => window is { stage: DrawingOpponentWindowControl.Stage.Result, IsVisible: true }));
        bool isWon = BettingStatistics.stats.wins == 1;
        Assert.Equal(purse + (isWon ? 50 : -50), DuelRun.Coins);
        Assert.Equal(isWon, DuelHistory.All.Single().isWon);
        run.Game.StepSeconds(3); // the bar of the rank moves
        float experience = window.level!.baseExperienceGain / (isWon ? 1f : 2) / Core.GetModule<ExperienceModule>()!.GetExperienceForNextLevel();
        Assert.InRange(experience, 0.1f, 0.9f);
        Assert.Equal(experience, PropertyKeys.ExperienceNormalized.Value, tolerance: 0.01f);
        Press(Keys.Escape, WindowKeys.Duels);
        Press(Keys.Escape, WindowKeys.MainMenu);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>They pass no mission, so it came again each time.</summary>
    [Fact]
    public void ThePageOfALessonThatWasLeftOutComesInOneDuelAlone()
    {
        foreach (bool isNew in (bool[])[true, false])
        {
            TarvoAsyncMultiplayerManager.PlayChallenge(false, null, null, null, "", null, "Halvesk_Car/level03", null);
            Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
            run.Game.Step(3);
            Assert.Equal(isNew, World.Find<TutorialTrigger>() != null);
            if (World.Find<TutorialTrigger>() is { } page)
            {
                var (car, frame) = (GameManager.Instance!.Vehicle!, GameManager.Instance.FinishMonitor!.Transform);
                car.JumpTo(page.Transform.Position, page.Transform.Rotation);
                run.Game.StepSeconds(0.5f);
                car.JumpTo(frame.Position + 6 * frame.Forward - 8 * frame.Right, Maths.LookAlong(frame.Right));
                run.Game.WaitForWindow("Tutorial_5");
            }

            Core.States.SwitchState(StateKeys.Menu);
            Assert.True(run.Game.StepUntil(() => Core.States is { IsSwitchingState: false, CurrentState.Key: StateKeys.Menu }));
        }

        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void TheMenuTellsOneThingAfterTheOther()
    {
        string news = Core.UI.GetWindow<UpdatePopupWindow>()!.Key;
        Prefs.Delete(news + "_SHOWN"); // he knows an older version
        Core.Data.GetProperty("lastMultiplayerMap", "", Persistence.CloudName).Value = "Elsewhere";
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Press(Keys.Escape, news);
        Press(Keys.Escape, "DailyBonus");
        Press(Keys.Escape, "LevelUpWindow");
        long purse = DuelRun.Coins;
        Press(Keys.Enter, WindowKeys.MainMenu);
        Assert.Equal(purse + 10, DuelRun.Coins);
        run.Game.StepSeconds(1);
        Press(Keys.Escape, WindowKeys.Quit); // the new town waits until he comes again
        Press(Keys.Enter, WindowKeys.MainMenu);

        // A rank from a service covers nothing that he is about to press, and comes when he has closed a question.
        run.Game.StepSeconds(1);
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        run.Game.StepSeconds(1);
        Press(Keys.Escape, WindowKeys.Quit);
        Press(Keys.Enter, "LevelUpWindow");
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void ARankThatOpensMissionsHasACardThatNamesThem()
    {
        const int rank = 5;
        Core.Store.AddCurrency(StoreKeys.Rank, rank - (int)Core.Store.GetCurrencyCount(StoreKeys.Rank));
        int level = LevelUpManager.GetAllCollectedLevelUps()[^1];
        var card = (LevelUpWindowControlExtension)ScreenControl.GetWindow<ILevelUpWindow>()!;
        card.Show(level, Betting.config.levelRewards[level].rewards, null);
        Assert.Equal((rank, true, "Country Roads"), (card.rank.Rank, card.missions.Active, card.missionsName.Text));
    }

    /// <summary>As while a payment begins.</summary>
    [Fact]
    public void ANewRankThatComesBeneathACoverBringsItsCoinsWithEscapeToo()
    {
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        Press(Keys.Escape, "DailyBonus");
        run.Game.Input.Tap(Keys.Escape);
        run.Game.Step(2);
        Core.Activity.Enter();
        run.Game.StepSeconds(3);
        Core.Activity.Exit();
        run.Game.StepSeconds(1);
        long purse = DuelRun.Coins;
        Press(Keys.Escape, WindowKeys.MainMenu);
        Assert.Equal(purse + 10, DuelRun.Coins);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void TheNewTownIsToldWhenNothingCoversTheMenu()
    {
        Press(Keys.Escape, "DailyBonus");
        Press(Keys.Escape, WindowKeys.MainMenu);
        Core.Data.GetProperty("lastMultiplayerMap", "", Persistence.CloudName).Value = "Elsewhere";
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Core.States.ActiveStateChanged += Cover;
        CommonCommands.SwitchState(StateKeys.Menu);
        run.Game.StepSeconds(5);
        Assert.True(Core.UI.GetWindow(WindowKeys.NewTown) is { IsHidden: true });
        Core.Activity.Exit();
        run.Game.WaitForWindow(WindowKeys.NewTown);
        Assert.Empty(run.Game.Errors);

        // As a promotion on the way back does.
        static void Cover(IState? left, IState? entered)
        {
            Core.States.ActiveStateChanged -= Cover;
            Core.Activity.Enter();
        }
    }

    [Fact]
    public void ANewRankIsCelebratedWithTheResultThatBroughtIt()
    {
        PropertyKeys.Experience.Value = Core.GetModule<ExperienceModule>()!.GetExperienceForNextLevel() - 1;
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        HUDCommands.FinishGame(failed: false);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow<EndScreenWindow>() is { IsCounting: true }, limit: 20));
        run.Game.WaitForWindow("LevelUpWindow");
        Press(Keys.Enter, WindowKeys.EndScreen);
        run.Game.StepSeconds(1);
        Assert.False(LevelUpManager.IsCollectedLevelUpAvailable());
        Press(Keys.Escape, WindowKeys.MainMenu);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void FriendsFindEachOtherGiveAndInvite()
    {
        Press<ChallengeFriendsWindowControl>("duelsFriends", "ChallengeFriendsWindow").plateField.Text =
            run.Service.Ask("Ida", MatchRoads.Player, new PlayerQuestion()).plate!.ToLowerInvariant();
        var friends = Core.UI.GetWindow<ChallengeFriendsWindowControlExtension>()!;
        friends.AddFriend();
        Assert.True(run.Game.StepUntil(() => FriendList.All.Any(friend => friend.name == "Ida"), limit: 5));
        run.Game.Step(3);
        Assert.True(friends.friendsList.Object.Get<Area>()!.Size.Y > 700, "Nobody challenges him, but there is room for it.");
        friends.add.Press();
        run.Game.Input.Type("g"); // no gift for her
        run.Game.Step(3);
        Assert.Equal("g", friends.plateField.Text);
        run.Game.Input.Tap(Keys.Escape); // does not want to write any more
        run.Game.Step(3);
        Press(Keys.Escape, WindowKeys.Duels);

        var gifts = Press<GiftsWindowControl>("duelsGifts", "GiftsWindow");
        Assert.Equal(GiftsWindowControl.State.SendingGifts, gifts.state); // nothing is there to open
        Press(Keys.Escape, WindowKeys.Duels);

        long purse = DuelRun.Coins;
        run.Service.Ask("Ida", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "g", category = "gift" });
        Assert.True(run.Game.StepUntil(() => GiftsWindowControl.unreadMessages == 1, limit: 5));
        Press<GiftsWindowControl>("duelsGifts", "GiftsWindow");
        Assert.Equal("Sent you 50", gifts.Object.GetAllInChildren<GiftPanel>().Single().messageLabel.Text);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(1);
        Assert.Equal((purse + 50, 0), (DuelRun.Coins, GiftsWindowControl.unreadMessages));
        run.Game.Input.Tap(Keys.E); // the next tab: friends who can get something
        run.Game.StepSeconds(0.5f);
        Core.UI.GetWindow<GiftsWindowControl>()!.DoAll();
        run.Game.StepSeconds(1);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { key: "g", category: "gift" });
        Press(Keys.Escape, WindowKeys.Duels);

        string ida = run.Service.IdOf("Ida");
        run.Send("Ida", MessageKind.Invitation, new GameConnectionData(
            ConnectionState.Play, "room", ida, "Ida", DuelRun.Stake, null, OBRINRequests.playerID, null));
        run.Game.WaitForWindow("AcceptInvitationWindow");
        Press(Keys.Enter, WindowKeys.Duels); // a key that was meant for something else costs nothing
        run.Game.StepSeconds(1);
        Assert.Contains(run.MessagesOf("Ida"), message => message is { kind: MessageKind.Response, result: false });

        run.Service.Ask("Ida", MatchRoads.InitBattle, new BattleQuestion { entry = "i", category = DuelRun.Stake, opponents = [OBRINRequests.playerID] });
        var page = Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page.turn.Text.StartsWith("Ida challenges you", StringComparison.Ordinal), limit: 5), page.turn.Text);
        run.Game.Step(frameTime: 2.5f * 86400); // the page stands there
        Assert.EndsWith("4 days left.", page.turn.Text);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The page went on saying that nobody was left.</summary>
    [Fact]
    public void AFriendWhoseGiftDidNotGetThereCanGetItAtOnce()
    {
        run.Service.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        Assert.True(run.Game.StepUntil(() => FriendList.All.Count == 1, limit: 5));
        var gifts = Press<GiftsWindowControlExtension>("duelsGifts", "GiftsWindow");
        run.Service.Reach(false);
        gifts.DoAll();
        run.Game.Step(2);
        Assert.True(gifts.nobody.Active);
        Assert.True(run.Game.StepUntil(() => !GiftManager.IsSentToday(GiftType.Standard, FriendList.All[0].id), limit: 60));
        run.Game.Step(2);
        Assert.False(gifts.nobody.Active);
    }

    /// <summary>His stake is in the pot, and the service takes its time.</summary>
    [Fact]
    public void WhoAcceptsAChallengeWaitsUntilItBegins()
    {
        var friends = BeChallenged();
        AssertHeld(friends, friends.AcceptChallenge, () => run.Game.Input.Tap(Keys.Escape));
    }

    /// <summary>Menu and page of duels went on telling of it.</summary>
    [Fact]
    public void AChallengeThatWasAcceptedWaitsNoMore()
    {
        BeChallenged().AcceptChallenge();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        run.Game.StepSeconds(1);
        Assert.Null(FriendList.Challenger);
    }

    /// <summary>The coins above the page led to another drive, and he was taken out of it.</summary>
    [Fact]
    public void WhoHasFoundAnOpponentWaitsUntilItBegins()
    {
        BettingManager.forceBot = true;
        Press(Keys.Enter, "ChooseStakeWindow");
        Press(Keys.Enter, "DrawingOpponentWindow");
        var window = Core.UI.GetWindow<DrawingOpponentWindowControl>()!;
        Assert.True(run.Game.StepUntil(() => window.stage == DrawingOpponentWindowControl.Stage.Found, limit: 10));
        AssertHeld(window, window.GoOn, () => run.Game.Input.Click(Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)!.openStoreButton!.Object));
    }

    /// <summary>He read that the duel was over.</summary>
    [Fact]
    public void WhoCannotPayForAChallengeReadsSo()
    {
        var friends = BeChallenged();
        Core.Store.SetCurrencyCount(1);
        friends.AcceptChallenge();
        run.Game.StepSeconds(1);
        Assert.Equal(("", true), (friends.plateProblem.Text, Core.UI.DefinedWindows.MessageDialog.IsVisible));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void EachFriendStaysInHisRowWhileThePlayerLooks()
    {
        for (int number = 10; number < 22; number++)
            run.Service.Ask($"Friend {number}", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });

        run.Service.Pass(TimeSpan.FromMinutes(5)); // all are away
        var list = Press<ChallengeFriendsWindowControl>("duelsFriends", "ChallengeFriendsWindow").friendsList;
        run.Game.StepSeconds(1);
        list.ScrollTo(4, 0, animate: false);
        run.Game.StepSeconds(0.5f);
        string[] before = Seen();
        run.MessagesOf("Friend 21"); // he comes back, and would stand above the others
        run.Game.StepSeconds(11);
        Assert.Equal(UserStatus.Active, ((Friend)list.GetEntryAtIndex(11)!).status);
        Assert.Equal(before, Seen());
        Press(Keys.P, "PlayerProfileWindow");
        Press(Keys.Escape, "ChallengeFriendsWindow");
        run.Game.StepSeconds(1);
        Assert.Equal(before, Seen());
        Press(Keys.Escape, WindowKeys.Duels);
        Press<ChallengeFriendsWindowControl>("duelsFriends", "ChallengeFriendsWindow");
        Assert.Equal("Friend 21", Seen()[0]);

        string[] Seen() => [.. Enumerable.Range(0, 7).Select(slot => ((Friend)list.GetEntryAtSlot(slot)!).name)];
    }

    /// <summary>After each gift he stood before the first friends again.</summary>
    [Fact]
    public void WhoGivesToFriendsFurtherDownStaysWithThem()
    {
        for (int number = 10; number < 40; number++)
            run.Service.Ask($"Friend {number}", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });

        var list = Press<GiftsWindowControl>("duelsGifts", "GiftsWindow").friendsList;
        Assert.True(run.Game.StepUntil(() => list.GetEntryAtIndex(29) != null, limit: 5));
        list.ScrollTo(15, 0, animate: false);
        run.Game.Step(2);
        list.GetElementAtSlot(0)!.Object.Get<FriendPanelExtension>()!.Give();
        run.Game.StepSeconds(1);
        Assert.Equal(15, list.GetEntryIndexAtSlot(0));
        Press(Keys.Escape, WindowKeys.Duels);
        Press<GiftsWindowControl>("duelsGifts", "GiftsWindow");
        Assert.Equal(0, list.GetEntryIndexAtSlot(0));
    }

    [Fact]
    public void EachPageOpensAndLeadsBack()
    {
        var page = Core.UI.GetWindow<Window>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page.Object.GetAllInChildren<LeaderboardsPanel>().Any(row => row.isUserRanking), limit: 10));
        var boards = Press<LeaderboardsWindowControl>("duelsRankings", "LeaderboardsWindow");
        for (int tab = 0; tab < 5; tab++)
        {
            run.Game.StepSeconds(1);
            var list = boards.Object.GetAllInChildren<ScrollableList>().Single(list => list.IsWorking);
            Assert.Equal((tab, tab % 2 == 0), (tab, list.GetEntryAtIndex(0) != null)); // league, world, all time; nobody has driven in this country or among friends
            Assert.Equal((tab, 0), (tab, list.Scroller.Content?.Position.X ?? 0));
            run.Game.Input.Tap(Keys.E);
        }

        Press(Keys.I, "LeaderboardsInfoWindow");
        Press(Keys.Enter, "LeaderboardsWindow");
        Press(Keys.Escape, WindowKeys.Duels);

        long purse = DuelRun.Coins;
        Press<DailySpinWindowControl>("duelsSpin", "DailySpinWindow");
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(1);
        Assert.Equal(purse, Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)!.currencyCountAnim!.Count); // the wheel still turns
        Press(Keys.Escape, WindowKeys.Duels);
        var wheel = Press<DailySpinWindowControlExtension>("duelsSpin", "DailySpinWindow");
        run.Game.StepSeconds(5);
        Assert.NotEqual("spinNext", wheel.news.LocaleKey); // he reads what he has won
        Assert.False(DailySpinWindowControl.IsReady);
        Assert.True(DuelRun.Coins > purse || BettingData.List<string>("BETTING_UNLOCKED_VANITY_ITEMS").Count == 1);
        run.Service.Pass(TimeSpan.FromDays(1));
        Clock.Wall = run.Service;
        run.Game.Step(2);
        Assert.Equal(("spinReady", true), (wheel.news.LocaleKey, wheel.spin.Interactive)); // midnight has passed
        Press(Keys.Escape, WindowKeys.Duels);

        Press<PlayerProfileWindowControl>("duelsProfile", "PlayerProfileWindow");
        Press(Keys.F, "ChooseFlagWindow");
        Core.UI.GetWindow<ChooseFlagWindowControl>()!.Choose("FI");
        run.Game.WaitForWindow("PlayerProfileWindow");
        Assert.Equal("FI", Core.UI.GetWindow<PlayerProfileWindowControlExtension>()!.country.Text);
        Press(Keys.Enter, "PersonalizationWindow");
        var scroller = Core.UI.GetWindow<PersonalizationWindowControl>()!.avatarsScroller;
        scroller.ShowSelectedItem((VanityItem)scroller.itemsList.GetEntryAtIndex(4)!);
        Press(Keys.Escape, "PlayerProfileWindow");
        run.Game.StepSeconds(1);
        Assert.Equal((4, "FI"), (PlayerProfile.UserData.avatarId, PlayerProfile.country));

        Press(Keys.Enter, "PersonalizationWindow");
        var look = Core.UI.GetWindow<PersonalizationWindowControlExtension>()!;
        look.rarity.choices[2].isOn = true;
        PlayerProfile.ChooseName(" Ann ");
        Press(Keys.Escape, "PlayerProfileWindow");
        run.Game.StepSeconds(1);
        Assert.Equal("Ann", run.Service.Ask("Ida", MatchRoads.Player, new PlayerQuestion { id = OBRINRequests.playerID }).name);
        Press(Keys.Enter, "PersonalizationWindow");
        Assert.Equal("Ann", look.nameField.Text);
        Assert.Equal((true, VanityItemRarity.Silver), (look.rarity.choices[2].isOn, ((VanityItem)scroller.itemsList.GetEntryAtIndex(0)!).rarity));
        Press(Keys.Escape, "PlayerProfileWindow");
        Press(Keys.Escape, WindowKeys.Duels);
        Press(Keys.Escape, WindowKeys.MainMenu);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhatIsIntroducedIsTriedOnAtOnce()
    {
        var page = Core.UI.GetWindow<PersonalizationWindowControlExtension>()!;
        foreach (var group in new[] { Betting.config.avatarsGroup, Betting.config.additionalVanityItemsGroups[0] })
        {
            var item = group.items[^1];
            Betting.IntroduceVanityItem(group.groupId, item.id);
            run.Game.WaitForWindow("PersonalizationWindow");
            Assert.Contains(item, page.itemsScrollers.Prepend(page.avatarsScroller).Select(scroller => scroller.chosenVanityItem));
            Assert.Same(page.rarity.choices[0], Assert.Single(page.rarity.choices, choice => choice.isOn));
            page.rarity.Choose(2);
            Press(Keys.Escape, WindowKeys.Duels);
        }

        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void EachStakeSaysHowManyAreThereNow()
    {
        run.Service.Ask("Ida", MatchRoads.Opponent, new OpponentQuestion { category = DuelRun.Stake });
        Press(Keys.Enter, "ChooseStakeWindow");
        var panel = Core.UI.GetWindow<ChooseStakeWindowControl>()!.stakePanels.Single(stake => stake.displayedStakeLevel?.levelId == DuelRun.Stake);
        Assert.True(run.Game.StepUntil(() => panel.playersOnlineText!.Text == "1", limit: 3), panel.playersOnlineText!.Text);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The main button still said "Open it".</summary>
    [Fact]
    public void AStakeThatHasJustBeenOpenedSaysWhatItsDuelCosts()
    {
        Press(Keys.Enter, "ChooseStakeWindow");
        Core.Store.SetCurrencyCount(100_000);
        var page = Core.UI.GetWindow<ChooseStakeWindowControlExtension>()!;
        var panel = page.stakePanels.First(stake => stake.displayedStakeLevel is { IsUnlocked: false });
        panel.Object.GetInChildren<Button>()!.Focus();
        run.Game.StepSeconds(0.5f);
        run.Game.Input.Tap(Keys.Enter);
        run.Game.StepSeconds(1);
        run.Game.Input.Tap(Keys.Enter); // yes
        run.Game.StepSeconds(1);
        Assert.True(panel.displayedStakeLevel!.IsUnlocked);
        Assert.Equal("stakeGo", page.go.caption!.LocaleKey);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>Its card offered to open it for coins, and a press began a duel.</summary>
    [Fact]
    public void AStakeOpensBeforeHisEyesWhenTheLastDuelBringsItsRank()
    {
        Press(Keys.Enter, "ChooseStakeWindow");
        var page = Core.UI.GetWindow<ChooseStakeWindowControlExtension>()!;
        var panel = (StakePanelExtension)page.stakePanels.First(stake => stake.displayedStakeLevel is { IsUnlocked: false });
        panel.Object.GetInChildren<Button>()!.Focus();
        run.Game.StepSeconds(0.5f);
        Assert.Equal(("stakeOpen", true), (page.go.caption!.LocaleKey, panel.locked.Active));
        Core.Store.AddCurrency(StoreKeys.Rank, panel.displayedStakeLevel!.requiredLevelToUnlock);
        Assert.Equal(("stakeGo", false), (page.go.caption.LocaleKey, panel.locked.Active));
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>From the ranking of all time he came back to another one, and from all to their first rows.</summary>
    [Fact]
    public void WhoLooksAtADriverComesBackToTheSameRows()
    {
        var boards = Press<LeaderboardsWindowControlExtension>("duelsRankings", "LeaderboardsWindow");
        foreach (int tab in new[] { 2, 4 })
        {
            boards.choice.Choose(tab);
            Assert.True(run.Game.StepUntil(() => Rows().Any(row => row.displayedRanking is { id.Length: > 0, isUser: false }), limit: 5));
            var list = tab == 4 ? boards.career : boards.leaderboardsList;
            list.ScrollTo(15, 0, animate: false);
            run.Game.StepSeconds(1);
            Rows().First(row => row.displayedRanking is { isUser: false }).StatsButton();
            run.Game.WaitForWindow("PlayerProfileWindow");
            Press(Keys.Escape, "LeaderboardsWindow");
            run.Game.StepSeconds(2);
            Assert.Equal((tab, 15), (tab, list.GetEntryIndexAtSlot(0)));
            Assert.Equal((tab, tab == 4), (Array.FindIndex(boards.choice.choices, choice => choice.isOn), boards.career.Object.Active));
            Assert.NotEmpty(Rows());
        }

        // He opens them anew, with one of the fields above them.
        Press(Keys.Escape, WindowKeys.Duels);
        Press<LeaderboardsWindowControl>("duelsRankings", "LeaderboardsWindow");
        Assert.Equal(2, Array.IndexOf(boards.choice.choices, Assert.Single(boards.choice.choices, choice => choice.isOn)));
        Assert.Empty(run.Game.Errors);

        LeaderboardsPanel[] Rows() => [.. boards.Object.GetAllInChildren<ScrollableList>().SelectMany(list => list.Object.GetAllInChildren<LeaderboardsPanel>())];
    }

    /// <summary>There is nobody above him whom he could catch.</summary>
    [Fact]
    public void WhoStandsInNoRankingYetDrivesAlone()
    {
        var boards = Press<LeaderboardsWindowControlExtension>("duelsRankings", "LeaderboardsWindow");
        boards.choice.Choose(2); // the world
        Assert.True(run.Game.StepUntil(() => boards.chase.caption!.LocaleKey == "leagueLead", limit: 5));
        run.Game.Input.Tap(Keys.C);
        Assert.True(run.Game.StepUntil(() => TarvoAsyncMultiplayerManager.IsChallengeRunning, limit: 5));
        Assert.Null(LeagueDrive.Opponent);
    }

    /// <summary>A press opened the page of a player without a name.</summary>
    [Fact]
    public void ARowThatIsStillOnItsWayLeadsNowhere()
    {
        var boards = Press<LeaderboardsWindowControlExtension>("duelsRankings", "LeaderboardsWindow");
        boards.choice.Choose(4);
        Assert.True(run.Game.StepUntil(() => boards.career.GetEntryAtIndex(0) != null, limit: 5));
        boards.career.ScrollTo(150, 0, animate: false);
        run.Game.Step(2);
        boards.career.Object.GetAllInChildren<LeaderboardsPanel>().First(row => row.displayedRanking is { id: "" }).StatsButton();
        run.Game.StepSeconds(1);
        Assert.True(boards.IsVisible);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhoHasRisenSeesHisLeagueWithTheRankings()
    {
        var page = Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page.league.Active && !page.waiting.Active, limit: 10));
        var drive = PracticeRuns.For(MultiplayerState.leagueMission)[0].Run;
        drive = drive with { Score = drive.Score + 10, Moments = [.. drive.Moments.Select(moment => moment with { Place = moment.Place + Vector3.UnitX })] };
        Client.Instance!.requestQueue.Add(OBRINRequests.ReportScore(null, ScoreReport.OpenLeague, drive.Score, drive));
        run.Game.StepSeconds(1);
        run.Service.Pass(TimeSpan.FromDays(7));
        page.DownloadRankings();
        Assert.True(run.Game.StepUntil(() => page.sign.League == 1, limit: 20));
        Assert.Equal(1, Press<LeaderboardsWindowControlExtension>("duelsRankings", "LeaderboardsWindow").sign.League);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>He would chase somebody who has driven on the road of last week.</summary>
    [Fact]
    public void RankingsCloseWithTheirWeek()
    {
        var page = Press<LeaderboardsWindowControl>("duelsRankings", "LeaderboardsWindow");
        run.Game.Step(frameTime: MultiplayerState.remainingLeagueTime - 3600);
        run.Game.StepSeconds(1.1f);
        Assert.Contains("00:59:5", page.seasonEndsLabel.Text);
        run.Game.Step(frameTime: MultiplayerState.remainingLeagueTime);
        run.Game.WaitForWindow(WindowKeys.Duels);
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void OnlyTestersBeginAnew()
    {
        Core.Store.AddCurrency(StoreKeys.Rank, 11);
        PropertyKeys.Experience.Value = 40;
        var page = Press<PlayerProfileWindowControlExtension>("duelsProfile", "PlayerProfileWindow");
        page.ManualExperienceBoostButton();
        Assert.Equal((false, 11), (page.anewButton.Object.Active, LevellingManager.level));

        MultiplayerSettings.Enviroment = Enviroment.Test;
        page.ManualExperienceBoostButton();
        Assert.Equal((true, 0, 0), (page.anewButton.Object.Active, LevellingManager.level, LevellingManager.currentLevelExperienceAcquired));
        Assert.Equal(1, page.rank.Rank);
        Assert.True(run.Game.StepUntil(() =>
            run.Service.Ask("Ida", MatchRoads.Player, new PlayerQuestion { id = OBRINRequests.playerID }).level == 0, limit: 5));
        Assert.Empty(run.Game.Errors);
    }

    [Fact]
    public void WhatAWeekHasBroughtIsToldOneByOne()
    {
        Press(Keys.Escape, WindowKeys.MainMenu);
        var card = Core.UI.GetWindow<Window>(WindowKeys.MainMenu)!.Object.GetInChildren<RewardPopup>(inactiveToo: true)!;
        foreach (var (scope, coins) in new[] { (RewardInfo.Global, 50), (RewardInfo.Country, 100) })
            card.Show(new Reward { info = new() { scope = scope, rank = 2, score = 345 }, items = new() { [Reward.Coins] = coins } });

        long purse = DuelRun.Coins;
        Assert.Equal("50", card.amountText.Text);
        Assert.True(run.Game.StepUntil(() => card.amountText.Text == "100", limit: 10));
        Assert.True(run.Game.StepUntil(() => !card.displayed, limit: 10));
        Assert.Equal((false, purse), (card.Object.Active, DuelRun.Coins)); // nothing is credited by telling
    }

    [Fact]
    public void WinsOfTheWeekAreInItsRanking()
    {
        run.Service.NoteCompany();
        run.Service.Reach(false); // it is started anew just as the event ends
        OBRINHandler.ReportWin(MultiplayerModule.WeeklyCategory());
        run.Game.StepSeconds(10);
        run.Service.Reach(true);
        run.Game.StepSeconds(60);
        MultiplayerCommands.ShowLeaderboards();
        var window = Core.UI.GetWindow<BasicLeaderboardsWindowControl>()!;
        foreach (var filter in new[] { ChallengeRankingFilter.Country, ChallengeRankingFilter.Global })
        {
            window.Turn(filter);
            run.Game.StepSeconds(5);
            Assert.Equal((false, true), (window.nobody!.Active, window.userPanel!.Object.Active));
        }
    }

    [Fact]
    public void TryAgainAsksForTheLeagueAnew()
    {
        ServiceAddress.Wanted += LocalService.Announce; // as the program does when the service answers
        var page = LoseTheLeague();
        run.Service.Reach(true);
        page.TryAgain();
        Assert.True(run.Game.StepUntil(() => page.league.Active && !page.waiting.Active, limit: 0.5f)); // before the page looks by itself
    }

    [Fact]
    public void LeagueAndRankingsComeByThemselvesWhenTheServiceIsBack()
    {
        var page = LoseTheLeague();
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => page.league.Active && !page.waiting.Active, limit: 30));

        run.Service.Reach(false);
        var rankings = Press<LeaderboardsWindowControl>("duelsRankings", "LeaderboardsWindow");
        run.Game.StepSeconds(40);
        Assert.True(rankings.connectionError!.Active);
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => !rankings.connectionError!.Active && rankings.leaderboardsList.Object.Active, limit: 30));

        run.Service.Reach(false);
        var career = rankings.Object.GetInChildren<AsyncScrollableList>(inactiveToo: true)!;
        rankings.Object.GetInChildren<ChoiceGroup>()!.Choose(4);
        Assert.True(run.Game.StepUntil(() => rankings.connectionError!.Active, limit: 60));
        run.Service.Reach(true);
        Assert.True(run.Game.StepUntil(() => !rankings.connectionError!.Active && career.GetEntryAtIndex(0) != null, limit: 30));
    }

    /// <summary>By a friend who has driven already.</summary>
    private ChallengeFriendsWindowControl BeChallenged()
    {
        run.Service.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        run.Service.Ask("Ida", MatchRoads.InitBattle, new BattleQuestion { entry = "i", category = DuelRun.Stake, opponents = [OBRINRequests.playerID] });
        var friends = Press<ChallengeFriendsWindowControl>("duelsFriends", "ChallengeFriendsWindow");
        Assert.True(run.Game.StepUntil(() => FriendList.Challenger != null, limit: 5));
        return friends;
    }

    /// <summary>The service takes its time to begin the duel, and the player tries to go elsewhere.</summary>
    private void AssertHeld(Window page, Action begin, Action leave)
    {
        run.Service.IsSlow = static address => address.EndsWith(MatchRoads.PlayBattle.Path, StringComparison.Ordinal);
        begin();
        run.Game.StepSeconds(1);
        leave();
        run.Game.StepSeconds(1);
        Assert.True(page.IsVisible);
        run.Service.IsSlow = null;
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Assert.False(Core.Activity.IsEntered);
        Assert.Empty(run.Game.Errors);
    }

    /// <summary>The service goes while its page is open.</summary>
    private DuelsWindow LoseTheLeague()
    {
        var page = Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!;
        Assert.True(run.Game.StepUntil(() => page.league.Active && !page.waiting.Active, limit: 10));
        run.Service.Reach(false);
        page.DownloadRankings();
        Assert.True(run.Game.StepUntil(() => page.failed.Active, limit: 60));
        return page;
    }

    /// <summary>Opens a page by its door.</summary>
    private T Press<T>(string door, string next) where T : Window
    {
        Core.UI.GetWindow<Window>(WindowKeys.Duels)!.Object.GetAllInChildren<Button>().Single(button => button.Name == door).Focus();
        run.Game.Step(2);
        Press(Keys.Enter, next);
        return Core.UI.GetWindow<T>()!;
    }

    private void Press(Keys key, string next)
    {
        run.Game.Input.Tap(key);
        run.Game.WaitForWindow(next);
    }
}
