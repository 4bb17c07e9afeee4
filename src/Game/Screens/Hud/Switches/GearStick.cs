using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Tutorial;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>
/// The lever between forward, at its upper end, and reverse. It shifts when it is let go, and the view follows the way of the car. All
/// sticks of a level stand in the same gear.
/// </summary>
public class GearStick : StateControll
{
    private static readonly PerRun<int> gearState = new();

    private GameManager? level;
    private RelativeCameraPosition lastPosition;
    private float inclination;
    private float basePosition;
    private bool isStarted;

    /// <summary>Lies beside its slot; may be missing.</summary>
    public Area? stickModel;
    public Area backgroundModel = null!;

    public bool lockWhileCarMoving = true;

    /// <summary>Metres a second from which on it does not shift.</summary>
    public float maximumVelocityForShift = 7;

    /// <summary>Share of the slot that the stick may use.</summary>
    public float rendererSizeNultiplier = 0.925f;

    public override void SetStateWithoutEvent(int state)
    {
        base.SetStateWithoutEvent(state);
        if (isStarted)
            gearState.Value = State;

        PutInPosition();
    }

    public override void OnStateChange()
    {
        if (LastState < State)
            PlayerInput.Instance.GearUp();
        else if (State < LastState)
            ShiftDown();

        if (isStarted)
            gearState.Value = State;

        PutInPosition();
        base.OnStateChange();
    }

    public override void Pressed(Pointer pointer) { }

    /// <summary>Only the picture.</summary>
    public override void Dragged(Pointer pointer)
    {
        if (stickModel == null)
            return;

        float way = Along(pointer.Movement) * 1080 / Math.Max(Display.Height, 1);
        Move(Math.Clamp(Along(stickModel.Position) + way, basePosition, basePosition + inclination));
    }

    public override void Released(Pointer pointer)
    {
        bool isRewinding = GameStateRecorder.Instance is { State: not GameStateRecorder.RecorderState.Recording };
        bool isTooFast = lockWhileCarMoving && GameManager.Instance?.Vehicle.Alive() is { } vehicle && vehicle.Velocity >= maximumVelocityForShift;
        if (isRewinding || isTooFast)
            PutInPosition(); // it was dragged, but the gear is still the same
        else if (State == maxState)
            EngageReverse();
        else if (State == minState)
            EngageForward();
    }

    public override void DragEnded(Pointer pointer) { }

    protected override void Started()
    {
        base.Started();
        level = GameManager.Instance;
        level?.LevelLoaded += BeginLevel;
        Measure();
        PutInPosition();
        isStarted = true;
        TakeOver();
    }

    protected override void Switched(bool on)
    {
        if (on && isStarted)
            TakeOver();
    }

    protected override void Destroyed() => level.Alive()?.LevelLoaded -= BeginLevel;

    /// <summary>The gear that the car is in, whoever has chosen it.</summary>
    private void TakeOver()
    {
        if (GameManager.Instance?.Vehicle.Alive() is Car { Drivetrain: var drivetrain })
            gearState.Value = drivetrain.gear == drivetrain.firstReverse ? minState : maxState;

        State = LastState = gearState.Value;
        OnStateChange();
    }

    private void BeginLevel()
    {
        if (!IsWorking)
            return;

        ResetState();
        gearState.Value = State;
        PlayerInput.Instance.GearUp();
    }

    private void EngageReverse()
    {
        var cameras = CameraSettingsManager.Instance;
        lastPosition = cameras.currentPosition;
        cameras.SetCameraPosition(RelativeCameraPosition.Front);
        DecreaseState();
    }

    private void EngageForward()
    {
        bool wasOnBonnet = lastPosition == RelativeCameraPosition.Bonnet;
        CameraSettingsManager.Instance.SetCameraPosition(wasOnBonnet ? RelativeCameraPosition.Bonnet : RelativeCameraPosition.Back);
        IncreaseState();
    }

    private void ShiftDown()
    {
        PlayerInput.Instance.GearDown();
        TutorialController.Tell(TutorialTriggers.GearDown);
    }

    private void Measure()
    {
        if (stickModel == null)
            return;

        float slot = Along(backgroundModel.Size) * rendererSizeNultiplier, stick = Along(stickModel.Size);
        inclination = slot - stick;
        basePosition = Along(backgroundModel.Position) - (slot - stick) / 2;
    }

    private void PutInPosition()
    {
        if (stickModel != null)
            Move(basePosition + (maxState == minState ? 0 : (float)(State - minState) / (maxState - minState) * inclination));
    }

    private void Move(float place)
    {
        var position = stickModel!.Position;
        stickModel.Position = axis == Axis.x ? position with { X = place } : position with { Y = place };
    }
}
