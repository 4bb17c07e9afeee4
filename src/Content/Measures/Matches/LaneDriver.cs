using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// Drives on and on along the lanes, straight ahead where he can, and minds nobody. Where he gets stuck he has himself put back on the road.
/// </summary>
internal sealed class LaneDriver : Behaviour
{
    /// <summary>m/s, and metres before the car at which he looks.</summary>
    private const float pace = 8, sight = 7;

    /// <summary>Metres to his lane: somebody has put him elsewhere.</summary>
    private const float lost = 40;

    /// <summary>Seconds of standing.</summary>
    private const float patience = 3;

    private float standing;
    private TrafficLineGroup? lane;
    private int point;

    protected override void Frame()
    {
        if (GameManager.Instance is not { IsGameStarted: true, Vehicle: { IsAlive: true } car })
            return;

        PropertyKeys.CanDrive.Value = PropertyKeys.Seatbelts.Value = true;
        var place = car.Transform.Position;
        standing = Math.Abs(car.Velocity) > 0.5f ? 0 : standing + Clock.Delta;
        if (standing > patience)
        {
            (standing, lane) = (0, null);
            MultiplayerCommands.RespawnCar();
        }

        if (lane == null || Vector3.Distance(lane.points[point].cachedGlobalPosition, place) > lost)
            Take(place);

        while (lane != null && Vector3.Distance(lane.points[point].cachedGlobalPosition, place) < sight)
            GoOn();

        if (lane == null)
            return;

        var target = car.Transform.PointToLocal(lane.points[point].cachedGlobalPosition);
        var input = PlayerInput.Instance;
        input.UseRemote = true;
        input.Steer = Math.Clamp(MathF.Atan2(target.X, target.Z) * 2, -1, 1);
        (input.Throttle, input.Brakes) = (car.Velocity < pace ? 0.5f : 0, car.Velocity > pace * 1.3f ? 0.3f : 0);
    }

    private void Take(Vector3 place)
    {
        var lanes = TrafficManager.Instance?.trafficGroups.Where(group => group.pointType == PointType.Traffic) ?? [];
        (lane, point) = lanes.SelectMany(group => group.points.Select((known, index) => (group, index, known)))
            .OrderBy(found => Vector3.DistanceSquared(found.known.cachedGlobalPosition, place))
            .Select(found => (found.group, found.index))
            .FirstOrDefault();
    }

    private void GoOn()
    {
        if (++point < lane!.points.Count)
            return;

        point = 0;
        lane = lane.NextGroups.OrderBy(next => next.direction != Direction.Straight)
            .Select(next => next.group).FirstOrDefault(next => next is { Disabled: false, points.Count: > 0 });
    }
}
