using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>The middle of a lamp, for its shine and its light on the road.</summary>
/// <param name="Direction">Unit vector; where it shines.</param>
/// <param name="Size">Radius of the shine as eyes see it.</param>
public readonly record struct LampPlace(GlowChannel Channel, Vector3 Position, Vector3 Direction, Color Color, float Size);
