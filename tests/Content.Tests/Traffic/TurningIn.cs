using Kerbline.Content.Measures.Routes;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class TurningIn
{
    /// <summary>The yard lies on the other side: in the last metres he is on the lane that leads away from it.</summary>
    [Fact]
    public void TheWayStaysWhileThePlayerCrossesTheRoadIntoAnEntry()
    {
        const float step = 2;
        using var run = new DrivenLevel("LakeSide_Truck/level01");
        var guide = TrafficGPS.Instance!;
        guide.updatePlayerPositionRate = 1;
        var line = guide.Line;
        var places = Enumerable.Range(0, (int)(line.Length / step))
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
