using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Button = Kerbline.Engine.Input.MouseButton;

namespace PM;

/// <summary>
/// The one place where fingers and the mouse meet widgets that stand in the world before <see cref="Cam"/>. What begins on a widget belongs
/// to it until it ends; what begins beside all of them is told here.
/// </summary>
public sealed class DragObserverPMGUI : Behaviour, IDragObserverHitTestPMGUI
{
    public const int MaxTouchCount = 8, MouseTouchIndex = MaxTouchCount - 1;

    private const int MostHits = 32, NoFinger = -1;

    private readonly Hit[] hits = new Hit[MostHits];
    private readonly RaycastHitComparerPMGUI raycastHitComparer = new();
    private readonly List<ObserverColliderPMGUI> observerClients = [];

    public DragObserverPMGUI()
    {
        HitTestDelegate = this;
        Touches = [.. Enumerable.Range(0, MaxTouchCount).Select(i => new ObserverTouchPMGUI(this, i))];
        MultiTouches = [.. Enumerable.Range(0, MaxTouchCount).Select(i => new ObserverMultiTouchPMGUI(this, i))];
    }

    public static DragObserverPMGUI? Instance => World.Single<DragObserverPMGUI>();

    public Camera Cam { get; set; } = null!;

    /// <summary>Layers of the widgets.</summary>
    public LayerSet LayerMask { get; set; }

    /// <summary>Metres.</summary>
    public float RayDepth { get; set; } = 300;

    /// <summary>False: only the first finger counts, for the whole game.</summary>
    public bool enableMultitouch = true;

    /// <summary>The right mouse button touches as well. The left one always counts as a finger.</summary>
    public bool EmulateMouse { get; set; }

    /// <summary>The one that touches now: 0 is the left one, 1 the right one, -1 none.</summary>
    public int MouseButton => Touches[MouseTouchIndex] is { running: true, fingerId: NoFinger } ? 1 : Mouse.IsDown(Button.Left) ? 0 : -1;

    /// <summary>What has begun goes on; nothing new begins.</summary>
    public bool BlockTouches { get; set; }

    /// <summary>This observer itself, unless a client knows better where its widgets are.</summary>
    public IDragObserverHitTestPMGUI HitTestDelegate { get; set; }

    /// <summary>At the beginning of each touch, before anybody hears of it: a client may join touches here.</summary>
    public MultiTouchDispatchDelegate? DispatchDelegate { get; set; }

    public IReadOnlyList<ObserverTouchPMGUI> Touches { get; }

    public IReadOnlyList<ObserverMultiTouchPMGUI> MultiTouches { get; }

    /// <summary>Widgets that were awake at their start.</summary>
    public IReadOnlyList<ObserverColliderPMGUI> ObserverClients => observerClients;

    /// <summary>Where the widget was met that got the last touch.</summary>
    public Hit lastHit { get; private set; }

    public event ObserverColliderTouchEventHandler? NCTouchUp;

    public event ObserverColliderTouchEventHandler? NCTouchDown;

    public event ObserverColliderTouchEventHandler? NCBeginMove;

    public event ObserverColliderTouchEventHandler? NCMoving;

    public event ObserverColliderTouchEventHandler? NCEndMove;

    public void OnNCTouchUp(ObserverTouchPMGUI touch) => NCTouchUp?.Invoke(touch);

    public void OnNCTouchDown(ObserverTouchPMGUI touch) => NCTouchDown?.Invoke(touch);

    public void OnNCBeginMove(ObserverTouchPMGUI touch) => NCBeginMove?.Invoke(touch);

    public void OnNCMoving(ObserverTouchPMGUI touch) => NCMoving?.Invoke(touch);

    public void OnNCEndMove(ObserverTouchPMGUI touch) => NCEndMove?.Invoke(touch);

    public void AddClient(ObserverColliderPMGUI collider)
    {
        if (!observerClients.Contains(collider))
            observerClients.Add(collider);
    }

    public void RemoveClient(ObserverColliderPMGUI collider) => observerClients.Remove(collider);

    /// <summary>The foremost widget below a point of the picture that takes touches.</summary>
    public ObserverColliderPMGUI? DefaultHitTest(Vector2 position)
    {
        var ray = Cam.ScreenToRay(position);
        int count = Casts.Ray(ray.From, ray.Direction, RayDepth, new CastFilter(LayerMask) { Volumes = true }, hits);
        Array.Sort(hits, 0, count, raycastHitComparer);
        for (int i = count - 1; i >= 0; i--)
        {
            if (hits[i].Object.Get<ObserverColliderPMGUI>() is { } widget && widget.HitTest(hits[i]))
            {
                lastHit = hits[i];
                return widget;
            }
        }

        return null;
    }

    public ObserverColliderPMGUI? HitTest(Vector2 position) => DefaultHitTest(position);

