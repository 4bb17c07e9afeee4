using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;
using Kerbline.Contracts;
using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Measure.Crowd;

/// <summary>
/// A player without a game. He does what the game does, in its order, only faster: stake, drive, report, pot; league, rewards, friends and
/// gifts. His purse is what the game would have saved.
/// </summary>
internal sealed class CrowdPlayer(CrowdWeb web, int number, IReadOnlyList<CrowdPlayer> others)
{
    public const int Purse = 10_000, Stake = 50, Gift = 50;

    private const string stake = "1";
    private static readonly string[] countries = ["PL", "DE", "CN", "US", "FR"];

    private readonly Random luck = new(number);
    private readonly HashSet<long> read = [], credited = [];
    private readonly ConcurrentQueue<Message> heard = [];
    private readonly SemaphoreSlim signing = new(1);
    private string? token;
    private int fromGifts;

    public string Id { get; private set; } = "";

    public int Coins { get; private set; } = Purse;

    /// <summary>Of the league, duels, rewards and gifts.</summary>
    public int Deeds { get; private set; }

    /// <summary>All coins, also those that he has opened from gifts.</summary>
    public int AllCoins => Coins + fromGifts;

    public async Task Live(CancellationToken end)
    {
        await SignIn();
        using var listening = new CancellationTokenSource();
        var ear = Listen(listening.Token);
        while (!end.IsCancellationRequested)
        {
            await Task.Delay(luck.Next(500, 4000));
            await (luck.Next(10) switch
            {
                < 3 => DriveForLeague(),
                < 8 => FightDuel(),
                < 9 => GiveToFriend(),
                _ => TakeRewards(),
            });
            Deeds++;
        }

        await listening.CancelAsync();
        await ear;
    }

    /// <summary>After the last week: takes what is still owed.</summary>
    public async Task Close()
    {
        await TakeRewards();
        await TakeRewards(); // says that it has the last ones
        while (await ReadMessages() != 0)
        {
        }
    }

    private async Task SignIn()
    {
        await signing.WaitAsync();
        var question = new SignInQuestion { key = $"{number}".PadLeft(64, '0'), name = $"Player {number}", country = countries[number % countries.Length] };
        while (token == null)
        {
            if (await web.Ask(MatchRoads.SignIn, question, null) is { Value: { } answer })
                (token, Id) = (answer.token, answer.player.id);
            else
                await Task.Delay(luck.Next(200, 1000));
        }

        signing.Release();
    }

