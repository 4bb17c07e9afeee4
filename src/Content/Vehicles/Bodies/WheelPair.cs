namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Two wheels of a car and their arches.</summary>
/// <param name="Track">Between the middles of the tyres.</param>
internal sealed record WheelPair(double Z, double Track, WheelShape Wheel, WheelArch Arch);
