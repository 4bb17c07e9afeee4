using GameStateRecording;
using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// A camera at the edge of the track that watches a stunt for some seconds, a little slower than it happens. A trigger of the level calls
/// it; then the player has his own view back.
/// </summary>
public class ActionCameraController : Behaviour
{
    private const float slowMotion = 0.8f;

    /// <summary>On the same object; off while nothing happens.</summary>
    public Camera? cam;

    /// <summary>The player's own, while it is off.</summary>
    public Camera? deactivatedCam;

    /// <summary>Seconds of game time.</summary>
    public float maxActiveDuration = 5;

    /// <summary>m/s; slower cars are no sight.</summary>
    public float minSpeedForActionCamTrigger;

    private Vehicle? car;
    private GameManager? level;
    private CrashHandling? crashes;
    private GameStateRecorder? recorder;
    private double activationTime;

    public static ActionCameraController? Instance => World.Single<ActionCameraController>();

    public bool IsActive => cam is { Enabled: true };

    public event Action? ActionCamTriggered;

    public event Action? ActionCamDisabled;

    public void ActivateActionCam()
    {
        if (cam == null)
            return;

        TakePlace();
        cam.Enabled = true;
        activationTime = Clock.Now;
        GameManager.Instance?.SlowWhile(this, () => IsActive, static () => slowMotion);
        OnActionCamTriggered();
    }

    /// <param name="gameEnded">Not looked at: its slow motion ends with it in any case.</param>
    public void DisactivateActionCam(bool gameEnded)
    {
        if (!IsActive)
            return;

        CameraSettingsManager.Instance.GetCurrentCamera()?.Enabled = true;
        cam!.Enabled = false;
        ShowDriver(CameraSettingsManager.Instance.currentType);
        OnActionCamDisabled();
    }

    public void OnActionCamTriggered() => EachHandler.Call(ActionCamTriggered);

    public void OnActionCamDisabled() => EachHandler.Call(ActionCamDisabled);

    protected override void Started()
    {
        cam = Object.Get<Camera>();
        HandleLevelReload();
        level = GameManager.Instance;
        if (level != null)
        {
            level.LevelLoaded += HandleLevelReload;
            level.GameRestart += HandleLevelReload;
            level.EndGameAnimationStarted += HandleLevelReload; // it has a view of its own
        }

        crashes = CrashHandling.Instance;
        crashes?.ShouldGameEnd += HandleShouldGameEnd;
        if (GameStateRecorder.RecordingEnabled)
            recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += HandleStateChanged;
    }

    protected override void Destroyed()
    {
        if (level != null)
        {
            level.LevelLoaded -= HandleLevelReload;
            level.GameRestart -= HandleLevelReload;
            level.EndGameAnimationStarted -= HandleLevelReload;
        }

        crashes?.ShouldGameEnd -= HandleShouldGameEnd;
        recorder?.StateChanged -= HandleStateChanged;
    }

    protected override void LateFrame()
    {
        if (!IsActive)
            return;

        if (CameraSettingsManager.Instance.GetCurrentCamera() is { Enabled: true })
            TakePlace(); // the player has changed his view meanwhile

        if (car.Alive() is { } watched)
            Transform.LookAt(watched.Transform.Position);

        if (Clock.Now - activationTime > maxActiveDuration)
            DisactivateActionCam(false);
    }

    /// <summary>Whoever looks from his seat is not there himself, and would see his car drive by without him.</summary>
    private void ShowDriver(CameraType type) => car.Alive()?.Object.GetInChildren<DisableInCabin>()?.Show(type);

    private void TakePlace()
    {
        deactivatedCam = CameraSettingsManager.Instance.GetCurrentCamera();
        deactivatedCam?.Enabled = false;
        ShowDriver(CameraType.Outside);
    }

    private void HandleLevelReload()
    {
        car = GameManager.Instance?.Vehicle;
        DisactivateActionCam(false);
    }

    private void HandleShouldGameEnd(CrashHandling.CrashHandlingResult result) =>
        DisactivateActionCam(result == CrashHandling.CrashHandlingResult.EndGame);

    private void HandleStateChanged(GameStateRecorder.RecorderState state)
    {
        if (state is GameStateRecorder.RecorderState.Rewinding or GameStateRecorder.RecorderState.ForcingRewind)
            DisactivateActionCam(true);
    }
}
