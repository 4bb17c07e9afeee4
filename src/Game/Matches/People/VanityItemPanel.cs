using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>One thing to wear: chosen, available or locked.</summary>
public class VanityItemPanel : IScrollableElement
{
    public PictureWidget itemImage = null!;
    public Widget? highlightImage;
    public SceneObject? newIndicator;

    // Pictures by path.
    public string unknownItemSprite = "";
    public string facebookIconSprite = "";

    [Copied(false)] public VanityItemsScroller? scroller { get; set; }

    [Copied(false)] public bool selected { get; private set; }

    [Copied(false)] public VanityItem? displayedVanityItem { get; private set; }

    public override void DisplayValue(object? value)
    {
        displayedVanityItem = value as VanityItem;
        Object.Active = displayedVanityItem != null;
        if (displayedVanityItem is not { } item)
            return;

        newIndicator?.Active = item.isNew;
        if (item.isFake)
            SetFacebookPanel();
        else if (item.isAvailable)
            SetVanityItemPanel();
        else
            SetUnavailableVanityItem();
    }

    /// <summary>Nothing is stored until the window hides.</summary>
    [Callable]
    public virtual void PanelButton()
    {
        if (displayedVanityItem is not { } item)
            return;

        if (item.isFake && !Core.Plugins.Social.Facebook.IsLoggedIn())
            Core.Plugins.Social.Facebook.Login();
        else if (item is { isFake: false, isAvailable: false })
            Core.UI.ShowWindow("ItemLockedPopup");
        else
            scroller?.ShowSelectedItem(item);
    }

    public void Select(bool on)
    {
        if (selected == on)
            return;

        selected = on;
        Highlight(on);
    }

    public virtual void Highlight(bool enabled) => highlightImage?.Enabled = enabled;

    public virtual void SetFacebookPanel()
    {
        itemImage.Picture = PlayerProfile.facebookAvatar ?? Assets.Load<Picture>(facebookIconSprite);
        Select(PlayerProfile.isFacebookAvatarSetAsPlayerPicture);
    }

    public virtual void SetVanityItemPanel()
    {
        itemImage.Picture = displayedVanityItem!.itemSprite;
        Select(scroller is { } owner && owner.chosenVanityItem?.id == displayedVanityItem.id
            && !(owner.isAvatarScroller && PlayerProfile.isFacebookAvatarSetAsPlayerPicture));
    }

    public virtual void SetUnavailableVanityItem()
    {
        itemImage.Picture = Assets.Load<Picture>(unknownItemSprite);
        Select(false);
    }
}
