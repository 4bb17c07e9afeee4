using Kerbline.Engine.Physics;
using Velmorin.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Gameplay;

/// <summary>
/// Six lamps that tell how near things are: front left, middle, right, then the same behind, with a trailer behind that. Lies on its own
/// window. Measures every few frames while it is switched on.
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

    /// <summary>The same behind the vehicle, or its last trailer.</summary>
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
        for (int index = 0; index < indicators.Length; index++)
        {
            var part = PartAt(level, vehicle, IsFront(index));
            float inside = part.Box.Extents.Z * (1 - boxShare) - ballRadius;
            float distance = Measure(level, part, index);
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

    /// <summary>The cab, or what rolls last.</summary>
    private static Part PartAt(GameManager level, Vehicle vehicle, bool isFront)
    {
        var size = level.VehicleSize;
        int trailers = Math.Min(level.Trailers?.Length ?? 0, size.trailersBounds.Length);
        return isFront || trailers == 0 || level.Trailers![trailers - 1].Alive() is not { } last
            ? new Part(vehicle.Transform, vehicle.Rigidbody, size.cabBounds, size.cabPosition)
            : new Part(last.Transform, last.Rigidbody, size.trailersBounds[trailers - 1], size.trailersPositions[trailers - 1]);
    }

    /// <summary>Metres that a ball flies from inside the part; infinite when it meets nothing.</summary>
    private float Measure(GameManager level, in Part part, int index)
    {
        bool isFront = IsFront(index);
        var corner = part.Box.Extents * boxShare * new Vector3(index % 3 - 1, 0, isFront ? 1 : -1);
        var from = part.Box.Centre - part.Own + corner;
        from.Y = part.Box.Min.Y - part.Own.Y + groundClearance + ballRadius;

        var direction = isFront ? part.Place.Forward : -part.Place.Forward;
        int count = Casts.Ball(part.Place.PointToWorld(from), ballRadius, direction, reach, filter with { Except = part.Body }, hits);
        for (int i = 0; i < count; i++)
        {
            if (!IsOwn(level, hits[i].Body))
                return hits[i].Distance;
        }

        return float.PositiveInfinity;
    }

    private static bool IsOwn(GameManager level, Body? body)
    {
        if (body == null)
            return false;

        bool isOwn = level.Vehicle.Alive()?.Rigidbody == body;
        foreach (var trailer in level.Trailers ?? [])
            isOwn |= trailer.Rigidbody == body;

        return isOwn;
    }

    /// <param name="Place">Where it is.</param>
    /// <param name="Box">Around it, while the vehicle stands at the origin.</param>
    /// <param name="Own">The point of <paramref name="Place"/> in that box.</param>
    private readonly record struct Part(Transform Place, Body? Body, Bounds Box, Vector3 Own);
}
