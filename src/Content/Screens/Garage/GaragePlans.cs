using VirovovIror;

namespace Kerbline.Content.Screens.Garage;

/// <summary>The garage, and offers of vehicles.</summary>
internal static class GaragePlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Garage", ScreenHome.Menu, GarageScreen.Build) { LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowGarage },
        new("VehicleOffer", ScreenHome.Menu, VehicleOfferScreen.Enough(CurrencyMenus.CommonEnoughCurrencyMenuName))
        {
            LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowOffer,
        },
        new("VehicleTooDear", ScreenHome.Menu, VehicleOfferScreen.NotEnough(CurrencyMenus.CommonNotEnoughCurrencyMenuName))
        {
            LiesOver = SceneNames.Garage, Sample = GarageSamples.ShowOffer,
        },

        new("EndVehicleOffer", ScreenHome.Game, VehicleOfferScreen.Enough(CurrencyMenus.EndScreenEnoughCurrencyMenuName))
        {
            LiesOver = "floor", Sample = GarageSamples.ShowOffer,
        },
        new("EndVehicleTooDear", ScreenHome.Game, VehicleOfferScreen.NotEnough(CurrencyMenus.EndScreenNotEnoughCurrencyMenuName))
        {
            LiesOver = "floor", Sample = GarageSamples.ShowOffer,
        },
    ];
}
