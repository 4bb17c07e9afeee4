using DataManagement;

namespace VirovovIror.Levels;

/// <summary>Places the things that belong to a scenery and stay through all its levels.</summary>
public class SceneryDataManager : BinaryResourcesDataManager
{
    public const string sceneriesResourceFolder = "Sceneries";
    public const string elementsResourcePath = "Prefabs/Common/";

    private readonly List<NestedLevelElement> currentLevelElements = [];

    public static SceneryDataManager Instance => instance.Value;

    /// <summary>Placed by the last load, in order of placing.</summary>
    public IReadOnlyList<NestedLevelElement> CurrentLevelElements => currentLevelElements;

    public event Action? SceneryLoadingStarted;

    public event Action? SceneryLoadingFinished;

    /// <summary>Null when there is no readable record; nothing is changed then.</summary>
    public ScenerySettings? LoadScenery(string sceneryName)
    {
        Log.InfoFormat("Loading Scenery {0}", sceneryName);
        return LoadScenery(GetSceneryData(sceneryName));
    }

    /// <summary>Takes down all elements of sceneries and places these.</summary>
    public ScenerySettings? LoadScenery(SceneryData? sceneryData)
    {
        if (sceneryData == null)
            return null;

        SceneryLoadingStarted?.Invoke();
        ClearElements();
        foreach (var (path, records) in sceneryData.Elements)
        {
            if (CreateElementInstance(path) is not { } template)
            {
                Log.WarningFormat("Element type from scenery data does not exist: {0}", path);
                continue;
            }

            foreach (var record in records)
                LoadSceneryElement(record, template, path);
        }

        SceneryLoadingFinished?.Invoke();
        return sceneryData.Settings;
    }

    public SceneryData? GetSceneryData(string sceneryName)
    {
        var data = StoredNames.ArePlain(sceneryName) ? LoadData<SceneryData>($"{sceneriesResourceFolder}/{sceneryName}") : null;
        if (data != null)
            data.Settings.Name = sceneryName;

        return data;
    }

    /// <summary>On active objects of all loaded scenes.</summary>
    public NestedLevelElement[] GetAllElements() => World.FindAll<NestedLevelElement>();

    public void ClearElements()
    {
        currentLevelElements.Clear();
        foreach (var element in GetAllElements())
            World.DestroyNow(element.Object);
    }

    /// <summary>The template; null when there is none.</summary>
    public NestedLevelElement? CreateElementInstance(string elementPath)
    {
        if (Assets.Load<SceneObject>(elementsResourcePath + elementPath) is { } template)
            return template.Get<NestedLevelElement>();

        Log.Warning("Scenery element not found");
        return null;
    }

    public NestedLevelElement LoadSceneryElement(LevelElementSerializable element, NestedLevelElement currentElementInstace,
        string elementPath)
    {
        var copy = World.Copy(currentElementInstace);
        copy.ElementSerializable = element;
        copy.Object.Name = currentElementInstace.Object.Name;
        copy.elementPath = elementPath;
        currentLevelElements.Add(copy);
        return copy;
    }

    /// <summary>At the end of the frame.</summary>
    public void DestroySceneryElement(NestedLevelElement element)
    {
        currentLevelElements.Remove(element);
        World.Destroy(element.Object);
    }

    public string[] GetSceneryList() => [.. Assets.Paths<byte[]>(sceneriesResourceFolder).Select(path => path.Split('/')[^1])];

    private static readonly PerRun<SceneryDataManager> instance = new(() => new());
}
