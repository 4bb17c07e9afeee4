using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>Which vanity items the player owns, and which he wears.</summary>
public static class VanityItemsManager
{
    private const string unlockedKey = "BETTING_UNLOCKED_VANITY_ITEMS", newKey = "BETTING_NEW_VANITY_ITEMS";

    /// <summary>The id of the group follows.</summary>
    private const string savedKey = "BETTING_VANITY_ITEM_SAVED_";

    public static bool IsVanityItemUnlocked(string groupId, int itemId) =>
        BettingData.List<string>(unlockedKey).Contains(groupId + itemId);

    /// <summary>Once; it is new until the player has seen it.</summary>
    public static void UnlockVanityItem(string groupId, int itemId)
    {
        if (IsVanityItemUnlocked(groupId, itemId))
            return;

        BettingData.SetList<string>(unlockedKey, [.. BettingData.List<string>(unlockedKey), groupId + itemId]);
        BettingData.SetList<string>(newKey, [.. BettingData.List<string>(newKey), groupId + itemId]);
    }

    /// <summary>Null only for a group without items.</summary>
    public static VanityItem? GetCurrentlySavedOrDefaultVanityItem(string groupId)
    {
        var items = GroupOf(groupId)?.items ?? [];
        int saved = BettingData.Property(savedKey + groupId, -1).Value;
        return items.Find(item => item.id == saved) ?? items.FirstOrDefault();
    }

    /// <summary>Who has chosen none gets one by his id, which he keeps.</summary>
    public static VanityItem? GetCurrentlySavedPlayerAvatarVanityItem()
    {
        string group = BettingConfig.Current.avatarsGroup.groupId;
        if (BettingData.Property(savedKey + group, -1).Value < 0 && ResourcesManager.DefaultAvatarOf(OBRINRequests.playerID) is { } first)
            SaveCurrentVanityItem(group, first);

        return GetCurrentlySavedOrDefaultVanityItem(group);
    }

    /// <summary>Null: he has chosen none. The first picture stands for one that this game does not know.</summary>
    public static Picture? AvatarOf(UserData? player)
    {
        if (player is not { avatarId: >= 0 and var id })
            return null;

        var avatars = BettingConfig.Current.avatarsGroup.items;
        return (avatars.Find(item => item.id == id) ?? avatars.FirstOrDefault())?.itemSprite;
    }

    public static void SaveCurrentVanityItem(string groupId, VanityItem item) =>
        BettingData.Property(savedKey + groupId, -1).Value = item.id;

    public static VanityItem GetFakeVanityItem() => new() { isFake = true, id = -1 };

    /// <summary>The player has seen all.</summary>
    public static void ClearNew() => BettingData.SetList<string>(newKey, []);

    internal static bool IsNew(VanityItem item) => BettingData.List<string>(newKey).Contains(item.groupId + item.id);

    private static VanityItemsGroup? GroupOf(string id) =>
        BettingConfig.Current.additionalVanityItemsGroups.Prepend(BettingConfig.Current.avatarsGroup).FirstOrDefault(group => group.groupId == id);
}
