using System.Diagnostics;
using Kerbline.Engine.Hosting;

namespace Kerbline.Content.Measures;

/// <summary>How long a scene takes from the first call until it stands, the first time and later.</summary>
internal static class SceneLoadTime
{
    [Example("game_LakeSide", "a scene three times: only the first load of a run makes vehicles and facades")]
    public static IEnumerable<Figure> Measure(string name)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        for (int round = 1; round <= 3; round++)
        {
            long began = Stopwatch.GetTimestamp();
            var used = Process.GetCurrentProcess().TotalProcessorTime;
            if (Scenes.LoadNow(name) is not { } scene)
                throw new ArgumentException($"There is no scene \"{name}\".");

            game.Step();
            yield return new Figure($"load {round}", Stopwatch.GetElapsedTime(began).TotalSeconds, "s");
            yield return new Figure($"processors {round}", (Process.GetCurrentProcess().TotalProcessorTime - used).TotalSeconds, "s");
            yield return new Figure($"objects {round}", World.FindAll<Transform>(inactiveToo: true).Length, "");
            Scenes.UnloadNow(scene);
        }
    }
}
