using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Rays, sweeps and searches. The filters that the library calls are made once and read the present question from fields, so that
/// nothing is allocated. Results in spans hold until the next question.
/// </summary>
internal sealed class Caster
{
    private readonly PhysicsWorld world;
    private readonly DynamicTree.RayCastFilterPre mayRayHit;
    private readonly DynamicTree.RayCastFilterPost isRayHit;
    private readonly DynamicTree.RayCastFilterPost takeRayHit;
    private readonly DynamicTree.SweepCastFilterPre maySweepHit;
    private readonly DynamicTree.SweepCastFilterPost isSweepHit;
    private readonly DynamicTree.SweepCastFilterPost takeSweepHit;
    private readonly List<CastHit> hits = [];
    private readonly List<PhysicsShape> found = [];
    private CastQuery query;
    private Vector3 from;
    private Vector3 direction;
    private int question;

    public Caster(PhysicsWorld world)
    {
        this.world = world;
        mayRayHit = IsWanted;
        maySweepHit = IsWanted;
        isRayHit = hit => hit.Normal != JVector.Zero; // without a normal it began inside
        isSweepHit = hit => query.StartOverlaps || hit.Normal != JVector.Zero;
        takeRayHit = hit =>
        {
            if (hit.Normal != JVector.Zero)
                Take(RayHit(hit.Entity!, hit.Normal, hit.Lambda));

            return false; // go on
        };
        takeSweepHit = hit =>
        {
            if (query.StartOverlaps || hit.Normal != JVector.Zero)
                Take(SweepHit(hit.Entity!, hit.PointB, hit.Normal, hit.Lambda));

            return false;
        };
    }

    /// <summary>The nearest hit. A direction needs no length of 1.</summary>
    public bool Ray(Vector3 from, Vector3 direction, float length, in CastQuery query, out CastHit hit)
    {
        hit = default;
        if (!Begin(from, direction, ref length, query))
            return false;

        bool isHit = RayIn(world.Library.DynamicTree, length, ref hit);
        return (query.Volumes && RayIn(world.Volumes.Tree, isHit ? hit.Distance : length, ref hit)) || isHit;
    }

    /// <summary>One hit for each collider, nearest first.</summary>
    public ReadOnlySpan<CastHit> RayAll(Vector3 from, Vector3 direction, float length, in CastQuery query)
    {
        if (!Begin(from, direction, ref length, query))
            return [];

        var (start, along) = (this.from.ToLibrary(), this.direction.ToLibrary());
        world.Library.DynamicTree.RayCast(start, along, length, mayRayHit, takeRayHit, out _, out _, out _);
        if (query.Volumes)
            world.Volumes.Tree.RayCast(start, along, length, mayRayHit, takeRayHit, out _, out _, out _);

        return SortedHits();
    }

    /// <summary>A ball that moves on a line.</summary>
    public bool Ball(Vector3 from, float radius, Vector3 direction, float length, in CastQuery query, out CastHit hit)
    {
        hit = default;
        return radius > 0
            && Sweep(SupportPrimitives.CreateSphere(radius), Quaternion.Identity, from, direction, length, query, out hit);
    }

    public ReadOnlySpan<CastHit> BallAll(Vector3 from, float radius, Vector3 direction, float length, in CastQuery query) =>
        radius > 0
            ? SweepAll(SupportPrimitives.CreateSphere(radius), Quaternion.Identity, from, direction, length, query)
            : [];

    /// <summary>A box that moves on a line without turning.</summary>
    public ReadOnlySpan<CastHit> BoxAll(Bounds box, Quaternion turn, Vector3 direction, float length, in CastQuery query) =>
        IsSolid(box) && turn.IsFinite()
            ? SweepAll(SupportPrimitives.CreateBox(box.Extents.ToLibrary()), turn, box.Centre, direction, length, query)
            : [];

    /// <summary>Everything that overlaps a ball now, in no order.</summary>
    public ReadOnlySpan<PhysicsShape> InBall(Vector3 centre, float radius, in CastQuery query) =>
        radius > 0 ? Within(SupportPrimitives.CreateSphere(radius), centre, Quaternion.Identity, query) : [];

