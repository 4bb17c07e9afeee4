using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Plots;

/// <summary>How a zone's land is cut up. Metres.</summary>
/// <param name="Corner">Length of a corner plot along both streets; 0: there are none.</param>
/// <param name="CutOff">Of the corner itself, so that people can walk round it.</param>
internal sealed record PlotForm(float LeastWidth, float MostWidth, float Depth, float Corner, float CutOff)
{
    /// <summary>Null: nothing is built there.</summary>
    public static PlotForm? Of(Zone zone) => zone switch
    {
        Zone.Downtown => new(14, 23, 13, 17, 1),
        Zone.Centre => new(22, 32, 20, 27, 1),
        Zone.Housing => new(17, 21, 26, 26, 4),
        Zone.Industry => new(38, 50, 40, 0, 0),
        _ => null
    };
}
