using Kerbline.Content.Adverts;
using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>For whoever lacks the coins to pass over a mission: other ways to do it.</summary>
internal static class SkipScreen
{
    /// <summary>Width of the two ways, of which one stands above the other.</summary>
    private const float choice = 484;

    public static void Build(SceneObject root) => root.Window<ModalWindow>(WindowKeys.SkipLevel, WindowGroups.Common, (_, page) =>
    {
        var skip = root.Add<SkipLevel>(made => (made.videoAdKey, made.skipLevelItemName) = (AdvertPlaces.NextMission, ShopGoods.NextMission));
        var frame = MessageFrame.Make(page, Icons.Skip, Palette.Main, more: ShopGoods.AreSold ? 92 : 0);
        frame.Title.SetText("skipTitle");
        frame.Text.SetText("skipText");
        frame.Buttons.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Closes(WindowKeys.SkipLevel);
        frame.Buttons.Spring();
        if (ShopGoods.AreSold)
            frame.MoreButtons().SecondButton("skipBuy", Icons.Shop).Wish(height: 80, least: choice).Do(skip.HandleSkipWithIAP);

        frame.Buttons.MainButton("skipClip", Icons.Clip).Key(Shortcut.Confirm).Wish(height: 88, least: choice).Do(skip.HandleSkipWithAd)
            .With<PlateButton, ShowElementWithVideoAdAvailable>(shown => shown.videoAdKey = AdvertPlaces.NextMission);
    });
}
