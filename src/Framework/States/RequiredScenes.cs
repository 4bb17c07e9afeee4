namespace Velmorin.States;

/// <summary>Counts which scenes are needed by loaded states, and loads and unloads accordingly.</summary>
internal sealed class RequiredScenes(Action scenesWereUpdated)
{
    private readonly Dictionary<string, SceneLoadData> scenes = [];
    private Operation? running;

    public void Lock(IReadOnlyList<string> names)
    {
        for (int i = 0; i < names.Count; i++)
        {
            if (!scenes.TryGetValue(names[i], out var scene))
                scenes[names[i]] = scene = new SceneLoadData(names[i]);

            scene.LastAssignedPriority = i;
            scene.Semaphore.Raise();
        }
    }

    public void Release(IReadOnlyList<string> names)
    {
        foreach (string name in names)
        {
            if (scenes.GetValueOrDefault(name) is not { Semaphore.IsLocked: true } scene)
                continue;

            scene.LastAssignedPriority = SceneLoadData.DefaultPriority;
            scene.Semaphore.Release();
        }
    }

    public void ReleaseAll()
    {
        foreach (var scene in scenes.Values)
            scene.Semaphore.Value = 0;
    }

    /// <summary>Loads what is needed with these scenes on top, then makes one of them the active scene.</summary>
    /// <param name="activeSceneIndex">Negative keeps the active scene as it was.</param>
    public IEnumerator<Wait> LoadNew(IReadOnlyList<string> names, int activeSceneIndex, CumulativeProgress progress)
    {
        Lock(names);
        var previous = Scenes.Active;
        yield return Wait.For(Update(progress, false));

        var wanted = activeSceneIndex >= 0 && activeSceneIndex < names.Count ? Scenes.Get(names[activeSceneIndex]) : null;
        Scenes.Active = wanted ?? (previous is { IsAlive: true, IsLoaded: true } ? previous : Core.Scene);
    }

    /// <summary>Unloads what nobody needs any more, then loads what is missing.</summary>
    public IEnumerator<Wait> Update(CumulativeProgress progress, bool releaseMemoryAfterUnloading)
    {
        Scenes.Active = Core.Scene;
        yield return Wait.Frame;

        // A switch that was broken off leaves its last load behind.
        if (running is { IsDone: false })
            yield return running;

        var leaving = scenes.Values.Where(scene => scene.Semaphore.IsUnlocked)
            .Select(scene => Scenes.Get(scene.Name)).OfType<Scene>().Where(scene => scene != Core.Scene).ToList();
        var unloading = progress.StartSubprogress(0.4f);
        foreach (var scene in leaving)
        {
            Log.InfoFormat("Unloading additive scene {0}", scene.Name);
            yield return Wait.For(Follow(Scenes.Unload(scene), unloading, leaving.Count));
        }

        progress.FinishSubprogress();
        if (releaseMemoryAfterUnloading && leaving.Count > 0)
            yield return Wait.For(Memory.Release());

        progress.Progress += 0.2f;

        var missing = scenes.Values.Where(scene => scene.Semaphore.IsLocked && Scenes.Get(scene.Name) == null)
            .OrderBy(scene => scene.LastAssignedPriority).ToList();
        var loading = progress.StartSubprogress(0.4f);
        foreach (var scene in missing)
        {
            Log.InfoFormat("Loading additive scene {0}", scene.Name);
            yield return Wait.For(Follow(Scenes.Load(scene.Name), loading, missing.Count));
        }

        progress.FinishSubprogress();
        if (missing.Count > 0)
            scenesWereUpdated();
    }

    private IEnumerator<Wait> Follow(Operation operation, CumulativeProgress whole, int count)
    {
        running = operation;
        var part = whole.StartSubprogress(1f / count);
        while (!operation.IsDone)
        {
            part.Progress = operation.Progress;
            yield return Wait.Frame;
        }

        whole.FinishSubprogress();
    }
}
