using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Weather;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>Puts the storms of a scenery into its scene.</summary>
internal static class StormObjects
{
    /// <summary>Where storms pass, the next one comes after so many seconds at the earliest.</summary>
    private const float LeastPause = 60;

    /// <summary>Rises quickly, then it rains hard for half of the time.</summary>
    private static Curve Course => new(new(0, 0), new(0.08f, 0.22f, 1.5f, 1.5f), new(0.28f, 1), new(0.72f, 1), new(0.92f, 0.15f, -1, -1), new(1, 0));

    public static void Add(Storm storm, Surroundings shown)
    {
        var sky = new StormSky(shown, storm.Sky());
        sky.Prepare();
        var rain = new SceneObject("Rain").Add<RainSystem>(rain =>
        {
            (rain.nextStormDelay, rain.nextStormRandomDelay, rain.stormTime) = (storm.Clouds, storm.Fair, storm.Length);
            (rain.allowFade, rain.stormCurve, rain.sky) = (storm.Passes, Course, sky);
            rain.drops = DropTemplates.MakeDrops();
        });
        var chance = new Chance(17);
        rain.StormEnded += () =>
        {
            if (GameplaySettings.GameplayType.Value != GameplayType.AsyncMultiplayer) // there the master has told everybody the next one
                rain.SetStormTime(-chance.Range(LeastPause, LeastPause + storm.Fair));
        };
    }
}
