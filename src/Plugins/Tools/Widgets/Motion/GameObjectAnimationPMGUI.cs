using PM.AnimationContainersPMGUI;
using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>
/// Moves, scales and turns its object between two states, forward or back, once or for ever. It always begins from where the object stood at
/// first, not from where it happens to be.
/// </summary>
public sealed class GameObjectAnimationPMGUI : Behaviour
{
    private const float AtOnce = 0.001f;

    /// <summary>Seconds. Never quite 0, or its beginning would be its end.</summary>
    public float animationTime { get; set => field = MathF.Max(value, AtOnce); } = 0.5f;

    /// <summary>Seconds.</summary>
    public float startDelay;
    public AnimationWrapMode wrapMode;
    public ActionOnAwake actionOnAwake;
    public TimeMode timeMode;

    /// <summary>Measures the object for places at an edge; without it the object counts as a point.</summary>
    public BoundsObjectPMGUI? boundsObject;

    /// <summary>By <see cref="AnimationType"/>.</summary>
    public AnimationDataPMGUI[] animationData = [new(), new(), new()];

    private readonly List<AnimationContainerPMGUI> animations = [];
    private Vector3 startLocalPosition, startPosition, startLocalScale, startLocalRotation;
    private FrameTask? player;

    public bool IsPlaying => player is { IsDone: false };

    /// <summary>Below 0 it runs back. Counts from the next beginning on.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds of its way.</summary>
    public float CurrentTime { get; private set; }

    public event Action<GameObjectAnimationPMGUI>? AnimationFinished;

    public event Action<GameObjectAnimationPMGUI>? AnimationStopped;

    public bool IsDefined => animationData.Any(data => data.isUsed);

    public bool IsTypeDefined(AnimationType type) => animationData[(int)type].isUsed;

    public AnimationDataPMGUI? GetDataOfType(AnimationType type) => animationData[(int)type] is { isUsed: true } data ? data : null;

    /// <summary>As it was given, whatever its type makes of it.</summary>
    public Vector3 GetScaleTo() => animationData[(int)AnimationType.Scale].scaleTo;

    /// <param name="startTime">Seconds of its way that are left out.</param>
    public void Play(float startTime = 0) => Play(startTime, isReversed: false);

    /// <summary>From the end to the beginning.</summary>
    public void PlayReverse() => Play(startTime: 0, isReversed: true);

    public void Stop()
    {
        player?.Stop();
        player = null;
        AnimationStopped?.Invoke(this);
    }

    /// <summary>The first state, at once.</summary>
    public void Rewind() => Jump(0, isReversed: false);

    /// <summary>As if it had run back and were to do so again: the last state.</summary>
    public void RewindReversed() => Jump(0, isReversed: true);

    /// <summary>The last state, at once.</summary>
    public void SetLastFrame() => Jump(animationTime, isReversed: false);

    /// <summary>As if it had run back: the first state.</summary>
    public void SetLastFrameReversed() => Jump(animationTime, isReversed: true);

    /// <summary>False: something is still on its way at that time.</summary>
    public bool SetAnimationTime(float targetTime)
    {
        CurrentTime = targetTime;
        bool isOver = true;
        foreach (var part in animations)
            isOver &= !part.MoveTo(targetTime);

        return isOver;
    }

    public void Hide() => Transform.LocalScale = Vector3.Zero;

    /// <summary>Where it stands now is where it begins from now on.</summary>
    public void InitStartValues() =>
        (startLocalPosition, startPosition, startLocalScale, startLocalRotation) =
            (Transform.LocalPosition, Transform.Position, Transform.LocalScale, Transform.LocalAngles);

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

    /// <summary>Of its own clock, in seconds.</summary>
    public double GameTime => timeMode == TimeMode.RealTime ? Clock.RealNow : Clock.Now;

    private void Play(float startTime, bool isReversed)
    {
        if (!Object.Active)
            return;

        player?.Stop();
        InitAnimations(isReversed);
        player = RunTask(AnimationPlayer(startTime, isReversed));
    }

    private void Jump(float time, bool isReversed)
    {
        InitAnimations(isReversed);
        SetAnimationTime(time);
    }

    private IEnumerator<Wait> AnimationPlayer(float startTime, bool isReversed)
    {
        float speed = Speed;
        double start = GameTime;
        while (GameTime - start < startDelay)
            yield return Wait.Frame;

        start += startDelay - startTime;
        while (true)
        {
            float passed = (float)(GameTime - start) * speed;
            bool isOver = SetAnimationTime(speed < 0 ? animationTime + passed : passed);
            yield return Wait.Frame;
            if (!isOver)
                continue;

            if (wrapMode == AnimationWrapMode.None)
                break;

            start = GameTime;
            if (wrapMode == AnimationWrapMode.PingPong)
                speed = -speed;
            else
                InitAnimations(isReversed);
        }

        player = null;
        AnimationFinished?.Invoke(this);
    }

