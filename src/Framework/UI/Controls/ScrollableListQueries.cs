using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>What stands where. Slots are places on the screen, elements pass through them and show entries.</summary>
public partial class ScrollableList
{
    public int slotsCount => initiated ? rows.SlotCount : 0;

    /// <summary>Elements that are used again and again.</summary>
    public int elementsCount => initiated ? rows.Elements.Count : 0;

    /// <summary>Units from one element to the next.</summary>
    public float singleElementSize => initiated ? rows.Pitch : 0;

    /// <summary>Elements in a row.</summary>
    public int secondarySize => grid && initiated ? rows.Across : 1;

    /// <summary>Units a second along the list.</summary>
    public float velocity => Scroller.Velocity[(int)scrollMode];

    /// <summary>Position of the content as it really is.</summary>
    public float contentOffset => content.Position[(int)scrollMode];

    /// <summary>How far the list has been scrolled from its first entry.</summary>
    public float contentAnchoredPosition => initiated ? rows.Place : 0;

    public bool isLastScreen => !initiated || rows.IsLastScreen;

    /// <summary>In the world: one element before the first slot.</summary>
    public Vector3 topPosition => GetSlotPosition(-1);

    public Vector3 bottomPosition => GetSlotPosition(slotsCount);

    /// <summary>Null outside the list; an endless one begins again.</summary>
    public object? GetEntryAtIndex(int index)
    {
        if (entries.Count == 0)
            return null;

        if (loop)
            return entries[(index % entries.Count + entries.Count) % entries.Count];

        return index >= 0 && index < entries.Count ? entries[index] : null;
    }

    public int GetEntryIndexForElement(int elementIndex) => initiated ? rows.FirstEntry + elementIndex : -1;

    public object? GetEntryForElement(int elementIndex) =>
        initiated ? GetEntryAtIndex(GetEntryIndexForElement(elementIndex)) : null;

    public int GetEntryIndexAtSlot(int slot) => initiated ? GetEntryIndexForElement(GetElementIndexAtSlot(slot)) : -1;

    public object? GetEntryAtSlot(int slot) => initiated ? GetEntryAtIndex(GetEntryIndexAtSlot(slot)) : null;

    /// <summary>Null while there are none.</summary>
    public IScrollableElement? GetElementAtSlot(int slot) =>
        GetElementIndexAtSlot(slot) is >= 0 and var index ? rows.Elements[index] : null;

    /// <summary>The first one of the row that is nearest to the slot; -1 while there are none.</summary>
    public int GetElementIndexAtSlot(int slot) => initiated ? rows.NearestTo(rows.SlotPlace(slot)) : -1;

    public int GetSlotIndexAtGlobalSpacePosition(Vector3 position) =>
        slotsCount == 0 ? -1 : Math.Clamp(rows.SlotAt(rows.PlaceOf(position)), 0, slotsCount - 1);

    public int GetElementIndexAtGlobalSpacePosition(Vector3 position) => initiated ? rows.NearestTo(rows.PlaceOf(position)) : -1;

    /// <param name="position">In the world.</param>
    /// <param name="returnValueWhileScrolling">False: null while the list moves.</param>
    public object? GetEntryAtGlobalSpacePosition(Vector3 position, bool returnValueWhileScrolling) =>
        initiated && (returnValueWhileScrolling || velocity == 0)
            ? GetEntryForElement(GetElementIndexAtGlobalSpacePosition(position))
            : null;

    /// <summary>In the world.</summary>
    public Vector3 GetSlotPosition(int slot) => Transform.PointToWorld(GetSlotLocalPosition(slot));

    public Vector3 GetSlotLocalPosition(int slot) => initiated ? rows.LocalPoint(rows.SlotPlace(slot)) : default;

    /// <summary>Where the element of an entry is now, or would be.</summary>
    public Vector3 GetLocalPositionForElementAtIndex(int index) =>
        initiated ? rows.LocalPoint(rows.EntryPlace(index) - rows.Place) : default;

    /// <summary>The row of an entry.</summary>
    public int AdjustIndexForGrid(int index) => (int)Math.Floor(index / (double)secondarySize);

    /// <summary>Its place in the row.</summary>
    public int SecondaryIndex(int index) => grid ? (index % secondarySize + secondarySize) % secondarySize : index;

    internal int EntryCount => entries.Count;
}
