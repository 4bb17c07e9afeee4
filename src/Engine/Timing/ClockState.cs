namespace Kerbline.Engine;

/// <summary>What the clocks of one run show; only the host turns them on.</summary>
internal sealed class ClockState
{
    /// <summary>Seconds. A longer frame counts as one of this length.</summary>
    private const float longestFrame = 1 / 3f;

    /// <summary>
    /// The same for game time and its steps, which never part: five pictures a second keep the pace of the drive, and a longer stop leaves
    /// the driver no further than he can foresee.
    /// </summary>
    private const float longestDrive = 0.2f;

    private readonly long began = System.Diagnostics.Stopwatch.GetTimestamp();
    private double unspent;
    private double stepTime;

    public double Now { get; private set; }

    public float Delta { get; private set; }

    public float SmoothDelta { get; private set; }

    public double RealNow { get; private set; }

    public float RealDelta { get; private set; }

    public long FrameCount { get; private set; }

    public bool InPhysicsStep { get; private set; }

    public double StepTime => stepTime;

    public double Exact => System.Diagnostics.Stopwatch.GetElapsedTime(began).TotalSeconds;

    /// <summary>Share of a step that has passed since the last one, for drawing.</summary>
    public float ShareOfStep => (float)(unspent / Clock.Step);

    public void BeginFrame(float seconds)
    {
        const float share = 0.2f; // of the new frame in the smooth value

        FrameCount++;
        RealNow += seconds;
        RealDelta = Math.Min(seconds, longestFrame);
        Delta = Math.Min(seconds, longestDrive) * Clock.Scale;
        SmoothDelta = FrameCount == 1 ? Delta : SmoothDelta + (Delta - SmoothDelta) * share;
        Now += Delta;
        unspent += Delta;
    }

    public bool BeginStep()
    {
        // The last digit of many added frames must not decide whether a step comes now or a frame later.
        if (Clock.Scale == 0 || unspent < Clock.Step - 1e-6)
            return false;

        unspent = Math.Max(0, unspent - Clock.Step);
        stepTime = Now - unspent;
        InPhysicsStep = true;
        return true;
    }

    /// <summary>The next frame begins exactly with a step: not even the last digit of added frames is left.</summary>
    public void DropRest() => unspent = 0;

    public void EndStep() => InPhysicsStep = false;
}
