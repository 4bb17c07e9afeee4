using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

/// <summary>A <see cref="VehicleMarker"/> with a frame that stretches to the vehicle, or a marker of one width for all.</summary>
public class VehicleVisualPlacement : VehicleMarker
{
    /// <summary>The frame is larger than the vehicle by this factor.</summary>
    private const float frameScale = 1.1f;

    /// <summary>Length of the fixed marker for each metre of the vehicle.</summary>
    private const float markerLength = 0.15f;

    /// <summary>Template of the frame; may be missing.</summary>
    public WaypointVisual? frame;

    /// <summary>Template of an arrow over the place, shown when the whole route is done; may be missing.</summary>
    public SceneObject? arrowDown;

    /// <summary>Empty for places on the way: else the finish would take them for its own.</summary>
    public string cabinTag = TagNames.TruckPlacement;
    public string trailerTag = TagNames.TrailerPlacement;
    public Vector3 placementColliderScale = Vector3.One;
    public bool useFixedFinishMarker;

    /// <summary>Template that stands in place of the frame.</summary>
    public SceneObject? fixedFinishMarker;

    private SceneObject? arrow;

    protected override string CabinTag => cabinTag;

    protected override string TrailerTag => trailerTag;

    protected override Vector3 VolumeScale => placementColliderScale;

    protected override void CreateVisuals(VehicleSize size)
    {
        if (arrowDown != null)
        {
            arrow = Put(arrowDown, Transform, Vector3.Zero);
            arrow.Active = false;
        }

        if (useFixedFinishMarker && fixedFinishMarker != null)
        {
            var marker = Put(fixedFinishMarker, Transform, Vector3.Zero);
            marker.Transform.LocalScale = new Vector3(1, 1, size.totalBounds.Size.Z * markerLength);
        }
        else if (frame != null)
        {
            var outline = World.Copy(frame, Transform);
            outline.Name = "OutlineFrame";
            outline.Transform.LocalRotation = Quaternion.Identity;
            outline.Size = size.totalBounds.Size * frameScale;
            outline.Position = vehiclePlacement!.Transform.PointToWorld(size.totalBounds.Centre with { Y = 0 });
        }
    }

    protected override void ResetVisuals()
    {
        base.ResetVisuals();
        arrow?.Active = false;
    }

    protected override void ShowAsNext()
    {
        base.ShowAsNext();
        arrow?.Active = true;
    }
}
