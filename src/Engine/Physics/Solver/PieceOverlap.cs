using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>Whether two pieces overlap where they are now, solid or volume.</summary>
internal static class PieceOverlap
{
    public static bool Overlaps(this RigidBodyShape first, RigidBodyShape second)
    {
        PoseOf(first, out var firstTurn, out var firstPlace);
        PoseOf(second, out var secondTurn, out var secondPlace);
        return NarrowPhase.Overlap(first, second, firstTurn, secondTurn, firstPlace, secondPlace);
    }

    /// <summary>A volume has no body: its form lies in the world as it is.</summary>
    public static void PoseOf(RigidBodyShape piece, out JQuaternion turn, out JVector place)
    {
        turn = JQuaternion.Identity;
        place = JVector.Zero;
        if (piece.RigidBody is not { } body)
            return;

        ref var data = ref body.Data;
        turn = data.Orientation;
        place = data.Position;
    }
}
