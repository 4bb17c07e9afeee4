using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>What others see of the player. Choices are stored when the window hides or the game ends.</summary>
public class PersonalizationWindowControl : StandardWindow, IPersonalizationWindow
{
    public Area mainFrame = null!;
    public VanityItemsScroller avatarsScroller = null!;

    /// <summary>One for each further group. Empty: they are made from the first one, below each other.</summary>
    public VanityItemsScroller[] itemsScrollers = [];

    private bool isInitialized;

    /// <summary>Waits until its group is there.</summary>
    private VanityItem? introduced;

    public virtual void IntroduceItem(VanityItem item)
    {
        introduced = item;
        if (IsVisible)
            ScrollToIntroduced();
        else
            Show();
    }

    [Callable]
    public void MainItemShopButton() => Betting.OnMainItemShopRequested();

    [Callable]
    public void GetMoreStuffButton() => Betting.OnGetMoreStuffRequested();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Build();
        if (!PlayerProfile.isFacebookAvatarSetAsPlayerPicture && VanityItemsManager.GetCurrentlySavedPlayerAvatarVanityItem() is { } saved)
            avatarsScroller.ShowSelectedItem(saved);
    }

    protected override void OnShown()
    {
        base.OnShown();
        ScrollToIntroduced();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        Store();
        VanityItemsManager.ClearNew();
    }

    /// <summary>Whoever closes the game here has chosen, too. By now all else is saved.</summary>
    protected override void ApplicationQuitting()
    {
        if (IsVisible)
            BettingData.Change(Store);
    }

    protected override void Destroyed()
    {
        PlayerProfile.facebookAvatarSet -= SetFacebookAvatar;
        base.Destroyed();
    }

    private void Store()
    {
        foreach (var scroller in itemsScrollers)
            scroller.SaveChosenVanityItem();

        avatarsScroller.SaveChosenVanityItem();
    }

    /// <summary>What was unlocked since the last time is found each time, the rest is built once.</summary>
    private void Build()
    {
        var groups = Betting.config.additionalVanityItemsGroups;
        if (!isInitialized)
        {
            isInitialized = true;
            if (itemsScrollers.Length < groups.Count)
                itemsScrollers = [.. groups.Select((_, i) => Below(i + 1))];

            PlayerProfile.facebookAvatarSet += SetFacebookAvatar;
        }

        avatarsScroller.FillScroller(Betting.config.avatarsGroup, isAvatarScroller: true);
        for (int i = 0; i < groups.Count; i++)
            itemsScrollers[i].FillScroller(groups[i], isAvatarScroller: false);
    }

    private VanityItemsScroller Below(int place)
    {
        var scroller = World.Copy(avatarsScroller, mainFrame.Transform);
        scroller.Area.Position = avatarsScroller.Area.Position - new Vector2(0, place * avatarsScroller.Area.Size.Y);
        return scroller;
    }

    private void ScrollToIntroduced()
    {
        if (introduced is not { } item)
            return;

        introduced = null;
        var scroller = Array.Find(itemsScrollers, other => other.chosenVanityItem?.groupId == item.groupId) ?? avatarsScroller;
        if (scroller.chosenVanityItem?.groupId == item.groupId)
            scroller.ScrollToItem(item);
    }

    private void SetFacebookAvatar(Picture picture)
    {
        avatarsScroller.chosenItemImage?.Picture = picture;
        avatarsScroller.ShowSelectedItem(VanityItemsManager.GetFakeVanityItem());
    }
}
