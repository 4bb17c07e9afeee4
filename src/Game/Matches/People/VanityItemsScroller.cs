using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>One group of things to wear, of which the player chooses one. A choice becomes his when <see cref="SaveChosenVanityItem"/> is called.</summary>
public class VanityItemsScroller : Element
{
    public ScrollableList itemsList = null!;
    public PictureWidget? chosenItemImage;
    public Label titleLabel = null!;

    private string groupId = "";

    [Copied(false)] public bool isAvatarScroller { get; private set; }

    [Copied(false)] public VanityItem? chosenVanityItem { get; private set; }

    /// <summary>Another one was chosen, or the same once more.</summary>
    public event Action<VanityItem>? Chosen;

    public void FillScroller(VanityItemsGroup group, bool isAvatarScroller)
    {
        (groupId, this.isAvatarScroller) = (group.groupId, isAvatarScroller);
        titleLabel.SetText(group.groupName);
        bool isFake = isAvatarScroller && PlayerProfile.isFacebookAvatarSetAsPlayerPicture;
        chosenVanityItem = isFake ? VanityItemsManager.GetFakeVanityItem() : VanityItemsManager.GetCurrentlySavedOrDefaultVanityItem(groupId);
        ShowItems(isAvatarScroller ? AvatarsOf(group.items) : group.items);
        if (chosenVanityItem != null)
            ShowSelectedItem(chosenVanityItem);
    }

    /// <summary>The picture of a social account comes first, also while the player has not signed in there. Most have none.</summary>
    public static IEnumerable<VanityItem> AvatarsOf(IEnumerable<VanityItem> items) =>
        [.. Core.Plugins.Social.Facebook.IsInitialized ? [VanityItemsManager.GetFakeVanityItem()] : Array.Empty<VanityItem>(), .. items.Order()];

    public void ShowItems(IEnumerable<VanityItem> items)
    {
        itemsList.Object.Active = true;
        itemsList.SetValue([.. items]);
        SetScrollerReferences();
        itemsList.RefreshElements();
    }

    public void ShowSelectedItem(VanityItem item)
    {
        chosenVanityItem = item;
        chosenItemImage?.Picture = item.isFake ? PlayerProfile.facebookAvatar : item.itemSprite;
        foreach (var panel in itemsList.Object.GetAllInChildren<VanityItemPanel>(inactiveToo: true))
            panel.Select(panel.displayedVanityItem?.id == item.id);

        Chosen?.Invoke(item);
    }

    public void ScrollToItem(VanityItem item)
    {
        ShowSelectedItem(item);
        for (int i = 0; itemsList.GetEntryAtIndex(i) is VanityItem entry; i++)
        {
            if (entry.id == item.id)
                itemsList.ScrollTo(i, setTargetIndexInTheMiddleOfTheList: true, animate: false);
        }
    }

    public void SaveChosenVanityItem()
    {
        if (chosenVanityItem is not { } item)
            return;

        if (!isAvatarScroller)
        {
            VanityItemsManager.SaveCurrentVanityItem(groupId, item);
            Betting.OnVanityItemChanged(groupId, item.id);
        }
        else if (item.isFake)
            PlayerProfile.SetUserFacebookAvatarAsPlayerPicture();
        else
        {
            if (PlayerProfile.UserData.avatarId != item.id)
            {
                VanityItemsManager.SaveCurrentVanityItem(groupId, item);
                Client.SetAvatar(item.id);
            }

            PlayerProfile.UnsetUserFacebookAvatarAsPlayerPicture();
        }
    }

    public void SetScrollerReferences()
    {
        foreach (var panel in itemsList.Object.GetAllInChildren<VanityItemPanel>(inactiveToo: true))
            panel.scroller = this;
    }
}
