using System.Globalization;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using Kerbline.Contracts;
using OBRIN;

namespace Kerbline.Service.Tests;

/// <summary>
/// Questions of games that are broken, or of people who try what can be done: each is answered or refused, and nothing in the service fails.
/// CHANGES=5000 in front of the command tries more.
/// </summary>
public class BadQuestions
{
    private static readonly int changes = int.TryParse(Environment.GetEnvironmentVariable("CHANGES"), out int wanted) ? wanted : 500;

    private readonly List<(string Path, byte[] Body)> good = [];

    [Theory, ClassData(typeof(BothDatabases))]
    public void AreRefused(string? database)
    {
        using var run = new ServiceRun(database);
        var (token, id) = run.SignIn("Vera");
        string friend = run.SignIn("Ida").Id;
        var drive = new Run("Halvesk_Car/level01", "vehicle01", 5, [new RunMoment(0, default, System.Numerics.Quaternion.Identity, [])]).ToBytes();
        var meeting = new GameConnectionData(ConnectionState.Play, "room", id, "Vera", "1", null, friend, null);
        Add(MatchRoads.SignIn, new SignInQuestion { key = new string('k', 64), name = "Eve", country = "PL" });
        Add(MatchRoads.Player, new PlayerQuestion { id = friend });
        Add(MatchRoads.ChangePlayer, new PlayerChange
        {
            name = "V",
            country = "DE",
            level = 4,
            userData = new UserData { stats = new Stats(), customData = new() { ["a"] = "b" } }
        });
        Add(MatchRoads.Status, new StatusChange { status = UserStatus.Waiting, category = "1" });
        Add(MatchRoads.ChangeFriends, new FriendChange { who = friend });
        Add(MatchRoads.ManageLeague, new LeagueQuestion { category = "open", level = 0 });
        Add(MatchRoads.League, new LeagueQuestion { category = "open" });
        Add(MatchRoads.Rankings, new RankingsQuestion { category = "open", from = 1, weeksAgo = 1, filter = ChallengeRankingFilter.Country });
        Add(MatchRoads.TotalRankings, new TotalRankingsQuestion { categories = ["open", "1"] });
        Add(MatchRoads.BestList, new BestListQuestion { list = "stars", today = 1, week = 2, always = 3 });
        Add(MatchRoads.ReportScore, new ScoreReport { category = "open", score = 5, id = "a", run = drive });
        Add(MatchRoads.Rewards, new RewardsQuestion { credited = [1, 2] });
        Add(MatchRoads.Opponent, new OpponentQuestion { category = "1", force = true, eloCategory = "1" });
        Add(MatchRoads.Messages, new MessagesQuestion { seen = [1] });
        Add(MatchRoads.Send, new Message { kind = MessageKind.Invitation, receiver = friend, key = "1", category = "", connection = meeting, result = true });
        Add(MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = friend, key = "g", category = "gift" });
        var battle = new BattleQuestion { id = "room", category = "1", entry = "e", opponents = [friend], score = 3, run = drive, isOver = true };
        Add(MatchRoads.InitBattle, battle);
        Add(MatchRoads.SetBattleData, battle);
        Add(MatchRoads.PlayBattle, battle);
        Add(MatchRoads.ReportBattle, battle);
        Add(MatchRoads.IsBattleStarted, battle);

        var damage = new Damage(3);
        for (int change = 0; change < changes; change++)
        {
            var (path, body) = good[change % good.Count];
            var reply = run.Service.Answer(new Call("POST", path) { Body = damage.Of(body), Token = token, Address = $"{change}" }).GetAwaiter().GetResult();
            bool isTrouble = reply.Status >= 500 || run.Errors.Exists(error => error.Contains(" failed: ", StringComparison.Ordinal));
            Assert.False(isTrouble, $"{path} {Encoding.UTF8.GetString(body)}: {string.Join('\n', run.Errors)}");
            run.Pass(TimeSpan.FromMinutes(1));
        }

