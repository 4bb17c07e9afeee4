namespace PM;

/// <summary>Fills a list with the objects below it: each is a page.</summary>
public class ListManagerPMGUI : Behaviour
{
    public SlideListPMGUI? list;

    /// <summary>The list becomes as wide as the picture, but for this at both sides; below 0: it stays as it is.</summary>
    public float widthMargin = -1;

    protected override void Started()
    {
        if (list == null)
            return;

        if (widthMargin >= 0)
            list.visibleArea.X = PlacementManagerPMGUI.ScreenWorldSize.X - 2 * widthMargin;

        foreach (var page in MakePages([.. Enumerable.Range(0, Transform.ChildCount).Select(i => Transform.Child(i).Object)]))
            list.AddElement(page.Add<ListElementPMGUI>());
    }

    protected virtual IReadOnlyList<SceneObject> MakePages(IReadOnlyList<SceneObject> things) => things;
}

/// <summary>Lays them out in grids, by name: each grid is a page.</summary>
public sealed class GridListManagerPMGUI : ListManagerPMGUI
{
    public Vector2 elementMargin;

    /// <summary>Of one thing; the list takes them all as equally large.</summary>
    public Vector2 cellSize;

    protected override IReadOnlyList<SceneObject> MakePages(IReadOnlyList<SceneObject> things)
    {
        var pages = new List<GridPMGUI>();
        foreach (var thing in things.OrderBy(thing => thing.Name, StringComparer.Ordinal))
        {
            if (pages.Count > 0 && pages[^1].AddElement(thing))
                continue;

            var grid = new SceneObject($"grid{pages.Count + 1}", Transform).Add<GridPMGUI>();
            (grid.elementMargin, grid.Size, grid.GridCellSize) = (elementMargin, list!.visibleArea, cellSize);
            if (!grid.AddElement(thing))
            {
                Log.Warning("List size too small, set it bigger");
                break;
            }

            pages.Add(grid);
        }

        return [.. pages.Select(page => page.Object)];
    }
}