    /// <summary>Always from where the object stood at first.</summary>
    private void InitAnimations(bool isReversed)
    {
        animations.Clear();
        if (GetDataOfType(AnimationType.Rotate) is { } turn)
        {
            var (start, end) = Order(
                turn.rotationFromType == RotationType.CurrentRotation ? startLocalRotation : turn.rotationFrom,
                turn.rotationToType == RotationType.CurrentRotation ? startLocalRotation : turn.rotationTo);
            animations.Add(new RotationAnimation(Transform, start, end, animationTime, turn.ease));
        }

        if (GetDataOfType(AnimationType.Scale) is { } scale)
        {
            var (from, to) = Ends(scale.scaleFromType == ScaleType.RelativeScale,
                other => ScaleOf(scale.scaleFromType, scale.scaleFrom, other), other => ScaleOf(scale.scaleToType, scale.scaleTo, other), Vector3.One);
            var (start, end) = Order(from, to);
            animations.Add(new ScaleAnimation(Transform, start, end, animationTime, scale.ease));
        }

        if (GetDataOfType(AnimationType.Move) is { } move)
        {
            bool isInWorld = move.compensateLocalPosition, isAlongEdges = IsEdge(move.positionFromType) && IsEdge(move.positionToType);
            var origin = isInWorld ? startPosition : startLocalPosition;
            var (from, to) = Ends(move.positionFromType == PositionType.RelativeVector,
                other => PlaceOf(move.positionFromType, move.positionFrom, move.positionFromEdge, move.edgeMarginFrom, origin, other, isInWorld),
                other => PlaceOf(move.positionToType, move.positionTo, move.positionToEdge, move.edgeMarginTo,
                    isAlongEdges ? FromParent(isInWorld, other) : origin, other, isInWorld), Vector3.Zero);
            var (start, end) = Order(from, to);
            animations.Add(new MoveAnimation(Transform, start, end, animationTime, move.ease));
        }

        (Vector3, Vector3) Order(Vector3 from, Vector3 to) => isReversed ? (to, from) : (from, to);
    }

    /// <summary>An end that is seen from the other one is worked out after it.</summary>
    private static (Vector3 From, Vector3 To) Ends(bool isFromRelative, Func<Vector3, Vector3> from, Func<Vector3, Vector3> to, Vector3 nothing)
    {
        var first = isFromRelative ? to(nothing) : from(nothing);
        return isFromRelative ? (from(first), first) : (first, to(first));
    }

    private Vector3 ScaleOf(ScaleType type, Vector3 given, Vector3 other) =>
        type switch { ScaleType.CurrentScale => startLocalScale, ScaleType.RelativeScale => other * given, _ => given };

    private static bool IsEdge(PositionType type) => type is PositionType.ScreenEdgeInside or PositionType.ScreenEdgeOutside;

    /// <param name="type">What the end is seen from.</param>
    /// <param name="given">The end itself, or the way from the other one.</param>
    /// <param name="edge">Of the picture.</param>
    /// <param name="margin">To the edge.</param>
    /// <param name="origin">Counts along the edge.</param>
    /// <param name="other">The other end.</param>
    /// <param name="isInWorld">The parent does not lie where the camera is.</param>
    private Vector3 PlaceOf(PositionType type, Vector3 given, ScreenEdgePosition edge, Vector2 margin, Vector3 origin, Vector3 other, bool isInWorld) => type switch
    {
        PositionType.CurrentPosition => startLocalPosition,
        PositionType.RelativeVector => other + given,
        PositionType.ScreenEdgeInside or PositionType.ScreenEdgeOutside => ToParent(isInWorld, GetScreenEdgePosition(
            edge, Transform, origin, boundsObject?.Bounds ?? new Bounds(Transform.Position, default), margin,
            localPosition: !isInWorld, insideScreen: type == PositionType.ScreenEdgeInside)),
        _ => isInWorld && Transform.Parent != null ? ToParent(isInWorld, TransformPoint(given)) : given
    };

    private Vector3 FromParent(bool isInWorld, Vector3 place) => isInWorld && Transform.Parent is { } parent ? parent.PointToWorld(place) : place;

    private Vector3 ToParent(bool isInWorld, Vector3 place) => isInWorld && Transform.Parent is { } parent ? parent.PointToLocal(place) : place;
}
