namespace VirovovIror.Gameplay;

/// <summary>The scenery's scene round the level. It stays as long as levels ask for the same one.</summary>
/// <param name="levelScene">Where the level's own things lie.</param>
internal sealed class SceneryStage(Scene levelScene)
{
    private Operation<Scene>? loading;

    /// <summary>Null while none stands.</summary>
    public string? Name { get; private set; }

    /// <summary>New things belong to the level now. The sky stays as it is.</summary>
    public void EnterLevel()
    {
        if (Standing is { } scenery)
            levelScene.Surroundings = scenery.Surroundings;

        Scenes.Active = levelScene;
    }

    /// <summary>The scenery gives sky and light from now on, and takes what is made at run time.</summary>
    public void EnterScenery()
    {
        if (Standing is { } scenery)
            Scenes.Active = scenery;
    }

    /// <summary>Does nothing when that scenery stands already.</summary>
    /// <param name="name">Without the scene's prefix.</param>
    /// <param name="unloaded">Told between the old scenery and the new one.</param>
    /// <exception cref="LevelProblem">There is no such scenery, or it cannot be built.</exception>
    public IEnumerator<Wait> Change(string name, Action unloaded)
    {
        if (name == Name && Standing != null)
            yield break;

        var old = Standing ?? Scenes.Get(SceneNames.SceneryPrefix + name);
        Name = null;
        levelScene.Surroundings = null;
        yield return Scenes.Unload(old);
        unloaded();

        string scene = SceneNames.SceneryPrefix + name;
        if (!Scenes.IsRegistered(scene))
            throw new LevelProblem(LevelProblem.NoScenery, $"There is no scenery \"{name}\".");

        loading = Scenes.Load(scene);
        while (!loading.IsDone)
        {
            Core.UI.DefinedWindows.LoadingWindow.LoadingProgress = loading.Progress;
            yield return Wait.Frame;
        }

        if (loading.Error != null)
            throw new LevelProblem(LevelProblem.NoScenery, $"The scenery \"{name}\" cannot be built.");

        loading = null;
        Name = name;
        EnterLevel();
    }

    /// <summary>Takes the scenery down over some frames, also one that is still being built.</summary>
    public Operation Close()
    {
        ForgetLoading();
        var scene = Standing;
        Name = null;
        return Scenes.Unload(scene);
    }

    /// <summary>The same within this call, for the end of the level's scene.</summary>
    public void CloseNow()
    {
        ForgetLoading();
        Scenes.UnloadNow(Standing);
        Name = null;
    }

    private void ForgetLoading()
    {
        if (loading is { IsDone: false })
            loading.Done += static load => Scenes.Unload(((Operation<Scene>)load).Result);

        loading = null;
    }

    private Scene? Standing => Name == null ? null : Scenes.Get(SceneNames.SceneryPrefix + Name);
}
