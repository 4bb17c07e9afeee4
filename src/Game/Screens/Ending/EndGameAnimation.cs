using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Hosting;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>
/// Slow motion and a turning camera between the end of play and the end screen; 1.5 s, or until the player presses something. A car
/// that was parked well is locked meanwhile. Lies over the whole picture, so that a tap ends it, too.
/// </summary>
public class EndGameAnimation : Element, IPressTarget
{
    /// <summary>Real seconds in which a press still belongs to the drive.</summary>
    private const float driversPresses = 0.4f;

    // Game time: the flash comes in slow motion.
    private const float lockTime = 0.2f;
    private const float flashTime = 0.05f;

    private CarCameras? carCamera;
    private SceneObject? focus;
    private GameManager? level;
    private double finishAnimationStartTime;
    private double lastTime;
    private bool wasAnyKeyDown;

    // What the camera does in a real second: degrees and metres.
    public float animationPitchChange = 6;
    public float animationYawChange = 15;
    public float animationDistanceChange = 6;

    /// <summary>Real seconds of the whole.</summary>
    public float finishAnimationTimeLimit = 1.5f;
    public float animationRequiredTimeScale = 0.2f;

    /// <summary>Share of the whole in which time slows down.</summary>
    public float animationTimeScaleReductionTimeMultiplier = 0.2f;

    [KeyOf(KeyKind.Sound)]
    public string carLock = "car_lock";

    [Copied(false)] public bool IsPlaying { get; protected set; }

    /// <summary>The camera rests, and only a tap ends the animation.</summary>
    [Copied(false)] public bool IsPaused { get; set; }

    public event Action? AnimationStarted;

    /// <summary>The end screen may come. AnimationCanceled was told just before.</summary>
    public event Action? AnimationFinished;

    public event Action? AnimationCanceled;

    /// <summary>Ignored while it plays.</summary>
    public virtual void Play()
    {
        if (IsPlaying)
            return;

        wasAnyKeyDown = false;
        finishAnimationStartTime = lastTime = Clock.RealNow;
        IsPlaying = true;
        GameManager.Instance?.SlowWhile(this, () => IsPlaying, Pace);
        TakePointers(true);
        TakeCamera();
        if (GameManager.Instance is { GameResult: GameResult.Finished, Vehicle: { } parked })
            RunTask(CarLock(parked));

        OnAnimationStarted();
    }

    /// <summary>Breaks it off: no end screen follows.</summary>
    public virtual void Stop()
    {
        lastTime = Clock.RealNow;
        if (!IsPlaying)
            return;

        carCamera.Alive()?.Hurry(1);
        IsPlaying = false;
        TakePointers(false);
        OnAnimationCanceled();
    }

    /// <summary>Gives camera and time back; the end screen follows. Ignored while it does not play.</summary>
    public void EndAnimation()
    {
        if (!IsPlaying)
            return;

        Stop();
        FreeCamera();
        OnAnimationFinished();
    }

    public void Pause(bool pauseState) => IsPaused = pauseState;

    public void OnAnimationStarted() => EachHandler.Call(AnimationStarted);

    public void OnAnimationFinished() => EachHandler.Call(AnimationFinished);

    public void OnAnimationCanceled() => EachHandler.Call(AnimationCanceled);

    public void Pressed(Pointer pointer) { }

    public void Released(Pointer pointer)
    {
        if (!IsDriversTime)
            EndAnimation();
    }

    protected override void Started()
    {
        carCamera = CameraSettingsManager.Instance.CarCamera;
        TakePointers(false);
        level = GameManager.Instance;
        if (level != null)
            level.LevelLoaded += FreeCamera;
    }

    protected override void Destroyed()
    {
        Stop();
        World.Destroy(focus.Alive());
        if (level != null)
            level.LevelLoaded -= FreeCamera;
    }

    protected override void Frame()
    {
        if (!IsPlaying || IsPaused)
            return;

        double now = Clock.RealNow;
        Circle((float)(now - lastTime));
        lastTime = now;
        if (wasAnyKeyDown || now - finishAnimationStartTime > finishAnimationTimeLimit)
            EndAnimation();

        wasAnyKeyDown = !IsDriversTime && Keyboard.AnythingWentDown;
    }

    private bool IsDriversTime => Clock.RealNow - finishAnimationStartTime < driversPresses;

    private static void FreeCamera() => CameraFreeMove.Instance?.disabled = false;

    private void TakePointers(bool on) => Object.Get<Widget>()?.TakesPointer = on;

    private void TakeCamera()
    {
        var views = CameraSettingsManager.Instance;
        carCamera = views.CarCamera;
        if (carCamera.Alive() is not { } camera)
            return;

        views.lastRelativePosition = views.currentPosition;
        views.ChangeCameraType(CameraType.Outside);
        views.SetCameraPosition(RelativeCameraPosition.Back);
        CameraFreeMove.Instance?.disabled = true;

        if (views.SelectCameraTarget(CameraTarget.SensorBack) is not { } tail)
            return;

        focus = focus.Alive() ?? new SceneObject("End view");
        focus.Transform.Place(tail.Transform.Position + Vector3.UnitY, tail.Transform.Rotation);
        camera.target = focus;
    }

    private void Circle(float seconds)
    {
        if (carCamera.Alive() is not { } camera)
            return;

        camera.Lead(seconds * animationYawChange, seconds * animationPitchChange, seconds * animationDistanceChange);
        camera.Hurry(1 / Math.Max(Clock.Scale, 0.05f));
    }

    private float Pace()
    {
        float duration = finishAnimationTimeLimit * animationTimeScaleReductionTimeMultiplier;
        float passed = (float)(Clock.RealNow - finishAnimationStartTime);
        return Maths.Lerp(1, animationRequiredTimeScale, Maths.Share(0, duration, passed));
    }

    private IEnumerator<Wait> CarLock(Vehicle parked)
    {
        Core.Audio.Play(carLock);
        yield return Wait.Seconds(lockTime);
        if (parked.Alive()?.Object.Get<CarLights>() is not { } lights)
            yield break;

        lights.ForcleLights(true);
        yield return Wait.Seconds(flashTime);
        lights.Alive()?.ForcleLights(false);
    }
}
