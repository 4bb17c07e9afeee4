using System.Globalization;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Vehicles;
using OBRIN;
using TarvoStore;
using VirovovIror;

namespace Kerbline.Content.Tests.Screens;

public sealed class PicturesByName
{
    /// <summary>The service names them, so a wrong path would only show as an empty place beside a player.</summary>
    [Fact]
    public void EveryFaceFlagAndCurrencyIsThere()
    {
        using var run = new GameRun();
        Assert.Equal(Faces.All.Count, BettingConfig.Current.avatarsGroup.items.Count);
        Assert.All(BettingConfig.Current.avatarsGroup.items, item => Assert.NotNull(item.itemSprite));
        Assert.All(Flag.Known, country => Assert.NotNull(CountryFlagManager.GetCountryFlag(country)));
        Assert.Null(CountryFlagManager.GetCountryFlag("ZZ"));
        Assert.Equal(StoreKeys.Coins, BettingConfig.Current.bettingCurrency);
        Assert.NotNull(ResourcesManager.currencyPicture);
    }

    /// <summary>Cards are never mirrored, but their number plates were.</summary>
    [Fact]
    public void WhoDrivesOnTheLeftCanReadThePlatesOnCards()
    {
        using var run = new GameRun(pictures: true);
        VehiclePictures.Of("Pelka_S", VehicleSide.Side); // the first one of a run has a little more shadow
        byte[] usual = VehiclePictures.Of("Pelka_S", VehicleSide.Front)!.ToPng();
        PropertyKeys.InvertCamera.Value = true;
        var sameColor = VehicleCatalogue.Find("Pelka_S")!.Paint; // a picture of its own: each is drawn once
        Assert.Equal(usual, VehiclePictures.Of("Pelka_S", VehicleSide.Front, sameColor)!.ToPng());
    }

    /// <summary>In Hong Kong a press on another one took him out of his country for good.</summary>
    [Fact]
    public void WhoseFlagNobodyHasDrawnCanChooseHisCountryAllTheSame()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("zh-HK");
        try
        {
            using var run = new GameRun();
            var page = Assets.Load<SceneObject>(ScreenControl.Path + "ChooseFlagWindow")!.Get<ChooseFlagWindowControlExtension>()!;
            Assert.Contains(page.cards, card => card.Name == "HK");
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
