using System.Diagnostics;
using Kerbline.Content.Measures.Driving;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Levels;

/// <summary>
/// Plays a mission to its end without a window, and tells what loading and restarting cost. Only for missions that can be driven
/// forwards.
/// </summary>
public static class LevelMeasure
{
    private const int Restarts = 20;

    /// <summary>Seconds of game time after which nobody believes in a good end any more.</summary>
    private const float Patience = 300;

    /// <param name="level">"pack/mission".</param>
    /// <exception cref="ArgumentException">There is no such mission.</exception>
    /// <exception cref="InvalidOperationException">It cannot be played, or was not won.</exception>
    public static IEnumerable<Figure> Measure(string level)
    {
        var choice = new StartChoice { Mission = level };
        if (GameStart.Refuses(choice, out string problem))
            throw new ArgumentException(problem);

        long began = Stopwatch.GetTimestamp();
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                GameStart.Begin(choice);
                VehicleTemplates.RegisterDriven<ScriptedDriver>();
            }
        });
        WaitForPlay(game);
        yield return new Figure("level.load", Stopwatch.GetElapsedTime(began).TotalSeconds, "s");

        Restart(game, 5);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        began = Stopwatch.GetTimestamp();
        Restart(game, Restarts);
        yield return new Figure("level.restart", Stopwatch.GetElapsedTime(began).TotalMilliseconds / Restarts, "ms");
        long left = GC.GetTotalMemory(forceFullCollection: true) - before;
        yield return new Figure("level.leak", left / 1024.0 / Restarts, "KiB/restart");

        var run = GameManager.Instance!;
        Drive(game, run);
        yield return new Figure("level.time", run.ElapsedTime, "s");
        yield return new Figure("level.target", run.BestTime, "s");
        yield return new Figure("level.points", run.Score!.finalScore, "points");
        yield return new Figure("level.stars", run.Score.StarCount, "stars");
        ThrowErrors(game);
        if (run.GameResult != GameResult.Finished)
            throw new InvalidOperationException("The run was lost.");
    }

    private static void Restart(HeadlessHost game, int times)
    {
        for (; times > 0; times--)
        {
            GameManager.Instance!.RestartLevel();
            WaitForPlay(game);
        }
    }

    private static void WaitForPlay(HeadlessHost game)
    {
        bool isOver = game.StepUntil(() => GameManager.Instance?.GameState == GameState.Playing || game.Errors.Count > 0);
        ThrowErrors(game);
        if (!isOver)
            throw new InvalidOperationException("The mission never began.");
    }

    private static void Drive(HeadlessHost game, GameManager run)
    {
        var data = LevelDataManager.Instance.LastLoadedLevelData!;
        var gates = data.Elements.Where(element => element.Key.StartsWith("Waypoint/", StringComparison.Ordinal))
            .SelectMany(element => element.Value).OrderBy(gate => gate.ElementParameters.Require<int>("index"));
        var route = gates.Select(gate => gate.TransformValue.Position).Append(run.FinishMonitor!.Transform.Position);
        var driver = new RouteDriver((Car)run.Vehicle!, [.. route]);
        while (run.GameState != GameState.EndGameScreen)
        {
            if (run.ElapsedTime > Patience)
                throw new InvalidOperationException($"After {Patience} s it is still at {run.Vehicle!.Transform.Position}.");

            if (run.GameState == GameState.Playing)
                driver.Drive();

            game.Step();
        }
    }

    private static void ThrowErrors(HeadlessHost game)
    {
        if (game.Errors.Count > 0)
            throw new InvalidOperationException(game.Errors[0].Text);
    }
}
