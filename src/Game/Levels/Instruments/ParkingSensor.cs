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

    /// <summary>Metres round a corner that count, for long vehicles, too: they pass others as closely.</summary>
    private const float cornerReach = 1.5f;

    /// <summary>Least slant of what stands round a corner, as the sine of its angle: the car can drive along everything else.</summary>
    private const float leastSlant = 0.15f;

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

    /// <summary>Metres from the bumper within which a lamp is yellow; below a third of it, it is red.</summary>
    public float reach = 10;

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
        refreshRate = refreshPeriod; // the lamps still tell of the last time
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

            float before = GapBefore(level, part, index, inTheWay.AsSpan(0, blocks)), corner = GapRoundCorner(level, part, index);
            gaps[index] = MathF.Min(before, corner);
            var (ahead, aside) = (StateAt(before, reach), StateAt(corner, cornerReach));
            indicators[index].SetStateOfIndicator(ahead > aside ? ahead : aside);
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

    private static ParkingIndicatorState StateAt(float gap, float reach) => gap < reach / 3 ? ParkingIndicatorState.Red
        : gap <= reach ? ParkingIndicatorState.Yellow : ParkingIndicatorState.Green;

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
    /// Metres from the bumper to what a ball meets that flies from inside the part; infinite when it meets nothing. It is wider than its lamp
    /// and may touch from the start what only stands beside, so no more counts than what is in the way.
    /// </summary>
    private float GapBefore(GameManager level, in Part part, int index, ReadOnlySpan<Hit> blocks)
    {
        var way = new Vector3(SideOf(index), 0, IsFront(index) ? 1 : -1);
        float inside = part.Box.Extents.Z * (1 - boxShare) - ballRadius;
        float nearest = float.PositiveInfinity;
        foreach (var hit in Throw(part, part.Box.Extents * boxShare * way, way with { X = 0 }, inside + reach))
        {
            if (IsOwn(level, hit.Body))
                continue;

            foreach (var block in blocks)
            {
                if (block.Collider == hit.Collider)
                    nearest = MathF.Min(nearest, block.Distance);
            }
        }

        return nearest;
    }

    /// <summary>
    /// Metres from a corner to what stands askew beside or before it: the car would touch that as soon as it turns. Along what stands straight
    /// beside it can go on, so that is never more than a warning. Infinite for the lamps between.
    /// </summary>
    private float GapRoundCorner(GameManager level, in Part part, int index)
    {
        const float inside = ballRadius * 0.4142f; // from the ball to the corner that it lies in
        const float aside = 0.7071f, tight = 0.4f; // share of the ball's way; metres beside the car
        if (SideOf(index) == 0)
            return float.PositiveInfinity;

        var way = new Vector3(SideOf(index), 0, IsFront(index) ? 1 : -1);
        float gap = float.PositiveInfinity;
        foreach (var hit in Throw(part, (part.Box.Extents - new Vector3(ballRadius)) * way, way, inside + cornerReach))
        {
            if (IsOwn(level, hit.Body))
                continue;

            if (MathF.Abs(Vector3.Dot(hit.Normal, part.Place.Forward)) > leastSlant)
                return MathF.Max(0, hit.Distance - inside);

            if (hit.Distance * aside < tight)
                gap = cornerReach;
        }

        return gap;
    }

    /// <summary>What a ball meets, nearest first.</summary>
    /// <param name="part">It flies low over the ground from inside of it.</param>
    /// <param name="start">From the middle of its box.</param>
    /// <param name="way">As the part sees it.</param>
    /// <param name="length">Metres.</param>
    private ReadOnlySpan<Hit> Throw(in Part part, Vector3 start, Vector3 way, float length)
    {
        var from = part.Box.Centre - part.Own + start;
        from.Y = FloorOf(part) + ballRadius;
        var direction = Vector3.Transform(way, part.Place.Rotation);
        return hits.AsSpan(0, Casts.Ball(part.Place.PointToWorld(from), ballRadius, direction, length, FilterFor(part), hits));
    }

    /// <summary>-1: left, 1: right; the other way round for whoever sees the town mirrored.</summary>
    private static int SideOf(int index) => (index % side - 1) * (PropertyKeys.InvertCamera.Value ? -1 : 1);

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
