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

    /// <param name="plan">Name of the town's plan.</param>
    public static StreetName[] In(string plan) => plan switch { "Halvesk" => halvesk, "LakeSide" => lakeSide, _ => [] };

    /// <summary>The key of a road's name; empty when it has none.</summary>
    public static string Of(string plan, int road) => In(plan).FirstOrDefault(street => street.Roads.Contains(road))?.TextKey ?? "";
}
