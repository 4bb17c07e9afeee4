using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>What vehicles hit.</summary>
/// <param name="Outline">Anticlockwise and convex.</param>
internal readonly record struct SolidHouse(IReadOnlyList<Vector2> Outline, float Bottom, float Top)
{
    /// <summary>Of its object, by which a player who hits it is told what it was.</summary>
    public string Name { get; init; } = "Solid house";

    /// <summary>Lower ones that lean against it.</summary>
    public IReadOnlyList<SolidHouse> Annexes { get; init; } = [];

    /// <summary>High above the pavement: no car hits them, but the player's view keeps out.</summary>
    public IReadOnlyList<SolidHouse> Awnings { get; init; } = [];

    /// <summary>Of unequal height or with gaps between them; empty: it is all one.</summary>
    public IReadOnlyList<SolidHouse> Parts { get; init; } = [];

    /// <summary>Null when a box does.</summary>
    public Mesh? Hull { get; } = Outline.Count == 4 ? null : MakeHull(Outline, Bottom, Top);

    /// <summary>Nobody looks through them.</summary>
    public IEnumerable<OpaqueWall> Walls
    {
        get
        {
            var (outline, top) = (Outline, Top);
            return Parts.Count > 0 ? Parts.SelectMany(part => part.Walls)
                : outline.Select((corner, i) => new OpaqueWall(corner, outline[(i + 1) % outline.Count], top));
        }
    }

    private static Mesh MakeHull(IReadOnlyList<Vector2> outline, float bottom, float top)
    {
        var mesh = new MeshBuilder();
        Roofs.Flat(mesh, outline, top, default);
        Roofs.Flat(mesh, outline, bottom, default);
        return mesh.Build("Solid house");
    }
}
