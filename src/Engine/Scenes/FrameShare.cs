using System.Diagnostics;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>
/// The part of each frame that long work may take. A run without a window counts the steps of the work, not the time: it must go
/// the same way on a busy machine.
/// </summary>
internal struct FrameShare(double milliseconds)
{
    private const int countedSteps = 50;

    private readonly bool counts = Host.Here is HeadlessHost;
    private long began = Stopwatch.GetTimestamp();
    private int steps;

    /// <summary>Asked after each step. Yes: the rest waits for the next frame.</summary>
    public bool IsUsedUp() =>
        counts ? ++steps >= countedSteps : Stopwatch.GetElapsedTime(began).TotalMilliseconds >= milliseconds;

    /// <summary>The next frame is here.</summary>
    public void Renew() => (began, steps) = (Stopwatch.GetTimestamp(), 0);
}
