using System.Text.Json;
using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Analytics;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Reports;

/// <summary>A new player who wants figures drives one mission; the lines that come of it are held against <see cref="EventCatalogue"/>.</summary>
internal static class EventMeasure
{
    /// <param name="order">"pack/mission".</param>
    [Example("Halvesk_Car/level02", "a player drives this mission and what the game reports of it is compared with the catalogue of events")]
    public static IEnumerable<Figure> Measure(string order)
    {
        string mission = order.Contains('/') ? order : "Halvesk_Car/level02";
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        game.StepUntil(() => Core.UI?.GetCurrentFocusedWindow()?.Key == WindowKeys.MainMenu, limit: 30);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        game.StepUntil(() => Read().Any(line => line.Name == "identify"), limit: 60);

        var level = new DrivenLevel(game);
        level.Change(mission);
        level.Drive();
        CommonCommands.SwitchState(StateKeys.Menu);
        game.StepUntil(() => GameManager.Instance == null, limit: 30);

        System.Console.Error.WriteLine(Files.ReadText(UsageFile.Path));

        // What carries nothing about the player comes from the counters of single steps, which have no catalogue.
        var all = Read();
        var told = all.Where(line => line.Keys.Contains("session_number")).ToList();
        yield return new Figure("events.lines", all.Count, "");
        yield return new Figure("events.catalogue", told.Count, "");
        yield return new Figure("events.won", level.IsWon ? 1 : 0, "");
        var expected = EventCatalogue.WonLevel;
        int wrongKeys = 0;
        for (int i = 0; i < Math.Max(told.Count, expected.Count); i++)
        {
            string? name = i < told.Count ? told[i].Name : null, wanted = i < expected.Count ? expected[i].Name : null;
            string[] missing = [], surplus = [];
            if (name == wanted)
            {
                var keys = expected[i].Own.Concat(EventCatalogue.Standard).ToHashSet();
                (missing, surplus) = ([.. keys.Except(told[i].Keys)], [.. told[i].Keys.Except(keys)]);
                wrongKeys += missing.Length + surplus.Length;
            }

            System.Console.Error.WriteLine($"{i + 1}. {wanted ?? "nothing"}: {(name == wanted ? "there" : $"{name ?? "nothing"} instead")}, "
                + $"{(i < told.Count ? told[i].Keys.Count : 0)} keys, missing: {string.Join(' ', missing)}, too many: {string.Join(' ', surplus)}");
        }

        yield return new Figure("events.in-order", told.Select(line => line.Name).SequenceEqual(expected.Select(line => line.Name)) ? 1 : 0, "");
        yield return new Figure("events.wrong-keys", wrongKeys, "");
    }

    private static List<(string Name, IReadOnlyCollection<string> Keys)> Read()
    {
        var lines = new List<(string, IReadOnlyCollection<string>)>();
        foreach (string line in (Files.ReadText(UsageFile.Path) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            using var document = JsonDocument.Parse(line);
            var values = document.RootElement.GetProperty("values");
            string[] keys = values.ValueKind == JsonValueKind.Object ? [.. values.EnumerateObject().Select(value => value.Name)] : [];
            lines.Add((document.RootElement.GetProperty("name").GetString()!, keys));
        }

        return lines;
    }
}
