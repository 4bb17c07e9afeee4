using VirovovIror;
using VirovovIror.Gameplay;

namespace TarvoGhost;

/// <summary>Where recorded drives lie: the player's own best ones in his folder, those that belong to a level in the package.</summary>
public static class GhostFiles
{
    private const string packaged = "Ghosts/GhostsFiles/";
    private const string ending = ".bin";

    public static string Folder => Path.Combine(Files.UserFolder, "Ghosts");

    /// <summary>Of the mission that is chosen now.</summary>
    /// <param name="difficulty">Null: one drive serves for all difficulties and vehicles.</param>
    public static string NameFor(string? difficulty)
    {
        string pack = GameplaySettings.MissionPack.Value?.PackName ?? "", mission = GameplaySettings.Mission.Value?.missionName ?? "";
        string name = difficulty == null ? $"ghost_{pack}_{mission}"
            : $"ghost_{difficulty}_{pack}_{GameplaySettings.VehicleId.Value}_{mission}";
        return string.Concat(name.Select(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or ' ' ? letter : '-'));
    }

    /// <summary>Of each drive that was recorded here, in bytes.</summary>
    public static IReadOnlyList<long> OwnSizes() => [.. Files.List(Folder).Select(path => new FileInfo(path).Length)];

    public static byte[]? ReadPackaged(string name) => Assets.Bytes(packaged + name);

    public static byte[]? ReadOwn(string name) => Files.Read(PathOf(name));

    public static void WriteOwn(string name, byte[] drive) => Files.WriteLater(PathOf(name), drive);

    private static string PathOf(string name) => Path.Combine(Folder, name + ending);
}