    public ReadOnlySpan<PhysicsShape> InBox(Bounds box, Quaternion turn, in CastQuery query) =>
        IsSolid(box) ? Within(SupportPrimitives.CreateBox(box.Extents.ToLibrary()), box.Centre, turn, query) : [];

    /// <summary>Whether two colliders overlap now; both may be meshes or volumes.</summary>
    public bool Overlap(PhysicsShape first, PhysicsShape second)
    {
        if (first.Convex == null)
            (first, second) = (second, first);

        if (first.Convex is { } piece)
        {
            var search = new PieceSearch(piece, second);
            if (second.Convex is { } other)
                return piece.Overlaps(other);

            PieceOverlap.PoseOf(piece, out var turn, out var place);
            piece.CalculateBoundingBox(turn, place, out var box);
            world.Library.DynamicTree.Query(ref search, box);
            return search.IsFound;
        }

        foreach (var triangle in first.Pieces)
        {
            var search = new PieceSearch(triangle, second);
            world.Library.DynamicTree.Query(ref search, triangle.WorldBoundingBox);
            if (search.IsFound)
                return true;
        }

        return false;
    }

    private bool Sweep<T>(T form, Quaternion turn, Vector3 from, Vector3 direction, float length, in CastQuery query,
        out CastHit hit) where T : ISupportMappable
    {
        hit = default;
        if (!Begin(from, direction, ref length, query))
            return false;

        bool isHit = SweepIn(world.Library.DynamicTree, form, turn, length, ref hit);
        return (query.Volumes && SweepIn(world.Volumes.Tree, form, turn, isHit ? hit.Distance : length, ref hit)) || isHit;
    }

    private ReadOnlySpan<CastHit> SweepAll<T>(T form, Quaternion turn, Vector3 from, Vector3 direction, float length,
        in CastQuery query) where T : ISupportMappable
    {
        if (!Begin(from, direction, ref length, query))
            return [];

        var (start, along, rotation) = (this.from.ToLibrary(), this.direction.ToLibrary(), turn.ToLibrary());
        world.Library.DynamicTree.SweepCast(form, rotation, start, along, length, maySweepHit, takeSweepHit,
            out _, out _, out _, out _, out _);
        if (query.Volumes)
        {
            world.Volumes.Tree.SweepCast(form, rotation, start, along, length, maySweepHit, takeSweepHit,
                out _, out _, out _, out _, out _);
        }

        return SortedHits();
    }

    private ReadOnlySpan<PhysicsShape> Within<T>(T form, Vector3 place, Quaternion turn, in CastQuery query)
        where T : ISupportMappable
    {
        found.Clear();
        question++;
        this.query = query;
        if (!place.IsFinite() || !turn.IsFinite())
            return [];

        ShapeHelper.CalculateBoundingBox(form, turn.ToLibrary(), place.ToLibrary(), out var box);
        var search = new Search<T>(this, form, turn.ToLibrary(), place.ToLibrary());
        world.Library.DynamicTree.Query(ref search, box);
        if (query.Volumes)
            world.Volumes.Tree.Query(ref search, box);

        return CollectionsMarshal.AsSpan(found);
    }

    private bool Begin(Vector3 from, Vector3 direction, ref float length, in CastQuery query)
    {
        float size = direction.Length();
        if (!(length > 0) || !(size > 0) || !float.IsFinite(size) || !from.IsFinite())
            return false;

        length = MathF.Min(length, 2 * PhysicsWorld.Reach);
        this.query = query;
        this.from = from;
        this.direction = direction / size;
        question++;
        hits.Clear();
        return true;
    }

    private static bool IsSolid(Bounds box) => box.Size is { X: > 0, Y: > 0, Z: > 0 } && box.Size.IsFinite();

    private bool IsWanted(IDynamicTreeProxy proxy)
    {
        var shape = ((IPiece)proxy).Shape;
        return query.Layers.Has(shape.Layer) && (query.Except == null || shape.Body != query.Except);
    }

