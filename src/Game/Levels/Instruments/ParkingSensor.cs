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

    public void EnableParkingSensor(bool value)
    {
        isTurnedOn = value;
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

        for (int index = 0; index < indicators.Length; index++)
            indicators[index].SetStateOfIndicator(Measure(level, vehicle, index));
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

    private ParkingIndicatorState Measure(GameManager level, Vehicle vehicle, int index)
    {
        var size = level.VehicleSize;
        bool isFront = index < 3;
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
                return hits[i].Distance < reach / 3 ? ParkingIndicatorState.Red : ParkingIndicatorState.Yellow;
        }

        return ParkingIndicatorState.Green;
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
