namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>
/// A soft swelling or hollow in a loft: haunches over the wheels, waists between them, domes of bonnets.
/// </summary>
/// <param name="Z">Its middle.</param>
/// <param name="Across">Height of the middle on the flanks; on the deck, the distance from the centre line.</param>
/// <param name="Length">From the middle to its end, along z.</param>
/// <param name="Width">From the middle to its end, the other way.</param>
/// <param name="Out">Metres; negative ones go inwards.</param>
internal readonly record struct Bulge(double Z, double Across, double Length, double Width, double Out)
{
    public float At(float z, float across)
    {
        float along = Part((z - (float)Z) / (float)Length), side = Part((across - (float)Across) / (float)Width);
        return along * side * (float)Out;
    }

    private static float Part(float distance)
    {
        float rest = MathF.Max(1 - distance * distance, 0);
        return rest * rest;
    }
}
