namespace Kerbline.Engine.Physics;

/// <summary>What a cast may find, in terms of the physical world.</summary>
internal readonly record struct CastQuery(LayerSet Layers)
{
    public PhysicsBody? Except { get; init; }

    public bool Volumes { get; init; }

    public bool StartOverlaps { get; init; }

    public bool SmoothNormals { get; init; }
}
