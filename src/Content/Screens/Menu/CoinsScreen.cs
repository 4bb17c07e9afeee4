using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>
/// Whoever has too few coins is told where they come from. In the menus all ways lead on from here; in a level only the one that leads back
/// into it.
/// </summary>
internal static class CoinsScreen
{
    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.NotEnoughCoins, WindowGroups.Common, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Coins, Palette.Main);
        frame.Title.SetText("coinsTitle");
        frame.Text.SetText("coinsText");
        frame.Buttons.SecondButton("coinWaysTitle", Icons.Coins).Wish(height: 80, least: Style.SecondLeast)
            .Closes(WindowKeys.NotEnoughCoins)
            .Closes(OfferScreens.WelcomeKey).Closes(OfferScreens.SpecialKey) // they would lie over the page
            .Opens(CoinWaysScreen.Key)
            .With<PlateButton, ShowElementOnState>(shown => (shown.stateKey, shown.activeStateWithCondition) = (StateKeys.Gameplay, false));
        var clip = frame.Buttons.Row(0).Wish(height: 80);
        clip.Object.Add<ShowElementOnState>(shown => shown.stateKey = StateKeys.Gameplay);
        var watch = clip.SecondButton("coinsClip", Icons.Clip).Wish(height: 80, least: Style.SecondLeast);
        if (ChannelEdition.HasVideos)
            watch.Do(watch.Object.Add<ADIcon>(pack => pack.horizontal = "").ADV1);
        else
            watch.With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.FreeCoins)
                .Closes(WindowKeys.NotEnoughCoins).Do(CommonCommands.WatchForCoins, AdvertPlaces.FreeCoins);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 300).Closes(WindowKeys.NotEnoughCoins);
    });
}
