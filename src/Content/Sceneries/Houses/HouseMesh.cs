using Kerbline.Content.Sceneries.Scene;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>
/// What one house adds to its square: walls and roofs, and separately its signs, which have a picture of their own.
/// </summary>
internal readonly record struct HouseMesh(MeshCell Walls, MeshCell Signs, Season Season = default)
{
    public MeshBuilder Plain => Walls.Plain;

    public MeshBuilder Details => Walls.Details;

    public MeshBuilder FarOnly => Walls.FarOnly;
}