    /// <summary>Until there is an answer, or a refusal that stays one.</summary>
    private async Task<CrowdAnswer<TAnswer>> Ask<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question) where TAnswer : class
    {
        while (true)
        {
            string? present = token;
            var answer = await web.Ask(road, question, present);
            if (answer is { Refusal: Refusal.NotSignedIn })
            {
                Interlocked.CompareExchange(ref token, null, present);
                await SignIn();
            }
            else if (answer is { Refusal: null or Refusal.NotFound or Refusal.BadQuestion } || answer != null && road.Path == MatchRoads.Send.Path)
                return answer;
            else
                await Task.Delay(luck.Next(100, 800));
        }
    }

    private async Task DriveForLeague()
    {
        if (await Ask(MatchRoads.ManageLeague, new LeagueQuestion { level = luck.Next(5) }) is not { Value.isPlayerAssigned: true })
            throw new InvalidOperationException("There is no league for him.");

        var news = (await Ask(MatchRoads.News, new Nothing())).Value!;
        var run = RunOf(news.leagueMission, luck);
        await Ask(MatchRoads.ReportScore, new ScoreReport
        {
            category = ScoreReport.OpenLeague,
            score = run.Score,
            run = run.ToBytes(),
            id = OBRINRequests.NewId(),
        });
        await Ask(MatchRoads.League, new LeagueQuestion());
        await Ask(MatchRoads.Rankings, new RankingsQuestion { from = luck.Next(1, 200), top = 20 });
    }

    private async Task TakeRewards()
    {
        var answer = (await Ask(MatchRoads.Rewards, new RewardsQuestion { credited = [.. credited.TakeLast(100)] })).Value!;
        foreach (var reward in answer.rewards.Where(reward => credited.Add(reward.id)))
            Coins += reward.items[Reward.Coins];
    }

    private async Task GiveToFriend()
    {
        string friend = others[luck.Next(others.Count)].Id;
        if (friend == "" || friend == Id)
            return;

        await Ask(MatchRoads.ChangeFriends, new FriendChange { who = friend });
        await Ask(MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = friend, key = "g", category = "gift" });
    }

    private async Task FightDuel()
    {
        heard.Clear();
        if (Coins < Stake || await FindOpponent() is not { } room)
            return;

        string entry = OBRINRequests.NewId();
        Coins -= Stake;
        var found = await Ask(MatchRoads.PlayBattle, new BattleQuestion { id = room, entry = entry });
        if (found.Value?.battle is not { } battle)
        {
            Coins += Stake;
            return;
        }

        await Task.Delay(luck.Next(1000, 2500)); // he drives; the service counts whole seconds, and believes nobody who needs none
        var run = luck.Next(10) == 0 ? null : RunOf(battle.mission, luck);
        var report = new BattleQuestion { entry = entry, score = run?.Score, run = run?.ToBytes(), isOver = run == null };
        while (true)
        {
            var answer = await Ask(MatchRoads.ReportBattle, report);
            if (answer.Value?.battle is not { winner: { } winner })
            {
                if (answer.Refusal != null)
                    throw new InvalidOperationException($"The duel is lost: {answer.Refusal}");

                report = new BattleQuestion { entry = entry };
                await Task.Delay(luck.Next(300, 1500));
                continue;
            }

            Coins += winner switch { EloWinner.Player => 2 * Stake, EloWinner.Draw => Stake, _ => 0 };
            return;
        }
    }

    /// <summary>The room; null: he gives up looking.</summary>
    private async Task<string?> FindOpponent()
    {
        for (int tries = 0; tries < 5; tries++)
        {
            var found = (await Ask(MatchRoads.Opponent, new OpponentQuestion { category = stake, force = tries > 0 })).Value!;
            if (found.state == ConnectionState.Bot)
                return found.roomId;

            // Who was found confirms; who waits may be found.
            for (int i = 0; i < 50; i++)
            {
                await Task.Delay(100);
                while (heard.TryDequeue(out var message))
                {
                    if (message.kind == MessageKind.Confirm && message.connection?.roomId == found.roomId && found.roomId != null)
                        return found.roomId;

                    if (message.kind != MessageKind.Random || found.state != ConnectionState.Wait)
                        continue;

                    await Ask(MatchRoads.Send, new Message
                    {
                        kind = MessageKind.Confirm,
                        receiver = message.sender,
                        connection = message.connection,
                        result = true,
                    });
                    return message.connection!.roomId;
                }
            }
        }

        return null;
    }

    private async Task Listen(CancellationToken end)
    {
        while (!end.IsCancellationRequested)
            await ReadMessages();
    }

    /// <summary>How many new ones; null: no answer has arrived.</summary>
    private async Task<int?> ReadMessages()
    {
        var answer = await web.Ask(MatchRoads.Messages, new MessagesQuestion { seen = [.. read.TakeLast(100)] }, token);
        if (answer?.Value == null)
        {
            await Task.Delay(luck.Next(100, 1000));
            return null;
        }

        Message[] fresh = [.. answer.Value.messages.Where(message => read.Add(message.id))];
        foreach (var message in fresh)
        {
            heard.Enqueue(message);
            if (message is { kind: MessageKind.Text, category: "gift" })
                fromGifts += Gift;
        }

        return fresh.Length;
    }

    /// <summary>A drive that the service believes, better or worse.</summary>
    internal static Run RunOf(string mission, Random luck)
    {
        var known = PracticeRuns.For(mission);
        var run = known[luck.Next(known.Count)].Run;
        var aside = new Vector3(luck.NextSingle(), 0, luck.NextSingle()); // nobody drives exactly as somebody else
        return run with
        {
            Score = luck.Next(10, (int)known[0].Run.Score + 50),
            Moments = [.. run.Moments.Select(moment => moment with { Place = moment.Place + aside })],
        };
    }
}
