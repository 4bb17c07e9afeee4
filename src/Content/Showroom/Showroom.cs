using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Scene;
using Kerbline.Content.Screens;

namespace Kerbline.Content.Showroom;

/// <summary>The town of Halvesk without a mission, to drive any vehicle about with everything a player has in his hands.</summary>
public static class Showroom
{
    /// <param name="scene">Where it is built.</param>
    /// <param name="scenery">One of <see cref="SceneryCatalogue"/>.</param>
    public static IEnumerable<float> Build(Scene scene, string scenery)
    {
        // Things of the town ask for the player's choices as soon as they are there.
        var framework = FrameTasks.Run(ScreenStand.Start());
        while (!framework.IsDone)
            yield return 0;

        foreach (float share in SceneryScene.Build(scene, SceneryCatalogue.All.First(known => known.Name == scenery)))
            yield return share;

        new SceneObject("Drive").Add<TrialDrive>(drive => drive.start = SceneryCatalogue.City(scenery)!.Spots["StopTown"]);
    }
}
