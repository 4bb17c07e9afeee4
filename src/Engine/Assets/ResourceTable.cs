using Kerbline.Engine.Interface;

namespace Kerbline.Engine;

/// <summary>All resources of one run: those made by code, and the packaged files that were wanted so far.</summary>
internal sealed class ResourceTable
{
    private readonly SortedDictionary<string, List<Resource>> resources = new(StringComparer.Ordinal);
    private int sceneLoads;

    public ResourceTable()
    {
        Scenes.SceneLoaded += _ => sceneLoads++;
        Add("Arial.ttf", typeof(Font), () => Font.Default); // known under this name in stored data
    }

    public PackageFiles Files { get; } = new(Engine.Files.PackageFolder);

    public Resource Add(string path, Type type, Func<object?> build)
    {
        if (!resources.TryGetValue(path, out var group))
            resources[path] = group = [];

        group.RemoveAll(other => other.Type == type);
        var resource = new Resource(path, type, build);
        group.Add(resource);
        return resource;
    }

    public object? Load(string path, Type wanted) =>
        FindMade(path, wanted) ?? FindFile(path, wanted)?.Get(sceneLoads);

    /// <summary>Null when there is no such file.</summary>
    public Resource? FindFile(string path, Type wanted)
    {
        if (FileKind.Of(wanted) is not { } kind || Files.Find(path, kind.Endings) is not { } file)
            return null;

        return Add(path, wanted, () => kind.Decode(path, File.ReadAllBytes(file)));
    }

    /// <summary>In ordinal order.</summary>
    public IEnumerable<string> Paths(string folder, Type wanted)
    {
        string start = folder == "" ? "" : folder.TrimEnd('/') + "/";
        var made = resources.Where(entry => entry.Value.Any(resource => wanted.IsAssignableFrom(resource.Type))).Select(entry => entry.Key);
        var packaged = FileKind.Of(wanted) is { } kind ? Files.Paths.Where(path => Files.Find(path, kind.Endings) != null) : [];
        return made.Union(packaged).Where(path => path.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal);
    }

    /// <summary>Templates stay: copies may be wanted at any moment, and they are small.</summary>
    public void ForgetUnused()
    {
        foreach (var resource in resources.Values.SelectMany(group => group))
        {
            if (resource.LastUse < sceneLoads && resource.Type != typeof(SceneObject))
                resource.Forget();
        }
    }

    /// <summary>Among resources made by code, and files that were loaded before.</summary>
    public object? FindMade(string path, Type wanted)
    {
        if (!resources.TryGetValue(path, out var group))
            return null;

        return group.Find(resource => wanted.IsAssignableFrom(resource.Type))?.Get(sceneLoads);
    }
}
