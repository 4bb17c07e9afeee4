namespace Kerbline.Engine.Physics;

/// <summary>One shape of the physics library, which knows the collider it is part of.</summary>
internal interface IPiece
{
    PhysicsShape Shape { get; }
}
