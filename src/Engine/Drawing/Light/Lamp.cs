namespace Kerbline.Engine.Drawing;

/// <summary>A <see cref="Light"/> as the painter needs it.</summary>
internal struct Lamp
{
    public Vector3 Place, Forward;

    /// <summary>Linear light; 1 is a street lamp.</summary>
    public Vector3 Light;

    /// <summary>Metres.</summary>
    public float Range;

    /// <summary>Tangent of half the opening; 0 for a lamp that shines to all sides.</summary>
    public float Opening;

    /// <summary>It never moves, so it is no head lamp.</summary>
    public bool IsFixed;
}
