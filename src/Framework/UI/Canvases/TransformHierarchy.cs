using Kerbline.Engine.Interface;
using Velmorin.UI.Config;

namespace Velmorin.UI;

/// <summary>All windows on one canvas; their order among its children is the order in which they are drawn.</summary>
public class TransformHierarchy : Hierarchy
{
    public TransformHierarchy(SceneObject root, UIConfig uiConfig)
    {
        var frame = CanvasUtility.CreateCanvasFromConfig(root, uiConfig.mainCanvas, uiConfig);
        (RootCanvas, Root) = (frame.Sheet, frame.WindowsRoot);
        IsShrankToSafeArea = frame.IsShrank;
    }

    /// <summary>Parent of every window.</summary>
    public Area Root { get; set; }

    public Sheet RootCanvas { get; set; }

    public override void WindowWasHidden(Window window)
    {
        base.WindowWasHidden(window);
        if (window.Object.IsAlive)
            window.Transform.ChildIndex = VisibleCount;
    }

    protected internal override void AssignWindow(Window newWindow)
    {
        newWindow.Transform.SetParent(Root.Transform, keepWorldPlace: false);
        newWindow.Canvas = RootCanvas;
    }

    protected internal override void SortWindow(Window window, int index) => window.Transform.ChildIndex = index;
}
