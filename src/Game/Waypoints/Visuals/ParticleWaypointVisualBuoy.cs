namespace VirovovIror.Waypoints;

/// <summary>A mark with a frame on the ground. It keeps its colours, and the wanted height is a factor.</summary>
public class ParticleWaypointVisualBuoy : ParticleWaypointVisual
{
    /// <summary>Template of the frame; may be missing.</summary>
    public FrameVisualSquare? frame;

    public override Vector3 Size
    {
        get => base.Size;
        set => Transform.LocalScale = Divide(value, StartingBounds.Size) with { Y = value.Y };
    }

    protected override void Created()
    {
        base.Created();
        CreateOutline(StartingBounds);
    }

    /// <summary>Null without a template.</summary>
    protected SceneObject? CreateOutline(Bounds bounds)
    {
        if (frame == null)
            return null;

        var outline = World.Copy(frame, Transform.Position, Transform.Rotation);
        outline.Name = "OutlineFrame";
        outline.Size = bounds.Size;
        outline.SetupFrame();
        outline.Transform.SetParent(Transform);
        return outline.Object;
    }
}
