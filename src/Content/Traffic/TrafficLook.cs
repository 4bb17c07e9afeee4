using VirovovIror.Traffic;

namespace Kerbline.Content.Traffic;

/// <summary>One kind of car that drives through the streets.</summary>
/// <param name="Type">Pool to which it belongs.</param>
/// <param name="Vehicle">Id of its body in the catalogue.</param>
/// <param name="Weight">Kilograms.</param>
/// <param name="Speeds">m/s that its drivers like, slowest and fastest.</param>
/// <param name="Share">How often it is met, beside the others; 0: only where a level sends one.</param>
/// <param name="Horn">Name of the sound.</param>
/// <param name="Paints">Colours it is seen in.</param>
internal sealed record TrafficLook(
    TrafficVehicleType Type, string Vehicle, float Weight, Vector2 Speeds, float Share, string Horn, params int[] Paints);
