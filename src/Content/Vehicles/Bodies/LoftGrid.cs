namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>How finely a loft is divided. Distant levels take fewer rows and columns of the same surface.</summary>
/// <param name="Rows">Of the finest level, 0 to 1.</param>
/// <param name="Deck">Rows beyond the upper edge, as shares of the way to the centre line.</param>
/// <param name="Columns">Along the side.</param>
/// <param name="MiddleRows">Of level 1.</param>
/// <param name="FarRows">Of level 2.</param>
internal sealed record LoftGrid(double[] Rows, double[] Deck, int Columns, double[] MiddleRows, double[] FarRows)
{
    private static readonly double[][] front =
        [[0, 0.3, 0.55, 0.74, 0.87, 0.95, 0.99], [0, 0.5, 0.8, 0.95], [0, 0.6, 0.92], [0, 0.85]];

    public (float[] Rows, float[] Stations) At(int level, double crease)
    {
        double[] rows = level switch
        {
            0 => Rows,
            1 => MiddleRows,
            2 => FarRows,
            _ => crease > 0 ? [0, crease, 1] : [0, 1]
        };
        double[] deck = level switch { 0 => Deck, 1 => [0.3, 1], _ => [1] };
        int columns = level switch { 0 => Columns, 1 => (Columns + 1) / 2, 2 => 6, _ => 5 };
        var stations = new List<float>(front[level].Select(share => (float)share));
        for (int i = 0; i < columns; i++) stations.Add(1 + (float)i / (columns - 1));
        stations.AddRange(front[level].Reverse().Select(share => (float)(3 - share)));
        return ([.. rows.Concat(deck.Select(share => 1 + share)).Select(row => (float)row)], [.. stations]);
    }
}
