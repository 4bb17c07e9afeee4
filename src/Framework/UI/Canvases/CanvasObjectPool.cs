using Velmorin.UI.Config;

namespace Velmorin.UI.Internal;

/// <summary>Spare canvases of one kind.</summary>
internal sealed class CanvasObjectPool(SceneObject root, CanvasConfig config, UIConfig uiConfig) : BaseObjectPool<CanvasFrame>
{
    private const int unused = -1;

    protected override CanvasFrame CreateElement()
    {
        var canvas = CanvasUtility.CreateCanvasFromConfig(root, config, uiConfig);
        canvas.Sheet.Order = unused;
        if (canvas.IsShrank)
            canvas.Name += " (Shrank)";

        return canvas;
    }

    protected override void DestroyElement(CanvasFrame element) => World.Destroy(element.Object);

    protected override void OnObjectReturned(CanvasFrame element) => element.Sheet.Order = unused;
}
