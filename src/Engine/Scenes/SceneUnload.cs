namespace Kerbline.Engine;

/// <summary>Destroys all objects of one scene, over several frames or at once.</summary>
internal sealed class SceneUnload : Operation
{
    /// <summary>Milliseconds of one frame that it takes.</summary>
    private const double shareOfFrame = 8;

    private readonly SceneTable table;
    private readonly Scene? scene;
    private readonly int rootsAtStart;

    public SceneUnload(Scene? scene, SceneTable table)
    {
        this.table = table;
        this.scene = scene;
        if (scene is not { IsAlive: true, IsLoaded: true })
        {
            Finish();
            return;
        }

        rootsAtStart = scene.Roots.Count;
        table.BeginUnload(scene);
    }

    public IEnumerator<Wait> RunInFrames()
    {
        var share = new FrameShare(shareOfFrame);
        while (Advance())
        {
            if (!share.IsUsedUp())
                continue;

            yield return Wait.Frame;
            share.Renew();
        }
    }

    public void RunNow()
    {
        while (Advance())
        {
        }
    }

    private bool Advance()
    {
        if (scene!.Roots.Count > 0)
        {
            World.DestroyNow(scene.Roots[^1]);
            Report(1 - scene.Roots.Count / (float)Math.Max(rootsAtStart, 1));
            return true;
        }

        table.EndUnload(scene);
        Scenes.TellUnloaded(scene);
        scene.End();
        Finish();
        return false;
    }
}
