using System.IO.Compression;
using System.Text;
using Kerbline.Content.Measures;
using Kerbline.Content.Player;
using Kerbline.Content.Promotion;
using Kerbline.Content.Radio;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Tests.Matches;
using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using Velmorin.Hosting;
using VirovovIror.UI;
using Xunit.Abstractions;

namespace Kerbline.Content.Tests.Outside;

/// <summary>
/// All that comes from outside, changed at random, on its real way into the game: nothing throws, and afterwards the true thing is taken
/// as if nothing had been. CHANGES=5000 in front of the command tries more.
/// </summary>
public sealed class WhateverArrives(ITestOutputHelper output)
{
    private static readonly int changes = int.TryParse(Environment.GetEnvironmentVariable("CHANGES"), out int wanted) ? wanted : 100;

    private readonly Damage damage = new(5);
    private readonly Random chance = new(6);

    [Fact]
    public void SavedGamesOfOtherComputers()
    {
        using var run = new GameRun();
        GameCopy.Make();
        byte[] good = SavedGames.Load(SavedGames.Names.Single())!;
        SavedGames.Delete(SavedGames.Names.Single());
        int read = 0, restored = 0;
        for (int change = 0; change < changes; change++)
        {
            SavedGames.Save("x", change % 2 == 0 ? damage.Of(good) : Repack(good));
            foreach (var copy in GameCopy.All)
            {
                read++;
                _ = copy.Facts.When.ToString() + copy.Facts.Computer.Length + copy.Cover?.Width + copy.Facts.Device.Length;
                if (read % 5 == 0)
                    restored += copy.Restore() ? 1 : 0;
            }

            foreach (string name in SavedGames.Names)
                SavedGames.Delete(name);
        }

        output.WriteLine($"{read} read, {restored} restored");
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void AnswersOfAService()
    {
        using var run = new DuelRun();
        run.Service.Ask("Ida", MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        MatchmakingManager.MatchmakingHandler = null;
        int changed = 0;
        run.Service.Change = answer =>
        {
            changed++;
            return damage.Of(answer);
        };
        string[] pages = [WindowKeys.Duels, .. DuelsPlans.Windows, GamesAccount.ListsWindow, "Together", "News"];
        for (int turn = 0; changed < changes; turn++)
        {
            string page = pages[turn % pages.Length];
            Core.UI.ShowWindow(page);
            run.Game.StepSeconds(0.5f);
            run.Game.Input.Tap(turn % 3 == 0 ? Keys.E : turn % 3 == 1 ? Keys.Down : Keys.Right);
            run.Game.StepSeconds(0.5f);
            FriendList.Refresh();
            RewardManager.Refresh();
            Client.Instance!.requestQueue.Add(OBRINRequests.GetTotalRankings(rankings => _ = rankings.rankings.Count(list => list.userWorldRanking != null), "x"));
            run.Service.Ask("Ida", MatchRoads.Send, new Message
            {
                kind = (MessageKind)(turn % 7),
                receiver = OBRINRequests.playerID,
                key = "1",
                connection = Meeting(run)
            });
            run.Game.StepSeconds(1);
            Core.UI.HideWindow(page);
            Check(run.Game, page);
        }

        run.Service.Change = null;
        run.Game.StepSeconds(70); // the longest pause after failures
        bool isHeard = false;
        OBRIN.MessageManager.TextMessageReceived += (key, _, _, _) => isHeard |= key == "77";
        run.Service.Ask("Ida", MatchRoads.Send, new Message { kind = MessageKind.Text, receiver = OBRINRequests.playerID, key = "77" });
        MatchesNews? news = null;
        Client.Instance!.requestQueue.Add(OBRINRequests.GetNews(answer => news = answer));
        Assert.True(run.Game.StepUntil(() => news != null, limit: 40), "questions");
        Assert.True(run.Game.StepUntil(() => isHeard, limit: 70), "messages");
    }

    [Fact]
    public void ConfigurationAndPrices()
    {
        using var game = Menu(isTrial: true);
        byte[][] documents = [.. OutsideChoice.Current.Documents.Select(name => Encoding.UTF8.GetBytes(Assets.Text("PluginManager/" + name)!))];
        int changed = 0;
        Web.AnswerLocally("service", _ => new WebAnswer(200, damage.Of(documents[changed++ % documents.Length])));
        ServiceAddress.Set("http://service/");
        while (changed < changes)
        {
            PluginManager.RefreshConfig();
            game.StepSeconds(0.5f);
            Check(game, $"{changed}");
        }
    }

    [Fact]
    public void PromotionAndItsPictures()
    {
        using var game = Menu(isTrial: true);
        int changed = 0;
        Web.AnswerLocally(OwnPromotion.Host, request =>
        {
            if (PromotionLists.Answer(new Uri(request.Address).AbsolutePath) is not { } found)
                return new WebAnswer(404, []);

            changed++;
            return new WebAnswer(200, damage.Of(found));
        });
        for (int turn = 0; changed < changes; turn++)
        {
            PMCrossPromoMechanism.instance!.RefreshConfig($"http://{OwnPromotion.Host}{PromotionLists.Campaigns}");
            World.Find<PMInteractiveIconsManager>()!.LoadRemoteIconsList($"http://{OwnPromotion.Host}{PromotionLists.Signs}?{turn}");
            game.StepSeconds(0.2f);
            PMCrossPromoMechanism.instance!.ShowInterstitial("DEFAULT", isFirstAd: false);
            game.StepSeconds(1);
            Check(game, $"{turn}");
        }
    }

    [Fact]
    public void Pictures()
    {
        using var run = new GameRun();
        byte[][] good =
        [
            Picture.Paint(640, 400, painter => painter.Gradient(new Rect(0, 0, 640, 400), Vector2.Zero, new(640, 400), Color.White, Color.Hex(0x123456))).ToPng(),
            Assets.Bytes("Pictures/Packs/Halvesk_Car")!
        ];
        int read = 0;
        for (int change = 0; change < changes; change++)
        {
            var picture = Picture.Decode(damage.Of(good[change % good.Length]));
            read += picture == null ? 0 : 1;
            Assert.True((long)(picture?.Width ?? 0) * (picture?.Height ?? 0) < 100_000_000);
            World.Destroy(picture);
            run.Host.Step();
        }

        output.WriteLine($"{read} of {changes} are still pictures; {Environment.WorkingSet / 1_000_000} MB");
    }

    [Fact]
    public void DrivesOfOthersAndStations()
    {
        using var run = new GameRun();
        byte[] good = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory), "*.run", SearchOption.AllDirectories).Select(File.ReadAllBytes).FirstOrDefault()
            ?? new Run("DrivingLicense/level02", "vehicle01", 5, [.. Enumerable.Range(0, 900).Select(i =>
                new RunMoment(i / 10f, new(i, 0, 0), Quaternion.Identity, [Quaternion.Identity]))]).ToBytes();
        const string stations = "#EXTM3U\n#EXTINF:-1,Sea\nhttps://sea.example/live\n#EXTINF:-1,Hill\nhttp://[::1]:80/a?b\n";
        int read = 0;
        for (int change = 0; change < changes; change++)
        {
            if (Run.Read(damage.Of(good)) is { } drive)
                read += drive.Moments.All(moment => float.IsFinite(moment.Place.Length() + moment.Turn.Length())) ? 1 : throw new InvalidOperationException("no place");

            Assert.All(Stations.ReadOwn(Encoding.UTF8.GetString(damage.Of(Encoding.UTF8.GetBytes(stations)))), station => Assert.NotNull(station));
        }

        output.WriteLine($"{read} of {changes} are still drives");
    }

