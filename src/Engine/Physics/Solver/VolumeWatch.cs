using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>Two colliders of which the first is a volume and the second is, or was, inside it.</summary>
internal readonly record struct VolumeVisit(ContactPhase Phase, PhysicsShape Volume, PhysicsShape Visitor);

/// <summary>
/// Notices what is inside volumes. They lie in a search tree of their own, so that neither solver nor rays ever meet them.
/// </summary>
internal sealed class VolumeWatch(PhysicsWorld world)
{
    private readonly Dictionary<(int, int), Visit> visits = [];
    private readonly List<(int, int)> over = [];
    private int step;

    public PhysicsWorld World => world;

    public DynamicTree Tree { get; } = new(static (_, _) => false);

    /// <summary>What is to be told after the last step.</summary>
    public List<VolumeVisit> Told { get; } = [];

    public void Add(PhysicsShape volume)
    {
        volume.PutPiece();
        Tree.AddProxy(volume.Convex!, false);
    }

    public void Remove(PhysicsShape volume) => Tree.RemoveProxy(volume.Convex!);

    /// <summary>The volume or its body has moved.</summary>
    public void Update(PhysicsShape volume)
    {
        volume.PutPiece();
        Tree.Update(volume.Convex!);
    }

    public void Step()
    {
        step++;
        Told.Clear();
        foreach (var body in world.Movers)
        {
            foreach (var shape in body.Shapes)
            {
                if (shape.IsVolume && !body.IsAsleep)
                    Update(shape);
            }
        }

        // Sleeping bodies too: a volume may come to them, and stays must go on.
        foreach (var body in world.Movers)
        {
            foreach (var shape in body.Shapes)
                Search(shape);
        }

        TellWhoLeft();
    }

    /// <summary>Whether one was inside the other after the last step.</summary>
    public bool AreTogether(PhysicsShape first, PhysicsShape second) => visits.ContainsKey(KeyOf(first, second));

    private static (int, int) KeyOf(PhysicsShape first, PhysicsShape second) =>
        first.Id < second.Id ? (first.Id, second.Id) : (second.Id, first.Id);

    private void Search(PhysicsShape shape)
    {
        if (shape.Convex is not { } piece)
            return;

        JBoundingBox box;
        if (shape.IsVolume)
        {
            box = piece.WorldBoundingBox;
            var solids = new SolidSearch(this, shape);
            world.Library.DynamicTree.Query(ref solids, box);
        }
        else
        {
            // The shape's own box is that of before the step.
            ref var data = ref shape.Body.Library.Data;
            piece.CalculateBoundingBox(data.Orientation, data.Position, out box);
        }

        var volumes = new VolumeSearch(this, shape);
        Tree.Query(ref volumes, box);
    }

    private void Found(PhysicsShape volume, PhysicsShape visitor)
    {
        ref var visit = ref CollectionsMarshal.GetValueRefOrAddDefault(visits, KeyOf(volume, visitor), out bool isKnown);
        if (isKnown && visit.Step == step)
            return; // two moving volumes find each other twice

        if (!isKnown)
            visit = new Visit(volume, visitor);

        visit.Step = step;
        Told.Add(new(isKnown ? ContactPhase.Lasted : ContactPhase.Began, visit.Volume, visit.Visitor));
    }

    private void TellWhoLeft()
    {
        over.Clear();
        foreach (var (key, visit) in visits)
        {
            if (visit.Step == step)
                continue;

            over.Add(key);
            if (visit.Volume.IsInWorld && visit.Visitor.IsInWorld)
                Told.Add(new(ContactPhase.Ended, visit.Volume, visit.Visitor));
        }

        foreach (var key in over)
            visits.Remove(key);
    }

    private record struct Visit(PhysicsShape Volume, PhysicsShape Visitor)
    {
        public int Step { get; set; }
    }

    /// <summary>Volumes round a collider of a moving body.</summary>
    private readonly struct VolumeSearch(VolumeWatch watch, PhysicsShape visitor) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var piece = (ConvexPiece)proxy;
            var volume = piece.Shape;
            if (volume.Body != visitor.Body && watch.World.Meet(volume, visitor) && piece.Overlaps(visitor.Convex!))
                watch.Found(volume, visitor);
        }
    }

    /// <summary>Scenery round a volume of a moving body; moving solids look for volumes themselves.</summary>
    private readonly struct SolidSearch(VolumeWatch watch, PhysicsShape volume) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var solid = ((IPiece)proxy).Shape;
            if (solid.Body.IsScenery && watch.World.Meet(volume, solid)
                && volume.Convex!.Overlaps((RigidBodyShape)proxy))
            {
                watch.Found(volume, solid);
            }
        }
    }
}
