using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>A box, ball, rod or hull at its place in a body. A volume has none there, so its place is in the world.</summary>
internal sealed class ConvexPiece(PhysicsShape shape, RigidBodyShape form, JVector place, JMatrix turn)
    : TransformedShape(form, in place, in turn), IPiece
{
    public PhysicsShape Shape { get; } = shape;

    /// <summary>Faces of a scenery box that other scenery covers, see <see cref="SceneryFilter"/>.</summary>
    public BoxFaces Covered { get; set; }

    /// <summary>State of the scenery for which <see cref="Covered"/> holds.</summary>
    public int CoveredVersion { get; set; } = -1;

    /// <summary>The form's own exact test, where the library's general one only comes near. Turns and moves, no scale.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var turn = Transformation;
        var from = JVector.TransposedTransform(origin - Translation, turn);
        var along = JVector.TransposedTransform(direction, turn);
        bool hit = OriginalShape.LocalRayCast(from, along, out normal, out lambda);
        normal = JVector.Transform(normal, turn);
        return hit;
    }
}
