using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Hosting;
using TarvoStore.Config;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Measures.Economy;

/// <summary>How long players of different skill need for everything that can be had. Middle values of several players.</summary>
public static class EconomyMeasure
{
    private const int Players = 9;
    private const double Hours = 40;

    /// <param name="kind">"beginner", "usual" or "good"; anything else means all of them.</param>
    [Example("", "hours until players of three skills have each vehicle and pack")]
    public static IEnumerable<Figure> Measure(string kind)
    {
        var kinds = PlayerKind.All.Where(player => player.Name == kind).DefaultIfEmpty();
        foreach (var player in kinds.First() == null ? PlayerKind.All : kinds)
        {
            var results = Enumerable.Range(1, Players).Select(seed => Play(player!, seed)).ToList();
            foreach (string name in results[0].Keys)
                yield return new Figure($"{player!.Name}.{name}", Middle(results.Select(result => result[name].Value)), results[0][name].Unit);
        }
    }

    /// <summary>One player of a kind, by the name of each figure. A thing that he did not get takes for ever.</summary>
    internal static Dictionary<string, Figure> Play(PlayerKind kind, int seed, double hours = Hours)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        game.Step();
        Core.Config = Velmorin.Data.ConfigTools.LoadConfig();
        Core.Config.GetProperty($"{StoreConfig.ConfigKey}/{nameof(StoreConfig.enableAggresiveSaving)}")!.Value = "false";
        bool isStarted = false;
        Core.Initialize(result => isStarted = result);
        game.StepUntil(() => isStarted, limit: 5);

        var player = new SimulatedPlayer(kind, seed);
        player.Play(hours);
        Figure[] figures =
        [
            .. PackList.All.Where(pack => pack.Rank > 0).Select(pack => Reached(pack.Name, pack.StoreItem!)),
            .. VehicleList.All.Skip(1).Select(vehicle => Reached(vehicle.Id, vehicle.Item)),
            Driven("trailer", VehicleType.CarAndTriler),
            Driven("bus", VehicleType.Bus),
            Driven("truck", VehicleType.Special),
            new("rank", Core.Store.GetCurrencyCount(TarvoStore.StoreKeys.Rank), ""),
            new("coins", Core.Store.GetCurrencyCount(), ""),
            new("won", player.Won, "missions"),
            new("golden", player.Golden, "missions"),
            new("longestWait", player.LongestWait, "min")
        ];
        return figures.ToDictionary(figure => figure.Name);

        Figure Driven(string name, VehicleType kind) =>
            new($"driven.{name}", player.Driven.TryGetValue(kind, out double minutes) ? minutes / 60 : double.PositiveInfinity, "h");

        Figure Reached(string name, string item) =>
            new(name, player.Owned.TryGetValue(item, out double minutes) ? minutes / 60 : double.PositiveInfinity, "h");
    }

    private static double Middle(IEnumerable<double> values) => values.Order().ElementAt(Players / 2);
}
