using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Velmorin.Effects.Internal;

/// <summary>A single widget.</summary>
public sealed class GraphicRenderInfo(Widget widget) : RenderInfo
{
    public override Color Color { get => widget.Color; set => widget.Color = value; }

    public override float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>Widgets are drawn without one: one that looks like it.</summary>
    public override Material GetRenderingMaterial() => new(Shading.Flat) { Color = widget.Color, Picture = (widget as PictureWidget)?.Picture };

    public override void Disable() => widget.Enabled = false;

    public override void Enable() => widget.Enabled = true;
}
