/*
 * Measures how the game copes with damaged player files. Measure first lets Fill create a full
 * player folder, reads the facts of an undamaged start and keeps the files in memory. For each
 * numbered start it then restores the folder, damages one file through FileDamage, runs the game
 * with Start and compares the facts that Read finds. Start brings up service and game and uses
 * Wait to step the game until a condition holds. The figures come only after the last start, and
 * nothing runs before the result is enumerated.
 */
using System.Diagnostics;
using Kerbline.Content.Player;
using Kerbline.Content.Radio;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using OBRIN;
using TarvoGhost;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Damages;

/// <summary>
/// Starts the game again and again, each time with one damaged file of a player who has everything. He must get into his menu and have all but
/// what that one file held.
/// </summary>
public static class DamagedStarts
{
    /// <summary>
    /// The number for a word that cannot be read, and the highest that is accepted.
    /// </summary>
    private const int usual = 50, most = 2000;
    private const float patience = 120; // seconds
    /// <summary>
    /// Files whose names begin with the first, and the one with the second name, are neither
    /// damaged nor put back.
    /// </summary>
    private const string changedWhileRunning = "journal", lockName = "running.lock";

    /// <summary>What a start without damage shows, by the place of the only files that may cost it.</summary>
    private static readonly IReadOnlyDictionary<string, Func<string>> facts = new Dictionary<string, Func<string>>
    {
        ["settings"] = static () => $"{GameCopyFacts.OfNow(default) with { Computer = "", Device = "" }} {PropertyKeys.MphSpeedUnit.Value}",
        ["shared"] = static () => $"{GameCopy.All.Count} games",
        ["Ghosts"] = static () => $"{Files.List(GhostFiles.Folder, "*.bin").Count(file => GhostRecordsTable.Read(Files.Read(file)) != null)} drives",
        ["stations.m3u"] = static () => $"{Stations.ReadOwn(Files.ReadText(Stations.OwnList) ?? "").Count()} stations",
        ["trial"] = static () => $"{TestBilling.Read().Receipts} receipts",
        ["player"] = static () => $"player {OBRINRequests.playerID}",
        ["device"] = static () => $"device {Device.Id}",
    }.AsReadOnly();

    /// <param name="order">How many starts, and how many of the list are passed over.</param>
    /// <param name="serve">Starts the service of a game in that folder. Its address; and what ends it.</param>
    public static IEnumerable<Figure> Measure(string order, Func<string, (string Address, Action End)> serve)
    {
        // "30 60" makes 30 starts from number 60 on, "5000" is cut to 2000, and an empty order
        // gives 50 starts from number 0.
        int[] numbers = [.. order.Split(' ').Select(word => int.TryParse(word, out int number) ? Math.Clamp(number, 0, most) : usual)];
        int starts = numbers[0], first = numbers.ElementAtOrDefault(1);
        var folder = Directory.CreateTempSubdirectory("kerbline-damage-");
        string own = Path.Combine(folder.FullName, "player");
        try
        {
            // The count itself is not needed; counting runs the sequence to its end.
            PlayedFolder.Measure(own).Count();
            var whole = new Dictionary<string, string>();
            Start(own, serve, Fill);
            // A second start reads the facts, so they show what comes back from disk and not what
            // the first run still had in memory.
            Start(own, serve, _ => whole = Read());
            // The fixed order gives each start number the same file every time, as long as the set
            // of files is the same.
            var files = Directory.GetFiles(own, "*", SearchOption.AllDirectories)
                .Where(file => !Path.GetFileName(file).StartsWith(changedWhileRunning, StringComparison.Ordinal) && Path.GetFileName(file) != lockName)
                .Order(StringComparer.Ordinal).ToDictionary(file => Path.GetRelativePath(own, file), File.ReadAllBytes);

            // The fixed seed makes the same order repeat the same damage. With another first
            // number a start keeps its file and kind of damage, but the random draws differ.
            var damage = new FileDamage(7);
            int broken = 0, errors = 0, more = 0, refused = 0;
            var lost = new SortedDictionary<string, int>(StringComparer.Ordinal);
            for (int start = first; start < first + starts; start++)
            {
                // Everything goes, including what the last start wrote or a folder put in a file's
                // place, so that each start meets exactly one damage.
                Directory.Delete(own, recursive: true);
                foreach (var (place, content) in files)
                {
                    Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(own, place))!);
                    File.WriteAllBytes(Path.Combine(own, place), content);
                }

                // All files get one kind of damage before the next kind begins. With 10 files,
                // start 23 hits file 3 with kind 2, and 60 starts cover every pair. Next also sets
                // the kind that Do applies, so it has to run first.
                string hit = files.Keys.ElementAt(start % files.Count), name = $"{hit}, {damage.Next(start / files.Count)}";
                // Held until this round ends, also after a continue. A file that is still locked
                // could get in the way of the next deletion.
                using var held = damage.Do(Path.Combine(own, hit));
                var found = new Dictionary<string, string>();
                string[] wrong = [];
                try
                {
                    wrong = Start(own, serve, _ => found = Read());
                }
                catch (InvalidOperationException refusal) when (refusal.Message.Contains("leaves it untouched", StringComparison.Ordinal))
                {
                    // Told apart by its message, because Wait throws the same type when time runs
                    // out. The facts are not compared, since they may never have been read.
                    refused++;
                    continue;
                }
                catch (Exception error)
                {
                    // Any other failure counts against this start only, and the series goes on.
                    broken++;
                    System.Console.Error.WriteLine($"{name}: {error}");
                    continue;
                }

                // Counts starts with errors, not the single errors.
                errors += wrong.Length > 0 ? 1 : 0;
                foreach (string line in wrong)
                    System.Console.Error.WriteLine($"{name}: {line}");

                // Read makes an entry for every fact, even one that fails with an IOException, so
                // found has every key once Start has returned.
                foreach (var (place, fact) in whole.Where(fact => found[fact.Key] != fact.Value))
                {
                    // A fact may be lost only if the damaged path begins with its key. Damage in
                    // "shared" may cost the games, but if the stations go too, that counts as
                    // more.
                    bool isItsOwn = hit.StartsWith(place, StringComparison.Ordinal);
                    more += isItsOwn ? 0 : 1;
                    lost[place] = lost.GetValueOrDefault(place) + 1;
                    System.Console.Error.WriteLine($"{name}: {found[place]} in place of {fact}{(isItsOwn ? "" : ", WHICH LIES ELSEWHERE")}");
                }
            }

