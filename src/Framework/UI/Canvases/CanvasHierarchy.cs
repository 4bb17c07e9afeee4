using Velmorin.UI.Config;
using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>
/// Windows on several canvases, for instance with another size of the picture. Neighbours in the drawing order that want the same
/// kind share one. Hidden windows wait on a canvas of their kind.
/// </summary>
public class CanvasHierarchy : Hierarchy
{
    public const string MainCanvasKey = "main";
    private const uint spareCanvases = 3;

    private readonly Dictionary<string, CanvasObjectPool> canvasPool = [];
    private readonly Dictionary<string, CanvasFrame> disabledCanvases = [];
    private readonly List<SortedCanvas> canvases = [];
    private readonly int canvasDistance;

    public CanvasHierarchy(SceneObject root, UIConfig uiConfig)
    {
        canvasDistance = uiConfig.canvasDistance;
        AddKind(MainCanvasKey, root, uiConfig.mainCanvas, uiConfig);
        foreach (var config in uiConfig.alternativeCanvases)
            AddKind(config.name, root, config, uiConfig);
    }

    public override void WindowWasHidden(Window window)
    {
        base.WindowWasHidden(window);
        if (window.Object.IsAlive)
            Park(window);
        else
            LeaveCanvas(window);
    }

    protected internal override void AssignWindow(Window newWindow) => Park(newWindow);

    protected internal override void SortWindow(Window window, int index)
    {
        LeaveCanvas(window); // the index counts the others
        string key = GetCanvasKeyForWindow(window);
        SortedCanvas? split = null;
        foreach (var canvas in canvases)
        {
            if (canvas.Key == key && canvas.Min <= index && index <= canvas.Max + 1)
            {
                MoveWindowToCanvas(window, canvas, index);
                SortCanvases();
                return;
            }

            if (canvas.Min < index && index <= canvas.Max)
                split = canvas;
        }

        foreach (var above in canvases.Where(canvas => canvas.Min >= index))
            above.Min++;

        if (split != null)
            Split(split, index);

        MoveWindowToCanvas(window, CreateCanvas(key), index);
        SortCanvases();
    }

    protected override void RemoveWindowInternal(Window window) => LeaveCanvas(window);

    private void AddKind(string name, SceneObject root, CanvasConfig config, UIConfig uiConfig)
    {
        if (canvasPool.ContainsKey(name))
        {
            Log.ErrorFormat("There is a duplicate canvas in config under name {0}", name);
            return;
        }

        var pool = new CanvasObjectPool(root, config, uiConfig);
        pool.Populate(spareCanvases);
        var parking = pool.Get();
        IsShrankToSafeArea |= name == MainCanvasKey && parking.IsShrank;
        parking.Name = $"Canvas - {name}(inactive)";
        canvasPool.Add(name, pool);
        disabledCanvases.Add(name, parking);
    }

    private string GetCanvasKeyForWindow(Window window)
    {
        if (window.alternativeCanvas == "")
            return MainCanvasKey;

        if (disabledCanvases.ContainsKey(window.alternativeCanvas))
            return window.alternativeCanvas;

        Log.WarningFormat("The canvas {0} can't be found. Make sure it is defined in config.", window.alternativeCanvas);
        return MainCanvasKey;
    }

    private void Park(Window window)
    {
        var parking = disabledCanvases[GetCanvasKeyForWindow(window)];
        window.Transform.SetParent(parking.WindowsRoot.Transform, keepWorldPlace: false);
        window.Canvas = parking.Sheet;
        LeaveCanvas(window);
    }

    private void LeaveCanvas(Window window)
    {
        if (canvases.Find(canvas => canvas.Windows.Contains(window)) is not { } former)
            return;

        RemoveWindowFromCanvas(window, former);
        SortCanvases();
    }

    /// <summary>Those from this place on get a canvas of their own, so that another one fits between.</summary>
    private void Split(SortedCanvas canvas, int index)
    {
        var upper = CreateCanvas(canvas.Key);
        int next = index + 1;
        foreach (var window in canvas.Windows.Skip(index - canvas.Min).ToArray())
            MoveWindowToCanvas(window, upper, next++);
    }

    private void MoveWindowToCanvas(Window window, SortedCanvas canvas, int index)
    {
        if (!canvas.Windows.Remove(window))
        {
            window.Transform.SetParent(canvas.Canvas.WindowsRoot.Transform, keepWorldPlace: false);
            if (canvases.Find(other => other.Windows.Contains(window)) is { } former)
                RemoveWindowFromCanvas(window, former);

            if (canvas.Windows.Count == 0 || index < canvas.Min)
                canvas.Min = index;
        }

        int place = Math.Clamp(index - canvas.Min, 0, canvas.Windows.Count);
        canvas.Windows.Insert(place, window);
        window.Transform.ChildIndex = place;
        window.Canvas = canvas.Canvas.Sheet;
    }

    private void RemoveWindowFromCanvas(Window window, SortedCanvas canvas)
    {
        if (canvas.Windows[0] == window)
            canvas.Min++;

        canvas.Windows.Remove(window);
        if (canvas.Windows.Count > 0)
            return;

        Return(canvas);
        foreach (var other in canvases.Where(other => other.Min >= canvas.Max))
            other.Min--;
    }

    private SortedCanvas CreateCanvas(string key)
    {
        var canvas = new SortedCanvas(key, canvasPool[key].Get());
        canvases.Add(canvas);
        return canvas;
    }

    private void Return(SortedCanvas canvas)
    {
        canvases.Remove(canvas);
        canvasPool[canvas.Key].Release(canvas.Canvas);
    }

    private void SortCanvases()
    {
        canvases.Sort((one, other) => one.Min.CompareTo(other.Min));
        for (int i = 0; i < canvases.Count; i++)
        {
            canvases[i].Min = i == 0 ? 0 : canvases[i - 1].Max + 1;
            canvases[i].Canvas.Sheet.Order = i * canvasDistance;
            canvases[i].Canvas.Transform.ChildIndex = i + 1;
        }

        for (int i = 0; i + 1 < canvases.Count;)
        {
            if (canvases[i].Key == canvases[i + 1].Key)
                Merge(canvases[i], canvases[i + 1]);
            else
                i++;
        }
    }

    private void Merge(SortedCanvas lower, SortedCanvas upper)
    {
        foreach (var window in upper.Windows.ToArray())
        {
            upper.Windows.Remove(window);
            lower.Windows.Add(window);
            window.Transform.SetParent(lower.Canvas.WindowsRoot.Transform, keepWorldPlace: false);
            window.Canvas = lower.Canvas.Sheet;
        }

        Return(upper);
    }
}
