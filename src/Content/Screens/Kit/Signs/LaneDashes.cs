using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Parts the blocks of a panel as a line on the road would.</summary>
public sealed class LaneDashes : Sign
{
    public const float Height = 4;

    protected override void Paint(Painter painter, Vector2 size)
    {
        for (float x = 0; x < size.X; x += 52)
            painter.Fill(new Rect(x, (size.Y - Height) / 2, Math.Min(32, size.X - x), Height), Palette.Dashes, Height / 2);
    }
}
