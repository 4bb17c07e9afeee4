using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Hosting;

/// <summary>
/// Holds the game at its number of frames a second, and says how much time each frame stands for. Where the screen itself already
/// keeps that pace, it is left to it: two brakes at once would drop frames.
/// </summary>
internal sealed class FramePace
{
    private const ulong Second = 1_000_000_000;
    private const int Measured = 30;

    private ulong next = SDL_GetTicksNS();
    private ulong measuredSince = SDL_GetTicksNS();
    private int measured;
    private bool screenKeepsPace = true; // until it proves otherwise: drivers say yes and do not wait
    private double shown = Now;

    /// <summary>Waits until the next picture is due.</summary>
    public void Wait()
    {
        ulong frame = Second / (ulong)Math.Clamp(Application.FrameCap, 1, 1000);
        screenKeepsPace &= Display.VerticalSync;
        if (screenKeepsPace)
        {
            Judge(frame);
            return;
        }

        next += frame;
        ulong now = SDL_GetTicksNS();
        if (now < next)
            SDL_DelayPrecise(next - now);
        else if (now - next > Second / 10)
            next = now; // after a long frame, no hurry to make up for it
    }

    /// <summary>
    /// Seconds since the last call. Small unevenness of waking up is smoothed away, for it would be seen as trembling.
    /// </summary>
    public float TakeTime()
    {
        const double share = 0.1; // of the difference that one frame makes good

        double now = Now;
        double frame = 1.0 / Math.Clamp(Application.FrameCap, 1, 1000);
        double expected = shown + frame;
        double late = now - expected;
        double present = Math.Abs(late) < frame / 2 ? expected + late * share : now;
        float passed = (float)(present - shown);
        shown = present;
        return Math.Max(0, passed);
    }

    /// <summary>
    /// Seconds, also those in which the computer sleeps: another day or week may have begun then. The usual clock of Linux leaves them out.
    /// </summary>
    private static unsafe double Now
    {
        get
        {
            const int sinceBoot = 7; // CLOCK_BOOTTIME
            long* time = stackalloc long[2]; // seconds, nanoseconds
            return OperatingSystem.IsLinux() && clock_gettime(sinceBoot, time) == 0
                ? time[0] + time[1] / (double)Second
                : SDL_GetTicksNS() / (double)Second;
        }
    }

    [DllImport("libc")]
    private static extern unsafe int clock_gettime(int clock, long* time);

    private void Judge(ulong frame)
    {
        if (++measured < Measured)
            return;

        ulong now = SDL_GetTicksNS();
        screenKeepsPace = now - measuredSince > frame * Measured * 9 / 10;
        measured = 0;
        measuredSince = next = now;
    }
}
