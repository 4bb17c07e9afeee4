using System.Diagnostics;

namespace Velmorin.Networking.Rooms;

/// <summary>
/// Another computer's clock, as its answers tell it. It follows the computer's own time also while a scenery loads, and never goes
/// back.
/// </summary>
internal sealed class ServerClock
{
    /// <summary>Answers that count: what is older says nothing about clocks that run unequally fast.</summary>
    private const int kept = 12;

    private readonly Queue<int> differences = new();
    private readonly Queue<int> ways = new();
    private int offset;
    private int shown;

    /// <summary>Of this run; measurements ask on other threads.</summary>
    private readonly TimeProvider time = LinkQuality.Time;

    private static readonly long began = Stopwatch.GetTimestamp();

    /// <summary>Milliseconds since the program began; they may run over.</summary>
    public int Own => unchecked((int)(long)time.GetElapsedTime(began).TotalMilliseconds + 1);

    public bool IsKnown => differences.Count > 0;

    /// <summary>Milliseconds; 0 before the first answer.</summary>
    public int Now
    {
        get
        {
            if (!IsKnown)
                return 0;

            int now = unchecked(Own + offset);
            if (unchecked(now - shown) > 0)
                shown = now;

            return shown;
        }
    }

    /// <param name="asked">Own time of the question.</param>
    /// <param name="told">The other clock in the answer.</param>
    /// <param name="roundTrip">Milliseconds there and back as the link measures it; 0: not yet.</param>
    public void Learn(int asked, int told, int roundTrip)
    {
        if (!IsKnown)
            shown = unchecked(told - 1);

        Keep(differences, unchecked(told - asked));
        Keep(ways, unchecked(Own - asked));

        // Each difference holds the way of its question, too; the smallest one waited nowhere. How long the answer lay before this
        // frame read it does not matter so.
        int first = differences.Peek();
        int smallest = differences.Min(difference => unchecked(difference - first));
        int way = Math.Min(roundTrip > 0 ? roundTrip : int.MaxValue, ways.Min()) / 2;
        offset = unchecked(first + smallest - way);
    }

    private static void Keep(Queue<int> values, int value)
    {
        values.Enqueue(value);
        if (values.Count > kept)
            values.Dequeue();
    }
}
