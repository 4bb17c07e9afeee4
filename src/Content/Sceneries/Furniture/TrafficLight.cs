namespace Kerbline.Content.Sceneries.Furniture;

/// <summary>A pole at a stop line, with one lamp head at its foot and one over the lanes.</summary>
/// <param name="Crossing">Place among the city's crossings.</param>
/// <param name="Side">Whose drivers see it.</param>
/// <param name="Yaw">Towards those drivers.</param>
/// <param name="Arm">Metres from the pole to the upper head.</param>
/// <param name="LeadsRight">A road leads off to those drivers' right.</param>
public readonly record struct TrafficLight(int Crossing, int Side, Vector3 At, float Yaw, float Arm, bool LeadsRight);
