using Kerbline.Engine.Interface;

namespace Velmorin.Effects.Internal;

/// <summary>A single widget.</summary>
public sealed class GraphicRenderInfo(Widget widget) : RenderInfo
{
    public override Color Color { get => widget.Color; set => widget.Color = value; }

    public override float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    public override void Disable() => widget.Enabled = false;

    public override void Enable() => widget.Enabled = true;
}
