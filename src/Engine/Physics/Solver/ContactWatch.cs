using System.Runtime.InteropServices;
using Jitter2.Dynamics;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Tells which bodies touch. The library counts pairs of shapes, hundreds while a box slides over a mesh; here a pair of bodies
/// begins, lasts and ends once.
/// </summary>
internal sealed class ContactWatch(PhysicsWorld world)
{
    /// <summary>m/s that a push may give; what stands on the ground needs 0.05.</summary>
    private const float MostKept = 5;

    private readonly Dictionary<(int, int), BodyPair> pairs = [];
    private readonly List<(int, int)> parted = [];
    private readonly Stack<BodyPair> unused = [];
    private readonly List<(Arbiter Arbiter, BodyPair Pair)> touching = [];
    private int step;

    /// <summary>What is to be told after the last step.</summary>
    public List<BodyPair> Told { get; } = [];

    /// <summary>After the library has found all contacts of a step, before it changes any speed.</summary>
    public void Collect()
    {
        step++;
        touching.Clear();
        foreach (var body in world.Movers)
        {
            if (!body.IsDynamic || body.IsAsleep)
                continue;

            foreach (var arbiter in body.Library.Contacts)
            {
                // Two dynamic bodies both have it in their lists.
                var other = (PhysicsBody)(arbiter.Body1 == body.Library ? arbiter.Body2 : arbiter.Body1).Tag!;
                if (!other.IsDynamic || arbiter.Body1 == body.Library)
                    Take(arbiter);
            }
        }
    }

    /// <summary>After each part of a step.</summary>
    public void AddImpulses()
    {
        foreach (var (arbiter, pair) in CollectionsMarshal.AsSpan(touching))
            pair.Impulse += PushOf(arbiter.Handle.Data);
    }

    public void EndStep()
    {
        Told.Clear();
        parted.Clear();
        foreach (var (key, pair) in pairs)
        {
            if (pair.Step == step)
                Told.Add(pair);
            else if (!pair.IsComplete)
                parted.Add(key); // one of them was switched off: nobody is told
            else if (pair.CanPart)
            {
                pair.End();
                Told.Add(pair);
                parted.Add(key);
            }
        }

        foreach (var key in parted)
        {
            pairs.Remove(key, out var pair);
            unused.Push(pair!);
        }
    }

    private void Take(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if ((data.UsageMask & ContactData.MaskContactAll) == 0)
            return;

        PhysicsBody first = (PhysicsBody)arbiter.Body1.Tag!, second = (PhysicsBody)arbiter.Body2.Tag!;
        PhysicsShape? firstShape = ShapeOf(first, data.Key), secondShape = ShapeOf(second, data.Key);
        if (firstShape == null || secondShape == null)
            return;

        // Scenery has none of its own: there the moving body decides.
        data.Friction = MathF.Max(first.IsScenery ? 0 : firstShape.Friction, second.IsScenery ? 0 : secondShape.Friction);

        // The solver begins with its last pushes. On a body that is wedged between two that stand fast they would grow without end, until
        // one of the two gives way and the other throws it over the roofs.
        if (PushOf(data) > MostKept * MathF.Max(first.IsDynamic ? first.Mass : 0, second.IsDynamic ? second.Mass : 0))
            data.ResetImpulses();

        ref var pair = ref CollectionsMarshal.GetValueRefOrAddDefault(pairs, (first.Id, second.Id), out bool isKnown);
        if (!isKnown)
            pair = unused.TryPop(out var old) ? old : new BodyPair();

        if (!isKnown || pair!.Step != step)
            pair!.Begin(firstShape, secondShape, step, !isKnown);

        pair.Add(ref data, firstShape, secondShape);
        touching.Add((arbiter, pair));
    }

    /// <summary>Newton seconds of the last part of a step.</summary>
    private static float PushOf(in ContactData data)
    {
        uint used = data.UsageMask;
        return ((used & ContactData.MaskContact0) != 0 ? data.Contact0.Impulse : 0)
            + ((used & ContactData.MaskContact1) != 0 ? data.Contact1.Impulse : 0)
            + ((used & ContactData.MaskContact2) != 0 ? data.Contact2.Impulse : 0)
            + ((used & ContactData.MaskContact3) != 0 ? data.Contact3.Impulse : 0);
    }

    private static PhysicsShape? ShapeOf(PhysicsBody body, in ArbiterKey key)
    {
        foreach (var shape in body.Shapes)
        {
            if (!shape.IsVolume && (shape.Has(key.Key1) || shape.Has(key.Key2)))
                return shape;
        }

        return null;
    }
}
