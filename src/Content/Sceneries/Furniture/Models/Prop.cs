using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>The shape of one kind of thing. It stands on the ground at the origin and looks forward.</summary>
/// <param name="Near">The first part is solid, the second leaves.</param>
/// <param name="Far">The same for greater distances.</param>
/// <param name="FarFrom">Metres.</param>
/// <param name="Solid">Size of what vehicles hit; null: they may drive through.</param>
internal sealed record Prop(Mesh Near, Mesh Far, float FarFrom, Vector3? Solid = null)
{
    /// <summary>The far mesh follows from the near one.</summary>
    /// <param name="tolerance">Metres that it may be off: more, and slender posts would vanish.</param>
    public static Prop Of(MeshBuilder shape, Vector3? solid, float goneFrom, float tolerance = 0.015f)
    {
        shape.Tidy();
        var near = shape.Build("Thing");
        return new Prop(near, new LateMesh(near, () => SimplerMesh.Of(near, tolerance)), 16, solid) { GoneFrom = goneFrom };
    }

    /// <summary>Solid size of something slender.</summary>
    public static Vector3 Post(float radius, float height) => new(2 * radius, height, 2 * radius);

    /// <summary>What vehicles hit where one box would fill a gap through which they drive.</summary>
    public IReadOnlyList<Bounds> SolidParts { get; init; } = [];

    /// <summary>All that vehicles hit, round the thing's own point.</summary>
    public IEnumerable<Bounds> Solids => Solid is { } size ? SolidParts.Prepend(new Bounds(new Vector3(0, size.Y / 2, 0), size)) : SolidParts;

    /// <summary>Convex, and hit as well; for what is round.</summary>
    public Mesh? Hull { get; init; }

    /// <summary>From here on it is not drawn; 0: always.</summary>
    public float GoneFrom { get; init; }

    /// <summary>Casts the shadow; null: the far one does.</summary>
    public Mesh? Shadow { get; init; }

    /// <summary>Between the near and the far one.</summary>
    public DetailLevel? Middle { get; init; }

    /// <summary>Hardly more than a spot.</summary>
    public DetailLevel? Last { get; init; }
}
