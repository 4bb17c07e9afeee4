using System.IO.Compression;

namespace Velmorin;

/// <summary>A pack of files that came after the program: a ZIP file. Whoever opens it closes it.</summary>
public sealed class AssetBundle : IDisposable
{
    private readonly ZipArchive archive;
    private readonly Dictionary<string, ZipArchiveEntry> entries = [];

    /// <exception cref="InvalidDataException">No pack, or a damaged one.</exception>
    public AssetBundle(Stream file)
    {
        archive = new ZipArchive(file, ZipArchiveMode.Read);
        foreach (var entry in archive.Entries)
            entries.TryAdd(entry.FullName.ToLowerInvariant(), entry);
    }

    /// <summary>In small letters, with folders and endings, in the order of the pack.</summary>
    public IReadOnlyList<string> AssetNames => [.. entries.Keys];

    /// <summary>Null when there is no such file.</summary>
    public byte[]? Read(string name)
    {
        if (!entries.TryGetValue(name.ToLowerInvariant(), out var entry))
            return null;

        using var source = entry.Open();
        var content = new MemoryStream();
        source.CopyTo(content);
        return content.ToArray();
    }

    public void Dispose() => archive.Dispose();
}
