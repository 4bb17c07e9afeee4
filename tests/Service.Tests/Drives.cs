using Kerbline.Contracts;
using Kerbline.Service.Runs;

namespace Kerbline.Service.Tests;

/// <summary>Drives of players, as the service believes them.</summary>
internal static class Drives
{
    /// <summary>Longer than each of them takes.</summary>
    public static readonly TimeSpan Time = TimeSpan.FromMinutes(4);

    /// <param name="mission">"pack/mission" that a practice partner has driven.</param>
    /// <param name="slower">Seconds.</param>
    public static byte[] Of(string mission, float points, float slower = 0)
    {
        var run = PracticeRuns.For(mission)[0].Run;
        var aside = new Vector3(Random.Shared.NextSingle(), 0, Random.Shared.NextSingle()); // nobody drives exactly as somebody else
        return (run with
        {
            Score = points,
            Moments =
            [
                .. run.Moments.Select((moment, i) => moment with
                {
                    Place = moment.Place + aside,
                    Time = moment.Time + (i < run.Moments.Count - 1 ? 0 : slower),
                }),
            ],
        }).ToBytes();
    }
}
