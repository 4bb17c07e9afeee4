namespace Velmorin.UI;

/// <summary>A canvas in use: some windows of one kind that follow each other in the drawing order.</summary>
internal sealed class SortedCanvas(string key, CanvasFrame canvas)
{
    public string Key => key;

    public CanvasFrame Canvas => canvas;

    /// <summary>Lowest first.</summary>
    public List<Window> Windows { get; } = [];

    /// <summary>Place of its first window among all that are seen.</summary>
    public int Min { get; set; } = int.MaxValue;

    public int Max => Min + Math.Max(Windows.Count - 1, 0);
}
