namespace Kerbline.Engine.Physics;

/// <summary>How the end of a joint's freedom gives way. By default it is stiff.</summary>
/// <param name="Strength">Newton metres for each radian beyond it.</param>
/// <param name="Damper">Newton metres for each radian a second.</param>
/// <param name="FirstBounce">Share of the speed that a stiff end throws back: the lowest twist, or the first swing.</param>
/// <param name="SecondBounce">The same at the highest twist, or the second swing.</param>
public readonly record struct LimitSpring(float Strength, float Damper, float FirstBounce = 0, float SecondBounce = 0);
