namespace Kerbline.Engine.Physics;

internal enum StepResult
{
    Sound,
    /// <summary>Its numbers were none any more.</summary>
    Broken,
    /// <summary>It has left <see cref="PhysicsWorld.Reach"/>.</summary>
    Lost
}
