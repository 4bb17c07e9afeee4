using Kerbline.Content.Levels;
using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using VirovovIror;

namespace Kerbline.Content;

/// <summary>All scenes of the game by name. A new one is a line here.</summary>
public static class SceneList
{
    public static IReadOnlyDictionary<string, SceneBuilder> All => new Dictionary<string, SceneBuilder>(SceneryCatalogue.Scenes)
    {
        [SceneNames.Game] = GameScene.Build,
        [SceneNames.Garage] = Garage.GarageScene.Build,
        [SceneNames.SmallGarage] = Garage.GarageScene.BuildSmall,
        [SceneNames.Menu] = MenuScenes.Menu,
        ["floor"] = Showroom.Floor.Build,
        ["showroom"] = scene => Showroom.Showroom.Build(scene, "Halvesk"),
        ["showroom_night"] = scene => Showroom.Showroom.Build(scene, "HalveskNight"),
        ["showroom_rain"] = scene => Showroom.Showroom.Build(scene, "HalveskRain")
    }.AsReadOnly();

    public static void Register()
    {
        foreach (var (name, build) in All)
            Scenes.Register(name, build);
    }
}
