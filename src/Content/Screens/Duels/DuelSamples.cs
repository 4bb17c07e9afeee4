using Kerbline.Content.Screens.People;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Invented players and results, for pictures of screens.</summary>
internal static class DuelSamples
{
    private static PlayerData Chiara => PlayerOf(SamplePeople.Others[2]);

    public static void ShowDuels(Window window)
    {
        Owned.Show(window);
        ((DuelsWindow)window).ShowLeague(Rows(), 1, 2 * 24 * 3600 + 60);
    }

    /// <summary>After a drive for the league.</summary>
    public static void ShowDriven(Window window)
    {
        ShowDuels(window);
        ((DuelsWindow)window).ShowOutcome(Rows(), 3, new LeagueOutcome(2840, IsLate: false));
    }

    /// <summary>The week has ended on the way.</summary>
    public static void ShowLate(Window window)
    {
        ShowDuels(window);
        ((DuelsWindow)window).ShowOutcome(Rows(), 3, new LeagueOutcome(2840, IsLate: true));
    }

    public static void ShowSearch(Window window) => Show(window, DrawingOpponentWindowControl.Stage.Drawing, null, null);

    public static void ShowWaiting(Window window) => Show(
        window, DrawingOpponentWindowControl.Stage.Waiting, Chiara, new Battle { opponent = Chiara, score = 130, seconds = 134 });

    public static void ShowFailed(Window window) => Show(window, DrawingOpponentWindowControl.Stage.Failed, null, null);

    public static void ShowFound(Window window)
    {
        Show(window, DrawingOpponentWindowControl.Stage.Found, Chiara, null);
        var stakes = ((DrawingOpponentWindowControl)window).stakesFrame;
        stakes.SetStakeFrame(2);
        stakes.ShowCashInAnimation(150, 0);
    }

    public static void ShowWon(Window window) => Show(window, EloWinner.Player, 486, 452);

    public static void ShowLost(Window window) => Show(window, EloWinner.Opponent, 431, 452);

    public static void ShowBoards(Window window)
    {
        Owned.Show(window);
        ((LeaderboardsWindowControlExtension)window).Present(new GetRankingsArgs { rankings = Rows() });
    }

    public static void ShowBasicBoards(Window window)
    {
        Owned.Show(window);
        var boards = (BasicLeaderboardsWindowControlExtension)window;
        boards.title.SetText("duelsRankings");
        boards.Present(Rows());
    }

    public static void ShowGifts(Window window)
    {
        GiftMessage[] messages =
        [
            new() { friendId = Chiara.id, friendName = Chiara.name, type = GiftType.Request },
            new() { friendId = "Mika", friendName = "Mika", type = GiftType.Standard, giftAmount = Betting.config.giftAmount },
        ];
        Owned.Show(window);
        var shown = (GiftsWindowControl)window;
        shown.InboxTabButton();
        shown.nothingFrame?.Active = false;
        shown.giftsList.SetValue([.. messages]);
    }

    public static void ShowOther(Window window) => ((PlayerProfileWindowControl)window).Show(Chiara, ResourcesManager.GetAvatar(Chiara.id, Chiara.userData));

    public static void ShowWeek(Window window) => ((RewardPopupWindowControl)window).Show(
        [RewardOf(RewardInfo.League, 2, 200), RewardOf(RewardInfo.Global, 14, 50), RewardOf(RewardInfo.Country, 2, 100)]);

    public static void ShowRank(Window window) => ((LevelUpWindowControl)window).Show(13, 100, Betting.config.bettingCurrency, null, isRewardItem: false);

    public static void ShowInvitation(Window window) => ((AcceptInvitationWindowControl)window).Show("Mika", "2");

    public static void ShowTalk(Window window) => ((ChooseMessageWindowControl)window).chooser.Show(null);

    private static void Show(Window window, EloWinner winner, float score, float other) => Show(
        window, DrawingOpponentWindowControl.Stage.Result, Chiara,
        new Battle { opponent = Chiara, winner = winner, score = score, opponentScore = other, seconds = 134, opponentSeconds = 152 });

    private static void Show(Window window, DrawingOpponentWindowControl.Stage stage, PlayerData? opponent, Battle? battle)
    {
        Owned.Show(window);
        var shown = (DrawingOpponentWindowControlExtension)window;
        shown.Present(stage, opponent, battle);
        if (battle?.winner == null)
            shown.stakesFrame.Hide();
        else
        {
            shown.stakesFrame.stakeAmount = 150;
            shown.stakesFrame.SetStakeFrame(2);
            shown.stakesFrame.ShowWinAnimation(battle.winner.Value, null);
        }
    }

    private static Reward RewardOf(string scope, int place, int coins) => new()
    {
        info = new RewardInfo { scope = scope, rank = place, category = ScoreReport.Additive + "WinterHills" },
        items = new() { [Reward.Coins] = coins },
    };

    private static PlayerData PlayerOf(Person person) => new(person.Name, person.Name, person.Rank - 1, new UserData
    {
        avatarId = person.Face,
        stats = new Stats { wins = 96, loses = 44, consecutiveWins = 4, bestConsecutiveWins = 9, totalWinnings = 48_150 },
    })
    {
        country = person.Country,
    };

    /// <summary>The player has no id without a service, so his row is one like the others.</summary>
    private static Ranking[] Rows()
    {
        float[] points = [3120, 2980, 2870, 2810, 2440, 2390, 2115, 1980, 1720];
        Person[] people = [SamplePeople.Others[1], SamplePeople.Others[0], SamplePeople.Others[2], SamplePeople.Me, .. SamplePeople.Others.Skip(3)];
        return
        [
            .. people.Select((person, i) => new Ranking
            {
                id = person.Name, nickname = person.Name, country = person.Country, rank = i + 1, score = points[i], userLevel = person.Rank - 1, league = 0,
                userData = new UserData { avatarId = person.Face }, rewards = i < 3 ? new() { [Reward.Coins] = 100 * (3 - i) } : null,
            }),
        ];
    }
}
