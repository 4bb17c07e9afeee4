namespace NewGarage;

/// <summary>A camera on its way from one garage to the next: it starts and lands softly.</summary>
internal sealed class CameraFlight(Vector3 from, Quaternion fromRotation)
{
    private const float step = 1 / 60f; // seconds; the curve is made of such steps
    private const float speed = 0.06f;
    private const float push = 0.001f; // without it the flight would never start

    private float progress;
    private float time;

    public bool IsOver => progress >= 1;

    /// <param name="goal">May move meanwhile.</param>
    /// <param name="seconds">Since the last call.</param>
    public (Vector3 Place, Quaternion Rotation) Next(Transform goal, float seconds)
    {
        // Half a step more, so that one frame at 60 a second is always one step.
        for (time += seconds; time > step / 2 && !IsOver; time -= step)
            progress += (speed * MathF.Sin(MathF.PI * progress) + push) * (1 - 0.5f * progress);

        float share = Math.Min(progress, 1);
        return (Vector3.Lerp(from, goal.Position, share), Quaternion.Slerp(fromRotation, goal.Rotation, share));
    }
}
