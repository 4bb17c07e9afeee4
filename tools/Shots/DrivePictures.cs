using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Controls;
using VirovovIror.Gameplay;

namespace Kerbline.Shots;

/// <summary>What the player of a mission sees every few seconds, driven by the scripted driver.</summary>
public static class DrivePictures
{
    /// <param name="mission">"pack/mission".</param>
    /// <param name="folder">Gets files that are named by their second of the level.</param>
    /// <param name="interval">Seconds between two pictures.</param>
    /// <param name="seed">Decides what traffic there is.</param>
    /// <param name="again">The mission has been won before: that drive is seen beside this one.</param>
    /// <returns>The program's exit code.</returns>
    public static int Draw(string mission, string folder, float interval, int seed, bool again)
    {
        Directory.CreateDirectory(folder);
        using var run = new DrivenLevel(mission, pictures: true, seed);
        if (again)
        {
            run.Drive();
            run.Change(mission, seed);
            DriverSwitches.Engine(); // the clock runs, and he sees himself drive ahead
            run.Game.StepSeconds(3);
        }

        double next = 0;
        string name = "";
        Operation<Picture>? waiting = null;
        run.Game.StageBegins += stage =>
        {
            if (stage != FrameStage.Drawing)
                return;

            if (waiting is { IsDone: true })
            {
                File.WriteAllBytes(Path.Combine(folder, name), waiting.Result!.ToPng());
                waiting = null;
            }

            if (Clock.Now < next)
                return;

            next = Clock.Now + interval;
            name = $"{GameManager.Instance?.ElapsedTime ?? 0:000.0}.png";
            waiting = Screenshots.Take();
        };
        run.Drive();
        run.Game.Step();
        foreach (string mishap in run.Mishaps)
            Console.WriteLine(mishap);

        Console.WriteLine($"{run.Stars} stars, {run.Points} points, {run.Time:0.0} s");
        return run.IsWon && run.Errors.Count == 0 ? 0 : 1;
    }
}
