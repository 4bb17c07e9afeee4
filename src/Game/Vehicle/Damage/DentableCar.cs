using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Gameplay;

namespace VirovovIror.Vehicles;

/// <summary>A car that keeps the traces of its crashes, in their order: where time is wound back, later ones have never been.</summary>
public abstract class DentableCar : Behaviour
{
    /// <summary>m/s; softer touches leave no trace.</summary>
    public float minForce = 5;

    /// <summary>From the speed of a crash to its depth; a tenth of it counts.</summary>
    public float multiplier = 0.1f;

    /// <summary>How much blows from above and below are softened, 0 to 1.</summary>
    public float YforceDamp = 1;

    /// <summary>Metres round a touched point that are pressed in.</summary>
    public float deformRadius = 0.5f;
    public float deformNoise = 0.005f;

    /// <summary>Metres; up to 0: no limit.</summary>
    public float maxDeform = 0.5f;

    /// <summary>Of the way back to the old shape, in each second.</summary>
    public float bounceBackSpeed = 2;

    /// <summary>Metres that count as whole.</summary>
    public float bounceBackSleepCap = 0.002f;

    /// <summary>Nothing has changed since the car was whole.</summary>
    public bool sleep = true;

    /// <summary>Asks for the old shape.</summary>
    public bool repair;

    private readonly List<TakenBlow> blows = [];
    private bool isListening;

    /// <summary>Where it was hit. The velocity is that of the other side as this car saw it.</summary>
    /// <returns>It was hard enough to leave a trace.</returns>
    public bool TakeHit(ReadOnlySpan<ContactPoint> points, Vector3 velocity, float factor = 1)
    {
        if (points.IsEmpty || GameStateRecorder.Instance is { IsUnsettled: true })
            return false;

        var normal = Transform.DirectionToLocal(points[0].Normal);
        var local = Transform.DirectionToLocal(velocity) * (1 - MathF.Abs(normal.Y) * YforceDamp);
        if (MathF.Abs(Vector3.Dot(normal, local)) < minForce)
            return false;

        var places = new Vector3[points.Length];
        for (int i = 0; i < places.Length; i++)
            places[i] = Transform.PointToLocal(points[i].Place);

        if (repair)
            Renew(); // what still springs back would stay as it is

        var blow = new TakenBlow(GameManager.Instance?.ElapsedTime ?? 0, places, local, factor);
        Enabled = true; // most cars sleep until then
        Listen();
        blows.Add(blow);
        (sleep, repair) = (false, false);
        Take(blow);
        return true;
    }

    /// <summary>At once as new.</summary>
    public void Renew()
    {
        blows.Clear();
        Forget();
        (sleep, repair) = (true, false);
    }

    /// <summary>Length of a blow as all depths and losses count it.</summary>
    private protected float Magnitude(TakenBlow blow) => blow.Velocity.Length() * multiplier * 0.1f;

    private protected abstract void Take(TakenBlow blow);

    /// <summary>Back to the state before the first blow.</summary>
    private protected abstract void Forget();

    /// <summary>One step of a repair; true when the car is whole.</summary>
    private protected abstract bool SpringBack(float share);

    protected override void Frame()
    {
        if (sleep || !repair || bounceBackSpeed <= 0)
            return;

        if (SpringBack(Math.Clamp(Clock.Delta * bounceBackSpeed, 0, 1)))
            Renew();
    }

    protected override void Destroyed()
    {
        if (!isListening)
            return;

        PlayerInput.Instance.ReverseSteering.ValueChanged -= TurnRound;
        if (GameStateRecorder.Instance is { } recorder)
            recorder.StateChanged -= GoBack;
    }

    /// <summary>Most cars are never hit.</summary>
    private void Listen()
    {
        if (isListening)
            return;

        isListening = true;
        PlayerInput.Instance.ReverseSteering.ValueChanged += TurnRound;
        if (GameStateRecorder.Instance is { } recorder)
            recorder.StateChanged += GoBack;
    }

    private void GoBack(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Recording || GameManager.Instance is not { } level)
            return;

        if (blows.RemoveAll(blow => blow.Time > level.ElapsedTime) > 0)
            Redo();
    }

    /// <summary>The writing on the car changes its side, on meshes that are whole.</summary>
    private void TurnRound(bool mirrored)
    {
        Forget();
        foreach (var writing in Object.GetAllInChildren<ReadableWriting>(inactiveToo: true))
            writing.Invert(mirrored);

        Redo();
    }

    private void Redo()
    {
        if (repair)
            blows.Clear();

        Forget();
        (sleep, repair) = (blows.Count == 0, false);
        foreach (var blow in blows)
            Take(blow);
    }
}
