using Kerbline.Engine.Physics;

namespace PM;

/// <summary>
/// A row or column of widgets that a finger pulls along. Let go, it comes to rest on a page, or within its ends. The fingers come from its own
/// observer collider and from those of its elements.
/// </summary>
public sealed class SlideListPMGUI : Behaviour
{
    private const float Still = 0.05f, Near = 2; // units

    /// <summary>In the list's own units, around its middle. Its collider and the blockers follow.</summary>
    public Vector2 VisibleArea
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            SetColliders();
            ListVisibleAreaChanged?.Invoke(value);
        }
    } = new(175, 118);

    /// <summary>Whoever pulls beside the visible area, up to the edge of the picture, moves the list as well.</summary>
    public bool createBlockingColliders = true;
    public AlignmentPMGUI alignment;
    public DirectionPMGUI direction = DirectionPMGUI.Increasing;
    public SnapMode snapMode = SnapMode.CurrentPage;

    /// <summary>Between elements that are no pages.</summary>
    public float elementMargin = 1;

    /// <summary>They stand before the list.</summary>
    public float depthElementOffset = -0.2f;

    /// <summary>How quickly it glides; the way that is left grows smaller by this share in a second.</summary>
    public float slideSpeedBase = 10;

    /// <summary>Units a second from which on a finger turns the page.</summary>
    public float changeFingerVelocity = 30;

    private readonly List<ListElementPMGUI> elements = [];
    private Transform parent = null!;
    private BoxShape[] blockingColliders = [];
    private float wanted, velocity, least, most;
    private int firstPage;
    private bool isMoving, isResting;
    private double lastMove;

    public IReadOnlyList<ListElementPMGUI> Elements => elements;

    public event Action? BeginMove;

    /// <summary>The page that is in the middle, from 0.</summary>
    public event Action<int>? FocusChange;

    public event Action<ListElementPMGUI>? ElementAdded;

    public event Action? ListCleared;

    public event Action<Vector2>? ListVisibleAreaChanged;

    /// <summary>Neither fingers nor jumps move it gently: it jumps.</summary>
    public bool blockMoving { get; set; }

    /// <summary>Rightwards, or down.</summary>
    private int Way => alignment == AlignmentPMGUI.Horizontal ? (int)direction : -(int)direction;

    private int Axis => (int)alignment;

    private float Room => VisibleArea[Axis];

    private float Here => parent.LocalPosition[Axis];

    private int Page => (int)MathF.Round(Math.Abs(wanted) / Room);

    private bool CanMove => snapMode != SnapMode.ListBounds
        ? elements.Count > 1
        : elements.Count > 0 && Math.Abs(PlaceOf(elements[0]) - PlaceOf(elements[^1])) + SizeOf(elements[0]) / 2 + SizeOf(elements[^1]) / 2 > Room;

    /// <summary>The list goes back to its beginning.</summary>
    public void AddElement(ListElementPMGUI element)
    {
        element.Transform.SetParent(parent, keepWorldPlace: false);
        float place = snapMode != SnapMode.ListBounds ? Room * elements.Count * Way
            : elements.Count == 0 ? 0
            : PlaceOf(elements[^1]) + (SizeOf(elements[^1]) / 2 + elementMargin + SizeOf(element) / 2) * Way;
        element.Transform.LocalPosition = Along(place) with { Z = depthElementOffset };
        elements.Add(element);
        SetEnds();
        UtilPMGUI.MoveToLayer(element.Transform, Object.Layer);
        SetUpelementsColliders(element);
        Jump(Way > 0 ? most : least);
        ElementAdded?.Invoke(element);
    }

    /// <summary>Whoever pulls one of its widgets moves the list.</summary>
    public void SetUpelementsColliders(ListElementPMGUI element) =>
        Array.ForEach(element.Object.GetAllInChildren<ObserverColliderPMGUI>(), Listen);

    /// <summary>Its widgets keep what is done to them for themselves.</summary>
    public void DisconnectElementsColliders(ListElementPMGUI element)
    {
        foreach (var widget in element.Object.GetAllInChildren<ObserverColliderPMGUI>())
        {
            widget.BeginMove -= Hold;
            widget.Moving -= Pull;
            widget.EndMove -= Release;
        }
    }

    public void ClearList()
    {
        elements.ForEach(element => World.Destroy(element.Object));
        elements.Clear();
        isMoving = false; // a finger may still lie on it
        Jump(0);
        ListCleared?.Invoke();
    }

    /// <param name="page">Beyond the ends: the last one there.</param>
    public void SetCurrentElement(int page) => SetCurrentElement(page, animate: !blockMoving);

    /// <param name="page">Beyond the ends: the last one there.</param>
    /// <param name="animate">False: at once.</param>
    public void SetCurrentElement(int page, bool animate)
    {
        isResting = false;
        BeginMove?.Invoke();
        wanted = -Room * Math.Clamp(page, 0, Math.Max(0, elements.Count - 1)) * Way;
        if (!animate)
            Jump(wanted);
    }

    public void SwitchToElementByOne(int way) => SetCurrentElement(Page + Math.Sign(way));

    protected override void Created()
    {
        parent = new SceneObject("Parent", Transform).Transform;
        if (Object.Get<ObserverColliderPMGUI>() is { } own)
            Listen(own);

        if (createBlockingColliders)
            blockingColliders = [MakeBlocker(1), MakeBlocker(2)];

        SetColliders();
    }

    protected override void Started() => SetColliders(); // only now the camera is known for certain

    protected override void Frame() => MoveList();

    private BoxShape MakeBlocker(int number)
    {
        var blocker = new SceneObject($"CollisionBlocker{number}", Transform) { Layer = Object.Layer };
        Listen(blocker.Add<ObserverColliderPMGUI>());
        return blocker.Add<BoxShape>(box => box.IsVolume = true);
    }

    private void SetColliders()
    {
        const float thin = 0.01f, before = -0.9f;
        Object.Get<BoxShape>()?.Size = new Vector3(VisibleArea, thin);
        if (blockingColliders.Length == 0 || DragObserverPMGUI.Instance == null)
            return;

        // Each one spans from the area to the edge of the picture on its own side.
        float half = PlacementManagerPMGUI.ScreenWorldSize[Axis] / 2, middle = Transform.Position[Axis] - PlacementManagerPMGUI.Cam.Transform.Position[Axis];
        foreach (var (i, blocker) in blockingColliders.Index())
        {
            int side = i == 0 ? Way : -Way;
            float length = MathF.Max(thin, half - Room / 2 - side * middle);
            blocker.Transform.LocalPosition = Along(side * (Room + length) / 2) with { Z = before };
            blocker.Size = new Vector3(VisibleArea, thin) { [Axis] = length };
        }
    }

    /// <summary>One step of its glide.</summary>
    private void MoveList()
    {
        float way = wanted - Here;
        if (Math.Abs(way) <= Still)
        {
            if (!isResting && !isMoving)
                Jump(wanted);

            return;
        }

        isResting = false;
        Place(Here + way * Math.Min(1, Clock.RealDelta * slideSpeedBase));
        if (Math.Abs(way) < Near && !isMoving)
            FocusChange?.Invoke(Page);
    }

    private void Listen(ObserverColliderPMGUI widget)
    {
        widget.registerInAreaOnly = false;
        widget.BeginMove += Hold;
        widget.Moving += Pull;
        widget.EndMove += Release;
    }

    private void Hold(ObserverTouchPMGUI touch)
    {
        if (!CanMove || blockMoving)
            return;

        (isMoving, isResting, firstPage, velocity, lastMove) = (true, false, Page, 0, Clock.RealNow);
        BeginMove?.Invoke();
    }

    private void Pull(ObserverTouchPMGUI touch)
    {
        if (!isMoving)
            return;

        float step = touch.deltaWorldPosition[Axis];
        wanted += step;
        velocity = step / MathF.Max(1e-4f, (float)(Clock.RealNow - lastMove));
        lastMove = Clock.RealNow;
    }

    /// <summary>A quick finger turns one page, a slow one leaves it at the nearest.</summary>
    private void Release(ObserverTouchPMGUI touch)
    {
        if (!isMoving)
            return;

        isMoving = false;
        bool isInside = wanted >= least && wanted <= most;
        wanted = Math.Clamp(wanted, least, most);
        if (snapMode != SnapMode.CurrentPage || !isInside)
            return;

        int page = Math.Abs(velocity) > changeFingerVelocity ? firstPage - Math.Sign(velocity) * Way : Page;
        wanted = -Room * Math.Clamp(page, 0, elements.Count - 1) * Way;
    }

    private void SetEnds()
    {
        float last = -PlaceOf(elements[^1]), first = 0;
        if (snapMode == SnapMode.ListBounds)
        {
            first = (SizeOf(elements[0]) - Room) / 2 * Way;
            last += (Room - SizeOf(elements[^1])) / 2 * Way;
        }

        (least, most) = CanMove ? (Math.Min(first, last), Math.Max(first, last)) : (first, first);
    }

    private void Jump(float place)
    {
        (wanted, isResting) = (place, true);
        Place(place);
        FocusChange?.Invoke(Page);
    }

    private void Place(float place) => parent.LocalPosition = Along(place);

    private Vector3 Along(float place) => alignment == AlignmentPMGUI.Horizontal ? new Vector3(place, 0, 0) : new Vector3(0, place, 0);

    private float PlaceOf(ListElementPMGUI element) => element.Transform.LocalPosition[Axis];

    private float SizeOf(ListElementPMGUI element) => element.Size[Axis];
}

/// <summary>One page of a list, or one of its things. Its size is taken once.</summary>
public sealed class ListElementPMGUI : Behaviour
{
    public Vector2 Size { get; private set; }

    protected override void Created()
    {
        var bounds = UtilPMGUI.CalculateObjectBounds(Object);
        Size = new Vector2(bounds.Size.X, bounds.Size.Y);
    }
}

public enum AlignmentPMGUI { Horizontal = 0, Vertical = 1 }

public enum DirectionPMGUI { Increasing = 1, Decreasing = -1 }

public enum SnapMode
{
    None = 0,

    /// <summary>Each element is a page.</summary>
    CurrentPage = 1,

    /// <summary>It rests anywhere between its ends.</summary>
    ListBounds = 2,
}
