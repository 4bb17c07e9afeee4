namespace Kerbline.Engine;

/// <summary>Builds one scene, over several frames or at once.</summary>
internal sealed class SceneLoad : Operation<Scene>
{
    /// <summary>Milliseconds of one frame that a load takes, so that the loading picture keeps moving.</summary>
    private const double shareOfFrame = 12;

    private readonly SceneTable table;
    private readonly SceneBuilder? build;
    private readonly Scene scene;
    private readonly bool additive;

    public SceneLoad(string name, bool additive, SceneTable table)
    {
        this.table = table;
        this.additive = additive;
        scene = new Scene(name);
        if (table.Builders.TryGetValue(name, out build))
            return;

        Journal.Error($"There is no scene \"{name}\".");
        Fail(new KeyNotFoundException($"There is no scene \"{name}\"."));
    }

    public IEnumerator<Wait> RunInFrames()
    {
        if (!additive)
        {
            foreach (var other in table.Loaded.ToArray())
                yield return Scenes.Unload(other);
        }

        using var steps = new BuilderSteps(build!, scene, table);
        var share = new FrameShare(shareOfFrame);
        while (Advance(steps))
        {
            if (!share.IsUsedUp())
                continue;

            yield return Wait.Frame;
            share.Renew();
        }
    }

    public void RunNow()
    {
        if (IsDone)
            return;

        if (!additive)
        {
            foreach (var other in table.Loaded.ToArray())
                Scenes.UnloadNow(other);
        }

        using var steps = new BuilderSteps(build!, scene, table);
        while (Advance(steps))
            MainThread.Advance(); // results of work beside the game
    }

    /// <summary>False at the end, good or bad.</summary>
    private bool Advance(BuilderSteps steps)
    {
        try
        {
            if (steps.MoveNext())
            {
                Report(steps.Progress);
                return true;
            }
        }
        catch (Exception exception)
        {
            Journal.Error(exception, scene);
            while (scene.Roots.Count > 0)
                World.DestroyNow(scene.Roots[^1]);

            scene.End();
            Fail(exception);
            return false;
        }

        table.Join(scene);
        scene.Wake();
        Scenes.TellLoaded(scene);
        Finish(scene);
        return false;
    }
}
