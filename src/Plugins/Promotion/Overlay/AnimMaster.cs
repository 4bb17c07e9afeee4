using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

/// <summary>Called with the number of a movement.</summary>
public delegate void AnimMasterEndHandler(int animationId);

/// <summary>
/// Moves, scales, turns and fades things of the outside layer, each for so many real seconds. Every movement has a number, by which it can be
/// stopped and known again; the target is reached exactly unless it is stopped.
/// </summary>
public sealed class AnimMaster : Behaviour
{
    private readonly HashSet<int> usedID = [], stopID = [];
    private int newIDCounter;

    /// <summary>It has reached its end, perhaps inside the call that began it.</summary>
    public static event AnimMasterEndHandler? stopAnimationEvent { add => ended.Value += value; remove => ended.Value -= value; }

    /// <summary>Somebody has stopped it on the way.</summary>
    public static event AnimMasterEndHandler? interruptAnimationEvent { add => interrupted.Value += value; remove => interrupted.Value -= value; }

    /// <summary>What it moved is gone.</summary>
    public static event AnimMasterEndHandler? animatedObjectIsNullEvent { add => lost.Value += value; remove => lost.Value -= value; }

    public static AnimMaster Instance
    {
        get
        {
            if (live.Value.Alive() is { } known)
                return known;

            var helper = new SceneObject("animMaster");
            World.KeepAcrossLoads(helper); // else what hides while a scene goes would never be hidden
            return live.Value = helper.Add<AnimMaster>();
        }
    }

    /// <summary>At its next step.</summary>
    public static void StopAnimationById(int id)
    {
        if (Instance.usedID.Contains(id))
            Instance.stopID.Add(id);
    }

    public static bool AnimationStillAlive(int id) => Instance.usedID.Contains(id) && !Instance.stopID.Contains(id);

    public static int ChangeAlphaTo(SceneObject go, float fromAlpha, float toAlpha, float time)
    {
        SetAlpha(go, fromAlpha);
        return ChangeAlphaTo(go, toAlpha, time);
    }

    public static int ChangeAlphaTo(SceneObject go, float toAlpha, float time) =>
        Begin(go, time, () => MaterialOf(go).Color.A, (start, share) => SetAlpha(go, Maths.Lerp(start, toAlpha, share)));

    /// <summary>-1: the camera has a perspective, and nothing is done.</summary>
    public static int ChangeCameraOrtographicSize(Camera camera, float fromSize, float toSize, float time)
    {
        if (camera.Flat)
            camera.HalfHeight = fromSize;

        return ChangeCameraOrtographicSize(camera, toSize, time);
    }

    public static int ChangeCameraOrtographicSize(Camera camera, float toSize, float time) =>
        camera.Flat ? Begin(camera.Object, time, () => camera.HalfHeight, (start, share) => camera.HalfHeight = Maths.Lerp(start, toSize, share)) : -1;

    public static int ScaleFromTo(SceneObject go, Vector3 fromScale, Vector3 toScale, float time)
    {
        go.Transform.LocalScale = fromScale;
        return ScaleTo(go, toScale, time);
    }

    public static int ScaleTo(SceneObject go, Vector3 toScale, float time) =>
        Begin(go, time, () => go.Transform.LocalScale, (start, share) => go.Transform.LocalScale = Vector3.Lerp(start, toScale, share));

    public static int MoveFromTo(SceneObject go, Vector3 from, Vector3 to, float time)
    {
        go.Transform.Position = from;
        return MoveTo(go, to, time);
    }

    public static int MoveTo(SceneObject go, Vector3 to, float time) => MoveTo(go, to, time, wait: 0, waitOnStart: false);

    /// <param name="time">With the wait.</param>
    /// <param name="wait">Seconds of the game.</param>
    /// <param name="waitOnStart">Else at the end.</param>
    public static int MoveTo(SceneObject go, Vector3 to, float time, float wait, bool waitOnStart) => Begin(
        go, time - wait, () => go.Transform.Position, (start, share) => go.Transform.Position = Vector3.Lerp(start, to, share),
        waitOnStart ? wait : 0, waitOnStart ? 0 : wait);

    public static int MoveLocalFromTo(SceneObject go, Vector3 from, Vector3 to, float time)
    {
        go.Transform.LocalPosition = from;
        return MoveLocalTo(go, to, time);
    }

    public static int MoveLocalTo(SceneObject go, Vector3 to, float time) =>
        Begin(go, time, () => go.Transform.LocalPosition, (start, share) => go.Transform.LocalPosition = Vector3.Lerp(start, to, share));

    /// <summary>Half-way it is so far beside the straight line.</summary>
    public static int CurveMove(SceneObject go, Vector3 to, float time, float deviation, Vector3 direction) =>
        Begin(go, time, () => go.Transform.Position, (start, share) => go.Transform.Position = Curve(start, to, share, deviation, direction));

