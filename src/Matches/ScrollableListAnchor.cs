using Velmorin.UI;

namespace OBRIN;

/// <summary>Keeps its object beside one entry of a list; at the list's edge while that entry is out of sight.</summary>
public sealed class ScrollableListAnchor : Behaviour
{
    private ScrollableList? list;
    private int index;

    /// <param name="index">Entry of the list, from 0.</param>
    public void SetAt(ScrollableList list, int index) => (this.list, this.index) = (list, index);

    protected override void LateFrame()
    {
        if (list.Alive() is not { slotsCount: > 0 } shown)
            return;

        float place = shown.Transform.PointToWorld(shown.GetLocalPositionForElementAtIndex(index)).Y;
        float first = shown.GetSlotPosition(0).Y, last = shown.GetSlotPosition(shown.slotsCount - 1).Y;
        var position = Transform.Position;
        position.Y = Math.Clamp(place, Math.Min(first, last), Math.Max(first, last));
        Transform.Position = position;
    }
}
