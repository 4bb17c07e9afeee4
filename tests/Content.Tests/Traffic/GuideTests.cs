using Kerbline.Engine.Hosting;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Traffic;

public sealed class GuideTests : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "Halvesk_Car/level01" })
    });

    public GuideTests()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }), "The level never began.");
        World.DestroyNow(ComfortPoints.Instance!); // nobody judges jumps from lane to lane
        Guide.updatePlayerPositionRate = 1;
    }

    private static TrafficGPS Guide => TrafficGPS.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void NamesTheLaneOfADriverInTheWholeTown()
    {
        var lanes = TrafficManager.Instance!.trafficGroups.Where(lane => lane.pointType == PointType.Traffic).ToList();
        int looks = 0, right = 0, wrongWay = 0;
        foreach (var lane in lanes)
        {
            var next = lane.NextGroups[0].group!;
            foreach (var (at, yaw, isOnLane) in Drive(lane, next))
            {
                GameManager.Instance!.Vehicle!.JumpTo(at, yaw);
                game.Step();
                if (!isOnLane)
                    continue;

                looks++;
                right += Guide.StartGroup == lane ? 1 : 0;
                wrongWay += Guide.isPlayerDrivingUpstream ? 1 : 0;
            }
        }

        Assert.True(right >= 0.98 * looks, $"{right} of {looks}");
        Assert.True(wrongWay == 0, $"{wrongWay} of {looks}");
    }

    private static IEnumerable<(Vector3 At, Quaternion Turn, bool IsOnLane)> Drive(TrafficLineGroup lane, TrafficLineGroup next)
    {
        var line = new GuideLine();
        line.Lay([lane, next], 0, 10, null);
        for (float way = 0; way < line.Length; way += 2.5f)
            yield return (line.At(way), Maths.LookAlong(line.DirectionAt(way)), way < lane.lineDistance);
    }
}
