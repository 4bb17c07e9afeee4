using Garage;
using Kerbline.Content.Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Garage;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using NewGarage;
using TarvoStore;
using Velmorin.Items;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Garage;

/// <summary>The garage as a player with his licence uses it.</summary>
public sealed class GarageTests : IDisposable
{
    private HeadlessHost game = null!;

    public GarageTests() => Enter(memory: null);

    private static GarageManager Hall => GarageManager.Instance!;

    private static GarageConfig Config => GarageConfigDataManager.Instance.Config;

    public void Dispose() => game.Dispose();

    [Fact]
    public void KeysBuyPaintAndImproveTheFirstOwnCar()
    {
        VehicleDamageManager.Instance.SaveVehicleDamage(0.11f, "Pelka_S"); // it was lent
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        Tap(Keys.Right);
        Assert.True(game.StepUntil(() => Hall.CurrentList!.CurrentGarageVehicle.vehicleType == "Pelka_S", limit: 5));
        Tap(GarageRotation.TurnKeys.Left);
        game.StepSeconds(1);
        window.colors.Choose(5);
        window.selection.buyButton.Focus();
        Tap(Keys.Enter);
        game.WaitForWindow(CurrencyMenus.CommonEnoughCurrencyMenuName);
        Assert.Same(VehiclePictures.Of("Pelka_S", VehicleSide.Front, Paints.All[5].Color),
            Core.UI.GetWindow<VehicleOfferView>(CurrencyMenus.CommonEnoughCurrencyMenuName)!.picture.Picture);
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Garage);
        Assert.Equal("Pelka_S", InterfaceInput.Current!.Focused?.Get<GarageVehicleTypeID>()?.vehicleId);
        Assert.True(Core.Store.IsItemPurchased("vehicle02"));
        Assert.Equal(250, Core.Store.GetCurrencyCount());
        Assert.Equal(0, VehicleDamageManager.Instance.GetVehicleDamage("Pelka_S"));

