using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>Nothing sells coins: whoever has too few is told where they come from.</summary>
internal static class CoinsScreen
{
    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.NotEnoughCoins, WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Coins, Palette.Main);
        frame.Title.SetText("coinsTitle");
        frame.Text.SetText("coinsText");
        frame.Buttons.SecondButton("coinsClip", Icons.Clip).Wish(height: 80, least: Style.SecondLeast)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.FreeCoins)
            .Closes(WindowKeys.NotEnoughCoins).Do(CommonCommands.WatchForCoins, AdvertPlaces.FreeCoins);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(300, 88).Closes(WindowKeys.NotEnoughCoins);
    });
}
