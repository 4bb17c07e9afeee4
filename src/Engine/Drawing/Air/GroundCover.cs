namespace Kerbline.Engine.Drawing;

/// <summary>
/// What a piece of ground is made of, as the <see cref="Finish.Layer"/> of <see cref="Shading.Ground"/>. Its
/// <see cref="Finish.Gloss"/> weakens the grain: worn paint on asphalt has 0.25; 0 counts as 1.
/// </summary>
public enum GroundCover
{
    /// <summary>Smooth: kerbs, fresh paint.</summary>
    Plain,
    Asphalt,
    /// <summary>Half a metre each.</summary>
    Slabs,
    Grass
}
