namespace Kerbline.Engine;

/// <summary>The files that came with the game, by path without extension.</summary>
internal sealed class PackageFiles
{
    private readonly string folder;
    private readonly SortedDictionary<string, List<string>> files = new(StringComparer.Ordinal);

    public PackageFiles(string folder)
    {
        this.folder = folder;
        if (!Directory.Exists(folder))
            return;

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            string path = name[..^Path.GetExtension(name).Length];
            if (!files.TryGetValue(path, out var group))
                files[path] = group = [];

            group.Add(name);
        }
    }

    /// <summary>In ordinal order.</summary>
    public IEnumerable<string> Paths => files.Keys;

    /// <summary>The full name of the first file at this path with one of the endings; all endings will do when there are none.</summary>
    public string? Find(string path, string[] endings)
    {
        var group = files.GetValueOrDefault(path);
        string? name = group?.Find(name => endings.Length == 0 || endings.Contains(Path.GetExtension(name).ToLowerInvariant()));
        return name == null ? null : Path.Combine(folder, name);
    }
}
