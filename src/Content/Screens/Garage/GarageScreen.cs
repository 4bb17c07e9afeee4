using Kerbline.Content.Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.Selection;
using Kerbline.Content.Screens.Shop;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using NewGarage;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Over the 3D garage: all vehicles of one kind in a row, and what the player can do with the one on the platform.</summary>
internal static class GarageScreen
{
    private const float tabWidth = 180, tabHeight = 62, tabGap = 8, tabTop = 53, turnWidth = 92;
    private const float cardGap = 20, rowFoot = 146, rowTop = rowFoot + VehicleCard.Height + 24;

    /// <summary>Readable over whatever stands in the hall.</summary>
    private static readonly TextStyle figures = Style.Value with { Size = 23, Edge = Palette.DeepInk, EdgeWidth = 4 };

    public static void Build(SceneObject root) => root.Window<GarageScreenWindow>(WindowKeys.Garage, WindowGroups.Menu, (window, page) =>
    {
        page.Add<SideVeil>("Veil").Covering(new Margins(0, 0, 1100, 0)).Object.Add<SafeAreaStretch>();
        page.Add<GarageRotation>("Vehicle").Covering(new Margins(560, 372, 170, 136));
        page.Title("menuGarage");
        AddCards(window, page);
        AddTabs(window, page);
        AddMarks(window, page);
        window.colors = GarageColorsList.Make(page.Held(1, 1));
        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Do(window.BackToMainMenu);
        var corner = page.MainCorner();
        var (left, right) = GarageRotation.TurnKeys;
        corner.HintsBeside(([Shortcut.Left, Shortcut.Right], "hintChoose"),
            ([new(left, PadButton.RightStick), new(right, PadButton.RightStick)], "garageTurn"));
        var selection = window.selection = window.Object.Add<GarageVehicleSelectionButton>();
        selection.selectButton = corner.MainButton("garageDrive").Key(Shortcut.Confirm).Wish(least: Style.MainButton.X).Do(window.Take);
        selection.selectButton.Object.Add<SelectCarInMultiplayer>(taking => taking.garageSelectionButton = selection);
        selection.buyButton = corner.MainButton("garageBuy").Wish(least: Style.MainButton.X).Do(window.Buy);
        selection.buyButton.Area.Add<Coin>("Coin").Wish(40, 40);
        var cost = selection.buyButton.Area.Text("", Style.MainCaption, Palette.Ink);
        selection.displayIAPCurrencyCost = cost.Object.Add<DisplayStoreItemCurrencyCost>(shown => shown.changeColor = false);
        selection.displayIAPCurrencyCost.affordable = Palette.Ink;
        selection.buyButton.Key(Shortcut.Confirm);
        AddRent(window, page, corner);
        AddEverything(window, page);
        selection.missionsButton = corner.MainButton("garageMissions").Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(window.GoToMissions);
    });

    private static void AddCards(GarageScreenWindow window, Area page)
    {
        var edge = page.Line();
        (edge.Area.LowerOffset, edge.Area.UpperOffset) = (new Vector2(0, rowTop), new Vector2(0, rowTop + 3));
        window.spritesToColor.Add(edge);
        foreach (var bay in GarageBay.All)
        {
            var row = SnappingRow.Make(page, cardGap);
            var view = row.Scroller.Area;
            (view.LowerAnchor, view.UpperAnchor) = (Vector2.Zero, Vector2.UnitX);
            (view.LowerOffset, view.UpperOffset) = (new Vector2(0, rowFoot), new Vector2(0, rowTop));
            (row.Snap.carousel, row.Snap.visibleElements) = (true, 8); // with nine cars four stand on each side, and fill a wide window
            foreach (var offer in VehicleList.All.Where(offer => offer.Kind == bay.Kind))
            {
                var card = VehicleCard.Make(row.Content, offer.Id);
                card.Do(window.Choose, offer.Id);
                window.cards.Add(card);
            }

            window.GaragePanels.Add(view.Object.Add<NewGaragePanel>(panel => (panel.PanelName, panel.list) = (bay.Id, row.Snap)));
        }
    }

