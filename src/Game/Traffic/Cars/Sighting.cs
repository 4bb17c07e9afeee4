using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>What a driver sees on his way.</summary>
/// <param name="Body">Null for things that never move.</param>
/// <param name="Direction">Of the way there.</param>
/// <param name="Gap">Metres from the own bumper.</param>
internal readonly record struct Sighting(Body? Body, Vector3 Place, Vector3 Direction, float Gap)
{
    /// <summary>m/s along the way.</summary>
    public float Speed => Body.Alive() is { } other ? Vector3.Dot(other.Velocity, Direction) : 0;
}