            yield return new Figure("starts", starts, $"with {files.Count} kinds of files");
            yield return new Figure("broken", broken, "starts");
            yield return new Figure("refused", refused, "because the saved game cannot be opened and must not be written over");
            yield return new Figure("errors", errors, "starts");
            yield return new Figure("lost.more", more, "things that the damaged file did not hold");
            foreach (var (place, times) in lost)
                yield return new Figure($"lost.{place}", times, "times");
        }
        finally
        {
            // Runs when the enumeration ends or is disposed, so a caller who stops early still
            // gets the folder removed.
            folder.Delete(recursive: true);
        }
    }

    private static Dictionary<string, string> Read() => facts.ToDictionary(fact => fact.Key, fact =>
    {
        try
        {
            return fact.Value();
        }
        catch (IOException error)
        {
            // The message becomes the value. It then differs from the fact of the whole start and
            // is counted as lost, while any other exception makes the start broken.
            return error.Message;
        }
    });

    /// <summary>All kinds of files that a player may have.</summary>
    private static void Fill(HeadlessHost game)
    {
        // Turned over, so that falling back to the earlier value shows in the settings fact.
        PropertyKeys.MphSpeedUnit.Value = !PropertyKeys.MphSpeedUnit.Value;
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        // The commands take effect only as frames are stepped, so each stage has to be reached
        // before the next command is given.
        Wait(game, () => GameManager.Instance?.GameState == GameState.Playing, "The lesson does not begin.");
        HalveskCommands.EndGame();
        Wait(game, () => GameManager.Instance?.GameState == GameState.EndGameScreen, "The lesson does not end.");
        CommonCommands.SwitchState(StateKeys.Menu);
        Wait(game, () => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, "The menu does not come back.");
        GameCopy.Make();
        Files.WriteText(TestBilling.Path, """{"Sold":{"coins_500":1},"Owned":[]}""");
        Files.WriteText(Stations.OwnList, "#EXTM3U\n#EXTINF:-1,Sea\nhttps://sea.example/live\n");
    }

    /// <summary>One whole run up to the menu. The errors that have a stack: that something cannot be read may be told.</summary>
    private static string[] Start(string folder, Func<string, (string Address, Action End)> serve, Action<HeadlessHost> meanwhile)
    {
        // Lies inside the player's folder, so whatever the service keeps there is restored and
        // damaged like the other files.
        var (address, end) = serve(Path.Combine(folder, "service"));
        try
        {
            using var game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice { IsTrial = true }) })
            {
                FrameTime = 1 / 30f,
            };
            // The menu has to show before the service address is set, and only then is signing in
            // awaited. A menu that needs the service would fail here.
            Wait(game, () => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, "The menu does not come.");
            ServiceAddress.Set(address);
            Wait(game, () => MultiplayerState.isInitialized, "Nobody signs him in.");
            game.StepSeconds(1);
            meanwhile(game);
            // Gathered after meanwhile, so errors that it causes count as well.
            return [.. game.Errors.Select(line => line.Text).Where(text => text.Contains("\n   at ", StringComparison.Ordinal))];
        }
        finally
        {
            // The game is disposed before this, as its using lies inside the try. The service ends
            // even if the game never starts.
            end();
        }
    }

    /// <summary>The service needs real time.</summary>
    private static void Wait(HeadlessHost game, Func<bool> condition, string problem)
    {
        // Tests the condition before the first step, then sleeps a millisecond after each. The
        // limit is real time, however much game time the steps cover.
        for (var clock = Stopwatch.StartNew(); !condition(); System.Threading.Thread.Sleep(1))
        {
            if (clock.Elapsed.TotalSeconds > patience)
                throw new InvalidOperationException(problem + string.Concat(game.Errors.Select(line => "\n" + line.Text)));

            if (Core.Activity is { IsEntered: true })
                game.Input.Tap(Keys.Escape); // somebody has to close what is promoted

            game.Step();
        }
    }
}
