namespace Kerbline.Engine.Drawing;

/// <summary>One of many, see <see cref="Particles"/>.</summary>
internal struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Size;

    /// <summary>Radians about the line of sight, so that no two puffs look alike.</summary>
    public float Turn;
}
