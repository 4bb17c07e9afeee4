using Kerbline.Contracts;
using Kerbline.Service.Runs;

namespace Kerbline.Service.Tests;

public class RunCheckTests
{
    /// <summary>A good drive again, in another time and with other points.</summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0.75f, 1.2f, true)]
    [InlineData(20, 1, true)]
    [InlineData(1e12f, 1, false)]
    [InlineData(0.45f, 1, false)]
    [InlineData(1, 2.4f, false)]
    public void NobodyIsFasterOrBetterThanAVehicleCanBe(float time, float points, bool isLikely)
    {
        var good = PracticeRuns.For("Halvesk_Car/level01")[0].Run;
        var run = good with { Score = good.Score * points, Moments = [.. good.Moments.Select(moment => moment with { Time = moment.Time * time })] };
        Assert.Equal(isLikely, RunCheck.Read(run.ToBytes(), run.Mission, run.Score) != null);
    }

    /// <summary>Who has to turn round meets more lights and crossings, but not without end.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(1000, false)]
    public void DetoursBringAFewPoints(float points, bool isLikely)
    {
        const int leaps = 20, far = 1000, pace = 20; // metres, metres a second
        var good = PracticeRuns.For("Halvesk_Car/level01")[0].Run;
        var way = Enumerable.Range(0, leaps).Select(i => good.Moments[0] with
        {
            Time = i * far / pace,
            Place = good.Moments[0].Place + new Vector3(i % 2 * far, 0, 0),
        });
        var run = good with
        {
            Score = good.Score * points,
            Moments = [.. way, .. good.Moments.Select(moment => moment with { Time = moment.Time + leaps * far / pace })],
        };
        Assert.Equal(isLikely, RunCheck.Read(run.ToBytes(), run.Mission, run.Score) != null);
    }

    /// <summary>Neither while he stands at the end, nor before he begins.</summary>
    [Fact]
    public void NobodyTurnsTheClockBack()
    {
        var good = PracticeRuns.For("Halvesk_Car/level01")[0].Run;
        var stood = Enumerable.Range(1, 2000).Select(i => good.Moments[^1] with { Time = good.Seconds - i * 0.005f });
        foreach (var moments in new[] { [.. good.Moments, .. stood], good.Moments.Select(moment => moment with { Time = moment.Time - 10 }).ToArray() })
        {
            var run = good with { Moments = moments };
            Assert.Null(RunCheck.Read(run.ToBytes(), run.Mission, run.Score));
        }
    }
}
