using Kerbline.Content.Measures.Adverts;
using Kerbline.Content.Measures.Deaths;
using Kerbline.Content.Measures.Driving;
using Kerbline.Content.Measures.Duels;
using Kerbline.Content.Measures.Economy;
using Kerbline.Content.Measures.Matches;
using Kerbline.Content.Measures.Replay;
using Kerbline.Content.Measures.Reports;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Measures.Shop;
using Kerbline.Content.Measures.Traffic;

namespace Kerbline.Content.Measures;

/// <summary>
/// Measurements that need the game's rules, by name; they get the name of the thing to measure. Those of the engine alone are in
/// the tool itself.
/// </summary>
public static class GameMeasures
{
    public static IReadOnlyDictionary<string, Func<string, IEnumerable<Figure>>> All { get; } =
        new Dictionary<string, Func<string, IEnumerable<Figure>>>
        {
            ["adverts"] = AdvertMeasure.Measure,
            ["deaths-player"] = DyingPlayer.Measure,
            ["drive"] = DriveMeasure.Measure,
            ["duel-player"] = DuelPlayer.Measure,
            ["economy"] = EconomyMeasure.Measure,
            ["events"] = EventMeasure.Measure,
            ["ghost"] = GhostMeasure.Measure,
            ["level"] = LevelMeasure.Measure,
            ["load"] = SceneLoadTime.Measure,
            ["match-mortal"] = MortalPlayer.Measure,
            ["match-player"] = MatchPlayer.Measure,
            ["player"] = PlayedFolder.Measure,
            ["purchases"] = PurchaseMeasure.Measure,
            ["purchases-player"] = PurchasePlayer.Measure,
            ["rewind"] = RewindMeasure.Measure,
            ["run"] = RunMeasure.Measure,
            ["sound"] = SoundMeasure.Measure,
            ["target"] = TargetMeasure.Measure,
            ["traffic"] = TrafficMeasure.Measure,
            ["way"] = WayMeasure.Measure
        }.AsReadOnly();
}
