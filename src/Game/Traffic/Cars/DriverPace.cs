namespace VirovovIror.Traffic;

/// <summary>
/// How much a driver presses gas or brake, in m/s²: as much as he likes on a free road, less the nearer something slower is. Rows of
/// such drivers close up and set off one after the other, and do not touch.
/// </summary>
/// <param name="Pull">With which he sets off.</param>
/// <param name="Braking">With which he likes to brake; he brakes harder when he must.</param>
/// <param name="Headway">Seconds that he keeps to the one in front.</param>
internal readonly record struct DriverPace(float Pull, float Braking, float Headway)
{
    private const float hardest = 9;

    /// <param name="speed">Own, m/s.</param>
    /// <param name="wanted">With which he would drive on a free road.</param>
    public float OnFreeRoad(float speed, float wanted)
    {
        const float patience = 0.5f; // seconds in which he gets rid of what is too much
        if (speed > wanted)
            return MathF.Max((wanted - speed) / patience, -2 * Braking);

        float share = speed / MathF.Max(wanted, 0.1f);
        return Pull * (1 - share * share * share * share);
    }

    /// <summary>What is to be taken off for something ahead.</summary>
    /// <param name="speed">Own, m/s.</param>
    /// <param name="gap">Metres to it.</param>
    /// <param name="otherSpeed">With which it drives the same way; below 0 when it comes towards him.</param>
    /// <param name="rest">Metres that he leaves when both stand.</param>
    /// <param name="headway">Seconds; 0 for things that never move.</param>
    public float For(float speed, float gap, float otherSpeed, float rest, float headway)
    {
        float wanted = rest + MathF.Max(0, speed * headway + speed * (speed - otherSpeed) / (2 * MathF.Sqrt(Pull * Braking)));
        float tightness = wanted / MathF.Max(gap, 0.1f);
        return MathF.Min(Pull * tightness * tightness, hardest);
    }
}