    /// <summary>Places in <see cref="Touches"/>, as in all that follow; -1: there is none.</summary>
    public int GetFirstTouch() => GetNextTouch(-1);

    public int GetNextTouch(int startTouch) => Next(startTouch, static touch => touch.running);

    /// <summary>Those that mean something of their own.</summary>
    public int GetFirstNonMultiTouch() => GetNextNonMultiTouch(-1);

    public int GetNextNonMultiTouch(int startTouch) => Next(startTouch, static touch => touch is { running: true, multiTouch: false });

    public int FindAvailableTouch() => Next(-1, static touch => !touch.running);

    public int FindObserverTouch(int fingerId) => Next(-1, touch => touch.running && touch.fingerId == fingerId);

    public int FindObserverTouch(ObserverColliderPMGUI? collider) =>
        collider == null ? -1 : Next(-1, touch => touch.running && touch.touchCollider == collider);

    public int FindObserverMultiTouchPMGUI(int fingerId) => Next(-1, touch => touch is { running: true, multiTouch: true } && touch.fingerId == fingerId);

    public int FindAvailableMultiTouch() => MultiTouches.FirstOrDefault(touch => !touch.Running)?.MultiTouchId ?? -1;

    /// <summary>Null when all are in use. The caller then sets who hears of it.</summary>
    /// <param name="touchesIdxs">Places in <see cref="Touches"/>.</param>
    public ObserverMultiTouchPMGUI? CreateMultiTouch(params ReadOnlySpan<int> touchesIdxs)
    {
        int free = FindAvailableMultiTouch();
        if (free < 0)
            return null;

        MultiTouches[free].CreateMultiTouch(touchesIdxs);
        return MultiTouches[free];
    }

    public static void EndMultiTouch(ObserverMultiTouchPMGUI multiTouch) => multiTouch.EndMultiTouch();

    public void DebugLog() =>
        Log.Info($"Touches: {Touches.Count(touch => touch.running)}; MultiTouches: {MultiTouches.Count(touch => touch.Running)}");

    protected override void Started() => TouchScreen.SeveralFingers = enableMultitouch;

    protected override void Frame()
    {
        var shown = TouchScreen.Touches;
        for (int i = 0; i < shown.Length; i++)
            Follow(i, shown[i]);

        if (shown.Length == 0 && EmulateMouse)
            FollowMouse();
    }

    private void Follow(int systemTouchId, in Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            if (!BlockTouches && FindAvailableTouch() is >= 0 and var free)
                Touches[free].BeginTouch(touch.Id, systemTouchId, touch.Position, FreeWidgetAt(touch.Position), lastHit);

            return;
        }

        if (FindObserverTouch(touch.Id) is not (>= 0 and var known))
            return;

        if (touch.Phase == TouchPhase.Moved)
            MoveOrLeave(Touches[known], systemTouchId, touch.Position);
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            Touches[known].EndTouch(systemTouchId, touch.Position);
    }

    private void FollowMouse()
    {
        var touch = Touches[MouseTouchIndex];
        bool isInside = new Rect(0, 0, Display.Width, Display.Height).Contains(Mouse.Position);
        if (Mouse.WentDown(Button.Right) && isInside && !BlockTouches && !touch.running)
            touch.BeginTouch(NoFinger, NoFinger, Mouse.Position, FreeWidgetAt(Mouse.Position), lastHit);
        else if (touch.running && !Mouse.IsDown(Button.Right))
            touch.EndTouch(NoFinger, Mouse.Position);
        else if (touch.running && Mouse.Position != touch.position)
            MoveOrLeave(touch, NoFinger, Mouse.Position);
    }

    /// <summary>Off a widget that keeps touches to itself it ends at once.</summary>
    private void MoveOrLeave(ObserverTouchPMGUI touch, int systemTouchId, Vector2 place)
    {
        if (touch.touchCollider.Alive() is { registerInAreaOnly: true } widget && HitTestDelegate.HitTest(place) != widget)
            touch.EndTouch(systemTouchId, place, isWithinCollider: false);
        else
            touch.MoveTouch(systemTouchId, place);
    }

    /// <summary>One finger for each widget, unless it wants more.</summary>
    private ObserverColliderPMGUI? FreeWidgetAt(Vector2 place) =>
        HitTestDelegate.HitTest(place) is { } widget && (widget.isMultitouch || FindObserverTouch(widget) < 0) ? widget : null;

    private int Next(int after, Func<ObserverTouchPMGUI, bool> isWanted)
    {
        for (int i = after + 1; i < Touches.Count; i++)
        {
            if (isWanted(Touches[i]))
                return i;
        }

        return -1;
    }
}

public delegate void ObserverColliderTouchEventHandler(ObserverTouchPMGUI touch);

public delegate void MultiTouchDispatchDelegate();

public delegate void MultiTouchDelegate(ObserverMultiTouchPMGUI multiTouch);
