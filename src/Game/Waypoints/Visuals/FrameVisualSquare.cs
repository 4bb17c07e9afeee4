namespace VirovovIror.Waypoints;

/// <summary>A frame of four sides without corners. A new size changes nothing until <see cref="SetupFrame"/> is called.</summary>
public class FrameVisualSquare : FrameVisual
{
    public override Vector3 Size { get => size; set => size = value; }

    public override void SetupFrame()
    {
        MeasureCorner();
        PlaceSides(first: 0);
        TakeRenderers();
    }
}
