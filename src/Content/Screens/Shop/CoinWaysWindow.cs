using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using PluginAgents;
using PM;
using Velmorin.Events;
using Velmorin.UI;
using VideoAdBehaviours;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>Shows only ways that are open right now, and what each brings.</summary>
public sealed class CoinWaysWindow : StandardWindow
{
    public CoinGoal goal = null!;
    public PlateButton next = null!;
    public Label nextName = null!;
    public SceneObject nextPay = null!;
    public Label nextSum = null!;
    public Label clipSum = null!;
    public Label clipText = null!;
    public PlateButton town = null!;
    public Label townText = null!;
    public Label townSum = null!;
    public SceneObject shop = null!;
    public SceneObject code = null!;

    /// <summary>The page that opens takes its place on the way back. Hidden before that, this one brings up the menu for a moment.</summary>
    private bool givesWay;

    private static NewMenuWindow? Menu => Core.UI.GetWindow<NewMenuWindow>();

    /// <summary>This page was opened from results that lead on.</summary>
    private static bool IsNextOpen => Core.UI.GetWindow<ResultWindow>() is { ways.next.Object.Active: true };

    [Callable]
    public void PlayNext()
    {
        var menu = Menu;
        if (menu is { missionToContinue: null })
        {
            givesWay = true;
            menu.OpenNormalMode();
            return;
        }

        Hide();
        if (menu != null)
            menu.ContinueGame();
        else if (IsNextOpen)
            HUDCommands.LoadNextLevel();
        else
            CommonCommands.SwitchState(StateKeys.Menu);
    }

    [Callable]
    public void DriveFreely()
    {
        givesWay = true;
        Menu?.OpenFreeRoam();
    }

    /// <summary>Made when it is first needed: most players never see it.</summary>
    [Callable]
    public void OpenShop()
    {
        OpenCloudPopupAfterFirstPurchase.IsWanted.Value = true;
        (Core.UI.GetWindow(CoinPacksScreen.Key) ?? Core.UI.LoadAndRegisterWindow("Screens/" + CoinPacksScreen.Key))?.Show();
    }

    [Callable]
    public void EnterCode() => PluginManager.GetRewardForCode();

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Core.Store.CurrencyCountChanged += HandleCurrency, () => Core.Store?.CurrencyCountChanged -= HandleCurrency);
        Listen(() => Core.Store.ItemPurchaseSuccess += HandleItem, () => Core.Store?.ItemPurchaseSuccess -= HandleItem); // a code may bring ranks
        Listen(() => ApplicationInitialization.Refresh += RefreshShown, () => ApplicationInitialization.Refresh -= RefreshShown); // prices may be others
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Refresh();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (givesWay)
            Core.UI.RemoveWindowFromHistory(this);
    }

    /// <summary>A clip that the player has broken off counts for today, too, but brings no coins that would tell of it.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        givesWay = false;
        Refresh();
    }

    private void HandleCurrency(string currency, long count) => RefreshShown();

    private void HandleItem(string item) => RefreshShown();

    private void RefreshShown()
    {
        if (IsVisible)
            Refresh();
    }

    private void Refresh()
    {
        goal.Show();
        ShowNext();
        ShowTowns();
        int clips = PMFreePointsEarning.LeftToday(AdvertPlaces.FreeCoins);
        clipText.SetText(clips < 0 ? "clipSeconds20" : "coinWayClipText", $"{clips}");
        clipSum.SetTextDirectly(Gain(VideoForCurrency.GetVideoReward(AdvertPlaces.FreeCoins)));
        shop.Active = ShopGoods.AreSold;
        code.Active = PluginManagerUtil.GetRemoteParamBool(RemoteParamName.REDEEM_CODE) && !Core.Plugins.Config.IsInReview();
    }

    private void ShowNext()
    {
        Menu?.FindWayOn();
        var mission = Menu is { } menu ? menu.missionToContinue
            : IsNextOpen ? GameplaySettings.MissionPack.Value?.GetNextMission(GameplaySettings.Mission.Value) : null;
        int stars = Menu == null && GameManager.Instance is { } level // the menu's has none yet
            ? level.CurrentModeScoreData.ElementAtOrDefault(level.LevelIndex + 1)?.StarCount ?? 0 : 0;
        int coins = AddCurrencyRewardAtEndOfGame.LeftOf(mission?.GoldReward ?? 0, stars);
        nextName.SetText(mission?.missionNameLocaleKey ?? "coinWayMissionText");
        nextPay.Active = coins > 0;
        nextSum.SetTextDirectly(Gain(coins));
    }

    private void ShowTowns()
    {
        var places = MissionPacksConfigNode.Current.MissionPacks.FindAll(pack => pack is { IsFreeRoam: true, IsComingSoon: false });
        var coins = places.Select(CoinHunt.Of).ToList();
        int all = coins.Sum(hunt => hunt.All), missing = all - coins.Sum(hunt => hunt.Found);
        town.Object.Active = missing > 0 && Menu != null && NewMenuWindow.IsFirstMapUnlocked();
        townText.SetText("coinWayTownText", ShopWords.Number(missing), ShopWords.Number(all));
        townSum.SetTextDirectly(Gain(CoinHunt.Value(missing)));
    }

    private static string Gain(int coins) => "+" + ShopWords.Number(coins);
}
