using Kerbline.Engine.Drawing;

namespace Kerbline.Plugins.Outside;

/// <summary>Named saves in a folder that another program may share between computers. A name that would leave the folder is refused.</summary>
public static class SavedGames
{
    /// <summary>Among the player's files.</summary>
    public const string Folder = "shared";

    private const string Ending = ".save", CoverEnding = ".png";

    /// <summary>In alphabetical order.</summary>
    public static IReadOnlyList<string> Names => [.. Files.List(Folder, "*" + Ending).Select(path => Path.GetFileNameWithoutExtension(path)!)];

    /// <summary>The old one stays until the new one is complete.</summary>
    /// <param name="name">Letters, digits, "-" and "_".</param>
    /// <param name="data">Whatever the caller keeps.</param>
    /// <param name="cover">For whoever chooses among several.</param>
    public static bool Save(string name, byte[] data, Picture? cover = null)
    {
        if (PlaceOf(name) is not { } place)
            return false;

        string coverPlace = PlaceOf(name, CoverEnding)!;
        if (cover != null)
            Files.Write(coverPlace, cover.ToPng());
        else
            Files.Delete(coverPlace); // it showed something else

        Files.Write(place, data);
        return true;
    }

    /// <summary>Null: it was saved without one.</summary>
    public static Picture? CoverOf(string name) =>
        PlaceOf(name, CoverEnding) is { } place && Files.Read(place) is { } picture ? Picture.Decode(picture) : null;

    /// <summary>When it was saved. Null: there is none.</summary>
    public static DateTime? TimeOf(string name) => PlaceOf(name) is { } place ? Files.TimeOf(place) : null;

    /// <summary>Null: there is none.</summary>
    public static byte[]? Load(string name) => PlaceOf(name) is { } place ? Files.Read(place) : null;

    public static bool Delete(string name)
    {
        if (PlaceOf(name) is not { } place || !Files.Delete(place))
            return false;

        Files.Delete(PlaceOf(name, CoverEnding)!);
        return true;
    }

    private static string? PlaceOf(string name, string ending = Ending) =>
        name.Length is > 0 and <= 64 && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_') ? $"{Folder}/{name}{ending}" : null;
}
