using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

public sealed class Coin : Sign
{
    public override Vector2 PreferredSize => new(40);

    public static void Paint(Painter painter, Vector2 centre, float radius)
    {
        painter.Circle(centre, radius, Color.Hex(0xE08C0B));
        painter.Circle(centre, radius * 0.84f, Color.Hex(0xFFB422));
        float height = radius * 0.68f, width = radius * 0.2f;
        float lean = height * Slant.Lean;
        foreach (float x in (ReadOnlySpan<float>)[-0.34f, 0.1f])
        {
            var bar = new Rect(centre.X + x * radius - lean / 2, centre.Y - height / 2, width, height);
            Slant.Fill(painter, bar, Color.Hex(0x9A5B00));
        }
    }

    protected override void Paint(Painter painter, Vector2 size) => Paint(painter, size / 2, Math.Min(size.X, size.Y) / 2);
}
