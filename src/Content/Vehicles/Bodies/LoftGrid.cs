namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>How finely a loft is divided. The simpler level takes fewer rows and columns of the same surface.</summary>
/// <param name="Rows">Of the finest level, 0 to 1.</param>
/// <param name="Deck">Rows beyond the upper edge, as shares of the way to the centre line.</param>
/// <param name="Columns">Along the side.</param>
/// <param name="SimpleRows">Of the simpler level.</param>
internal sealed record LoftGrid(double[] Rows, double[] Deck, int Columns, double[] SimpleRows)
{
    private static readonly double[][] front =
        [[0, 0.3, 0.55, 0.74, 0.87, 0.95, 0.99], [0, 0.5, 0.8, 0.95]];

    public (float[] Rows, float[] Stations) At(int level)
    {
        double[] rows = level == 0 ? Rows : SimpleRows, deck = level == 0 ? Deck : [0.3, 1];
        int columns = level == 0 ? Columns : (Columns + 1) / 2;
        var stations = new List<float>(front[level].Select(share => (float)share));
        for (int i = 0; i < columns; i++) stations.Add(1 + (float)i / (columns - 1));
        stations.AddRange(front[level].Reverse().Select(share => (float)(3 - share)));
        return ([.. rows.Concat(deck.Select(share => 1 + share)).Select(row => (float)row)], [.. stations]);
    }
}
