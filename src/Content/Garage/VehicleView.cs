using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Garage;

/// <summary>
/// The place from which the vehicle on a platform fills the free part of the screen, whatever its length and the shape of the window.
/// Looks towards z.
/// </summary>
internal sealed class VehicleView : Behaviour
{
    private const float followTime = 0.45f; // seconds
    private const float nearest = 5.5f, farthest = 33; // metres
    private const float room = 1.04f;

    private Vector3 speed;
    private float pitch, pitchSpeed;
    private bool stands;

    public Turntable table = null!;

    /// <summary>Degrees from top to bottom, as its camera has.</summary>
    public float fieldOfView = 30;

    /// <summary>Free part of the screen, 0 to 1 from the lower left.</summary>
    public Rect Free { get; set; } = new(0, 0, 1, 1);

    /// <summary>Of the eye over the ground; the player may change it.</summary>
    public float Height { get; set; } = 1.5f;

    protected override void LateFrame()
    {
        if (table.Figure is not { } figure)
            return;

        var (place, goalPitch) = Find(figure);
        if (stands)
        {
            Transform.Position = Maths.Follow(Transform.Position, place, ref speed, followTime, Clock.RealDelta);
            pitch = Maths.Follow(pitch, goalPitch, ref pitchSpeed, followTime, Clock.RealDelta);
        }
        else
        {
            (Transform.Position, pitch, stands) = (place, goalPitch, true);
        }

        Transform.LocalAngles = new Vector3(pitch, 0, 0);
    }

    private (Vector3 Place, float Pitch) Find(GarageFigure figure)
    {
        float up = MathF.Tan(fieldOfView * MathF.PI / 360), aside = up * Display.Width / Math.Max(Display.Height, 1);
        var (left, right) = ((2 * Free.X - 1) * aside, (2 * Free.Max.X - 1) * aside);
        var (bottom, top) = ((2 * Free.Y - 1) * up, (2 * Free.Max.Y - 1) * up);
        var middle = new Vector2(left + right, bottom + top) / 2;
        var centre = table.Transform.Position + new Vector3(0, figure.Size.Centre.Y, 0);
        float eye = Height + 0.28f * Math.Max(figure.Size.Size.Y - 1.5f, 0);
        float distance = nearest, angle = 0;
        for (int round = 0; round < 4; round++)
        {
            // Looks down so far that the eye has its height and the vehicle still stands in the middle.
            angle = MathF.Atan(middle.Y) + MathF.Asin(Math.Clamp((eye - centre.Y) / distance, -0.8f, 0.8f));
            distance = Distance(figure, angle, new Vector2(left, bottom), new Vector2(right, top), middle);
        }

        var (sin, cos) = MathF.SinCos(angle);
        var forward = new Vector3(0, -sin, cos);
        var upwards = new Vector3(0, cos, sin);
        return (centre - distance * (forward + Vector3.UnitX * middle.X + upwards * middle.Y), angle * 180 / MathF.PI);
    }

    /// <summary>So far away that all corners of the vehicle lie in the free part.</summary>
    private float Distance(GarageFigure figure, float angle, Vector2 low, Vector2 high, Vector2 middle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var half = figure.Size.Extents * room;
        // Short ones turn round: the picture stands still meanwhile.
        bool isShort = half.Z < 3.5f;
        float radius = MathF.Sqrt(half.X * half.X + half.Z * half.Z) * 0.86f;
        var turn = table.Transform.Rotation;
        float distance = nearest;
        for (int corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2 & 1) * 2 - 1);
            var place = isShort
                ? new Vector3(side.X * radius, side.Y * half.Y, side.Z * radius * 0.35f)
                : Vector3.Transform(side * half, turn);
            var (x, y, z) = (place.X, place.Y * cos + place.Z * sin, place.Z * cos - place.Y * sin);
            distance = Math.Max(distance, (x - high.X * z) / (high.X - middle.X));
            distance = Math.Max(distance, (low.X * z - x) / (middle.X - low.X));
            if (isShort) // bonnet or boot come nearer than the doors
                (y, z) = (place.Y * cos + side.Z * radius * 0.8f * sin, side.Z * radius * 0.8f * cos - place.Y * sin);

            distance = Math.Max(distance, (y - high.Y * z) / (high.Y - middle.Y));
            distance = Math.Max(distance, (low.Y * z - y) / (middle.Y - low.Y));
        }

        return Math.Min(distance, farthest);
    }
}
