namespace PM;

/// <summary>Fills a list with the objects below it: each is a page.</summary>
public class ListManagerPMGUI : Behaviour
{
    public SlideListPMGUI? list;

    /// <summary>The list becomes as wide as the picture, but for <see cref="widthMargin"/> at both sides.</summary>
    public bool matchListWidthToScreen;
    public float widthMargin;

    protected override void Started()
    {
        if (list == null)
            return;

        if (matchListWidthToScreen)
            list.VisibleArea = MatchListSizeToScreen(list.VisibleArea);

        foreach (var page in CreateListElements())
            list.AddElement(page);
    }

    /// <summary>As high as it is.</summary>
    public virtual Vector2 MatchListSizeToScreen(Vector2 listSize) =>
        listSize with { X = PlacementManagerPMGUI.ScreenWorldSize.X - 2 * widthMargin };

    /// <summary>All pages go, with what stands on them.</summary>
    public virtual void ClearList() => list?.ClearList();

    protected virtual IReadOnlyList<ListElementPMGUI> CreateListElements() => [.. Things.Select(thing => thing.Add<ListElementPMGUI>())];

    protected SceneObject[] Things => [.. Enumerable.Range(0, Transform.ChildCount).Select(i => Transform.Child(i).Object)];
}
