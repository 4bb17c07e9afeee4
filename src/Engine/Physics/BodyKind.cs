namespace Kerbline.Engine.Physics;

public enum BodyKind
{
    /// <summary>Moved by forces and contacts.</summary>
    Dynamic,
    /// <summary>Moved by code only; pushes others like a wall. A change to it sets both velocities to 0.</summary>
    Kinematic
}
