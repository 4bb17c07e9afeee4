using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Offers to open a mission before its time.</summary>
internal static class UnlockScreen
{
    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.UnlockLevel, WindowGroups.Common, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Locked, Palette.Main, more: ShopGoods.AreSold ? 92 : 0);
        frame.Title.SetText("unlockTitle");
        frame.Text.SetText("unlockText");
        frame.Buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Closes(WindowKeys.UnlockLevel);
        frame.Buttons.Spring();
        var unlock = root.Add<UnlockLevel>(made => (made.missionName, made.videoAdKey, made.unlockAllLevelsStoreItem) =
            (frame.Title, AdvertPlaces.NextMission, StoreKeys.UnlockAllMissions));
        var button = frame.Buttons.MainButton("coinsPrice", Icons.Coins).Key(Shortcut.Confirm).Wish(height: 88, least: 400).Do(unlock.UnlockWithCoins);
        unlock.cost = button.caption!.Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.displayFormatLocaleKey, cost.affordable, cost.tooDear) = ("coinsPrice", Palette.Ink, Palette.Ink));
        if (!ShopGoods.AreSold)
            return;

        var ways = frame.MoreButtons();
        ways.SecondButton("unlockClip", Icons.Clip).Wish(height: 80).Do(unlock.UnlockLevelWithAd)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.NextMission);
        ways.SecondButton("unlockAll", Icons.Shop).Wish(height: 80).Do(unlock.UnlockAllLevelsWithInapp);
    });

    public static void ShowSample(Window window) => window.Object.Get<UnlockLevel>()!.OpenMenu(3, false);
}