        Assert.Equal(friend, run.Ask(MatchRoads.Player, new PlayerQuestion { id = friend }, run.SignIn("Vera").Token).id);
    }

    [Theory]
    [InlineData("matches/messages/send", "application/json", "{\"kind\":5,\"category\":\"gift\",\"receiver\":\"g_bot1\"}", 400)]
    [InlineData("matches/rankings", "application/json", "{\"weeksAgo\":1000}", 400)]
    [InlineData("matches/rankings", "application/json", "", 400)]
    [InlineData("matches/rankings", "application/x-www-form-urlencoded", "weeksAgo=1", 400)]
    [InlineData("matches/rankings", "multipart/form-data", "x", 400)]
    [InlineData("matches/rankings", "multipart/form-data; boundary=a", "--a\r\nrubbish", 400)]
    [InlineData("matches/rankings", "multipart/form-data; boundary=a", "--a\r\nContent-Disposition: form-data; name=\"b\"\r\n\r\ncut o", 400)]
    [InlineData("matches/rankings", "application/x-www-form-urlencoded; charset=utf-7", "a=+ADw-", 400)]
    [InlineData("matches/rankings", "nothing/;;=", "{}", 200)]
    [InlineData("matches/messages/send", "application/json", "{\"key\":\"LONG\"}", 413)]
    [InlineData("matches/battle/report", "application/json", "{\"entry\":\"LONG\"}", 400)]
    [InlineData("rest/consent/saveuser", "application/x-www-form-urlencoded", "data={\"userID\":\"a\",\"userID\":\"b\"}", 400)]
    [InlineData("rest/consent/saveuser", "application/x-www-form-urlencoded", "data={\"userID\":\"\\ud800\"}", 400)]
    [InlineData("rest/consent/saveuser", "application/vnd.custom-type", "data={\"userID\":\"01234567890123456789012345678901\"}", 200)]
    public async Task MistakesAreToldApartFromTroubles(string path, string kind, string body, int status)
    {
        var errors = new List<string>();
        string folder = Directory.CreateTempSubdirectory("kerbline-mistakes-").FullName;
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, Log = errors.Add }))
        {
            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            var signIn = await web.PostAsync(MatchRoads.SignIn.Path, new StringContent($$"""{"key":"{{new string('k', 64)}}"}"""));
            string token = JsonSerializer.Deserialize(await signIn.Content.ReadAsByteArrayAsync(), MatchRoads.SignIn.Answer)!.token;
            var content = new ByteArrayContent(Encoding.UTF8.GetBytes(body.Replace("LONG", new string('x', 100_000))));
            var question = new HttpRequestMessage(HttpMethod.Post, path) { Content = content };
            question.Content.Headers.TryAddWithoutValidation("Content-Type", kind);
            question.Headers.Add("Authorization", "Bearer " + token);
            var reply = await web.SendAsync(question);
            Assert.Equal(status, (int)reply.StatusCode);
            Assert.NotEqual("", await reply.Content.ReadAsStringAsync());
        }

        Assert.Empty(errors);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>They need memory, all at the same time. A game sends one drive every few seconds.</summary>
    [Fact]
    public async Task LargeOnesCountAsMany()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-large-").FullName;
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, Log = _ => { } }))
        {
            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            var replies = await Task.WhenAll(Enumerable.Range(0, 50).Select(_ => web.PostAsync(MatchRoads.ReportBattle.Path, new ByteArrayContent(new byte[500_000]))));
            Assert.InRange(replies.Count(reply => (int)reply.StatusCode != 429), 5, 25);
            Assert.True((await web.GetAsync(Hello.Path)).IsSuccessStatusCode);
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Who opens one after the other and says nothing would keep everybody else out.</summary>
    [Fact]
    public async Task AnAddressHasConnectionsForAHundredPlayers()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-crowd-").FullName;
        var own = Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).Where(address => !IPAddress.IsLoopback(address));
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, IsOpen = true, Log = _ => { } }))
        {
            foreach (var address in own.Take(1).Append(IPAddress.Loopback)) // without a network there is only the last one
            {
                var crowd = Enumerable.Range(0, 350).Select(_ => new TcpClient(AddressFamily.InterNetwork)).ToList();
                foreach (var client in crowd)
                    await client.ConnectAsync(address, host.Port);

                await Task.Delay(500);
                int open = crowd.Count(client => !client.Client.Poll(0, SelectMode.SelectRead)); // the others have heard of their end
                Assert.Equal(IPAddress.IsLoopback(address) ? 350 : 300, open);
                crowd.ForEach(client => client.Dispose());
            }

            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            Assert.True((await web.GetAsync(Hello.Path)).IsSuccessStatusCode);
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>However many come, from wherever: those who have a connection are answered.</summary>
    [Fact]
    public async Task ACrowdLeavesTheServiceItsFiles()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-files-").FullName;
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, MostConnections = 20, Log = _ => { } }))
        {
            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            Assert.True((await web.GetAsync(Hello.Path)).IsSuccessStatusCode);
            var crowd = Enumerable.Range(0, 50).Select(_ => new TcpClient(AddressFamily.InterNetwork)).ToList();
            foreach (var client in crowd)
                await client.ConnectAsync(IPAddress.Loopback, host.Port);

            await Task.Delay(500);
            Assert.Equal(19, crowd.Count(client => !client.Client.Poll(0, SelectMode.SelectRead)));
            Assert.True((await web.GetAsync(Hello.Path)).IsSuccessStatusCode);
            crowd.ForEach(client => client.Dispose());
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Each leaves a line for ever.</summary>
    [Fact]
    public void AnAddressHasAHundredNewComputers()
    {
        using var run = new ServiceRun();
        string known = Guid.NewGuid().ToString("N");
        Assert.True(Register(known));
        Assert.Equal(99, Enumerable.Range(0, 150).Count(_ => Register(Guid.NewGuid().ToString("N"))));
        Assert.True(Register(known));
        Assert.Equal(100, Enumerable.Range(0, 150).Count(_ => Consent(Guid.NewGuid().ToString("N"), from: "there")));
        Assert.True(Consent(known, from: "elsewhere"));
        Assert.Equal(49, Enumerable.Range(0, 150).Count(i => Consent(known, from: "elsewhere", app: $"app {i}")));
        Assert.True(Consent(known, from: "elsewhere")); // he may still change his mind

        bool Register(string device) => Answer("GET", "cpdev/register", "here", new() { ["D"] = device, ["A"] = "app" }).Contains("true", StringComparison.Ordinal);

        bool Consent(string person, string from, string app = "app") =>
            Answer("POST", "rest/consent/saveuser", from, new() { ["data"] = $$"""{"userID":"{{person}}","appID":"{{app}}","consentIDs":["figures"]}""" }) == "{}";

        string Answer(string method, string path, string address, Dictionary<string, string> fields) => Encoding.UTF8.GetString(
            run.Service.Answer(new Call(method, path) { Address = address, Fields = fields }).GetAwaiter().GetResult().Body);
    }

    /// <summary>Behind a proxy all come from this computer, and thirty of a club were enough. One home could send any number, with IPv6.</summary>
    [Theory]
    [InlineData("203.0.113.{0}", 40)]
    [InlineData("::ffff:203.0.113.{0}", 40)]
    [InlineData("2001:db8:0:{0}::1", 40)]
    [InlineData("2001:db8::{0}", 30)]
    public async Task NewPlayersBehindAProxyCountByTheirHomes(string address, int most)
    {
        int admitted = 0;
        string folder = Directory.CreateTempSubdirectory("kerbline-proxy-").FullName;
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, Log = _ => { } }))
        {
            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            for (int i = 0; i < 40; i++)
            {
                var question = new HttpRequestMessage(HttpMethod.Post, MatchRoads.SignIn.Path) { Content = new StringContent($$"""{"key":"{{i:D64}}"}""") };
                question.Headers.Add("X-Forwarded-For", "made up, " + string.Format(CultureInfo.InvariantCulture, address, i));
                admitted += (await web.SendAsync(question)).IsSuccessStatusCode ? 1 : 0;
            }
        }

        Assert.Equal(most, admitted);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task WhoSignsInOftenMayAskNoMore()
    {
        string folder = Directory.CreateTempSubdirectory("kerbline-sessions-").FullName;
        await using (var host = await ServiceHost.Start(new ServiceSettings { Folder = folder, Log = _ => { } }))
        {
            using var web = new HttpClient { BaseAddress = new Uri(host.Address) };
            var tokens = new List<string>();
            for (int i = 0; i < 6; i++)
            {
                var answer = await web.PostAsync(MatchRoads.SignIn.Path, new StringContent($$"""{"key":"{{new string('k', 64)}}"}"""));
                tokens.Add(JsonSerializer.Deserialize(await answer.Content.ReadAsByteArrayAsync(), MatchRoads.SignIn.Answer)!.token);
            }

            Assert.Equal(5, (await Task.WhenAll(tokens.Select(Ask))).Count(status => status == 200));
            await Task.Delay(200);
            int[] replies = await Task.WhenAll(Enumerable.Range(0, 600).Select(number => Ask(tokens[number % 6])));
            Assert.InRange(replies.Count(status => status == 200), 50, 250);

            async Task<int> Ask(string token)
            {
                var question = new HttpRequestMessage(HttpMethod.Post, MatchRoads.Player.Path) { Content = new StringContent("{}") };
                question.Headers.Add("Authorization", "Bearer " + token);
                return (int)(await web.SendAsync(question)).StatusCode;
            }
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A server has fewer connections than there may be questions.</summary>
    [Theory, ClassData(typeof(BothDatabases))]
    public async Task ManyAtOnceWaitForEachOther(string? database)
    {
        using var run = new ServiceRun(database);
        string token = run.SignIn("Vera").Token;
        byte[] question = JsonSerializer.SerializeToUtf8Bytes(new LeagueQuestion { level = 0 }, MatchRoads.ManageLeague.Question);
        GameService[] services = database == null ? [run.Service] : [.. Enumerable.Range(0, 4).Select(number => run.MakeAnother($"service{number}"))];
        var replies = await Task.WhenAll(Enumerable.Range(0, 400).Select(number => Task.Run(() =>
            services[number % services.Length].Answer(new Call("POST", MatchRoads.ManageLeague.Path) { Body = question, Token = token }))));
        Assert.All(replies, reply => Assert.Equal(200, reply.Status));
    }

    private void Add<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question) =>
        good.Add((road.Path, JsonSerializer.SerializeToUtf8Bytes(question, road.Question)));
}
