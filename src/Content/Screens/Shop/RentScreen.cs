using Kerbline.Content.Screens.Garage;
using NewGarage;
using Velmorin.UI;
using VirovovIror;

namespace Kerbline.Content.Screens.Shop;

/// <summary>The garage before a match, in all ways to borrow a vehicle.</summary>
internal static class RentScreen
{
    public static void ShowSample(Window window)
    {
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        GarageSamples.ShowGarage(window);
        ((GarageScreenWindow)window).Choose("Zerith");
    }

    public static void ShowForClip(Window window)
    {
        ((GarageScreenWindow)window).rent.ReadOptions(new RentCarConfigNode().rentCarParam);
        ShowSample(window);
    }

    public static void ShowFree(Window window)
    {
        RentCar.IncreaseRentCarForFreeTime(1, 0, 0);
        ShowSample(window);
    }
}
