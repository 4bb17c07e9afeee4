using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Four white corners, as round a parking place: here is the focus of keys and pads.</summary>
public sealed class BayMarks : Sign
{
    public const float Thickness = 4;

    private const float longestArm = 14;
    private const int bendPoints = 7;

    private readonly Vector2[] corner = new Vector2[bendPoints + 2];

    /// <summary>Of the rectangle on which the marks lie.</summary>
    public float Radius { get; set => Change(ref field, value); } = 21;

    protected override float Overhang => 8;

    protected override void Paint(Painter painter, Vector2 size)
    {
        float radius = Math.Min(Radius, Math.Min(size.X, size.Y) / 2);
        // Small controls leave little room between the corners, and round ones none.
        float across = Arm(size.X, radius), upright = Arm(size.Y, radius);
        ReadOnlySpan<(Color, float)> lines =
            [(Palette.DeepInk.WithAlpha(0.45f), Thickness + 4), (Palette.Text, Thickness)]; // the dark one lies below
        foreach (var (color, width) in lines)
        {
            foreach (var side in (ReadOnlySpan<Vector2>)[new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)])
            {
                SetCorner(size, side, radius, across, upright);
                painter.Lines(corner, color, width);
            }
        }
    }

    private static float Arm(float length, float radius) => Math.Clamp(length / 2 - radius - 5, 0, longestArm);

    private void SetCorner(Vector2 size, Vector2 side, float radius, float across, float upright)
    {
        var middle = size / 2;
        var bend = (middle - new Vector2(radius)) * side + middle;
        for (int i = 0; i < bendPoints; i++)
        {
            var (up, aside) = MathF.SinCos(MathF.PI / 2 * i / (bendPoints - 1));
            corner[i + 1] = bend + new Vector2(aside, up) * radius * side;
        }

        corner[0] = corner[1] - new Vector2(0, upright * side.Y);
        corner[^1] = corner[^2] - new Vector2(across * side.X, 0);
    }
}
