using Kerbline.Contracts;
using Kerbline.Service.Runs;

namespace Kerbline.Service.Tests;

/// <summary>Drives of players, as the service believes them.</summary>
internal static class Drives
{
    /// <param name="mission">"pack/mission" that a practice partner has driven.</param>
    /// <param name="slower">Seconds.</param>
    public static byte[] Of(string mission, float points, float slower = 0)
    {
        var run = PracticeRuns.For(mission)[0].Run;
        return (run with
        {
            Score = points,
            Moments = [.. run.Moments.Select((moment, i) => i < run.Moments.Count - 1 ? moment : moment with { Time = moment.Time + slower })],
        }).ToBytes();
    }
}
