using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Which of several pictures is shown: a dot for each, a long one for this one. They end at the right.</summary>
public sealed class PictureDots : Sign
{
    private const float dot = 14, chosen = 34, gap = 12;

    public int Of { get; set => Change(ref field, value); }

    public int Shown { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float right = size.X;
        for (int i = Of - 1; i >= 0 && Of > 1; i--)
        {
            float width = i == Shown ? chosen : dot;
            painter.Fill(new Rect(right - width, (size.Y - dot) / 2, width, dot), i == Shown ? Palette.Main : Color.White.WithAlpha(0.5f), radius: dot / 2);
            right -= width + gap;
        }
    }
}
