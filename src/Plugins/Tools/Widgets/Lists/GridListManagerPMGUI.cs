namespace PM;

/// <summary>Lays them out in grids, by name: each grid is a page.</summary>
public sealed class GridListManagerPMGUI : ListManagerPMGUI
{
    /// <summary>Room between two things, at least.</summary>
    public Vector2 elementMargin;

    /// <summary>Of one thing; the list takes them all as equally large. Zero: as the first one that knows its own.</summary>
    public Vector2 cellSize;

    protected override IReadOnlyList<ListElementPMGUI> CreateListElements()
    {
        var size = GetBounds();
        var pages = new List<GridPMGUI>();
        foreach (var thing in Things.OrderBy(thing => thing.Name, StringComparer.Ordinal))
        {
            if (pages.Count > 0 && pages[^1].AddElement(thing))
                continue;

            var grid = CreateGrid(GetGridSize(), size, $"grid{pages.Count + 1}");
            if (!grid.AddElement(thing))
            {
                Log.Warning("List size too small, set it bigger");
                World.Destroy(grid.Object);
                break;
            }

            pages.Add(grid);
        }

        return [.. pages.Select(page => page.Object.Add<ListElementPMGUI>())];
    }

    private Vector2 GetGridSize() => list!.VisibleArea;

    private Vector2 GetBounds() =>
        cellSize != default ? cellSize : Object.GetInChildren<BoundsObjectPMGUI>()?.Bounds.Size is { } size ? new Vector2(size.X, size.Y) : default;

    private GridPMGUI CreateGrid(Vector2 size, Vector2 cell, string name)
    {
        var grid = new SceneObject(name, Transform).Add<GridPMGUI>();
        (grid.elementMargin, grid.Size, grid.GridCellSize) = (elementMargin, size, cell);
        return grid;
    }
}
