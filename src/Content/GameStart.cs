using Kerbline.Content.Sounds;
using Kerbline.Content.Vehicles.Driving;
using VirovovIror;

namespace Kerbline.Content;

/// <summary>The first call of every run: makes the content known and opens what the player sees first.</summary>
public static class GameStart
{
    /// <summary>True when there is no such scene or level; the problem is one sentence for the player.</summary>
    public static bool Refuses(StartChoice choice, out string problem)
    {
        problem = "";
        if (choice.Scene != null && !SceneList.All.ContainsKey(choice.Scene))
            problem = $"There is no scene \"{choice.Scene}\"; there are: {string.Join(", ", SceneList.All.Keys)}.";
        else if (choice.Mission != null)
            problem = $"There is no mission \"{choice.Mission}\".";

        return problem != "";
    }

    public static void Begin(StartChoice choice)
    {
        Prepare(choice);
        GameSounds.Prepare();
        Scenes.Load(choice.Scene ?? SceneList.First);
    }

    /// <summary>Everything but the first scene; for tools and tests that open one thing alone.</summary>
    public static void Prepare(StartChoice choice)
    {
        LayerNames.Define();
        SceneList.Register();
        GameSounds.Register();
        VehicleTemplates.Register();
        GameCatalogue.Register();
    }
}
