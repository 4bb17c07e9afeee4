using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.Events;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.UI;

/// <summary>
/// The whole town on a map that the player moves and enlarges. Opens with all of it in sight. A tap on it leads him there.
/// </summary>
public class MapModal : ModalWindow, ITownMap, IDragTarget, IWheelTarget
{
    /// <summary>Units for a metre.</summary>
    private const float nearest = 6;
    private const float nearPlayer = 2.5f;

    private const float wheelStep = 1.2f;

    /// <summary>Units in a second, with the stick pushed all the way.</summary>
    private const float stickSpeed = 900;

    private Rect town;
    private Vector2 middle;
    private Vector2 size;

    /// <summary>The frame through which the town is seen.</summary>
    public Area mapImage = null!;

    /// <summary>Units of the map for a metre.</summary>
    [Copied(false)]
    public float MarkerModifier { get; private set; } = 1;

    float ITownMap.Scale => MarkerModifier;

    /// <summary>Another part of the town is seen, or at another scale.</summary>
    public event Action? MarkerModifierChanged;

    public Vector2 Place(Vector3 world) => (MapPlane.Of(world) - middle) * MarkerModifier;

    public float TurnOf(Transform thing)
    {
        var way = MapPlane.Of(thing.Forward);
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Y));
    }

    /// <summary>What lies under a pixel of the window, at height 0. Null: it is not on the map.</summary>
    public Vector3? PlaceAt(Vector2 screen) =>
        mapImage.Contains(screen) ? MapPlane.ToWorld(middle + mapImage.ToLocal(screen) / MarkerModifier) : null;

    /// <summary>Larger or smaller round the middle, by this factor.</summary>
    [Callable]
    public void Zoom(float factor) => ZoomAt(factor, Vector2.Zero);

    /// <summary>The streets round the player.</summary>
    [Callable]
    public void ShowPlayer()
    {
        if (GameManager.Instance?.Vehicle.Alive() is { } vehicle)
            Look(MapPlane.Of(vehicle.Transform.Position), MathF.Max(MarkerModifier, nearPlayer));
    }

    public void DragBegan(Pointer pointer) => Dragged(pointer);

    public void Dragged(Pointer pointer)
    {
        if (mapImage.Contains(pointer.PressPosition))
            Move(mapImage.ToLocal(pointer.Position - pointer.Movement) - mapImage.ToLocal(pointer.Position));
    }

    public void DragEnded(Pointer pointer) { }

    public void WheelTurned(Pointer pointer, Vector2 notches)
    {
        if (mapImage.Contains(pointer.Position))
            ZoomAt(MathF.Pow(wheelStep, notches.Y), mapImage.ToLocal(pointer.Position));
    }

    /// <param name="whole">What there is to see, as on <see cref="MapPlane"/>.</param>
    protected void ShowTown(Rect whole)
    {
        town = whole;
        Look(whole.Centre, 0);
    }

    protected override void Frame()
    {
        if (mapImage.Size != size)
            Look(middle, MarkerModifier <= Least ? 0 : MarkerModifier);

        if (!IsFocused || IsInTransition)
            return;

        if (Pads.Current is { } pad)
            Move(new Vector2(pad.Axis(PadAxis.RightX), pad.Axis(PadAxis.RightY)) * (stickSpeed * Clock.RealDelta));

        if (Bindings.Get(DriverActions.Map) is { WentDown: true } && InterfaceInput.Current is not { HasMovedFocus: true })
            Hide();
    }

    private void Move(Vector2 units)
    {
        if (units != Vector2.Zero)
            Look(middle + units / MarkerModifier, MarkerModifier);
    }

    /// <param name="factor">Above 1 everything grows.</param>
    /// <param name="still">Units from the middle; what is there stays there.</param>
    private void ZoomAt(float factor, Vector2 still)
    {
        float scale = Limit(MarkerModifier * factor);
        Look(middle + still / MarkerModifier - still / scale, scale);
    }

    private void Look(Vector2 at, float scale)
    {
        size = mapImage.Size;
        MarkerModifier = Limit(scale);
        var room = Vector2.Max(Vector2.Zero, (town.Size - size / MarkerModifier) / 2); // none where all of it is seen
        middle = Vector2.Clamp(at, town.Centre - room, town.Centre + room);
        EachHandler.Call(MarkerModifierChanged);
    }

    private float Limit(float scale) => Math.Clamp(scale, Least, nearest);

    /// <summary>Shows the whole town.</summary>
    private float Least => MathF.Min(nearest, MathF.Min(size.X / town.Width, size.Y / town.Height));
}