    [Fact]
    public void MessagesOfTheMakersAndTheChannel()
    {
        using var game = Menu(isTrial: true);
        const string gift = """{"title":"Hello","type":"gift","u":{"coins":"5","vehicle05":"1"}}""";
        string[] methods = ["onStartPushNotificationsReceived", "onPushNotificationsReceived"];
        for (int change = 0; change < changes; change++)
        {
            ForeignMessages.Send("PushNotificationsAmazon", methods[change % 2], Encoding.UTF8.GetString(damage.Of(Encoding.UTF8.GetBytes(gift))));
            game.Step();
        }

        Check(game, "messages");
    }

    /// <summary>Whole starts, each with one damaged file of the player.</summary>
    [Fact]
    public void HisOwnFiles()
    {
        const int filesOfAStart = 20;
        var folder = Directory.CreateTempSubdirectory("kerbline-files-");
        Directory.Delete(folder.FullName);
        Assert.NotEmpty(PlayedFolder.Measure(folder.FullName));
        var files = new Dictionary<string, byte[]>();
        Start(() =>
        {
            GameCopy.Make();
            Files.WriteText(TestBilling.Path, """{"Sold":{"coins_500":1},"Owned":[{"ProductId":"coins_500","Token":"0001"}]}""");
            Files.WriteText("player.key", new string('A', 64));
        });
        foreach (string file in Directory.GetFiles(folder.FullName, "*", SearchOption.AllDirectories))
            files[file] = File.ReadAllBytes(file);

        for (int start = 0; start < changes / filesOfAStart; start++)
        {
            foreach (var (file, content) in files)
                File.WriteAllBytes(file, content);

            string hit = files.Keys.ElementAt(start % files.Count);
            File.WriteAllBytes(hit, damage.Of(files[hit]));
            Start(() => Assert.Equal(12, Core.Store.GetCurrencyCount(TarvoStore.StoreKeys.Rank)), hit);
        }

        folder.Delete(recursive: true);

        void Start(Action meanwhile, string hit = "")
        {
            using var game = Menu(isTrial: true, folder.FullName);
            game.StepSeconds(1);
            meanwhile();
            Check(game, hit);
        }
    }

    private static GameConnectionData Meeting(DuelRun run) =>
        new(ConnectionState.Play, "room", run.Service.IdOf("Ida"), "Ida", DuelRun.Stake, null, OBRINRequests.playerID, null);

    private static HeadlessHost Menu(bool isTrial, string? folder = null)
    {
        var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice { IsTrial = isTrial }) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }));
        return game;
    }

    /// <summary>That something cannot be read may be told; an exception has a stack.</summary>
    private static void Check(HeadlessHost game, string where) =>
        Assert.Empty(game.Errors.Where(line => line.Text.Contains("\n   at ", StringComparison.Ordinal)).Select(line => $"{where}: {line.Text}"));

    /// <summary>A whole one with one damaged part.</summary>
    private byte[] Repack(byte[] good)
    {
        var packed = new MemoryStream();
        using (var from = new ZipArchive(new MemoryStream(good)))
        using (var to = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            int hit = chance.Next(from.Entries.Count);
            foreach (var (place, entry) in from.Entries.Index())
            {
                using var content = new MemoryStream();
                using (var stream = entry.Open())
                    stream.CopyTo(content);

                using var copy = to.CreateEntry(entry.FullName).Open();
                copy.Write(place == hit ? damage.Of(content.ToArray()) : content.ToArray());
            }
        }

        return packed.ToArray();
    }
}
