using Kerbline.Engine.Physics;
using Velmorin.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Gameplay;

/// <summary>
/// Six lamps that tell how near things are: front left, middle, right, then the same behind. Lies on its own window. Measures
/// every few frames while it is switched on.
/// </summary>
public class ParkingSensor : Behaviour
{
    private const float ballRadius = 0.6f;

    /// <summary>Metres; a third of it is near.</summary>
    private const float reach = 10;

    /// <summary>Metres above the ground that do not count: kerbs and ramps are no obstacles.</summary>
    private const float groundClearance = 0.25f;

    /// <summary>The probes start inside the vehicle, so that what touches it is still found.</summary>
    private const float boxShare = 0.6f;

    private static readonly string[] unseenLayers =
    [
        LayerNames.UI, LayerNames.GUI, LayerNames.GUIInvisible, LayerNames.LinesPassingNotAllowed, LayerNames.Skybox,
        LayerNames.VehicleInside, LayerNames.Waypoints, LayerNames.Camera, LayerNames.WarningArea, LayerNames.EndGameArea,
        LayerNames.GPS, LayerNames.Crossroad, LayerNames.NoVehicleCollisions
    ];

    private readonly Hit[] hits = new Hit[6]; // own trailers may be the nearest ones
    private CastFilter filter;
    private int refreshRate = 5;
    private bool isTurnedOn;

    /// <summary>Frames between two measurements.</summary>
    public int refreshPeriod;

    /// <summary>In the order of the lamps.</summary>
    public ParkingIndicatorObject[] indicators = [];

    /// <summary>Metres from the front bumper to the nearest thing; infinite when there is none, or nobody measures.</summary>
    public float GapAhead { get; private set; } = float.PositiveInfinity;

    /// <summary>The same behind the vehicle.</summary>
    public float GapBehind { get; private set; } = float.PositiveInfinity;

    public void EnableParkingSensor(bool value)
    {
        isTurnedOn = value;
        (GapAhead, GapBehind) = (float.PositiveInfinity, float.PositiveInfinity);
        var window = Object.Get<IWindow>();
        if (value)
            window?.Show();
        else
            window?.Hide();
    }

    public void UpdateIndicators()
    {
        if (GameManager.Instance is not { } level || level.Vehicle.Alive() is not { } vehicle)
            return;

        (GapAhead, GapBehind) = (float.PositiveInfinity, float.PositiveInfinity);
        float inside = level.VehicleSize.cabBounds.Extents.Z * (1 - boxShare) - ballRadius;
        for (int index = 0; index < indicators.Length; index++)
        {
            float distance = Measure(level, vehicle, index);
            indicators[index].SetStateOfIndicator(distance < reach / 3 ? ParkingIndicatorState.Red
                : distance <= reach ? ParkingIndicatorState.Yellow : ParkingIndicatorState.Green);
            if (IsFront(index))
                GapAhead = MathF.Min(GapAhead, distance - inside);
            else
                GapBehind = MathF.Min(GapBehind, distance - inside);
        }
    }

    protected override void Started()
    {
        filter = LayerSet.All.Without(Layers.Of(unseenLayers));
        EnableParkingSensor(false);
    }

    protected override void Frame()
    {
        if (!isTurnedOn)
            return;

        if (refreshRate++ < refreshPeriod)
            return;

        refreshRate = 0;
        UpdateIndicators();
    }

    private static bool IsFront(int index) => index < 3;

    /// <summary>Metres that a ball flies from inside the vehicle; infinite when it meets nothing.</summary>
    private float Measure(GameManager level, Vehicle vehicle, int index)
    {
        var size = level.VehicleSize;
        bool isFront = IsFront(index);
        var corner = size.cabBounds.Extents * boxShare * new Vector3(index % 3 - 1, 0, isFront ? 1 : -1);
        var from = size.cabBounds.Centre - size.cabPosition + corner;
        from.Y = size.cabBounds.Min.Y - size.cabPosition.Y + groundClearance + ballRadius;

        var place = vehicle.Transform;
        var direction = isFront ? place.Forward : -place.Forward;
        var others = filter with { Except = vehicle.Rigidbody };
        int count = Casts.Ball(place.PointToWorld(from), ballRadius, direction, reach, others, hits);
        for (int i = 0; i < count; i++)
        {
            if (!IsOwnTrailer(level, hits[i].Body))
                return hits[i].Distance;
        }

        return float.PositiveInfinity;
    }

    private static bool IsOwnTrailer(GameManager level, Body? body)
    {
        if (body == null || level.Trailers == null)
            return false;

        foreach (var trailer in level.Trailers)
        {
            if (trailer.Rigidbody == body)
                return true;
        }

        return false;
    }
}
