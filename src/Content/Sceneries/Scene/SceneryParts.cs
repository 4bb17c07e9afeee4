using Kerbline.Content.Sceneries.Ground;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>All meshes of a scenery, made beside the game.</summary>
internal sealed record SceneryParts
{
    public required City City { get; init; }

    public required IReadOnlyList<Mesh> Ground { get; init; }

    public required IReadOnlyList<(Mesh Mesh, GroundKind[] Kinds)> SolidGround { get; init; }

    public static SceneryParts Make(Scenery scenery)
    {
        var city = CityMaker.Make(scenery.Plan);
        var ground = GroundMaker.Make(city, scenery.Land);
        return new SceneryParts { City = city, Ground = [.. ground.SeenMeshes()], SolidGround = [.. ground.SolidMeshes()] };
    }
}
