using Velmorin.Events;

namespace VirovovIror.UI;

/// <summary>A panel that slides between a shown and a hidden place. It is there after two seconds at the latest.</summary>
public class GuiTranslateObject : Behaviour
{
    private const float arrived = 0.03f;

    private Vector3 showPos;
    private Vector3 showPosLocal;
    private Vector3 hidePos;
    private double tmpTime;
    private bool show;
    private bool isMoving;

    /// <summary>Places count from the parent.</summary>
    public bool useLocalPos;

    /// <summary>How fast it speeds up, as a share in a second.</summary>
    public float speed = 0.5f;
    public Vector3 hideOrDeltaPos;

    /// <summary>The hidden place counts from the shown one.</summary>
    public bool delta;
    public bool hideAtAwake;
    public bool showAnimAtAwake;
    public bool disableObjectAfterHide;

    /// <summary>False: it keeps its depth.</summary>
    public bool is3D;

    [Callable]
    public void Show() => Begin(true);

    [Callable]
    public void Hide() => Begin(false);

    /// <summary>Along its own axes; both places move with it.</summary>
    public void TranslateObject(Vector3 offset)
    {
        showPos += offset;
        hidePos += offset;
        Transform.LocalPosition += Vector3.Transform(offset, Transform.LocalRotation);
    }

    [Callable]
    public void FixShowPos()
    {
        Place = useLocalPos ? showPosLocal : showPos;
        isMoving = false;
    }

    protected override void Created()
    {
        (showPos, showPosLocal) = (Transform.Position, Transform.LocalPosition);
        var shown = useLocalPos ? showPosLocal : showPos;
        hidePos = delta ? hideOrDeltaPos + shown : hideOrDeltaPos;
        if (!is3D)
            hidePos.Z = shown.Z;

        if (hideAtAwake || showAnimAtAwake)
            Place = hidePos;

        if (showAnimAtAwake)
            Show();
    }

    protected override void Frame()
    {
        if (!isMoving)
            return;

        var goal = !show ? hidePos : useLocalPos ? showPosLocal : showPos;
        if (Vector3.Distance(Place, goal) > arrived)
        {
            Place = Vector3.Lerp(Place, goal, Math.Clamp((float)(Clock.RealNow - tmpTime) * speed, 0, 1));
            return;
        }

        Place = goal;
        isMoving = false;
        if (!show && disableObjectAfterHide)
            Object.Active = false;
    }

    private Vector3 Place
    {
        get => useLocalPos ? Transform.LocalPosition : Transform.Position;
        set
        {
            if (useLocalPos)
                Transform.LocalPosition = value;
            else
                Transform.Position = value;
        }
    }

    private void Begin(bool isShown) => (tmpTime, show, isMoving) = (Clock.RealNow, isShown, true);
}
