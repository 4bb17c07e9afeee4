using Velmorin;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Traffic;

/// <summary>
/// An arrow over the player's vehicle that points to the next gate, or to the parking place, wherever no way over the streets is
/// planned. On a car park that he has to leave it points to the way out.
/// </summary>
public class PointingArrow : Behaviour
{
    /// <summary>Metres from the vehicle within which a camera sits inside it.</summary>
    private const float insideCar = 2.5f;

    /// <summary>The arrow leans towards the camera by this part of its length, so that its upper side is seen.</summary>
    private const float lean = 0.45f;

    private IWindow? parkingHud;
    private bool visible;

    /// <summary>Looks ahead.</summary>
    public Transform arrowTransform = null!;

    /// <summary>Brings it in, and backwards out.</summary>
    public Effect showEffect = null!;

    /// <summary>Metres over the highest part of the vehicle.</summary>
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
        var middle = vehicle.Transform.Position;
        var ahead = Maths.Normalized(eye.Transform.Forward with { Y = 0 });
        Transform.Position = Vector3.Distance(eye.Transform.Position, middle) < insideCar
            ? eye.Transform.Position + ahead * fromInside.X + new Vector3(0, fromInside.Y, 0)
            : middle + new Vector3(0, level.VehicleSize.totalBounds.Max.Y + height, 0);

        var way = Maths.Normalized((target - middle) with { Y = 0 });
        if (way != Vector3.Zero)
            arrowTransform.Rotation = Maths.LookAlong(way + new Vector3(0, lean * Vector3.Dot(way, ahead), 0));
    }

    /// <summary>Null when it is not wanted.</summary>
    private Vector3? Target(GameManager level)
    {
        bool isWanted = level.GameState is GameState.Playing or GameState.CheckingContinue && parkingHud is not { IsVisible: true }
            && level.FinishMonitor.Alive() != null;
        return isWanted && TrafficGPS.Instance is { Line.IsEmpty: true } guide ? guide.WayOut ?? guide.NextPlace : null;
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
