namespace PM;

/// <param name="Title">Shown as it is written here.</param>
/// <param name="Artist">Likewise; empty for a station of the network.</param>
/// <param name="Source">Key of a sound, or an address of the web.</param>
public sealed record Song(string Title, string Artist, string Source)
{
    /// <summary>For a display.</summary>
    public string Name => Artist == "" ? Title : $"{Artist}: {Title}";
}
