using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.Data;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A share of something that fills up. Can be bound to a saved value.</summary>
public sealed class ProgressBar : Sign, IContentContainer<float>
{
    private const float kerbSpeed = 34; // units a second
    private const float kerbBlock = 36;

    /// <summary>0 to 1.</summary>
    public float Share { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>The share that is needed, as a white line; below 0: none.</summary>
    public float Needed { get; set => Change(ref field, value); } = -1;

    public Color Filling { get; set => Change(ref field, value); } = Palette.Main;

    /// <summary>Painted kerb stones that drift, for waits whose end nobody knows exactly.</summary>
    public bool IsKerb { get => Live; set => Live = value; }

    float IContentContainer<float>.Content { get => Share; set => Share = value; }

    protected override float Overhang => 8;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        float radius = size.Y / 2;
        painter.Fill(rect, Color.Hex(0x0B1322), radius);
        if (Share > 0)
        {
            var full = rect with { Width = size.X * Share };
            painter.Clip(rect, radius);
            painter.Fill(full, Filling, IsKerb ? 0 : radius);
            if (IsKerb)
            {
                painter.Clip(full);
                float shift = (float)(Clock.RealNow * kerbSpeed % (2 * kerbBlock));
                Slant.FillRow(painter, full, kerbBlock, Color.Hex(0xFFD37A), shift);
                painter.Back();
            }

            painter.Back();
        }

        painter.Frame(rect, Share >= 1 && !IsKerb ? Filling : Palette.Edge, 1.5f, radius);
        if (Share > 0 && !IsKerb) // the edge runs behind the filled part
        {
            painter.Clip(rect with { Width = size.X * Share });
            painter.Fill(rect with { Width = size.X * Share }, Filling, radius);
            painter.Back();
        }

        if (Needed >= 0)
            painter.Fill(new Rect(size.X * Needed - 2, -5, 4, size.Y + 10), Palette.Text, 2);
    }
}
