using GameStateRecording;
using Kerbline.Engine.Physics;
using Velmorin.Effects;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror;

/// <summary>
/// Shows where the player's vehicle has to stand, in the vehicle's own size, with one tagged volume for the cab and one for each
/// trailer. Built once, as soon as the vehicle is known.
/// </summary>
public abstract class VehicleMarker : Behaviour
{
    /// <summary>Share of the vehicle's length that the pointer slides along.</summary>
    private const float slideShare = 0.8f;

    /// <summary>Template of an arrow with a slide effect; may be missing.</summary>
    public SceneObject? pointer;

    /// <summary>Template of an area that lights up when the whole route is done; may be missing.</summary>
    public WaypointVisual? stretchableArea;

    /// <summary>Metres round the vehicle.</summary>
    public float defaultOutlineWidth = 0.5f;

    private bool isBuilt;
    private bool isNext; // it looks so

    /// <summary>Holds all that was built; null until the vehicle is known.</summary>
    [Copied(false)] public SceneObject? vehiclePlacement { get; private set; }

    /// <summary>The cab's volume stands on it.</summary>
    [Copied(false)] public SceneObject? cabOutline { get; private set; }

    /// <summary>The same of each trailer, in their order.</summary>
    [Copied(false)] public SceneObject[] trailerOutlines { get; private set; } = [];

    [Copied(false)] public SceneObject? pointerArrow { get; private set; }

    [Copied(false)] public WaypointVisual? stretchableAreaInstance { get; private set; }

    /// <summary>Does nothing when it was built already, or while there is no vehicle.</summary>
    public void SetupPlacement()
    {
        if (isBuilt || GameManager.Instance is not { } level || level.Vehicle.Alive() == null)
            return;

        isBuilt = true;
        var size = level.VehicleSize;
        var root = vehiclePlacement = new SceneObject("VehiclePlacement", Transform);
        root.Transform.Place(Transform.Position, Transform.Rotation);
        root.Transform.LocalScale = Vector3.One / Transform.WorldScale; // the vehicle does not grow with the marker

        cabOutline = CreateOutline("CabOutline", size.cabPosition, size.cabBounds, CabinTag);
        trailerOutlines = [.. size.trailersBounds.Select((box, index) =>
            CreateOutline($"TrailerOutline{index:00}", size.trailersPositions[index], box, TrailerTag))];

        var middle = size.totalBounds.Centre with { Y = 0 };
        if (stretchableArea != null)
            stretchableAreaInstance = CreateArea(stretchableArea, middle, size.totalBounds.Size);

        CreateVisuals(size);
        if (pointer == null)
            return;

        pointerArrow = Put(pointer, root.Transform, middle);
        MoveArrow(middle with { Z = middle.Z - slideShare * size.totalBounds.Extents.Z }, size.totalBounds.Size.Z);
    }

    protected abstract string CabinTag { get; }

    protected abstract string TrailerTag { get; }

    /// <summary>Of every volume, along its axes.</summary>
    protected virtual Vector3 VolumeScale => Vector3.One;

    /// <summary>What the player sees of it.</summary>
    protected abstract void CreateVisuals(VehicleSize size);

    /// <summary>A new run: the route is to be driven again.</summary>
    protected virtual void ResetVisuals() => stretchableAreaInstance?.Enabled = false;

    /// <summary>The route is done.</summary>
    protected virtual void ShowAsNext() => stretchableAreaInstance?.Enabled = true;

    protected override void Created()
    {
        Object.Add<SettingsRecorder>().Remember(() => isNext, LookNext);
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded += SetupPlacement;
        level.LevelLoaded += BeginRun;
        if (WaypointManager.Instance is { } route)
            route.WaypointVisited += HandleWaypointVisited;

        SetupPlacement();
    }

    protected override void Destroyed()
    {
        if (GameManager.Instance is { } level)
        {
            level.VehicleLoaded -= SetupPlacement;
            level.LevelLoaded -= BeginRun;
        }

        if (WaypointManager.Instance is { } route)
            route.WaypointVisited -= HandleWaypointVisited;
    }

    /// <summary>A copy of a template below a part of the marker.</summary>
    protected static SceneObject Put(SceneObject template, Transform parent, Vector3 place)
    {
        var copy = World.Copy(template, parent);
        copy.Transform.LocalPosition = place;
        return copy;
    }

    private SceneObject CreateOutline(string name, Vector3 place, Bounds bounds, string tag)
    {
        var outline = new SceneObject(name, vehiclePlacement!.Transform);
        if (tag != "")
            outline.Tag = tag;

        var ground = place with { Y = 0 };
        outline.Transform.LocalPosition = ground;
        outline.Add<BoxShape>(box =>
        {
            box.IsVolume = true;
            (box.Size, box.Centre) = (bounds.Size * VolumeScale, bounds.Centre - ground);
        });
        return outline;
    }

    private WaypointVisual CreateArea(WaypointVisual template, Vector3 middle, Vector3 size)
    {
        var root = vehiclePlacement!.Transform;
        var area = World.Copy(template, root);
        area.Transform.LocalRotation = Quaternion.Identity;
        area.Size = size + new Vector3(2 * defaultOutlineWidth);
        area.Position = root.PointToWorld(middle);
        area.Enabled = false;
        return area;
    }

    private void MoveArrow(Vector3 start, float length)
    {
        if (pointerArrow?.Get<Effect>() is not { } effect)
            return;

        effect.Stop();
        pointerArrow.Transform.LocalPosition = start;
        if (effect.GetEffector<SlideEffector>() is { } slide)
        {
            slide.Data.Offset = new Vector3(0, 0, slideShare * length);
            slide.Recalculate();
        }

        effect.Play();
    }

    private void BeginRun() => LookNext(false);

    private void HandleWaypointVisited(Waypoint waypoint, bool driven)
    {
        if (WaypointManager.Instance is { VisitedAll: true })
            LookNext(true);
    }

    private void LookNext(bool next)
    {
        isNext = next;
        if (next)
            ShowAsNext();
        else
            ResetVisuals();
    }
}
