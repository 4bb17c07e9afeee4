using Kerbline.Engine.Interface;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>What both steering wheels on the screen share: they are held or go back, and take their haste from the vehicle.</summary>
public abstract class ScreenWheel : InputControll, IBeginDragAction, IPressTarget, IDragTarget
{
    private GameManager? level;

    /// <summary>The picture that is turned.</summary>
    public Area model = null!;

    /// <summary>Degrees at full lock; to the left is above 0.</summary>
    public float maximumAngle;

    /// <summary>How fast the picture follows the hand, as a share in a second.</summary>
    public float rotationSpeed = 5;

    /// <summary>Seconds; each vehicle brings its own.</summary>
    public float returnTime;

    public event Action? BeginDragAction;

    /// <summary>At once: a first free way would be felt as a jerk.</summary>
    public void Pressed(Pointer pointer) => pointer.WaitsForWay = false;

    public void Released(Pointer pointer) { }

    public virtual void DragBegan(Pointer pointer)
    {
        Register();
        IsReleased = false;
        BeginDragAction?.Invoke();
    }

    public abstract void Dragged(Pointer pointer);

    public virtual void DragEnded(Pointer pointer) => IsReleased = true;

    /// <summary>It goes back by itself.</summary>
    protected bool IsReleased { get; set; }

    /// <summary>Seconds for vehicles that name none.</summary>
    protected abstract float UsualReturnTime { get; }

    protected abstract void Straighten();

    protected abstract bool IsUsable(float returnTime);

    protected void Turn(float angle) => model.Transform.LocalAngles = new Vector3(0, 0, angle);

    protected override void Started()
    {
        level = GameManager.Instance;
        level?.GameFinished += Straighten;
        level?.VehicleLoaded += TakeVehicle;
    }

    protected override void Destroyed()
    {
        level.Alive()?.GameFinished -= Straighten;
        level.Alive()?.VehicleLoaded -= TakeVehicle;
    }

    private void TakeVehicle()
    {
        if (level!.Vehicle.Alive()?.Object.GetInChildren<CarController>(inactiveToo: true) is { } driver)
            returnTime = driver.steerReleaseTime;

        if (!IsUsable(returnTime))
            returnTime = UsualReturnTime;
    }
}
