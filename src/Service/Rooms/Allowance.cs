using System.Diagnostics;

namespace Kerbline.Service.Rooms;

/// <summary>So many things in a second, with some seconds' worth at once where little was done before.</summary>
internal sealed class Allowance(double perSecond, double seconds = 2)
{
    private double left = perSecond * seconds;
    private long last = Stopwatch.GetTimestamp();

    /// <summary>False: that is too much for now.</summary>
    public bool Take()
    {
        long now = Stopwatch.GetTimestamp();
        left = Math.Min(perSecond * seconds, left + Stopwatch.GetElapsedTime(last, now).TotalSeconds * perSecond);
        last = now;
        if (left < 1)
            return false;

        left--;
        return true;
    }
}
