using Velmorin.Store;

namespace TarvoStore;

/// <summary>What the player has of one item. Saved as it stands: names are part of the format.</summary>
public class ItemData
{
    public ItemState itemState;

    /// <summary>1 for an item that is owned once.</summary>
    public int itemCount;
}
