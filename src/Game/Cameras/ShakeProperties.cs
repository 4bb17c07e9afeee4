namespace VirovovIror.Cameras;

/// <summary>How a camera shakes.</summary>
/// <param name="angle">Direction of the first swing in degrees.</param>
/// <param name="strength">Metres at the beginning.</param>
/// <param name="maxSpeed">Metres a second at the beginning.</param>
/// <param name="minSpeed">Metres a second at the end.</param>
/// <param name="duration">Seconds.</param>
/// <param name="noisePercent">0 to 1: how much each swing leaves the last one's line.</param>
/// <param name="dampingPercent">0 to 1: how early it fades.</param>
/// <param name="rotationPercent">0 to 1: how much it tilts.</param>
public sealed record ShakeProperties(
    float angle, float strength, float maxSpeed, float minSpeed, float duration, float noisePercent, float dampingPercent,
    float rotationPercent)
{
    public ShakeProperties GetWithModifier(float modifier) =>
        this with { strength = strength * modifier, maxSpeed = maxSpeed * modifier };
}
