using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;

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

    private readonly LaneWay way = new();
    private float standing;

    protected override void Frame()
    {
        if (GameManager.Instance is not { IsGameStarted: true, Vehicle: { IsAlive: true } car })
            return;

        PropertyKeys.CanDrive.Value = PropertyKeys.Seatbelts.Value = true;
        var place = car.Transform.Position;
        standing = Math.Abs(car.Velocity) > 0.5f ? 0 : standing + Clock.Delta;
        if (standing > patience)
        {
            standing = 0;
            way.Leave();
            MultiplayerCommands.RespawnCar();
        }

        if (way.Next is not { } next || Vector3.Distance(next, place) > lost)
            way.Take(place);

        while (way.Next is { } passed && Vector3.Distance(passed, place) < sight)
            way.GoOn();

        if (way.Next is not { } ahead)
            return;

        var target = car.Transform.PointToLocal(ahead);
        var input = PlayerInput.Instance;
        input.UseRemote = true;
        input.Steer = Math.Clamp(MathF.Atan2(target.X, target.Z) * 2, -1, 1);
        (input.Throttle, input.Brakes) = (car.Velocity < pace ? 0.5f : 0, car.Velocity > pace * 1.3f ? 0.3f : 0);
    }
}
