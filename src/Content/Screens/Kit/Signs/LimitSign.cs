using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A speed limit as it stands beside the road.</summary>
public sealed class LimitSign : Sign
{
    public int Limit { get; set => Change(ref field, value); } = 50;

    public override Vector2 PreferredSize => new(46);

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        float radius = Math.Min(size.X, size.Y) / 2;
        painter.Circle(centre, radius, Color.Hex(0xD92B2B));
        painter.Circle(centre, radius * 0.74f, Color.White);
        Span<char> text = stackalloc char[8];
        Limit.TryFormat(text, out int length);
        float letters = radius * (length > 2 ? 0.74f : 0.98f);
        var place = centre - new Vector2(0, 0.356f * letters);
        painter.Text(text[..length], TextStyles.Strong(letters), place, Palette.Ink, TextAlign.Centre);
    }
}
