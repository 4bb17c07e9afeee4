using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Velmorin.Effects.Internal;

/// <summary>A group of widgets: it fades as one picture and has no colour.</summary>
public sealed class CanvasGroupRenderInfo(ElementGroup group) : RenderInfo
{
    public override Color Color
    {
        get => Color.White;
        set => Log.ErrorFormat(group, "A group of widgets can't take the colour {0}.", value);
    }

    public override float Alpha { get => group.Opacity; set => group.Opacity = value; }

    public override Material GetRenderingMaterial()
    {
        Log.ErrorFormat(group, "A group of widgets has no material to share.");
        return new Material(Shading.Flat);
    }

    public override void Disable() => Log.Warning("A group of widgets has no renderer that could be disabled.", group);

    public override void Enable() => Log.Warning("A group of widgets has no renderer that could be enabled.", group);
}
