using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Light that comes from behind a medal and fades towards the edges.</summary>
public sealed class Rays : Sign
{
    private const int count = 18;
    private const int rings = 7;
    private const float reach = 620;

    /// <summary>Where they meet, from the upper edge.</summary>
    public float Middle { get; set => Change(ref field, value); } = Medal.Middle;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = new Vector2(size.X / 2, size.Y - Middle);
        for (int ring = 0; ring < rings; ring++)
        {
            float radius = reach * (rings - ring) / rings;
            for (int i = 0; i < count; i++)
                painter.Arc(centre, radius, (i + 0.25f) * 360f / count, 180f / count, Palette.Main.WithAlpha(0.036f), 0);
        }
    }
}
