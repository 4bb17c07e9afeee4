using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Plots;

/// <summary>Land for one building. Downtown the building covers all of it.</summary>
/// <param name="Corners">Anticlockwise from above, convex. The first edge is the main front.</param>
/// <param name="Edges">What each edge borders on; edge i runs from corner i to the next.</param>
/// <param name="Height">Of the ground.</param>
/// <param name="Seed">For everything that chance decides about the building.</param>
public sealed record Plot(Zone Zone, IReadOnlyList<Vector2> Corners, IReadOnlyList<PlotEdge> Edges, float Height, int Seed)
{
    /// <summary>Of the car park before it; a well-known house shows it.</summary>
    public string Name { get; init; } = "";

    /// <summary>It stands where two streets meet.</summary>
    public bool IsCorner => Corners.Count > 4;
}

public enum PlotEdge
{
    Street,
    /// <summary>Yards, gardens and car parks: seen, but no shops.</summary>
    Open,
    /// <summary>Wall to wall with the next one.</summary>
    Neighbour
}
