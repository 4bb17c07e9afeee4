namespace Kerbline.Engine.Physics;

/// <summary>How the end of a joint's freedom gives way. By default it is stiff.</summary>
/// <param name="Strength">Newton metres for each radian beyond it.</param>
/// <param name="Damper">Newton metres for each radian a second.</param>
public readonly record struct LimitSpring(float Strength, float Damper);
