using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Sceneries.Scene;
using Kerbline.Content.Sceneries.Weather;

namespace Kerbline.Content.Sceneries;

/// <summary>All sceneries of the game. A new one is a line here.</summary>
public static class SceneryCatalogue
{
    public const string ScenePrefix = "game_";

    private static readonly PerRun<Dictionary<string, City>> cities = new(() => []);

    /// <summary>Comes and goes in free drives.</summary>
    private static readonly Storm summerStorm = new(Skies.EveningRain, Clouds: 25, Fair: 150, Length: 100);

    /// <summary>The same in the country: where no houses are mirrored, puddles would look like snow.</summary>
    private static readonly Storm countryStorm = summerStorm with { Sky = () => Skies.EveningRain() with { Wetness = 0.55f } };

    /// <summary>Begins ten seconds after the start, and stays.</summary>
    private static readonly Storm steadyRain = new(Skies.Rain, Clouds: 10, Fair: 0, Length: 50, Passes: false);

    public static IReadOnlyList<Scenery> All { get; } =
    [
        new("DrivingLicense", PracticeGround.Plan, PracticeGround.Land, Skies.Day, Cars: 6),
        new("Halvesk", Halvesk.Plan, Halvesk.Land, Skies.Day, Cars: 16, People: 20),
        new("HalveskEvening", Halvesk.Plan, Halvesk.Land, Skies.Evening, Cars: 16, People: 20, summerStorm),
        new("HalveskRushHour", Halvesk.Plan, Halvesk.Land, Skies.Evening, Cars: 44, People: 36, IsCrowded: true),
        new("HalveskNight", Halvesk.Plan, Halvesk.Land, Skies.Night, Cars: 8, People: 4, Ambience: "town_night", NeedsLamps: true),
        new("HalveskRain", Halvesk.Plan, Halvesk.Land, Skies.BeforeRain, Cars: 12, People: 10, steadyRain),
        new("LakeSide", LakeSide.Plan, LakeSide.Land, Skies.Day, Cars: 10, People: 14),
        new("LakeSideEvening", LakeSide.Plan, LakeSide.Land, Skies.Evening, Cars: 10, People: 6, countryStorm),
        new("Tavoren", Tavoren.Plan, Tavoren.Land, Skies.SeaDay, Cars: 60, People: 40, Ambience: "harbour_day"),
        new("TavorenNight", Tavoren.Plan, Tavoren.Land, Skies.CityNight, Cars: 30, People: 14, Ambience: "town_night", NeedsLamps: true),
        new("TavorenDocks", TavorenDocks.Plan, TavorenDocks.Land, Skies.DockMorning, Cars: 6, Ambience: "docks"),
        new("TavorenDocksNight", TavorenDocks.Plan, TavorenDocks.Land, Skies.CityNight, Cars: 6, Ambience: "docks", NeedsLamps: true),
        new("WinterHills", WinterHills.Plan, WinterHills.Land, Skies.WinterDay, Cars: 10, People: 10, Ambience: "hills"),
        new("WinterHillsEvening", WinterHills.Plan, WinterHills.Land, Skies.WinterEvening, Cars: 8, People: 8, Ambience: "hills", NeedsLamps: true)
    ];

    public static IEnumerable<KeyValuePair<string, SceneBuilder>> Scenes =>
        All.Select(scenery => KeyValuePair.Create<string,
            SceneBuilder>(ScenePrefix + scenery.Name, scene => SceneryScene.Build(scene, scenery)));

    /// <summary>Null: there is no such scenery.</summary>
    public static Scenery? Find(string? name) => All.FirstOrDefault(scenery => scenery.Name == name);

    /// <summary>For the player's map. Null: there is no such scenery.</summary>
    /// <param name="name">Of the scenery.</param>
    /// <param name="mirrored">For the mirrored view.</param>
    public static MapPicture? Map(string? name, bool mirrored = false) =>
        Find(name) is { } scenery ? new MapPicture(City(scenery.Name)!, scenery.Land, mirrored) : null;

    /// <summary>For those who place things in it, without loading the scene. Null: there is no such scenery.</summary>
    public static City? City(string name)
    {
        if (Find(name) is not { } scenery)
            return null;

        return cities.Value.TryGetValue(scenery.Plan, out var city) ? city : cities.Value[scenery.Plan] =
            CityMaker.Make(scenery.Plan);
    }
}
