using DataManagement;
using PluginAgents;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.States;
using VirovovIror.UI;

namespace VirovovIror.Levels;

/// <summary>
/// Keeps the states of things such as collected coins, one record for each mission of a pack, beside the purse that the coins went into.
/// Things register when they start and leave when they are destroyed. Saved when a run is paused, restarted or over, and before another
/// mission's states come.
/// </summary>
public class PersistentLevelStateManager : DocsDataManager
{
    private const string folder = "LevelState/";

    /// <summary>Another name of the pause window.</summary>
    private const string pauseMenu = "PauseMenu";

    private readonly List<IPersistentLevelObject> persistentObjects = [];

    /// <summary>What is not saved yet, by id.</summary>
    private readonly Dictionary<string, object?> changes = [];
    private PersistentLevelState? state;
    private string path = "";

    public PersistentLevelStateManager()
    {
        GameManager.InstanceInit += Listen;
        if (GameManager.Instance != null)
            Listen();

        Core.UI.WindowShown += HandleWindowShown;
        Core.BehaviourHost.ApplicationQuit += Save;
        CloudSave.LoadCompleteHandler += TakeShared;
    }

    /// <summary>Made by the first thing that needs it.</summary>
    public static PersistentLevelStateManager Instance => instance.Value;

    /// <summary>Tells the thing its stored state at once.</summary>
    public void RegisterClient(IPersistentLevelObject persistentObject)
    {
        TakeCurrentMission();
        persistentObjects.Add(persistentObject);
        persistentObject.SetObjectState(GetEntry(persistentObject).ObjectState);
        persistentObject.StateChanged += HandleStateChanged;
    }

    public void RemoveClient(IPersistentLevelObject persistentObject)
    {
        if (persistentObjects.Remove(persistentObject))
            persistentObject.StateChanged -= HandleStateChanged;
    }

    /// <summary>Null for an unknown id, too.</summary>
    public object? GetObjectState(string persistentObjectGUID) => Find(persistentObjectGUID)?.ObjectState;

    /// <summary>Of any mission. A missing or unreadable record gives an empty one.</summary>
    public static PersistentLevelState LoadLevelState(string levelName, string levelGroup) => Instance.Load(PathOf(levelName, levelGroup));

    /// <summary>Writes what has changed in the running mission.</summary>
    public void Save()
    {
        if (changes.Count == 0 || path == "" || state == null)
            return;

        changes.Clear();
        SaveData(path, state);
    }

    /// <summary>Empty for names that cannot be files.</summary>
    private static string PathOf(string levelName, string levelGroup) =>
        StoredNames.ArePlain(levelName, levelGroup) ? $"{folder}{levelName}_{levelGroup}" : "";

    private PersistentLevelState Load(string path)
    {
        if (path == "" || LoadData<PersistentLevelState>(path) is not { } stored)
            return new PersistentLevelState();

        stored.ObjectsState.RemoveAll(entry => entry == null); // a damaged record may have gaps
        return stored;
    }

    /// <summary>Each mission keeps its own states.</summary>
    private void TakeCurrentMission()
    {
        string mission = GameplaySettings.Mission.Value?.missionName ?? "";
        string current = PathOf(mission, GameplaySettings.MissionPack.Value?.PackName ?? "");
        if (state != null && path == current)
            return;

        Save();
        path = current;
        state = Load(path);
    }

    private PersistentObjectState? Find(string id) => state?.ObjectsState.Find(entry => entry.ObjectGUID == id);

    private PersistentObjectState GetEntry(IPersistentLevelObject thing)
    {
        if (Find(thing.ElementGUID) is not { } entry)
            state!.ObjectsState.Add(entry = new PersistentObjectState { ObjectGUID = thing.ElementGUID });

        return entry;
    }

    private void HandleStateChanged(IPersistentLevelObject persistentObject, object? newState)
    {
        if (Find(persistentObject.ElementGUID) is { } entry)
            entry.ObjectState = changes[entry.ObjectGUID] = newState;
    }

    /// <summary>The saved states may be those of another computer now, also during a run, whose end would write over them.</summary>
    private void TakeShared()
    {
        state = persistentObjects.Count > 0 ? Load(path) : null;
        foreach (var thing in persistentObjects)
        {
            var entry = GetEntry(thing);
            if (changes.TryGetValue(entry.ObjectGUID, out object? latest))
                entry.ObjectState = latest;
            else
                thing.SetObjectState(entry.ObjectState);
        }
    }

    private void Listen()
    {
        var level = GameManager.Instance!;
        level.GameFinished += Save;
        level.GameRestart += Save;
    }

    private void HandleWindowShown(IWindow window)
    {
        if (window.Key is WindowKeys.Pause or pauseMenu && Core.States.Active.Key == StateKeys.Gameplay)
            Save();
    }

    private static readonly PerRun<PersistentLevelStateManager> instance = new(() => new());
}
