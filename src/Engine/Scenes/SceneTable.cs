namespace Kerbline.Engine;

/// <summary>The scenes of one run.</summary>
internal sealed class SceneTable
{
    private readonly List<Scene> loaded = [];
    private readonly List<Scene> searched = [];
    private Scene active;
    private Scene? placeholder;

    public SceneTable()
    {
        Kept.Wake();
        searched.Add(Kept);
        active = Create("");
    }

    public Dictionary<string, SceneBuilder> Builders { get; } = [];

    public IReadOnlyList<Scene> Loaded => loaded;

    public IReadOnlyList<Scene> Searched => searched;

    public Scene Kept { get; } = new("Kept");

    public Scene Asleep { get; } = new("Asleep");

    /// <summary>The scene whose builder is working right now.</summary>
    public Scene? Building { get; set; }

    public Scene Active { get => active; set => active = value; }

    public Scene Create(string name)
    {
        var scene = new Scene(name);
        scene.Wake();
        Join(scene);
        return scene;
    }

    public void Join(Scene scene)
    {
        scene.IsLoaded = true;
        loaded.Add(scene);
        searched.Add(scene);
        World.NoteArrival();
        if (placeholder == null || placeholder == scene)
            return;

        // It only filled the gap after the last scene had gone.
        var filler = placeholder;
        placeholder = null;
        active = active == filler ? scene : active;
        if (filler.Roots.Count == 0)
            Scenes.UnloadNow(filler);
    }

    /// <summary>Its objects still live; searches find them until they are destroyed.</summary>
    public void BeginUnload(Scene scene)
    {
        scene.IsLoaded = false;
        loaded.Remove(scene);
        if (active == scene)
            active = loaded.Count > 0 ? loaded[^1] : placeholder = Create("");
    }

    public void EndUnload(Scene scene) => searched.Remove(scene);
}
