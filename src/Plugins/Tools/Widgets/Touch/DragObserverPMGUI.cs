using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;

namespace PM;

/// <summary>
/// The one place where fingers and the mouse meet widgets that stand in the world before <see cref="Cam"/>. What begins on a widget belongs
/// to it until it ends; what begins beside all of them is told here.
/// </summary>
public sealed class DragObserverPMGUI : Behaviour
{
    public const int MaxTouchCount = 8, MouseTouchIndex = MaxTouchCount - 1;

    private const int MostHits = 32;

    private readonly Hit[] hits = new Hit[MostHits];

    public DragObserverPMGUI()
    {
        Touches = [.. Enumerable.Range(0, MaxTouchCount).Select(i => new ObserverTouchPMGUI(this, i))];
        MultiTouches = [.. Enumerable.Range(0, MaxTouchCount).Select(i => new ObserverMultiTouchPMGUI(this, i))];
    }

    public static DragObserverPMGUI? Instance => World.Single<DragObserverPMGUI>();

    public Camera Cam { get; set; } = null!;

    /// <summary>Layers of the widgets.</summary>
    public LayerSet LayerMask { get; set; }

    /// <summary>Metres.</summary>
    public float RayDepth { get; set; } = 300;

    /// <summary>What has begun goes on; nothing new begins.</summary>
    public bool BlockTouches { get; set; }

    /// <summary>At the beginning of each touch, before anybody hears of it: a client may join touches here.</summary>
    public Action? DispatchDelegate { get; set; }

    public IReadOnlyList<ObserverTouchPMGUI> Touches { get; }

    public IReadOnlyList<ObserverMultiTouchPMGUI> MultiTouches { get; }

    /// <summary>Where the widget was met that got the last touch.</summary>
    public Hit lastHit { get; private set; }

    public event ObserverColliderTouchEventHandler? NCTouchUp;

    public event ObserverColliderTouchEventHandler? NCTouchDown;

    public event ObserverColliderTouchEventHandler? NCBeginMove;

    public event ObserverColliderTouchEventHandler? NCMoving;

    public event ObserverColliderTouchEventHandler? NCEndMove;

    /// <summary>The foremost widget below a point of the picture that takes touches.</summary>
    public ObserverColliderPMGUI? HitTest(Vector2 position)
    {
        var ray = Cam.ScreenToRay(position);
        int count = Casts.Ray(ray.From, ray.Direction, RayDepth, new CastFilter(LayerMask) { Volumes = true }, hits);
        foreach (var hit in hits[..count].OrderBy(hit => hit.Point.Z))
        {
            if (hit.Object.Get<ObserverColliderPMGUI>() is { } widget && widget.HitTest())
            {
                lastHit = hit;
                return widget;
            }
        }

        return null;
    }

    /// <summary>Null when all are in use.</summary>
    /// <param name="touchesIdxs">Places in <see cref="Touches"/>.</param>
    public ObserverMultiTouchPMGUI? CreateMultiTouch(params ReadOnlySpan<int> touchesIdxs)
    {
        var free = MultiTouches.FirstOrDefault(touch => !touch.Running);
        free?.Begin(touchesIdxs);
        return free;
    }

    internal void TellNobody(TouchStep step, ObserverTouchPMGUI touch) => (step switch
    {
        TouchStep.Down => NCTouchDown,
        TouchStep.BeginMove => NCBeginMove,
        TouchStep.Moving => NCMoving,
        TouchStep.EndMove => NCEndMove,
        _ => NCTouchUp
    })?.Invoke(touch);

    protected override void Frame()
    {
        foreach (var touch in TouchScreen.Touches)
            Follow(touch.Id, touch.Position, touch.Phase);

        if (TouchScreen.Touches.Length == 0)
            FollowMouse();
    }

    private void Follow(int finger, Vector2 place, TouchPhase phase)
    {
        var known = Touches.FirstOrDefault(touch => touch.running && touch.fingerId == finger);
        if (phase == TouchPhase.Began && !BlockTouches && Touches.FirstOrDefault(touch => !touch.running) is { } free)
            free.BeginTouch(finger, place, FreeWidgetAt(place));
        else if (phase == TouchPhase.Moved)
            known?.MoveOrLeave(place);
        else if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            known?.EndTouch(place, isWithinCollider: true);
    }

    private void FollowMouse()
    {
        var touch = Touches[MouseTouchIndex];
        bool isInside = new Rect(0, 0, Display.Width, Display.Height).Contains(Mouse.Position);
        if (Mouse.WentDown(MouseButton.Left) && isInside && !BlockTouches && !touch.running)
            touch.BeginTouch(0, Mouse.Position, FreeWidgetAt(Mouse.Position));
        else if (touch.running && !Mouse.IsDown(MouseButton.Left))
            touch.EndTouch(Mouse.Position, isWithinCollider: true);
        else if (touch.running && Mouse.Position != touch.position)
            touch.MoveOrLeave(Mouse.Position);
    }

    /// <summary>One finger for each widget, unless it wants more.</summary>
    private ObserverColliderPMGUI? FreeWidgetAt(Vector2 place) =>
        HitTest(place) is { } widget && (widget.isMultitouch || !Touches.Any(touch => touch.running && touch.touchCollider == widget)) ? widget : null;
}

public delegate void ObserverColliderTouchEventHandler(ObserverTouchPMGUI touch);

internal enum TouchStep { Down, BeginMove, Moving, EndMove, Up, Cancel }
