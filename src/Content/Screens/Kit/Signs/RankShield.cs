using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>The player's rank.</summary>
public sealed class RankShield : Sign
{
    private const string outer = "M12 1.2L21.4 4.3V11.6C21.4 17.6 17.4 21.2 12 23.2C6.6 21.2 2.6 17.6 2.6 11.6V4.3Z";
    private const string inner = "M12 3.1L19.7 5.6V11.6C19.7 16.6 16.4 19.6 12 21.3C7.6 19.6 4.3 16.6 4.3 11.6V5.6Z";

    private static readonly PerRun<Outline> rimShape = new(() => Outline.Parse(outer)!);
    private static readonly PerRun<Outline> fieldShape = new(() => Outline.Parse(inner)!);

    public int Rank { get; set => Change(ref field, value); } = 1;

    /// <summary>Not reached yet.</summary>
    public bool IsNext { get; set => Change(ref field, value); }

    public override Vector2 PreferredSize => new(48);

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        painter.Shape(rimShape.Value, rect, IsNext ? Color.Hex(0x9FB2D4) : Color.Hex(0xBFE0FF));
        painter.Shape(fieldShape.Value, rect, IsNext ? Palette.Edge : Palette.Info);
        Span<char> text = stackalloc char[8];
        Rank.TryFormat(text, out int length);
        float letters = size.Y * (length > 2 ? 0.38f : 0.5f);
        var place = size / 2 - new Vector2(0, 0.34f * letters);
        painter.Text(text[..length], TextStyles.Strong(letters), place, Palette.Ink, TextAlign.Centre);
    }
}