    private bool RayIn(DynamicTree tree, float length, ref CastHit hit)
    {
        if (!tree.RayCast(from.ToLibrary(), direction.ToLibrary(), length, mayRayHit, isRayHit, out var proxy, out var normal,
            out float distance))
        {
            return false;
        }

        hit = RayHit(proxy!, normal, distance);
        return true;
    }

    private bool SweepIn<T>(DynamicTree tree, in T form, Quaternion turn, float length, ref CastHit hit)
        where T : ISupportMappable
    {
        if (!tree.SweepCast(form, turn.ToLibrary(), from.ToLibrary(), direction.ToLibrary(), length, maySweepHit, isSweepHit,
            out var proxy, out _, out var point, out var normal, out float distance))
        {
            return false;
        }

        hit = SweepHit(proxy!, point, normal, distance);
        return true;
    }

    private CastHit RayHit(IDynamicTreeProxy proxy, JVector normal, float distance)
    {
        var point = from + direction * distance;
        if (proxy is not SceneryTriangle triangle)
            return new(((IPiece)proxy).Shape, 0, point, normal.ToEngine(), distance);

        var mesh = (MeshForm)triangle.Shape.Form;
        if (query.SmoothNormals)
        {
            ref var data = ref triangle.RigidBody!.Data;
            var inBody = JVector.ConjugatedTransform(point.ToLibrary() - data.Position, data.Orientation);
            normal = JVector.Transform(mesh.SmoothNormal(triangle, inBody), data.Orientation);
        }

        return new(triangle.Shape, mesh.PartOf(triangle.Index), point, normal.ToEngine(), distance);
    }

    /// <summary>The library's normal points away from the caller.</summary>
    private CastHit SweepHit(IDynamicTreeProxy proxy, JVector point, JVector normal, float distance)
    {
        var shape = ((IPiece)proxy).Shape;
        int part = proxy is SceneryTriangle triangle ? ((MeshForm)shape.Form).PartOf(triangle.Index) : 0;
        return normal == JVector.Zero
            ? new(shape, part, from, -direction, 0)
            : new(shape, part, point.ToEngine(), -normal.ToEngine(), distance);
    }

    /// <summary>Meshes report each triangle: the nearest stands for the collider.</summary>
    private void Take(in CastHit hit)
    {
        if (hit.Shape.IsNewIn(question))
        {
            hit.Shape.Found = (question, hits.Count);
            hits.Add(hit);
        }
        else if (hit.Distance < hits[hit.Shape.Found.Index].Distance)
        {
            hits[hit.Shape.Found.Index] = hit;
        }
    }

    private ReadOnlySpan<CastHit> SortedHits()
    {
        var sorted = CollectionsMarshal.AsSpan(hits);
        sorted.Sort(static (first, second) => first.Distance != second.Distance
            ? first.Distance.CompareTo(second.Distance)
            : first.Shape.Id.CompareTo(second.Shape.Id));
        return sorted;
    }

    private readonly struct Search<T>(Caster caster, T form, JQuaternion turn, JVector place) : ISink<IDynamicTreeProxy>
        where T : ISupportMappable
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var shape = ((IPiece)proxy).Shape;
            if (!shape.IsNewIn(caster.question) || !caster.IsWanted(proxy))
                return;

            var piece = (RigidBodyShape)proxy;
            PieceOverlap.PoseOf(piece, out var itsTurn, out var itsPlace);
            if (!NarrowPhase.Overlap(form, piece, turn, itsTurn, place, itsPlace))
                return;

            shape.Found = (caster.question, caster.found.Count);
            caster.found.Add(shape);
        }
    }

    /// <summary>Looks for a piece of one collider that overlaps a piece of another.</summary>
    private struct PieceSearch(RigidBodyShape piece, PhysicsShape wanted) : ISink<IDynamicTreeProxy>
    {
        public bool IsFound { get; private set; }

        public void Add(in IDynamicTreeProxy proxy) =>
            IsFound = IsFound || (((IPiece)proxy).Shape == wanted && piece.Overlaps((RigidBodyShape)proxy));
    }
}
