using Kerbline.Engine.Drawing;

namespace VirovovIror.Waypoints;

/// <summary>
/// A frame on the ground of four corners and four sides. The sides stretch to the size, the corners keep theirs.
/// </summary>
public class FrameVisual : ParticleWaypointVisual
{
    private readonly SceneObject?[] frameObjects = new SceneObject?[8];
    private Bounds cornerBounds;
    protected Vector3 size;

    /// <summary>Template of a straight piece, along its forward axis.</summary>
    public SceneObject? frameSide;

    /// <summary>Template of the front right corner.</summary>
    public SceneObject? frameCorner;

    public override Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            SetupFrame();
        }
    }

    public override Vector3 Position { get => base.Position; set => Transform.Position = value; }

    /// <summary>Makes the pieces, or stretches those that are there.</summary>
    public virtual void SetupFrame()
    {
        MeasureCorner();
        var reach = size / 2 - cornerBounds.Extents;
        PlaceCorner(0, "FrontRight", new(reach.X, 0, reach.Z), 0);
        PlaceCorner(1, "FrontLeft", new(-reach.X, 0, reach.Z), 270);
        PlaceCorner(2, "BackLeft", new(-reach.X, 0, -reach.Z), 180);
        PlaceCorner(3, "BackRight", new(reach.X, 0, -reach.Z), 90);
        PlaceSides(first: 4);
        TakeRenderers();
    }

    protected void MeasureCorner()
    {
        if (cornerBounds != default || frameCorner == null)
            return;

        var corner = World.Copy(frameCorner, Transform);
        cornerBounds = Util.CalculateObjectBounds(corner, corner.Transform.Position, corner.Transform.Rotation);
        World.DestroyNow(corner);
    }

    /// <param name="first">Place of the front side in the list of pieces.</param>
    protected void PlaceSides(int first)
    {
        float across = size.X - 2 * cornerBounds.Size.X, along = size.Z - 2 * cornerBounds.Size.Z;
        PlaceSide(first, "Front", new(0, 0, size.Z / 2), 90, across);
        PlaceSide(first + 1, "Left", new(-size.X / 2, 0, 0), 0, along);
        PlaceSide(first + 2, "Right", new(size.X / 2, 0, 0), 0, along);
        PlaceSide(first + 3, "Back", new(0, 0, -size.Z / 2), 90, across);
    }

    /// <summary>Once: later sizes use the same pieces.</summary>
    protected void TakeRenderers()
    {
        if (renderers.Length > 0)
            return;

        renderers = Object.GetAllInChildren<Drawable>(inactiveToo: true);
        InitMaterials();
    }

    private void PlaceCorner(int index, string name, Vector3 place, float turn) => Put(frameCorner, index, name, place, turn);

    private void PlaceSide(int index, string name, Vector3 place, float turn, float length)
    {
        if (Put(frameSide, index, name, place, turn) is not { } side)
            return;

        side.LocalScale = Vector3.One;
        float built = Util.CalculateObjectBounds(side.Object, side.Position, side.Rotation).Size.Z;
        side.LocalScale = new Vector3(1, 1, built > 0 ? Math.Max(length, 0) / built : 1);
    }

    private Transform? Put(SceneObject? template, int index, string name, Vector3 place, float turn)
    {
        if (template == null)
            return null;

        var piece = frameObjects[index] ??= World.Copy(template, Transform);
        piece.Name = name;
        piece.Transform.LocalPosition = place;
        piece.Transform.LocalAngles = new Vector3(0, turn, 0);
        return piece.Transform;
    }
}
