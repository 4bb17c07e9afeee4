using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>
/// Brings the farthest point that a driving camera sees, and how fine distant things are, step by step to their limits while a level runs, so
/// that nothing is suddenly cut off.
/// </summary>
public class ChangeCameraDistanceRealtime : Behaviour
{
    private const float startTime = 0.5f; // seconds after which it begins

    /// <summary>Metres.</summary>
    public float MinDistance = 50;
    public float MaxDistance = 3000;

    /// <summary>Share of the present values that is aimed at; what lies outside of the limits becomes the nearer one.</summary>
    public float distFactor;

    /// <summary>Metres a frame.</summary>
    public float SpeedFactor = 10;

    // Of Quality.Current.Detail, and its change in a frame.
    public float MinLODBias = 1;
    public float MaxLODBias = 1;
    public float BiasStep = 0.01f;
    public bool biasChangeEnabled;

    private GameManager? level;
    private Camera? camera;
    private bool notInitialized = true;

    protected override void Started()
    {
        camera = Object.Get<Camera>();
        RunTask(Begin());
        level = GameManager.Instance;
        if (level == null)
            return;

        level.GameStarted += Restart;
        level.GameRestart += Restart;
        level.GameFinished += Finish;
    }

    protected override void Destroyed()
    {
        if (level == null)
            return;

        level.GameStarted -= Restart;
        level.GameRestart -= Restart;
        level.GameFinished -= Finish;
    }

    protected override void Frame()
    {
        if (notInitialized || camera is not { Enabled: true } eye)
            return;

        eye.Far = Towards(eye.Far, Math.Clamp(eye.Far * distFactor, MinDistance, MaxDistance), SpeedFactor);
        if (!biasChangeEnabled)
            return;

        float detail = Quality.Current.Detail, wanted = Math.Clamp(detail * distFactor, MinLODBias, MaxLODBias);
        if (detail != wanted)
            Quality.Current = Quality.Current with { Detail = Towards(detail, wanted, BiasStep) };
    }

    private static float Towards(float from, float to, float step) => from + Math.Clamp(to - from, -step, step);

    private void Restart()
    {
        notInitialized = true;
        StopAllTasks();
        RunTask(Begin());
    }

    /// <summary>One edition shows something of its own after each level.</summary>
    private void Finish()
    {
        AdShow.AdWin();
        notInitialized = true;
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(startTime);
        notInitialized = false;
    }
}
