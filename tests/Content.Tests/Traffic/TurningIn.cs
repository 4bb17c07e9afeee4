using Kerbline.Content.Measures.Routes;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class TurningIn
{
    /// <summary>A yard on the other side: in the last metres he is on the lane that leads away from it. And a gap in a bank of snow.</summary>
    [Theory]
    [InlineData("LakeSide_Truck/level01")]
    [InlineData("WinterHills_Car/level05")]
    public void TheWayLeadsOffTheRoadIntoAnEntry(string mission)
    {
        const float step = 2;
        using var run = new DrivenLevel(mission);
        var guide = TrafficGPS.Instance!;
        guide.updatePlayerPositionRate = 1;
        var line = guide.Line;
        var places = Enumerable.Range(0, (int)(line.Length / step) + 2)
            .Select(i => (At: line.At(i * step), Ahead: line.DirectionAt(i * step))).ToArray();
        float left = line.Length;
        foreach (var (at, ahead) in places)
        {
            GameManager.Instance!.Vehicle!.JumpTo(at, Maths.LookAlong(ahead));
            run.Game.Step();
            if (guide.InParkingZone)
                break;

            Assert.InRange(line.Length - guide.Progress, 0, left + 5 * step);
            left = line.Length - guide.Progress;
        }

        Assert.True(guide.InParkingZone);
        Assert.Empty(run.Errors);
    }
}
