using Kerbline.Content.Look;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Shop;

/// <summary>The garage before a duel: a vehicle that is not the player's own can be borrowed for this one race.</summary>
internal static class RentScreen
{
    public static void Build(SceneObject root) => Build(root, rent => rent.Area.CoinSum(Caption.Plain("250"), 40, Palette.Ink));

    /// <summary>It costs a clip.</summary>
    public static void BuildForClip(SceneObject root) => Build(root, rent =>
    {
        rent.Area.Icon(Icons.Clip, Palette.Ink, 2.3f).Wish(40, 40);
        rent.Area.Text("clipSeconds20", Style.MainCaption with { Size = 34 }, Palette.Ink);
    });

    /// <summary>While a special offer runs.</summary>
    public static void BuildFree(SceneObject root) => Build(root, rent => rent.Area.Text("rentFree", Style.MainCaption with { Size = 34 }, Palette.Ink));

    private static void Build(SceneObject root, Action<PlateButton> price)
    {
        GarageScreen.Build(root);
        var window = root.Get<GarageScreenWindow>()!;
        var page = window.Area;
        page.OwnedSample();
        var note = page.Held(0, 1).Add<PlateWidget>("Rent note").At(Style.SideMargin, 612, 440, 76);
        note.Style = Style.Button(ButtonLook.Second, ControlState.Normal);
        note.Area.Icon(Icons.Duel, Palette.Main).At(20, 20, 36, 36);
        note.Area.Text("rentOnce", Style.Bold with { Size = 26 }).FromLeft(76, 26, 350);
        note.Area.Text("rentThen", Style.Soft with { Size = 22 }, Palette.SoftText).FromLeft(76, 54, 350);

        var corner = page.MainCorner();
        corner.Object.Name = "Rent";
        var buy = corner.SecondButton("garageBuy");
        buy.Area.CoinSum(Caption.Plain("5,500"), 32, Palette.Text);
        buy.Key(Shortcut.Garage);
        var rent = corner.MainButton("rentTake", Icons.Steering).Wish(540);
        price(rent);
        rent.Key(Shortcut.Confirm);
    }

    public static void ShowSample(Window window)
    {
        GarageSamples.ShowGarage(window);
        var garage = (GarageScreenWindow)window;
        garage.Choose("Zerith");
        garage.driveButton.Object.Active = garage.buyButton.Object.Active = garage.missionsButton.Object.Active = false;
        garage.upgrade.Object.Active = false;
    }
}
