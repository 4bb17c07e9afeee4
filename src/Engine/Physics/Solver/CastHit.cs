namespace Kerbline.Engine.Physics;

/// <param name="Part">Of the mesh that was hit, for its surface.</param>
internal readonly record struct CastHit(PhysicsShape Shape, int Part, Vector3 Point, Vector3 Normal, float Distance);
