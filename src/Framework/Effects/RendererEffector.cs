using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

/// <summary>Changes the look of its object: a group of widgets before a single widget, a widget before a model.</summary>
public abstract class RendererEffector : Effector
{
    private RenderInfo? renderer;

    /// <summary>Null, with an error line, when the object shows nothing.</summary>
    protected RenderInfo? Renderer => renderer ??= FindRenderer();

    private RenderInfo? FindRenderer()
    {
        if (Object.Get<ElementGroup>() is { } group)
            return new CanvasGroupRenderInfo(group);

        if (Object.Get<Widget>() is { } widget)
            return new GraphicRenderInfo(widget);

        if (Object.Get<Drawable>() is { } drawable)
            return new RendererRenderInfo(drawable);

        Log.ErrorFormat(this, "Can't find matching renderer in this effect's object!");
        return null;
    }
}
