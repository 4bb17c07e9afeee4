namespace Kerbline.Plugins.Outside;

/// <summary>Named saves in a folder that another program may share between computers. A name that would leave the folder is refused.</summary>
public static class SavedGames
{
    /// <summary>Among the player's files.</summary>
    public const string Folder = "shared";

    private const string Ending = ".save";

    /// <summary>In alphabetical order.</summary>
    public static IReadOnlyList<string> Names => [.. Files.List(Folder, "*" + Ending).Select(path => Path.GetFileNameWithoutExtension(path)!)];

    /// <summary>The old one stays until the new one is complete.</summary>
    public static bool Save(string name, byte[] data)
    {
        if (PlaceOf(name) is not { } place)
            return false;

        Files.Write(place, data);
        return true;
    }

    /// <summary>Null: there is none.</summary>
    public static byte[]? Load(string name) => PlaceOf(name) is { } place ? Files.Read(place) : null;

    public static bool Delete(string name) => PlaceOf(name) is { } place && Files.Delete(place);

    private static string? PlaceOf(string name) =>
        name.Length is > 0 and <= 64 && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_') ? $"{Folder}/{name}{Ending}" : null;
}
