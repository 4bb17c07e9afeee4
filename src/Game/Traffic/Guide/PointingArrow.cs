using Velmorin;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.Traffic;

/// <summary>
/// An arrow over the player's vehicle that points to the next gate, or to the parking place, wherever no way over the streets is
/// planned. On a car park that he has to leave it points to the way out. Seen from above it lies beside the vehicle, on that side.
/// </summary>
public class PointingArrow : Behaviour
{
    /// <summary>Metres from the vehicle within which a camera sits inside it.</summary>
    private const float insideCar = 2.5f;

    /// <summary>Slope of the arrow towards the camera, so that its upper side is seen wherever it points.</summary>
    private const float lean = 0.7f;

    /// <summary>Metres from which it is as large as it is made; from above it grows with the distance.</summary>
    private const float fullSize = 13;

    /// <summary>Metres between the vehicle and an arrow of full size beside it.</summary>
    private const float gap = 0.75f;

    /// <summary>
    /// Metres to the parking place from which on its frame says enough: the arrow would only hide it. Long vehicles are seen from further off,
    /// so for them it is so many times their length.
    /// </summary>
    private const float inSight = 15, inSightOfLong = 2;

    private IWindow? parkingHud;
    private bool visible;

    /// <summary>Looks ahead.</summary>
    public Transform arrowTransform = null!;

    /// <summary>Brings it in, and backwards out.</summary>
    public Effect showEffect = null!;

    /// <summary>Metres over the highest part of the vehicle, at least.</summary>
    public float height = 0.7f;

    /// <summary>From a camera inside the car: metres ahead of it, and above.</summary>
    public Vector2 fromInside = new(5, 1.25f);

    [KeyOf(KeyKind.Window)] public string parkingIndicatorWindow = WindowKeys.ParkingIndicatorHud;

    protected override void Created() => GameManager.Instance?.VehicleLoaded += Begin;

    protected override void Destroyed() => GameManager.Instance?.VehicleLoaded -= Begin;

    protected override void LateFrame()
    {
        if (GameManager.Instance is not { } level || level.Vehicle.Alive() is not { } vehicle
            || CameraSettingsManager.Instance.GetCurrentCamera() is not { } eye || Target(level) is not { } target)
        {
            Show(false);
            return;
        }

        Show(true);
        var (middle, place) = (vehicle.Transform.Position, eye.Transform.Position);
        var ahead = Maths.Normalized((eye.Transform.Forward + eye.Transform.Up) with { Y = 0 }); // straight down, too
        var (part, box) = NearestPart(level, vehicle, target);
        var way = Maths.Normalized((target - part.Position) with { Y = 0 });
        if (way == Vector3.Zero)
            return;

        float roof = middle.Y + level.VehicleSize.totalBounds.Max.Y;
        var over = middle with { Y = roof + MathF.Max(height, HeightToClearRoof(level.VehicleSize.cabBounds.Max.Z, place - middle with { Y = roof })) };
        float above = Maths.Share(0.55f, 0.8f, -eye.Transform.Forward.Y);
        float size = MathF.Max(Vector3.Distance(place, middle) / fullSize, 1);
        Transform.Position = Vector3.Distance(place, middle) < insideCar
            ? place + ahead * fromInside.X + new Vector3(0, fromInside.Y, 0)
            : Vector3.Lerp(over, Beside(part, box, gap * size, way, roof + height, place), above);
        Transform.LocalScale = Vector3.One * Maths.Lerp(1, size, above);

        float slope = lean * (1 - above);
        arrowTransform.Rotation = Maths.LookAlong(way + new Vector3(0, slope * Vector3.Dot(way, ahead), 0), Vector3.UnitY - slope * ahead);
    }

    /// <summary>Seen over a long roof it would seem to stand in it. So high up it is seen beyond the front edge.</summary>
    /// <param name="front">Metres from the arrow to that edge.</param>
    /// <param name="eye">From the roof right below the arrow.</param>
    private static float HeightToClearRoof(float front, Vector3 eye)
    {
        const float free = 0.35f, most = 2.5f;
        return MathF.Min(free + eye.Y * front / (front + new Vector2(eye.X, eye.Z).Length()), most);
    }

    /// <summary>The vehicle itself or a trailer, which may be turned; with its box as it sees it.</summary>
    private static (Transform Part, Bounds Box) NearestPart(GameManager level, Vehicle vehicle, Vector3 target)
    {
        var size = level.VehicleSize;
        var (part, box) = (vehicle.Transform, size.cabBounds with { Centre = size.cabBounds.Centre - size.cabPosition });
        for (int i = 0; i < size.trailersBounds.Length; i++)
        {
            if (level.Trailers?[i].Alive()?.Transform is { } trailer
                && Vector3.DistanceSquared(trailer.Position, target) < Vector3.DistanceSquared(part.Position, target))
                (part, box) = (trailer, size.trailersBounds[i] with { Centre = size.trailersBounds[i].Centre - size.trailersPositions[i] });
        }

        return (part, box);
    }

    /// <summary>As high as over the roof, but seen next to a part of the vehicle.</summary>
    private static Vector3 Beside(Transform part, Bounds box, float gap, Vector3 way, float height, Vector3 eye)
    {
        var side = part.DirectionToLocal(way);
        float across = ((side.X > 0 ? box.Max.X : -box.Min.X) + gap) / MathF.Abs(side.X);
        float along = ((side.Z > 0 ? box.Max.Z : -box.Min.Z) + gap) / MathF.Abs(side.Z);
        var ground = part.Position + way * MathF.Min(across, along);
        return Vector3.Lerp(ground, eye, Maths.Share(ground.Y, eye.Y, height));
    }

    /// <summary>Null when it is not wanted.</summary>
    private Vector3? Target(GameManager level)
    {
        bool isWanted = level.GameState is GameState.Playing or GameState.CheckingContinue && parkingHud is not { IsVisible: true }
            && level.FinishMonitor.Alive() != null;
        if (!isWanted || TrafficGPS.Instance is not { Line.IsEmpty: true } guide)
            return null;

        float near = MathF.Max(inSight, inSightOfLong * level.VehicleSize.totalBounds.Size.Z);
        return guide.WayOut ?? (guide.IsParkingPlaceWithin(near) ? null : guide.NextPlace);
    }

    private void Begin()
    {
        parkingHud = Core.UI?.GetWindow(parkingIndicatorWindow);
        visible = false;
        showEffect.ResetEffect();
    }

    private void Show(bool shown)
    {
        if (visible == shown)
            return;

        visible = shown;
        if (shown)
            showEffect.Play();
        else
            showEffect.PlayReverse();
    }
}
