namespace VirovovIror.Levels;

/// <summary>Scenes that may come in packs of their own instead of with the program.</summary>
public static class ScenesInBundles
{
    public static IReadOnlyList<string> names { get; } =
    [
        "game_LasVegas", "game_NewYorkTimesSquare", "game_WinterHills", "game_Halvesk", "game_LakeSide", "game_DrivingLicenseNight", "game_DrivingLicense",
        "garage", "garage_Low"
    ];
}
