using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using TarvoStore;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>What is offered when a mission with a deadline runs out of time. Only one of them comes.</summary>
internal static class OutOfTimeScreens
{
    public static void BuildToken(SceneObject root) => Build(root, WindowKeys.ContinueCurrency, (window, buttons) =>
    {
        var button = buttons.MainButton("coinsPrice", Icons.Coins).Key(Shortcut.Confirm).Wish(height: 88, least: 360).Do(window.UseToken);
        button.caption!.Object.Add<DisplayStoreItemCurrencyCost>(cost =>
            (cost.displayFormatLocaleKey, cost.affordable, cost.tooDear, cost.ItemID) = ("coinsPrice", Palette.Ink, Palette.Ink, StoreKeys.ContinueLevel));
    });

    public static void BuildClip(SceneObject root) => Build(root, WindowKeys.ContinueVideoAd, (window, buttons) =>
        buttons.MainButton("skipClip", Icons.Clip).Key(Shortcut.Confirm).Wish(height: 88, least: 360).Do(window.WatchClip));

    public static void BuildPurchase(SceneObject root) => Build(root, WindowKeys.ContinueIAP, (window, buttons) =>
        buttons.MainButton("moreTimeBuy", Icons.Shop).Key(Shortcut.Confirm).Wish(height: 88, least: 420).Do(window.BuyTime), "moreTimeText");

    private static void Build(SceneObject root, string key, Action<OutOfTimeWindow, Area> addMain, string text = "outOfTimeText") =>
        root.Window<OutOfTimeWindow>(key, WindowGroups.Common, (window, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Time, Palette.Stop, isAlarm: true);
            frame.Title.SetText("outOfTimeTitle");
            frame.Text.SetText(text);
            frame.Buttons.SecondButton("crashedEnd", Icons.Finish).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast)
                .Closes(key).Do(HUDCommands.FinishCrashHandling, true);
            frame.Buttons.Spring();
            addMain(window, frame.Buttons);
        });
}