        window.colors.Choose(3);
        window.Upgrade();
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 5)); // it asks before it takes coins
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Garage);
        window.Upgrade(); // the second one costs more than is left
        game.WaitForWindow(WindowKeys.NotEnoughCoins);
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Garage);
        Assert.Equal((3, 1), (Config.GetSerializableParameters("Pelka_S").currentColorID, Config.GetSerializableParameters("Pelka_S").upgradeLevel));
        Assert.Equal(Paints.All[3].Color, Hall.CurrentList!.CurrentGarageVehicle.modelReference!.GetInChildren<VehicleFigure>()!.Paint);

        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(("Pelka_S", "Pelka_S"), (GameplaySettings.VehicleId.Value, Hall.CurrentCarID));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OtherScreensFindGaragesAndTheNextVehicle()
    {
        GarageVehicle? seen = null;
        Hall.GarageVehicleChanged += place => seen = place;
        Config.CurrentVehicleType = "Pelka_S";
        Assert.Equal("Torvan_T150", seen!.vehicleType);

        var buses = Hall.GetGarageWithWindow("BUS_GARAGE")!;
        Hall.OpenGarageWithFlag(buses.servedCarType, buses.includeAttributes, buses.excludeAttributes, true, WindowKeys.MainMenu);
        Assert.Equal((buses, buses.CurrentGarageVehicle.vehicleType), (Hall.CurrentList, Hall.CurrentCarID));
        Assert.Null(Hall.GetGarageWithWindow("BOAT_GARAGE"));

        var order = ShowCurrencyPopupAtEndScreen.VehicleTypesOrder;
        Assert.True(ShowCurrencyPopupAtEndScreen.TryGetNextVehicle(order[0], out string? next));
        Assert.Equal(order[1], next);
        Assert.False(ShowCurrencyPopupAtEndScreen.TryGetNextVehicle(order[^1], out _));
        Core.Store.UnlockStoreItem(ItemsGroup<VehicleInfo>.GetItem(order[^1])!.vehicleStoreItemKey);
        Assert.Equal(order.Count - 1, ShowCurrencyPopupAtEndScreen.LatestUnlockedVehicleIndex());
    }

    [Fact]
    public void AVehicleThatNobodySellsLeadsToItsOwnMissions()
    {
        Tap(Keys.E);
        Tap(Keys.E);
        Assert.True(game.StepUntil(() => Hall.CurrentCarID == "Hollin_M8", limit: 5));
        Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!.GoToMissions();
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.All(World.FindAll<MissionPackPanel>(), panel => Assert.Equal(VehicleInfo.VehicleType.Bus, panel.MissionPack?.VehicleTypeAllowed));
    }

    /// <summary>Missions that lend another vehicle are not his.</summary>
    [Fact]
    public void MissionsAreCountedInTheChosenPack()
    {
        var count = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!.Object.Get<MissionCountForSpecifiedVehicle>()!;
        foreach (string pack in new[] { "Halvesk_Car", "Halvesk_Night" })
        {
            GameplaySettings.Choose(pack, "level01");
            int own = GameplaySettings.MissionPack.Value!.Missions!.Count(mission => !mission.ForceVehicleId || mission.ForcedVehicleId == "Torvan_T150");
            Assert.Equal(($"0/{own}", true), (count.title.Text, count.stateUnlocked.Active));
        }

        GameplaySettings.Choose("Halvesk_Trailer", "level01");
        Assert.False(count.stateUnlocked.Active);
    }

    [Fact]
    public void ADentedCarIsRepairedForNothing()
    {
        VehicleDamageManager.Instance.SaveVehicleDamage(0.4f, "Torvan_T150");
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        Tap(Keys.Right);
        Assert.True(game.StepUntil(() => Hall.CurrentList!.CurrentGarageVehicle.vehicleType == "Pelka_S", limit: 5));
        Assert.False(window.repair.Active);
        Tap(Keys.Left);
        Assert.True(game.StepUntil(() => window.repair.Active, limit: 5));
        Tap(Keys.R);
        Assert.Equal((0, false), (VehicleDamageManager.Instance.GetVehicleDamage("Torvan_T150"), window.repair.Active));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoHasTooFewCoinsIsToldTheWayAndKeepsHisCar()
    {
        MissionPacksConfigNode.Current.MissionPacks.ForEach(pack => pack.IsComingSoon = pack.VehicleTypeAllowed != VehicleInfo.VehicleType.Bus);
        Tap(Keys.E);
        Tap(Keys.E);
        Assert.True(game.StepUntil(() => Hall.CurrentList!.windowToListenFor == "BUS_GARAGE", limit: 5));
        Tap(Keys.Right);
        Tap(Keys.Enter);
        game.WaitForWindow(CurrencyMenus.CommonNotEnoughCurrencyMenuName);
        Core.Store.AddCurrency(60); // a clip
        Assert.Equal("710", Core.UI.GetWindow<VehicleTooDearView>(CurrencyMenus.CommonNotEnoughCurrencyMenuName)!.owned.Text);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Garage);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(("Torvan_T150", "CAR_GARAGE"), (Config.CurrentVehicleType, Hall.CurrentList!.windowToListenFor));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatStandsInTheMenuIsDriven()
    {
        Core.Store.UnlockStoreItem("vehicle02"); // bought, but not taken
        Core.Store.UnlockStoreItem("scenery06"); // brings a lorry
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal("Torvan_T150", Hall.CurrentCarID);

        GameplaySettings.Choose("Halvesk_Night", "level03");
        Assert.True(GameplaySettings.Mission.Value!.ForceVehicleId);
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        Assert.Equal("Pelka_S", GameplaySettings.VehicleId.Value);
        HUDCommands.LoadNextLevel();
        Assert.Equal("Torvan_T150", GameplaySettings.VehicleId.Value); // lent for one mission

        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        GameplaySettings.Choose("Halvesk_FreeRoam", "level01");
        LevelLoader.LoadLevel();
        game.Step(5);
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        string? driven = GameplaySettings.VehicleId.Value;
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);

        // From now on the new one stands there.
        Assert.Equal(("Torvan_T150", "Pelka_S"), (driven, Hall.CurrentCarID));
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        Assert.Equal("Pelka_S", GameplaySettings.VehicleId.Value);

        // Who has gone straight into a pack that is not his gets its kind of vehicle in the next mission, too.
        GameplaySettings.Choose("Halvesk_Trailer", "level01");
        string? train = GameplaySettings.VehicleId.Value;
        HUDCommands.LoadNextLevel();
        Assert.Equal(("level02", train), (GameplaySettings.Mission.Value!.missionName, GameplaySettings.VehicleId.Value));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AVehicleCanBeBorrowedForOneMatch()
    {
        Borrow();
        Assert.Equal(650 - 5500 / 20, Core.Store.GetCurrencyCount());
        Assert.Equal(("Torvan_T150", "Torvan_T150"), (GameplaySettings.VehicleId.Value, Hall.CurrentCarID)); // the menu is no match

        RentCar.TakeAgain();
        Assert.Equal("Zerith", GameplaySettings.VehicleId.Value);
        Assert.True(RentCar.CarIsRented());

        RentCar.CancelRentCar();
        Assert.Equal("Torvan_T150", GameplaySettings.VehicleId.Value);
    }

    /// <summary>He found nobody to drive with, drove a mission, and paid once more.</summary>
    [Fact]
    public void WhoTakesAnotherVehicleMeanwhilePaysOnceForABorrowedOne()
    {
        Borrow();
        long left = Core.Store.GetCurrencyCount();
        CommonCommands.SetVehicle(new VehicleParam { vehicle = "Torvan_T150" });
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        Hall.FindGarageWithCar("Zerith", setList: true);
        Hall.OpenGarage(hideSwitchGarage: false, WindowKeys.MainMenu);
        game.WaitForWindow(WindowKeys.Garage);
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal((left, true), (Core.Store.GetCurrencyCount(), GameplaySettings.RentedCar));
    }

    [Fact]
    public void WhatWasBorrowedIsThereAgainWhenTheProgramHasBrokenOff()
    {
        var folder = Directory.CreateTempSubdirectory("kerbline-");
        game.Dispose();
        Enter(memory: null, folder.FullName);
        Borrow();
        CutPower();
        Assert.False(RentCar.CarIsRented());
        RentCar.TakeAgain();
        Assert.True(GameplaySettings.RentedCar);
        Assert.Equal("Zerith", GameplaySettings.VehicleId.Value);
        RentCar.CancelRentCar();
        CutPower();
        RentCar.TakeAgain();
        Assert.False(RentCar.CarIsRented());
        game.Dispose();
        folder.Delete(recursive: true);

        void CutPower()
        {
            game.Step();
            string save = Path.Combine(folder.FullName, "settings.json");
            byte[] atPowerCut = File.ReadAllBytes(save);
            game.Dispose();
            File.WriteAllBytes(save, atPowerCut);
            Enter(memory: null, folder.FullName);
        }
    }

    [Fact]
    public void TheHallIsAliveAndItsSignsWork()
    {
        var passing = World.FindAll<GarageCarBehaviour>();
        Assert.Equal(2, passing.Length);
        Assert.True(game.StepUntil(() => Array.Exists(passing, cars => Math.Abs(cars.Transform.Position.X - 4) < 1), limit: 15));
        Assert.Equal(3, World.FindAll<GaragePedestrianBehaviour>().Length);
        Hall.MoveToNextGarage();
        Assert.True(game.StepUntil(() => Array.Exists(passing, cars => Math.Abs(cars.Transform.Position.X - 36) < 1), limit: 15));

        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.StepSeconds(1.5f); // until the camera stands
        foreach (var (answer, mode) in new[] { (Keys.Escape, Difficulty.Normal), (Keys.Enter, Difficulty.Easy) })
        {
            Assert.True(game.Input.Click(World.Find<GarageMenuEasyButton>()!.Object));
            Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5)); // says what it means, and asks
            Tap(answer);
            game.WaitForWindow(WindowKeys.MainMenu);
            Assert.Equal(mode, GameplaySettings.Difficulty.Value); // by which the menu counts
        }

        var sign = World.Find<GarageMenuPlayButton>()!.Object;
        foreach (var (vehicle, isSeen) in new[] { ("Grent_L8", false), ("Torvan_T150", true) })
        {
            Hall.FindGarageWithCar(vehicle, setList: true);
            game.StepSeconds(1.5f);
            Assert.Equal(isSeen, sign.ActiveInScene); // a lorry stands before it
        }

        Assert.True(game.Input.Click(sign));
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        game.StepSeconds(1.5f);
        var badge = Array.Find(World.FindAll<ShopButtonStateChangeWithIAP>(), badge => badge.itemID == "scenery07")!;
        badge.SetState(false);
        var dull = badge.Object.Get<Drawable>()!.Material;
        badge.SetState(true); // the town is bought
        Assert.NotSame(dull, badge.Object.Get<Drawable>()!.Material);
        Assert.True(game.Input.Click(badge.Object));
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AComputerWithLittleMemoryGetsTheSmallHall()
    {
        game.Dispose();
        Enter(memory: 1000);
        Assert.Equal((false, true), (Scenes.Get(SceneNames.Garage) != null, Scenes.Get(SceneNames.SmallGarage) == Scenes.Active));
        Assert.Empty(World.FindAll<GarageCarBehaviour>());
        Assert.InRange(VehicleCatalogue.Kept.Count, 1, VehicleList.All.Count / 2);

        foreach (string page in new[] { "CAR_TRAILER_GARAGE", "BUS_GARAGE", "SPECIAL_GARAGE", "CAR_GARAGE" })
        {
            Tap(Keys.E);
            Assert.True(game.StepUntil(() => Hall.CurrentList!.CurrentGarageVehicle.modelReference is { Active: true }, limit: 5));
            Assert.Equal(page, Hall.CurrentList!.windowToListenFor);
        }

        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        GameplaySettings.Choose("Halvesk_Car", "level01");
        LevelLoader.LoadLevel();
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        Assert.Null(Scenes.Get(SceneNames.SmallGarage));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void MouseAndPadDoTheSame()
    {
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        Assert.True(game.Input.Click(window.colors.colors[4].Object));
        game.Step(3);
        Assert.Equal(4, Config.GetSerializableParameters("Torvan_T150").currentColorID);
        Assert.True(game.Input.Click(window.cards.Find(card => card.Object.Name == "Pelka_S")!.Object));
        Assert.True(game.StepUntil(() => Hall.CurrentList!.CurrentGarageVehicle.vehicleType == "Pelka_S", limit: 5));

        var pad = game.Input.PlugPad();
        Tap(pad, PadButton.RightShoulder);
        Assert.Equal("CAR_TRAILER_GARAGE", Hall.CurrentList!.windowToListenFor);
        var table = Hall.CurrentList.CurrentGarageVehicle.Transform.Parent!;
        float before = table.LocalAngles.Y;
        game.Input.Set(pad, PadAxis.RightX, 1);
        game.StepSeconds(0.5f);
        Assert.True(Math.Abs(Maths.WrapAngle(table.LocalAngles.Y - before)) > 30);
        game.Input.Set(pad, PadAxis.RightX, 0);
        Tap(pad, PadButton.East);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Wherever the mouse has left the focus.</summary>
    [Fact]
    public void KeysMeanTheVehicleOnShow()
    {
        string[] cars = [.. VehicleList.All.Where(vehicle => vehicle.Kind == VehicleInfo.VehicleType.Car).Select(vehicle => vehicle.Id)];
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        window.cards.Find(card => card.Object.Name == cars[0])!.Focus();
        Tap(Keys.Right);
        Assert.Equal(cars[1], InterfaceInput.Current!.Focused?.Name);
        Tap(Keys.Left);
        foreach (var (key, next) in new[] { (Keys.Right, cars[1]), (Keys.Right, cars[2]), (Keys.Left, cars[1]), (Keys.Left, cars[0]) })
        {
            Assert.True(game.Input.Click(window.colors.colors.First(color => color.Object.Active).Object));
            Tap(key);
            Assert.True(game.StepUntil(() => Hall.CurrentList!.CurrentGarageVehicle.vehicleType == next, limit: 5), $"{key} to {next}");
            game.StepSeconds(1);
        }

        window.cards.Find(card => card.Object.Name == cars[2])!.Focus();
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(cars[0], GameplaySettings.VehicleId.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>Else a wide window has a hole at one end of the row.</summary>
    [Fact]
    public void AsManyCarsStandOnEachSideOfTheChosenOne()
    {
        var row = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!.GaragePanels.Find(panel => panel.PanelName == "CAR_GARAGE")!.list;
        float middle = row.CurrentElement!.Transform.Position.X;
        int[] sides = [.. new[] { -1, 1 }.Select(side => row.Elements.Count(card => Math.Sign(card.Transform.Position.X - middle) == side))];
        Assert.InRange(Math.Abs(sides[0] - sides[1]), 0, 1);
    }

    /// <summary>It turns its wheels and lights its lamps for a moment, and stood like that when he came back.</summary>
    [Fact]
    public void WhoGoesOnWhileAVehicleShowsItselfFindsItAsItWas()
    {
        var shown = Hall.CurrentList!.CurrentGarageVehicle.modelReference!.GetInChildren<VehicleFigure>()!;
        game.StepSeconds(2); // its lamps come on as the player comes near
        var (place, lamps) = (shown.Transform.LocalPosition, shown.Body.Glow);
        foreach (int level in new[] { 1, 2, 3 })
        {
            shown.Object.GetInParents<GarageFigure>()!.ShowUpgrade(level);
            game.StepSeconds(0.5f);
            Tap(Keys.Right);
            game.StepSeconds(1);
            Tap(Keys.Left);
            game.StepSeconds(3);
            Assert.Equal((true, place, lamps), (shown.Object.ActiveInScene, shown.Transform.LocalPosition, shown.Body.Glow));
            Assert.Equal(1, Vector3.Transform(Vector3.UnitX, shown.Wheels[0].LocalRotation).X, 0.001f);
        }
    }

    [Fact]
    public void OnlyTheVehicleWhereOneStopsIsLoadedAndTheOldestGoes()
    {
        var list = Hall.CurrentList!;
        foreach (string id in new[] { "Pelka_S", "Marnik_Estate", "ArdenVan" })
            Config.CurrentVehicleType = id;

        game.StepSeconds(1);
        Assert.Equal("ArdenVan", list.CurrentGarageVehicle.vehicleType);
        Assert.False(list.CheckIfCarIsInQueue("Pelka_S"));
        foreach (string id in new[] { "LindenMS", "KestoCX" })
        {
            Config.CurrentVehicleType = id;
            game.StepSeconds(1);
        }

        Assert.Equal(
            (false, true, true), (list.CheckIfCarIsInQueue("Torvan_T150"), list.CheckIfCarIsInQueue("ArdenVan"), list.CheckIfCarIsInQueue("KestoCX")));
        Hall.MoveToPreviousGarage();
        Assert.Equal("SPECIAL_GARAGE", Hall.CurrentList!.windowToListenFor);
        Hall.MoveToNextGarage();
        Assert.Same(list, Hall.CurrentList);
    }

    [Fact]
    public void WhoPaysWhileTheRowSlidesImprovesTheVehicleThatHeHasSeen()
    {
        var window = Core.UI.GetWindow<GarageScreenWindow>(WindowKeys.Garage)!;
        window.CurrentGarage!.list.SetVelocityDirectly(new Vector2(1500, 0));
        game.Step(3);
        window.upgrade.button.Submitted();
        game.StepSeconds(2);
        Tap(Keys.Enter);
        Assert.Equal((1, 550), (Config.GetSerializableParameters("Torvan_T150").upgradeLevel, Core.Store.GetCurrencyCount()));
    }

    private void Borrow()
    {
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        for (int i = 0; i < VehicleList.All.Count && Hall.CurrentCarID != "Zerith"; i++)
        {
            Tap(Keys.Left);
            game.StepSeconds(1);
        }

        Tap(Keys.Enter);
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsVisible, limit: 5)); // it asks before it takes coins
        Assert.Equal(650, Core.Store.GetCurrencyCount());
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.MainMenu);
    }

    private void Enter(int? memory, string? folder = null)
    {
        game = new HeadlessHost(new HostOptions { UserFolder = folder, Start = () => GameStart.Begin(new StartChoice()), MemoryMegabytes = memory });
        Assert.True(game.StepUntil(() => Core.IsInitialized, limit: 30));
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        Core.Store.UnlockStoreItem("vehicle01"); // the garage begins with what came last
        Core.Store.SetCurrencyCount(StoreKeys.Coins, 650);
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.UI.GetWindow<NewMenuWindow>()!.OpenGarage();
        game.WaitForWindow(WindowKeys.Garage);
    }

    private void Tap(Pad pad, PadButton button)
    {
        game.Input.Set(pad, button, true);
        game.Step(2);
        game.Input.Set(pad, button, false);
        game.Step(2);
    }

    private void Tap(Keys key)
    {
        game.Input.Tap(key);
        game.Step(2);
    }
}
