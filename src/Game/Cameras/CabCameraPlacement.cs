using VirovovIror.Levels;

namespace VirovovIror.Cameras;

/// <summary>Places in the vehicle's own axes.</summary>
public class CabCameraPlacement
{
    public TransformValue CabSensorOffset { get; set; } = new(new(0, 0.8f, 3), Vector3.Zero);

    /// <summary>The right mirror; the left one is made from it.</summary>
    public TransformValue MirrorPlacement { get; set; } = new(new(1.5f, 0.5f, 2), new(15, 180, 0));

    public TransformValue MirrorPlacementMiddle { get; set; } = new(new(1.5f, 0.5f, 2), new(15, 180, 0));

    public TransformValue? MirrorPlacementLeft { get; set; }
}
