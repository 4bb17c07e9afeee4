using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Shows all that can be had; who has it all is told so instead.</summary>
public sealed class MoreToDriveWindow : TarvoMoreGamesWindowManager
{
    public PlateButton bannerButton = null!;
    public Label bannerName = null!;
    public Label bannerLine = null!;
    public Label bannerPrice = null!;
    public PictureDots dots = null!;
    public DisplayItemCount owned = null!;

    /// <summary>What can be seen of the cards.</summary>
    public Area list = null!;

    /// <summary>One of the two is there.</summary>
    public SceneObject some = null!;
    public SceneObject all = null!;

    /// <summary>Keys for the cards.</summary>
    public SceneObject hints = null!;
    public PlateButton play = null!;

    /// <summary>What is left for whoever has it all.</summary>
    public Label rest = null!;

    /// <summary>To the missions: whoever has it all looks for something to drive.</summary>
    [Callable]
    public void Play()
    {
        OnMoreGamesClosed();
        OwnThing.OpenInMenu(static menu => menu.OpenNormalMode());
    }

    internal void ShowSample(bool hasAll)
    {
        if (!hasAll)
        {
            PromotionLists.Fill();
            FillAtOnce();
        }

        Choose(hasAll);
        ((PlateButton)firstControl!).Focus();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Core.Store.CurrencyCountChanged += HandleCurrency, () => Core.Store?.CurrencyCountChanged -= HandleCurrency);
        Listen(() => Core.Store.ItemPurchaseSuccess += HandleGain, () => Core.Store?.ItemPurchaseSuccess -= HandleGain);
        banner.Changed += OnBannerChanged;
        banner.Failed += OnBannerFailed;
        banner.IsHeld = () => bannerButton.State == ControlState.Hovered; // the focus lies there from the start
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        owned.animate = false;
        owned.Count = Core.Store.GetCurrencyCount();
        bool isAllGold = MissionPacksConfigNode.Current.MissionPacks.Where(pack => pack.IsAvailableLesson || pack.IsTutorial)
            .All(LevelScoreDataManager.Instance.IsAllGold);
        rest.SetText(isAllGold ? "gameCompletedText" : "moreAllText");
        Choose(Promoted.IsAllOwned);
    }

    private void HandleCurrency(string currency, long count) => owned.Count = Core.Store.GetCurrencyCount();

    /// <summary>A rank that a duel has just brought may come with a vehicle.</summary>
    private void HandleGain(string item) => OnInstalledAppsUpdated();

    private void Choose(bool hasAll)
    {
        (some.Active, hints.Active, all.Active) = (!hasAll, !hasAll, hasAll);
        bool hasStrip = bannerButton.Object.Active = !banner.IsEmpty;
        MoreToDriveScreen.Place(list, hasStrip);
        firstControl = hasAll ? play : hasStrip ? bannerButton : MoreGamesListTransform.Object.GetInChildren<PlateButton>();
    }

    private void OnBannerFailed()
    {
        bool hadFocus = InterfaceInput.Current?.Focused == bannerButton.Object;
        Choose(all.Active);
        if (hadFocus)
            firstControl?.Focus();
    }

    private void OnBannerChanged(PMMGAppInfo app, int place, int count)
    {
        // Only cards have words in the list.
        var card = PMMGAppList.mgAppList.FirstOrDefault(card => card.appId == app.appId);
        bannerName.SetListed(card?.title ?? "");
        bannerLine.SetListed(card?.text ?? "");

        var thing = Promoted.All.FirstOrDefault(thing => thing.Item == app.appId);
        bannerPrice.SetTextDirectly(TextUtils.IntFormater(Core.Store.GetItemCurrencyCost(app.appId)));
        bannerPrice.Transform.Parent!.Object.Active = thing != null; // others have no price here
        (dots.Of, dots.Shown) = (count, place);
    }
}
