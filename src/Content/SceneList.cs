using Kerbline.Content.Levels;
using Kerbline.Content.Sceneries;
using VirovovIror;

namespace Kerbline.Content;

/// <summary>All scenes of the game by name. A new one is a line here.</summary>
public static class SceneList
{
    public static IReadOnlyDictionary<string, SceneBuilder> All => new Dictionary<string, SceneBuilder>(SceneryCatalogue.Scenes)
    {
        [SceneNames.Game] = GameScene.Build,
        [SceneNames.Garage] = Showroom.Showroom.Build,
        [SceneNames.Menu] = MenuScenes.Menu,
        ["hud"] = Showroom.SampleHud.Build,
        ["showroom"] = Showroom.Showroom.Build
    }.AsReadOnly();

    public static void Register()
    {
        foreach (var (name, build) in All)
            Scenes.Register(name, build);
    }
}
