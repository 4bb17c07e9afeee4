using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>
/// Something that a player wears for others to see, such as his avatar. Available ones come first, then the common ones.
/// </summary>
public class VanityItem : DataObject, IComparable<VanityItem>
{
    public bool isAlwaysAvailable;
    public int id;

    /// <summary>Below <see cref="VanityItemsGroup.picturesPath"/>.</summary>
    public string pictureName = "";
    public VanityItemRarity rarity;

    /// <summary>Filled when the configuration is read.</summary>
    [Velmorin.Serialization.Json.DontSerializeToJson]
    public string groupId = "", picturesPath = "";

    /// <summary>Stands for the picture of a social account.</summary>
    [Velmorin.Serialization.Json.DontSerializeToJson]
    public bool isFake;

    public Picture? itemSprite => Assets.Load<Picture>(picturesPath + pictureName);

    /// <summary>Unlocked, and not looked at since.</summary>
    public bool isNew => VanityItemsManager.IsNew(this);

    public bool isAvailable => isAlwaysAvailable || VanityItemsManager.IsVanityItemUnlocked(groupId, id);

    public int CompareTo(VanityItem? other) =>
        other == null ? -1 : (!isAvailable, rarity).CompareTo((!other.isAvailable, other.rarity));
}

public enum VanityItemRarity
{
    Common = 0,
    Silver = 1,
    Gold = 2,
    Epic = 3,
}

public class VanityItemsGroup : DataObject
{
    public string groupId = "";

    /// <summary>Key of a text.</summary>
    public string groupName = "";

    /// <summary>With a stroke at its end.</summary>
    public string picturesPath = "";
    public List<VanityItem> items = [];
}
