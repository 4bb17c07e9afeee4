using GameStateRecording;
using Kerbline.Engine.Physics;
using Velmorin.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Gameplay;

/// <summary>
/// Six lamps that tell how near things are: front left, middle, right as the driver sees it, then the same behind, with a trailer behind that.
/// Lies on its own window. Measures every few frames while it is switched on.
/// </summary>
public class ParkingSensor : Behaviour
{
    private const int side = 3; // lamps at each end
    private const float ballRadius = 0.6f;

    /// <summary>Metres; a third of it is near.</summary>
    private const float reach = 10;

    /// <summary>Metres above the ground that do not count: kerbs and ramps are no obstacles.</summary>
    private const float groundClearance = 0.25f;

    /// <summary>The balls start inside the vehicle.</summary>
    private const float boxShare = 0.6f;

    /// <summary>Metres of the vehicle's length behind its bumper from which the way ahead is measured.</summary>
    private const float bumperDepth = 0.2f;

    private static readonly string[] unseenLayers =
    [
        LayerNames.UI, LayerNames.GUI, LayerNames.GUIInvisible, LayerNames.LinesPassingNotAllowed, LayerNames.Skybox,
        LayerNames.VehicleInside, LayerNames.Waypoints, LayerNames.Camera, LayerNames.WarningArea, LayerNames.EndGameArea,
        LayerNames.GPS, LayerNames.Crossroad, LayerNames.NoVehicleCollisions
    ];

    private readonly Hit[] hits = new Hit[16]; // own trailers and what stands beside may be the nearest ones
    private readonly Hit[] inTheWay = new Hit[32];
    private readonly float[] gaps = new float[6];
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

    /// <summary>Metres from the bumper to what this lamp tells of; infinite when there is nothing.</summary>
    public float GapAt(int lamp) => isTurnedOn ? gaps[lamp] : float.PositiveInfinity;

    public void EnableParkingSensor(bool value)
    {
        isTurnedOn = value;
        (GapAhead, GapBehind) = (float.PositiveInfinity, float.PositiveInfinity);
        Array.Fill(gaps, float.PositiveInfinity);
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

        for (int index = 0, blocks = 0; index < indicators.Length; index++)
        {
            var part = PartAt(level, vehicle, IsFront(index));
            if (index is 0 or side)
                blocks = LookAhead(part, IsFront(index));

            float distance = Measure(level, part, index, inTheWay.AsSpan(0, blocks));
            indicators[index].SetStateOfIndicator(distance < reach / 3 ? ParkingIndicatorState.Red
                : distance <= reach ? ParkingIndicatorState.Yellow : ParkingIndicatorState.Green);
        }

        GapAhead = MathF.Min(gaps[0], MathF.Min(gaps[1], gaps[2]));
        GapBehind = MathF.Min(gaps[3], MathF.Min(gaps[4], gaps[5]));
    }

    protected override void Started()
    {
        filter = new CastFilter(LayerSet.All.Without(Layers.Of(unseenLayers))) { StartOverlaps = true };
        EnableParkingSensor(false);
    }

    protected override void Frame()
    {
        if (!isTurnedOn)
            return;

        if (refreshRate++ < refreshPeriod && GameStateRecorder.Instance is not { IsRewinding: true }) // there each frame is another moment
            return;

        refreshRate = 0;
        UpdateIndicators();
    }

    private static bool IsFront(int index) => index < side;

    /// <summary>The cab, or what rolls last.</summary>
    private static Part PartAt(GameManager level, Vehicle vehicle, bool isFront)
    {
        var size = level.VehicleSize;
        int trailers = Math.Min(level.Trailers?.Length ?? 0, size.trailersBounds.Length);
        return isFront || trailers == 0 || level.Trailers![trailers - 1].Alive() is not { } last
            ? new Part(vehicle.Transform, vehicle.Rigidbody, size.cabBounds, size.cabPosition)
            : new Part(last.Transform, last.Rigidbody, size.trailersBounds[trailers - 1], size.trailersPositions[trailers - 1]);
    }

    /// <summary>Finds what the whole bumper would meet on a straight way. What stands beside the vehicle is not there.</summary>
    private int LookAhead(in Part part, bool isFront)
    {
        var place = part.Box.Centre - part.Own;
        place.Y = FloorOf(part) + ballRadius;
        place.Z += (part.Box.Extents.Z - bumperDepth / 2) * (isFront ? 1 : -1);
        var bumper = new Bounds(part.Place.PointToWorld(place), new Vector3(part.Box.Size.X, 2 * ballRadius, bumperDepth));
        return Casts.Box(bumper, part.Place.Rotation, WayOf(part, isFront), reach, FilterFor(part), inTheWay);
    }

    /// <summary>
    /// Metres that a ball flies from inside the part; infinite when it meets nothing. It is wider than its lamp and may touch from the
    /// start what only stands beside, so no more counts than what is in the way.
    /// </summary>
    private float Measure(GameManager level, in Part part, int index, ReadOnlySpan<Hit> blocks)
    {
        bool isFront = IsFront(index);
        int right = (index % side - 1) * (PropertyKeys.InvertCamera.Value ? -1 : 1);
        var corner = part.Box.Extents * boxShare * new Vector3(right, 0, isFront ? 1 : -1);
        var from = part.Box.Centre - part.Own + corner;
        from.Y = FloorOf(part) + ballRadius;

        float nearest = gaps[index] = float.PositiveInfinity;
        int count = Casts.Ball(part.Place.PointToWorld(from), ballRadius, WayOf(part, isFront), reach, FilterFor(part), hits);
        foreach (var hit in hits.AsSpan(0, count))
        {
            if (IsOwn(level, hit.Body))
                continue;

            foreach (var block in blocks)
            {
                if (block.Collider != hit.Collider)
                    continue;

                nearest = MathF.Min(nearest, MathF.Max(hit.Distance, block.Distance));
                gaps[index] = MathF.Min(gaps[index], block.Distance);
            }
        }

        return nearest;
    }

    private CastFilter FilterFor(in Part part) => filter with { Except = part.Body };

    private static float FloorOf(in Part part) => part.Box.Min.Y - part.Own.Y + groundClearance;

    private static Vector3 WayOf(in Part part, bool isFront) => isFront ? part.Place.Forward : -part.Place.Forward;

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
