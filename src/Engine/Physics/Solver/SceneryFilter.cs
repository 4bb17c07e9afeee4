using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;
using LibraryBox = Jitter2.Collision.Shapes.BoxShape;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Lets things slide over scenery that is put together from tiles and boxes. Without it they stop dead at the seams, where the
/// solver meets the hidden sides of the next piece. The price: an open edge of a mesh is no obstacle from the side.
/// </summary>
internal sealed class SceneryFilter(PhysicsWorld world) : INarrowPhaseFilter
{
    private readonly TriangleEdgeCollisionFilter withinMesh = new();

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal,
        ref float penetration) =>
        withinMesh.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration)
        && IsReal(shapeA, normal)
        && IsReal(shapeB, -normal);

    /// <param name="outwards">Where the shape pushes, in the world.</param>
    private bool IsReal(RigidBodyShape shape, JVector outwards)
    {
        var body = ((IPiece)shape).Shape.Body;
        if (!body.IsScenery)
            return true;

        var push = JVector.ConjugatedTransform(outwards, shape.RigidBody!.Orientation);
        if (shape is SceneryTriangle triangle)
        {
            ref readonly var corners = ref triangle.Mesh.Indices[triangle.Index];
            bool isAtSeam = corners.NeighborA < 0 || corners.NeighborB < 0 || corners.NeighborC < 0;
            return !isAtSeam || JVector.Dot(corners.Normal, push) > 0.5f;
        }

        if (shape is not ConvexPiece { OriginalShape: LibraryBox } box)
            return true;

        var face = FaceTowards(JVector.TransposedTransform(push, box.Transformation));
        return face == BoxFaces.None || (CoveredFaces(box) & face) == 0;
    }

    private static BoxFaces FaceTowards(JVector direction)
    {
        const float mostly = 0.7f;
        return direction switch
        {
            { X: > mostly } => BoxFaces.Right,
            { X: < -mostly } => BoxFaces.Left,
            { Y: > mostly } => BoxFaces.Top,
            { Y: < -mostly } => BoxFaces.Bottom,
            { Z: > mostly } => BoxFaces.Front,
            { Z: < -mostly } => BoxFaces.Back,
            _ => BoxFaces.None
        };
    }

    /// <summary>Found at the first contact after the scenery changed: most boxes are never touched.</summary>
    private BoxFaces CoveredFaces(ConvexPiece box)
    {
        if (box.CoveredVersion == world.SceneryVersion)
            return box.Covered;

        box.CoveredVersion = world.SceneryVersion;
        box.Covered = BoxFaces.None;
        var half = ((LibraryBox)box.OriginalShape).Size * 0.5f;
        for (int face = 0; face < 6; face++)
        {
            if (IsCovered(box, half, face / 2, face % 2 == 0 ? 1 : -1))
                box.Covered |= (BoxFaces)(1 << face);
        }

        return box.Covered;
    }

    /// <summary>True when the middle and the corners of a face, 2 cm in front of it, all lie in other boxes.</summary>
    private bool IsCovered(ConvexPiece box, JVector half, int axis, int side)
    {
        for (int corner = 0; corner < 5; corner++)
        {
            float first = corner == 4 ? 0 : (corner & 1) * 1.8f - 0.9f, second = corner == 4 ? 0 : (corner >> 1) * 1.8f - 0.9f;
            var point = axis switch
            {
                0 => new JVector(side * (half.X + 0.02f), first * half.Y, second * half.Z),
                1 => new JVector(first * half.X, side * (half.Y + 0.02f), second * half.Z),
                _ => new JVector(first * half.X, second * half.Y, side * (half.Z + 0.02f))
            };
            var inBody = box.Translation + JVector.Transform(point, box.Transformation);
            var place = box.RigidBody!.Position + JVector.Transform(inBody, box.RigidBody.Orientation);
            var search = new BoxSearch(box, place);
            world.Library.DynamicTree.Query(ref search, new JBoundingBox(place, place));
            if (!search.IsFound)
                return false;
        }

        return true;
    }

    /// <summary>Looks for another scenery box round a point.</summary>
    private struct BoxSearch(ConvexPiece self, JVector place) : ISink<IDynamicTreeProxy>
    {
        public bool IsFound { get; private set; }

        public void Add(in IDynamicTreeProxy proxy)
        {
            if (IsFound || proxy == self || proxy is not ConvexPiece { OriginalShape: LibraryBox form } box)
                return;

            if (!box.Shape.Body.IsScenery)
                return;

            var inBody = JVector.ConjugatedTransform(place - box.RigidBody!.Position, box.RigidBody.Orientation);
            var point = JVector.Abs(JVector.TransposedTransform(inBody - box.Translation, box.Transformation));
            var half = form.Size * 0.5f;
            IsFound = point.X <= half.X && point.Y <= half.Y && point.Z <= half.Z;
        }
    }
}
