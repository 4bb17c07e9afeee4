using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A triangle of a body while it is being made; corners clockwise, seen from outside.</summary>
internal struct Facet(Corner a, Corner b, Corner c, Finish finish, Zone zone)
{
    public Corner A = a, B = b, C = c;
    public Finish Finish = finish;
    public Zone Zone = zone;

    public readonly Vector3 Middle => (A.Position + B.Position + C.Position) / 3;

    /// <summary>Mean of the shading normals, not of unit length.</summary>
    public readonly Vector3 Facing => (A.Normal + B.Normal + C.Normal) / 3;

    /// <summary>Its length is twice the area.</summary>
    public readonly Vector3 Cross => Vector3.Cross(B.Position - A.Position, C.Position - A.Position);
}
