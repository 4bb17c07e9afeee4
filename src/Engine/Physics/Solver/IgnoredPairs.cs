using Jitter2.Collision;

namespace Kerbline.Engine.Physics;

/// <summary>Bodies that pass through each other. Asked in each step, so it may change at any time.</summary>
internal sealed class IgnoredPairs : IBroadPhaseFilter
{
    private readonly HashSet<(PhysicsBody, PhysicsBody)> pairs = [];

    /// <summary>False when it was so already.</summary>
    public bool Set(PhysicsBody first, PhysicsBody second, bool ignore)
    {
        first.HasIgnored |= ignore;
        second.HasIgnored |= ignore;
        return ignore ? pairs.Add(PairOf(first, second)) : pairs.Remove(PairOf(first, second));
    }

    public void Forget(PhysicsBody body)
    {
        if (body.HasIgnored)
            pairs.RemoveWhere(pair => pair.Item1 == body || pair.Item2 == body);
    }

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        PhysicsBody first = ((IPiece)proxyA).Shape.Body, second = ((IPiece)proxyB).Shape.Body;
        return first.Touches && second.Touches
            && !(first.HasIgnored && second.HasIgnored && pairs.Contains(PairOf(first, second)));
    }

    private static (PhysicsBody, PhysicsBody) PairOf(PhysicsBody first, PhysicsBody second) =>
        first.Id < second.Id ? (first, second) : (second, first);
}