    private static void AddTabs(GarageScreenWindow window, Area page)
    {
        Outline[] icons = [Icons.Car, Icons.Trailer, Icons.Bus, Icons.Special];
        var part = page.Held(0.5f, 1).Add<Area>("Garages").Covering();
        window.switchGarageButton = part.Object;
        float width = icons.Length * (tabWidth + tabGap) - tabGap, left = 844 - width / 2; // room for many coins at the right
        window.prevGarageButton = AddTurn(part.TabTurn(Shortcut.PreviousPage).At(left - turnWidth - tabGap, tabTop, turnWidth,
            tabHeight).Do(window.MoveToPreviousGarage), icons);
        window.nextGarageButton = AddTurn(part.TabTurn(Shortcut.NextPage).At(left + width + tabGap, tabTop, turnWidth,
            tabHeight).Do(window.MoveToNextGarage), icons);
        for (int i = 0; i < icons.Length; i++)
        {
            var bay = GarageBay.All[i];
            var tab = part.TypeTab(bay.Kind, bay.Id, icons[i], bay.Color).At(left + i * (tabWidth + tabGap), tabTop, tabWidth, tabHeight);
            tab.Do(window.MoveToGarage, bay.Id).TakesFocus = false;
            var type = tab.Object.Get<VehicleTypeButton>()!;
            foreach (var inside in (StackLayout[])[tab.Object.Get<StackLayout>()!, type.chosenState.Get<StackLayout>()!])
                (inside.Gap, inside.Padding) = (10, new Margins(12, 0, 12, 0));

            window.tabs.Add(type);
        }
    }

    /// <summary>The key, and the sign of the garage where it leads.</summary>
    private static ChangeGarageButton AddTurn(PlateButton button, Outline[] icons)
    {
        button.Object.Get<StackLayout>()!.Gap = 10;
        for (int i = 0; i < button.Transform.ChildCount; i++) // key and sign stand in the middle together
        {
            if (button.Transform.Child(i).Object is { Name: "Spring" } spring)
                spring.Active = false;
        }

        SceneObject[] signs = [.. icons.Select(icon => button.Area.Icon(icon, Palette.SoftText).Wish(26, 26).Object)];
        var line = button.Area.Line();
        (line.Area.LowerOffset, line.Area.UpperOffset) = (new Vector2(10, 0), new Vector2(-10, 4));
        return button.Object.Add<ChangeGarageButton>(made => (made.Arrows, made.CarSticker, made.CarTrailerSticker, made.BusSticker,
            made.SpecialSticker) = (line, signs[0], signs[1], signs[2], signs[3]));
    }

    /// <summary>Along the lower edge. It takes the colour of a garage.</summary>
    private static PlateWidget Line(this Area parent)
    {
        var line = parent.Add<PlateWidget>("Line");
        (line.Style, line.TakesPointer) = (new PlateStyle(Color.White) { Radius = 2 }, false);
        line.Object.Add<LayoutSize>(size => size.Ignored = true);
        (line.Area.LowerAnchor, line.Area.UpperAnchor) = (Vector2.Zero, Vector2.UnitX);
        return line;
    }

    private static void AddMarks(GarageScreenWindow window, Area page)
    {
        var part = page.Held(0, 1);
        window.vehicleName = part.Text("", TextStyles.Strong(74)).Capitals().FromLeft(Style.SideMargin, 196, 600);
        window.vehicleName.SmallestShare = 0.6f;
        var state = part.Row(16).At(Style.SideMargin, 244, 900, 34);
        window.ownedBadge = state.Badge("garageOwned", Palette.Go).Transform.Parent!.Object;
        window.condition = state.Text("", figures, Palette.SoftText);
        window.offer = state.Text("", Style.Bold with { Size = 26 }, Palette.Main);
        AddFigures(window, state);
        window.character = part.Text("", Style.Soft, Palette.SoftText).FromLeft(Style.SideMargin, 304, 560);
        window.speed = MarkBar.Make(part, "garageSpeed", Icons.Speed, 338);
        window.grip = MarkBar.Make(part, "garageGrip", Icons.Grip, 396);
        window.brakes = MarkBar.Make(part, "garageBrakes", Icons.Handbrake, 454);
        window.parking = MarkBar.Make(part, "garageParking", Icons.Parking, 512);
        window.ownNote = part.Text("", Style.Soft with { Size = 22 }, Palette.SoftText).FromLeft(Style.SideMargin + 52, 582, 400);
        window.upgrade = UpgradeRow.Make(part, 612);
        window.upgrade.button.Do(window.Upgrade);
        window.repair = part.SecondButton("garageRepair", Icons.Tools).Key(Shortcut.Restart)
            .At(Style.SideMargin + UpgradeRow.Width + 16, 612, 250, UpgradeRow.Height).Do(window.Repair).Object;
    }

