namespace PM;

/// <summary>Lies beside a list: what is out of its sight is not drawn.</summary>
public sealed class SlideListElementHiderPMGUI : Behaviour
{
    public int visibleLayer, invisibleLayer;

    /// <summary>False: only the page in the middle is drawn while the list rests.</summary>
    public bool hideOutsideAreaOnly;

    private SlideListPMGUI list = null!;

    protected override void Started()
    {
        list = Object.Get<SlideListPMGUI>()!;
        list.BeginMove += ShowAll;
        list.FocusChange += Hide;
    }

    private void ShowAll()
    {
        foreach (var element in list.Elements)
            UtilPMGUI.MoveToLayer(element.Transform, visibleLayer);
    }

    private void Hide(int page)
    {
        int axis = (int)list.alignment;
        foreach (var (i, element) in list.Elements.Index())
        {
            float distance = Math.Abs(element.Transform.Position[axis] - list.Transform.Position[axis]);
            bool isSeen = hideOutsideAreaOnly ? distance <= (list.VisibleArea[axis] + element.Size[axis]) / 2 : i == page;
            UtilPMGUI.MoveToLayer(element.Transform, isSeen ? visibleLayer : invisibleLayer);
        }
    }
}
