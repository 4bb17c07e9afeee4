using System.Threading;

namespace Kerbline.Service;

/// <summary>
/// How often each may do something: many times at once, then a few in a while. Only this process counts, which is enough against those
/// who ask without end.
/// </summary>
/// <param name="atOnce">Times that somebody may who was quiet before.</param>
/// <param name="perSecond">Times that he gets back.</param>
internal sealed class Pace(double atOnce, double perSecond, TimeProvider clock)
{
    private const int mostRemembered = 20_000;

    private readonly Lock gate = new();
    private readonly Dictionary<string, (double Left, long At)> askers = [];

    /// <summary>Takes one of his times. False: he has none left.</summary>
    /// <param name="asker">Whoever is counted by himself.</param>
    /// <param name="weight">For how many it counts.</param>
    public bool Allows(string asker, double weight = 1)
    {
        lock (gate)
        {
            if (askers.Count >= mostRemembered && !askers.ContainsKey(asker))
                ForgetQuietOnes();

            double left = LeftOf(asker);
            askers[asker] = (left >= weight ? left - weight : left, clock.GetTimestamp());
            return left >= weight;
        }
    }

    private double LeftOf(string asker) => askers.TryGetValue(asker, out var last)
        ? Math.Min(atOnce, last.Left + clock.GetElapsedTime(last.At).TotalSeconds * perSecond)
        : atOnce;

    /// <summary>Those who have all their times again. When there are hardly any, all: better that than memory without end.</summary>
    private void ForgetQuietOnes()
    {
        foreach (string asker in askers.Keys.Where(asker => LeftOf(asker) >= atOnce).ToArray())
            askers.Remove(asker);

        if (askers.Count > mostRemembered / 2)
            askers.Clear();
    }
}