    public static int CurveMove(SceneObject go, Vector3 from, Vector3 to, float time, float deviation, Vector3 direction)
    {
        go.Transform.Position = from;
        return CurveMove(go, to, time, deviation, direction);
    }

    public static int CurveLocalMove(SceneObject go, Vector3 to, float time, float deviation, Vector3 direction) =>
        Begin(go, time, () => go.Transform.LocalPosition, (start, share) => go.Transform.LocalPosition = Curve(start, to, share, deviation, direction));

    public static int CurveLocalMove(SceneObject go, Vector3 from, Vector3 to, float time, float deviation, Vector3 direction)
    {
        go.Transform.LocalPosition = from;
        return CurveLocalMove(go, to, time, deviation, direction);
    }

    public static int Rotate(SceneObject go, Quaternion to, float time) =>
        Begin(go, time, () => go.Transform.LocalRotation, (start, share) => go.Transform.LocalRotation = Quaternion.Lerp(start, to, share));

    public static int Rotate(SceneObject go, Quaternion from, Quaternion to, float time)
    {
        go.Transform.LocalRotation = from;
        return Rotate(go, to, time);
    }

    /// <summary>About an axis through a point of the world, by so many degrees in all.</summary>
    public static int RotateTowardsToPoint(SceneObject go, Vector3 axis, Vector3 relativePoint, float angle, float time)
    {
        float turned = 0;
        return Begin(go, time, () => 0, (_, share) =>
        {
            float step = share >= 1 ? angle - turned : Clock.Delta / time * angle;
            turned += step;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), step * MathF.PI / 180);
            var place = relativePoint + Vector3.Transform(go.Transform.Position - relativePoint, turn);
            go.Transform.Place(place, turn * go.Transform.Rotation);
        });
    }

    /// <param name="go">Whose end is also the movement's.</param>
    /// <param name="time">Real seconds.</param>
    /// <param name="read">What it starts from.</param>
    /// <param name="set">Gets the start and the share of the way; 1 exactly at the end.</param>
    /// <param name="waitBefore">Seconds of the game.</param>
    /// <param name="waitAfter">Seconds of the game.</param>
    private static int Begin<T>(SceneObject go, float time, Func<T> read, Action<T, float> set, float waitBefore = 0, float waitAfter = 0)
    {
        var master = Instance;
        do
            master.newIDCounter++;
        while (!master.usedID.Add(master.newIDCounter));

        int id = master.newIDCounter;
        master.RunTask(master.Run(id, go, time, read, set, waitBefore, waitAfter));
        return id;
    }

    private IEnumerator<Wait> Run<T>(int id, SceneObject go, float time, Func<T> read, Action<T, float> set, float waitBefore, float waitAfter)
    {
        if (waitBefore > 0)
            yield return Wait.Seconds(waitBefore);

        if (!GoesOn(id, go))
            yield break;

        var start = read();
        for (double begin = Clock.RealNow; Clock.RealNow - begin < time;)
        {
            yield return Wait.EndOfFrame;
            if (!GoesOn(id, go))
                yield break;

            float share = (float)(Clock.RealNow - begin) / time;
            if (share < 1)
                set(start, share);
        }

        if (waitAfter > 0)
        {
            yield return Wait.Seconds(waitAfter);
            if (!GoesOn(id, go))
                yield break;
        }

        set(start, 1);
        usedID.Remove(id);
        Tell(ended.Value, id);
    }

    private bool GoesOn(int id, SceneObject go)
    {
        bool isThere = go.IsAlive;
        if (isThere && !stopID.Contains(id))
            return true;

        usedID.Remove(id);
        stopID.Remove(id);
        Tell(isThere ? interrupted.Value : lost.Value, id);
        return false;
    }

    private static Vector3 Curve(Vector3 start, Vector3 to, float share, float deviation, Vector3 direction) =>
        share >= 1 ? to : Vector3.Lerp(start, to, share) + Vector3.Normalize(direction) * deviation * MathF.Sin(MathF.PI * share);

    private static Material MaterialOf(SceneObject go) =>
        go.Get<Drawable>()?.OwnMaterials.FirstOrDefault() ?? throw new ArgumentException($"{go.Name} has no material.");

    private static void SetAlpha(SceneObject go, float alpha) => MaterialOf(go).Color = MaterialOf(go).Color.WithAlpha(alpha);

    private static void Tell(AnimMasterEndHandler? handlers, int id) => EachHandler.Call(handlers, handler => handler(id));

    private static readonly PerRun<AnimMaster?> live = new();
    private static readonly PerRun<AnimMasterEndHandler?> ended = new();
    private static readonly PerRun<AnimMasterEndHandler?> interrupted = new();
    private static readonly PerRun<AnimMasterEndHandler?> lost = new();
}
