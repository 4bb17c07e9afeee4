using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>
/// Moves, scales and turns its object between two states, forward or back, once or for ever. It always begins from where the object stood at
/// first, not from where it happens to be.
/// </summary>
public sealed class GameObjectAnimationPMGUI : Behaviour
{
    /// <summary>Seconds.</summary>
    public float animationTime = 0.5f, startDelay;
    public AnimationWrapMode wrapMode;
    public ActionOnAwake actionOnAwake;
    public TimeMode timeMode;

    /// <summary>Measures the object for places at an edge; without it the object counts as a point.</summary>
    public BoundsObjectPMGUI? boundsObject;

    /// <summary>By <see cref="AnimationType"/>.</summary>
    public AnimationDataPMGUI[] animationData = [new(), new(), new()];

    private readonly List<Action<float>> animations = [];
    private Vector3 startLocalPosition, startLocalScale, startLocalAngles;
    private FrameTask? player;

    public bool IsPlaying => player is { IsDone: false };

    /// <summary>Below 0 it runs back. Counts from the next beginning on.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds of its way.</summary>
    public float CurrentTime { get; private set; }

    public event Action<GameObjectAnimationPMGUI>? AnimationFinished;

    public event Action<GameObjectAnimationPMGUI>? AnimationStopped;

    public bool IsDefined => animationData.Any(data => data.isUsed);

    public AnimationDataPMGUI? GetDataOfType(AnimationType type) => animationData[(int)type] is { isUsed: true } data ? data : null;

    public void Play() => Play(isReversed: false);

    /// <summary>From the end to the beginning.</summary>
    public void PlayReverse() => Play(isReversed: true);

    public void Stop()
    {
        player?.Stop();
        player = null;
        AnimationStopped?.Invoke(this);
    }

    /// <summary>The first state, at once.</summary>
    public void Rewind() => Jump(0);

    /// <summary>The last state, at once.</summary>
    public void SetLastFrame() => Jump(animationTime);

    public void Hide() => Transform.LocalScale = Vector3.Zero;

    /// <summary>Where it stands now is where it begins from now on.</summary>
    public void InitStartValues() =>
        (startLocalPosition, startLocalScale, startLocalAngles) = (Transform.LocalPosition, Transform.LocalScale, Transform.LocalAngles);

    protected override void Created()
    {
        InitStartValues();
        if (actionOnAwake == ActionOnAwake.Play)
            Play();
        else if (actionOnAwake == ActionOnAwake.Rewind)
            Rewind();
        else if (actionOnAwake == ActionOnAwake.Hide)
            Hide();
    }

    private double Now => timeMode == TimeMode.RealTime ? Clock.RealNow : Clock.Now;

    private void Play(bool isReversed)
    {
        if (!Object.Active)
            return;

        player?.Stop();
        Prepare(isReversed);
        player = RunTask(Run(isReversed));
    }

    private void Jump(float time)
    {
        Prepare(isReversed: false);
        Apply(time);
    }

    private void Apply(float time)
    {
        CurrentTime = time;
        float inside = Math.Clamp(time, 0, animationTime);
        animations.ForEach(part => part(inside));
    }

    private IEnumerator<Wait> Run(bool isReversed)
    {
        float speed = Speed;
        double start = Now;
        while (Now - start < startDelay)
            yield return Wait.Frame;

        start += startDelay;
        while (true)
        {
            float passed = (float)(Now - start) * speed, time = speed < 0 ? animationTime + passed : passed;
            Apply(time);
            bool isOver = time > animationTime || time < 0;
            yield return Wait.Frame;
            if (!isOver)
                continue;

            if (wrapMode == AnimationWrapMode.None)
                break;

            start = Now;
            if (wrapMode == AnimationWrapMode.PingPong)
                speed = -speed;
            else
                Prepare(isReversed);
        }

        player = null;
        AnimationFinished?.Invoke(this);
    }

    private void Prepare(bool isReversed)
    {
        animations.Clear();
        if (GetDataOfType(AnimationType.Rotate) is { } turn)
        {
            Add(turn,
                turn.rotationFromType == RotationType.CurrentRotation ? startLocalAngles : turn.rotationFrom,
                turn.rotationToType == RotationType.CurrentRotation ? startLocalAngles : turn.rotationTo,
                angles => Transform.LocalAngles = angles);
        }

        if (GetDataOfType(AnimationType.Scale) is { } scale)
        {
            var (from, to) = Ends(scale.scaleFromType == ScaleType.RelativeScale,
                other => ScaleOf(scale.scaleFromType, scale.scaleFrom, other), other => ScaleOf(scale.scaleToType, scale.scaleTo, other), Vector3.One);
            Add(scale, from, to, size => Transform.LocalScale = size);
        }

        if (GetDataOfType(AnimationType.Move) is { } move)
        {
            var (from, to) = Ends(move.positionFromType == PositionType.RelativeVector,
                other => PlaceOf(move.positionFromType, move.positionFrom, move.positionFromEdge, move.edgeMarginFrom, other),
                other => PlaceOf(move.positionToType, move.positionTo, move.positionToEdge, move.edgeMarginTo, other), Vector3.Zero);
            Add(move, from, to, place => Transform.LocalPosition = place);
        }

        void Add(AnimationDataPMGUI data, Vector3 from, Vector3 to, Action<Vector3> apply)
        {
            if (isReversed)
                (from, to) = (to, from);

            animations.Add(time => apply(EquationsPMGUI.ChangeVector(time, from, to - from, animationTime, data.ease)));
        }
    }

    /// <summary>An end that is seen from the other one is worked out after it.</summary>
    private static (Vector3 From, Vector3 To) Ends(bool isFromRelative, Func<Vector3, Vector3> from, Func<Vector3, Vector3> to, Vector3 nothing)
    {
        var first = isFromRelative ? to(nothing) : from(nothing);
        return isFromRelative ? (from(first), first) : (first, to(first));
    }

    private Vector3 ScaleOf(ScaleType type, Vector3 given, Vector3 other) =>
        type switch { ScaleType.CurrentScale => startLocalScale, ScaleType.RelativeScale => other * given, _ => given };

    private Vector3 PlaceOf(PositionType type, Vector3 given, ScreenEdgePosition edge, Vector2 margin, Vector3 other) => type switch
    {
        PositionType.CurrentPosition => startLocalPosition,
        PositionType.RelativeVector => other + given,
        PositionType.ScreenEdgeInside or PositionType.ScreenEdgeOutside => GetScreenEdgePosition(
            edge, Transform, startLocalPosition, boundsObject?.Bounds ?? new Bounds(Transform.Position, default), margin,
            localPosition: true, insideScreen: type == PositionType.ScreenEdgeInside),
        _ => given
    };
}
