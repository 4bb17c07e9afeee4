namespace Kerbline.Engine.Drawing;

/// <summary>An upright wall without holes, from the ground to its top; x east, y north.</summary>
/// <param name="From">Left end, seen from the side on which people stand.</param>
public readonly record struct OpaqueWall(Vector2 From, Vector2 To, float Top);