    private static void AddFigures(GarageScreenWindow window, Area row)
    {
        var (power, torque, traction, weight) = (Add(row), Add(row), Add(row), Add(row));
        window.Object.Add<SetVehicleInfo>(info =>
            (info.powerLabel, info.torqueLabel, info.tractionLabel, info.weightLabel) = (power, torque, traction, weight));
        var missions = row.Row(8);
        missions.Icon(Icons.Yes, Palette.Go, 2.6f).Wish(24, 24);
        var passed = Add(missions);
        missions.Text("garageWon", figures, Palette.SoftText);
        window.Object.Add<MissionCountForSpecifiedVehicle>(count => (count.title, count.stateUnlocked) = (passed, missions.Object));

        static Label Add(Area row) => row.Text(Caption.Plain(""), figures, Palette.SoftText);
    }

    /// <summary>Beside a vehicle that the player does not own: this one and all else, for money.</summary>
    private static void AddEverything(GarageScreenWindow window, Area page)
    {
        var card = page.Held(0, 1).Card("Everything").At(Style.SideMargin, 612, UpgradeRow.Width, UpgradeRow.Height);
        var name = card.Area.Text("", Style.Bold with { Size = 26 }).FromLeft(20, 24, 280);
        var info = card.Area.Text("", Style.Soft with { Size = 21 }, Palette.SoftText).FromLeft(20, 54, 280);
        card.Sells(StoreKeys.Deluxe, sale => (sale.itemNameLabel, sale.itemDescriptionLabel) = (name, info));
        window.everythingPrice = card.Area.Text("", Style.Value with { Size = 28, Weight = 700 }, Palette.Main).FromRight(UpgradeRow.Width - 18, 38, 110);
        window.rent.unlockEverythingObj = card.Object;
    }

    /// <summary>In a match the player may borrow what he does not own.</summary>
    private static void AddRent(GarageScreenWindow window, Area page, Area corner)
    {
        var note = page.Held(0, 1).Add<PlateWidget>("Rent note").At(Style.SideMargin, 612, 440, 76);
        note.Style = Style.Button(ButtonLook.Second, ControlState.Normal);
        note.Area.Icon(Icons.Steering, Palette.Main).At(20, 20, 36, 36);
        note.Area.Text("rentOnce", Style.Bold with { Size = 26 }).FromLeft(76, 26, 350);
        window.rent = window.Object.Add<RentCar>(rent =>
        {
            rent.rentHolder = note.Object;
            rent.ownVehicle = note.Area.Text("rentThen", Style.Soft with { Size = 22 }, Palette.SoftText).FromLeft(76, 54, 350);
        });

        window.selection.rentBuyButton = corner.SecondButton("garageBuy").Do(window.Buy);
        window.selection.rentBuyPrice = window.selection.rentBuyButton.Area.CoinSum("", 32, Palette.Text);
        window.selection.rentBuyButton.Key(Shortcut.Garage);
        var (free, coins, clip) = (Way().Do(window.rent.RentForFree), Way().Do(window.rent.RentForCoins), Way().Do(window.rent.ShowVideoAd));
        free.Area.Text("rentFree", price, Palette.Ink);
        window.rent.rentForCoinsValue = coins.Area.CoinSum("", 40, Palette.Ink);
        clip.Area.Icon(Icons.Clip, Palette.Ink, 2.3f).Wish(40, 40);
        clip.Area.Text("clipSeconds20", price, Palette.Ink);
        (window.rent.tryForFree, window.rent.rentForCoins, window.rent.rentForVideo) = (free.Object, coins.Object, clip.Object);
        foreach (var way in (PlateButton[])[free, coins, clip])
            way.Key(Shortcut.Confirm);

        PlateButton Way() => corner.MainButton("rentTake").Wish(450);
    }

    private static readonly TextStyle price = Style.MainCaption with { Size = 34 };
}
