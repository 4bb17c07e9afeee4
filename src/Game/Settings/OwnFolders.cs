namespace VirovovIror;

/// <summary>
/// What the game has made in the player's folder. He may have chosen one with other things in it, such as his photos or the game of somebody else:
/// those are not its own.
/// </summary>
public static class OwnFolders
{
    /// <summary>A file that lies in the folder of a service which others reach: their names, friends and duels lie there, too, so it stays.</summary>
    public const string MarkOfOthers = "for-others.txt";

    private static readonly IReadOnlyList<string> names = Array.AsReadOnly(
    [
        "cache", "figures", "Ghosts", "logs", "PMLocalConfigs", "PMResources", "PMXmls", "postcards", "Saves", "service", "setups", "shared", "trial",
        "Configuration", "GameConfig", "Garage", "Levels", "LevelState", "Scores", "Statistics", "VehicleSettings" // of older versions
    ]);

    /// <summary>With everything in them.</summary>
    public static void Delete() => Files.DeleteFolders(names.Where(static name => !Files.Exists($"{name}/{MarkOfOthers}")));
}
