namespace Kerbline.Content.Sceneries.Map;

/// <summary>A street that players know by its name: on the map, and in the list of their next turns.</summary>
/// <param name="TextKey">Of its name.</param>
/// <param name="Roads">Numbers of its roads.</param>
/// <param name="Written">Those over which the map writes the name.</param>
internal sealed record StreetName(string TextKey, int[] Roads, params int[] Written)
{
    private static readonly StreetName[] halvesk =
    [
        new("streetCanal", [0, 1, 2, 3], 3), new("streetStation", [4, 5, 6, 7], 5, 7), new("streetLake", [8, 9, 10, 11], 11),
        new("streetBell", [12, 13], 13), new("streetNorth", [14, 15], 15), new("streetElm", [16, 17, 18, 19], 17),
        new("streetHill", [20, 21, 22, 23], 21), new("streetMill", [24, 25, 26, 27], 27), new("streetMain", [28, 29, 30, 31], 28, 30),
        new("streetPark", [32, 33, 35], 33), new("streetEast", [36, 37, 38, 39], 37)
    ];

    private static readonly StreetName[] lakeSide =
    [
        new("streetChurch", [3, 4], 4), new("streetMarket", [5, 6], 6), new("streetLakeRoad", [7, 8], 8), new("streetForest", [9, 10], 9),
        new("streetMillRoad", [11, 12], 12), new("streetFarmRoad", [13, 14, 15], 13), new("streetQuarry", [16, 17], 16)
    ];

    private static readonly StreetName[] tavoren =
    [
        new("streetQuay", [0, 1, 2, 3, 4], 1, 4), new("streetSail", [5, 6, 7, 8, 9], 7), new("streetMarket", [10, 11, 12, 13, 14], 11, 14),
        new("streetOpera", [15, 16, 17, 18, 19], 17), new("streetLantern", [20, 21, 22, 23, 24], 22), new("streetGarden", [25, 26, 27, 28, 29], 27),
        new("streetNorth", [30, 31, 32, 33, 34], 33), new("streetTerminal", [35, 36, 37, 38, 39, 40], 37), new("streetOldPort", [41, 42, 43, 44, 45, 46], 42, 45),
        new("streetDome", [47, 48, 49, 50, 51, 52], 49), new("streetGrand", [53, 54, 55, 56, 57, 58], 54, 57), new("streetGallery", [59, 60, 61, 62, 63, 64], 60, 63),
        new("streetHarbour", [65, 66, 67, 68, 69, 70], 67), new("streetBridge", [71, 72, 73, 74], 72)
    ];

    private static readonly StreetName[] docks =
    [
        new("streetQuay", [0, 1, 2], 1), new("streetDock", [3, 4, 5], 4), new("streetCity", [6, 7, 8], 7), new("streetWestGate", [9, 10], 10),
        new("streetCrane", [11, 12], 12), new("streetScales", [13, 14], 14), new("streetEastGate", [15, 16], 16)
    ];

    private static readonly StreetName[] winterHills =
    [
        new("streetPromenade", [0, 1], 1), new("streetHigh", [2, 3], 3), new("streetBaker", [4], 4), new("streetChurch", [5], 5), new("streetFir", [6], 6),
        new("streetLakeRoad", [7, 8, 9, 10, 11], 7, 9, 11), new("streetIce", [12], 12), new("streetPass", [13, 14, 15], 13, 15)
    ];

    /// <param name="plan">Name of the town's plan.</param>
    public static StreetName[] In(string plan) => plan switch
    {
        "Halvesk" => halvesk,
        "LakeSide" => lakeSide,
        "Tavoren" => tavoren,
        "TavorenDocks" => docks,
        "WinterHills" => winterHills,
        _ => []
    };

    /// <summary>The key of a road's name; empty when it has none.</summary>
    public static string Of(string plan, int road) => In(plan).FirstOrDefault(street => street.Roads.Contains(road))?.TextKey ?? "";
}
