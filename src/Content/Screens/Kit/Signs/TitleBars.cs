using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Three slanted bars before a title.</summary>
public sealed class TitleBars : Sign
{
    public const float Width = 64;
    public const float Height = 44;

    protected override void Paint(Painter painter, Vector2 size)
    {
        for (int i = 0; i < 3; i++)
            Slant.Fill(painter, new Rect(20 * i, (size.Y - Height) / 2, 11, Height), Palette.Main);
    }
}
