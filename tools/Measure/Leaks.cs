using Kerbline.Content.Measures;
using Kerbline.Content.Showroom;
using Kerbline.Engine.Hosting;

namespace Kerbline.Measure;

/// <summary>Memory that stays when a thing is shown and taken away again and again. Near 0 is good.</summary>
internal static class Leaks
{
    private const int Rounds = 10;

    [Example("showroom", "memory that stays each time the thing is shown and taken away")]
    public static IEnumerable<Figure> Measure(string name)
    {
        using var game = Stage.Open(name, pictures: true);
        ShowAgain(game, name);
        var (managed, whole) = Memory();
        for (int round = 0; round < Rounds; round++)
            ShowAgain(game, name);

        var (managedAfter, wholeAfter) = Memory();
        yield return new Figure("leak.objects", (managedAfter - managed) / 1024.0 / Rounds, "KiB/round");
        yield return new Figure("leak.process", (wholeAfter - whole) / 1024.0 / Rounds, "KiB/round");
    }

    private static void ShowAgain(HeadlessHost game, string name)
    {
        foreach (var scene in Scenes.Loaded.ToArray())
            Scenes.UnloadNow(scene);

        var unloading = Assets.UnloadUnused();
        game.StepUntil(() => unloading.IsDone);
        var showing = FrameTasks.Run(Showpieces.Find(name)!.Show());
        game.StepUntil(() => showing.IsDone);
        game.Step(10);
    }

    private static (long Managed, long Whole) Memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return (GC.GetTotalMemory(forceFullCollection: true), Environment.WorkingSet);
    }
}
