/*
 * Drives the game, started headlessly at its first screen, through its menus and checks which
 * window, mission, vehicle or pack comes of it. A test usually waits for a window, acts with Tap
 * or Click, which also let some frames pass, and waits for the next window. PassLicence takes a
 * test past the first lesson without playing it, and WaitForLesson ends a way by checking what is
 * being driven. Where the way itself is not the point, tests call windows and commands directly or
 * set values in statics such as PropertyKeys, GameplaySettings and Core.Store, which the running
 * game shares with them.
 */
using System.Globalization;
using Garage;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Settings;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PluginAgents;
using TarvoStore;
using Velmorin.Hosting;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Screens;

/// <summary>The whole game from its start on, as a player goes through it with one device alone.</summary>
public sealed class WayThroughTheMenus : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each fact and for each row of a theory, so a test begins
    /// with a fresh host and never goes on in the game of the one before it. Dispose ends the host
    /// after the test.
    /// </summary>
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The same key means different things on the two ways: Enter in the menu opens the first
    /// settings while IsFirstPlay is true, and the list of levels once the first lesson has set it
    /// to false.
    /// </summary>
    [Fact]
    public void TwoKeysLeadANewPlayerIntoTheFirstLessonAndTwoIntoTheNext()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.FirstPlaySettings);
        Tap(Keys.Enter);
        WaitForLesson("DrivingLicense", "level01");
        Assert.Equal("Torvan_T150", GameplaySettings.VehicleId.Value);
        Assert.False(PropertyKeys.IsFirstPlay.Value);

        HalveskCommands.EndGame();
        // The result is looked for only after the end screen has been reached and the menu has
        // come back, so the stars checked below are those that outlast the lesson.
        Assert.True(game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen, limit: 10));
        CommonCommands.SwitchState(StateKeys.Menu);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.NotEqual(0, LevelScoreDataManager.Instance.LoadScoresForMissionPack("DrivingLicense", Difficulty.Normal)[0].StarCount);
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Levels);
        var passed = Core.UI.GetWindow<LevelsWindow>()!.list.CurrentButtons[0];
        // Stars belong to a difficulty. The lesson was passed on Normal, so the same button must
        // show none on Easy and some on Normal, right after the value changes. Normal comes last
        // on purpose: the next Enter then starts from the difficulty on which level01 counts as
        // passed, and gets level02.
        foreach (var (difficulty, hasStars) in new[] { (Difficulty.Easy, false), (Difficulty.Normal, true) })
        {
            GameplaySettings.Difficulty.Value = difficulty;
            Assert.Equal(hasStars, passed.StarCount > 0);
        }

        Tap(Keys.Enter);
        WaitForLesson("DrivingLicense", "level02");
        Assert.Empty(game.Errors);
    }

    /// <summary>The settings are open from the first start on.</summary>
    [Fact]
    public void WhoeverWantsItEasyHasItInHisFirstLesson()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        // Set before the page of first settings opens, so the page has to take over the choice and
        // not put its own in place of it.
        PropertyKeys.EasyModeTurnedOn.Value = true;
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.FirstPlaySettings);
        Tap(Keys.Enter);
        // The lesson need not be loaded for this: difficulty and mission are already chosen when
        // the three frames after the key are over.
        Assert.Equal((Difficulty.Easy, "level01"), (GameplaySettings.Difficulty.Value, GameplaySettings.Mission.Value?.missionName));
    }

    [Fact]
    public void WhoeverChoosesAnotherSideThanHisCountryKeepsIt()
    {
        // The culture outlives the game under test, so it is put back in the finally block even
        // when an assertion fails; otherwise later code could run with British settings.
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("en-GB");
            // In the first round the page proposes the side from the culture, and en-GB gives
            // true. The player sets false and leaves with Escape, which starts no lesson, so he is
            // still new and meets the same page in the second round. There it must show his false
            // and not the true of his country.
            foreach (bool isLeft in new[] { true, false })
            {
                game.WaitForWindow(WindowKeys.MainMenu);
                Tap(Keys.Enter);
                game.WaitForWindow(WindowKeys.FirstPlaySettings);
                Assert.Equal(isLeft, PropertyKeys.InvertCamera.Value);
                PropertyKeys.InvertCamera.Value = false;
                Tap(Keys.Escape);
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void TheMenuCanBeEnteredWhereItStands()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        CommonCommands.SwitchState(StateKeys.Menu);
        // The menu is already up when it is asked for, so waiting for its window alone could
        // succeed before anything has happened. Seeing the switch begin first proves that the
        // window found afterwards belongs to the menu entered anew.
        Assert.True(game.StepUntil(() => Core.States.IsSwitchingState, limit: 5));
        game.WaitForWindow(WindowKeys.MainMenu, limit: 20);
        Assert.Empty(game.Errors);
    }

    /// <summary>For whoever wants no menu before the first drive.</summary>
    [Fact]
    public void OneCommandLeadsANewPlayerIntoTheFirstLesson()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        // Called while the menu stands, with IsFirstPlay untouched: the lesson must come without
        // the page of first settings, at which this test would otherwise wait in vain.
        CustomPluginAgent.TryImmediateLaunch();
        WaitForLesson("DrivingLicense", "level01");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void KeysReachEverythingAndFindTheWayBack()
    {
        // Only the mark of the first play is taken away and no rank is given. The player therefore
        // gets the list of lessons where one with a licence would get the towns.
        PropertyKeys.IsFirstPlay.Value = false;
        game.WaitForWindow(WindowKeys.MainMenu);
        Tap(Keys.Down, Keys.Enter); // settings: without a licence the garage is off
        game.WaitForWindow(WindowKeys.Settings);
        // Right goes from the list of pages into the page, and Down goes on within it. The focus
        // must then be on a control of the page itself.
        Tap(Keys.Right, Keys.Down);
        Assert.Equal(Core.UI.GetWindow<SettingsWindow>()!.controls.kmh!.Object, InterfaceInput.Current!.Focused); // not back in the list of pages
        // E turns to the next page, so Escape is pressed three pages further on and must still
        // close the settings as a whole.
        Tap(Keys.E, Keys.E, Keys.E, Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);

        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.Quit);
        Tap(Keys.Enter); // stays
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.False(Application.IsQuitting);

        // The focus is still on the row of the settings, to which Down led above, so Up brings it
        // back to the row that opens the lessons.
        Tap(Keys.Up, Keys.Enter);
        game.WaitForWindow(WindowKeys.Levels);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        // The row cannot be used for the garage yet, but a click on it is still answered with a
        // message. Enter in that message leads on to the lessons, not back to the menu.
        Assert.True(game.Input.Click(Core.UI.GetWindow<MainMenuWindow>()!.garageRow.Object));
        Assert.True(game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5)); // says what opens it
        Tap(Keys.Enter);
        game.WaitForWindow(WindowKeys.Levels);
        Tap(Keys.Enter);
        WaitForLesson("DrivingLicense", "level01");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APadAloneChoosesAMissionOnceTheLicenceIsPassed()
    {
        PassLicence();
        var pad = game.Input.PlugPad();
        game.WaitForWindow(WindowKeys.MainMenu);
        Tap(pad, PadButton.Down, PadButton.South);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.False(Mouse.Visible); // in the middle of a television
        // Two steps to the right and two to the left cancel out, so the pack chosen at the end is
        // the first one again, which the check of Halvesk_Car relies on.
        Tap(pad, PadButton.RightShoulder, PadButton.RightShoulder, PadButton.LeftShoulder, PadButton.LeftShoulder);
        game.StepSeconds(1);
        Tap(pad, PadButton.South);
        WaitForLesson("Halvesk_Car", "level01");
        Assert.Empty(game.Errors);
    }

    /// <summary>As from all other pages.</summary>
    [Fact]
    public void TheWayBackFromTheTownsLeadsToTheSameRow()
    {
        PassLicence();
        Tap(Keys.Down);
        // The focused object itself is kept and compared later, so a row that merely looks the
        // same would not do. The towns are opened by a call, which leaves the focus of the menu
        // where Down has put it.
        var row = InterfaceInput.Current!.Focused;
        Core.UI.GetWindow<NewMenuWindow>()!.OpenFreeRoam();
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(row, InterfaceInput.Current.Focused);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void KeysAloneBuyAPack()
    {
        PassLicence();
        Core.Store.AddCurrency(1000);
        game.WaitForWindow(WindowKeys.MainMenu);
        Tap(Keys.Down, Keys.Enter);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        // Goes right until the pack has the focus. The limit of 20 presses keeps the loop from
        // running for ever if the pack is never reached; the purchase checked below would then
        // fail.
        for (int i = 0; i < 20 && FocusedPack != "LakeSide_Car"; i++)
            Tap(Keys.Right);

        game.StepSeconds(1);
        Tap(Keys.Enter);
        // The first Enter on a locked pack must not pay. Only the second, after the question,
        // makes the item the player's.
        Assert.False(Core.Store.IsItemPurchased("scenery02")); // it asks once
        game.StepSeconds(0.7f);
        Tap(Keys.Enter);
        Assert.True(Core.Store.IsItemPurchased("scenery02"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheMouseAloneDoesTheSame()
    {
        PassLicence();
        game.WaitForWindow(WindowKeys.MainMenu);
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        // Goes in, back and in again before driving, so the second visit has to work as well as
        // the first.
        Click(WindowKeys.ScenerySelect, "back");
        game.WaitForWindow(WindowKeys.MainMenu);
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        Click(WindowKeys.ScenerySelect, "driveLabel");
        WaitForLesson("Halvesk_Car", "level01");
        Assert.Empty(game.Errors);
    }

    /// <summary>An advert, or a message of the service.</summary>
    [Fact]
    public void WhatComesOverTheMenuRightAfterThePressHoldsUpNoDrive()
    {
        PassLicence();
        GameplaySettings.Choose("Halvesk_Car", "level01");
        // Cover runs the moment the loading window shows and takes itself off the event first, so
        // the activity is entered once and the single Exit below matches it. The drive has to
        // start although the game was covered for two seconds in the middle of loading.
        Core.UI.DefinedWindows.LoadingWindow.Shown += Cover;
        LevelLoader.LoadLevel();
        game.StepSeconds(2);
        Core.Activity.Exit();
        WaitForLesson("Halvesk_Car", "level01");
        Assert.Empty(game.Errors);

        static void Cover()
        {
            Core.UI.DefinedWindows.LoadingWindow.Shown -= Cover;
            Core.Activity.Enter();
        }
    }

    /// <summary>His finger is still on the key.</summary>
    [Fact]
    public void TheFirstArrowAfterTheMouseChoosesAMission()
    {
        PassLicence();
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        var panel = Core.UI.GetWindow<MissionPackSelectWindow>()!.list.CurrentElement!.Object.Get<MissionPackPanel>()!;
        var first = panel.selectedMissionButton;
        // Press leaves the key down, unlike Tap. The very first arrow has to move the choice
        // within three frames, and the focus has to move along with it to the newly chosen button.
        game.Input.Press(Keys.Right);
        game.Step(3);
        Assert.NotEqual(first, panel.selectedMissionButton);
        Assert.Equal(panel.selectedMissionButton?.Object, InterfaceInput.Current!.Focused);
    }

    [Fact]
    public void TheWayBackFromTheGarageOrMoreCoinsLeadsToTheSamePackAndItsNeighbours()
    {
        PassLicence();
        Core.GetModule<TrackLastUnlockedCarAndScenery>()!.SetLastScenery("scenery01", 0);
        game.WaitForWindow(WindowKeys.MainMenu);
        var window = Core.UI.GetWindow<MissionPackSelectWindow>()!;
        // The pack wanted is not one of the last scenery set above, so the page can open at
        // LakeSide_Car only if it follows Wanted.
        window.Wanted = MissionPacksConfigNode.Current.MissionPacks.First(pack => pack.PackName == "LakeSide_Car");
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(0.5f);
        Assert.Equal("LakeSide_Car", Shown());
        // One step back and one forward show that the neighbours are still in the list and in
        // order, and bring the page to LakeSide_Car again for the purchase.
        Assert.True(game.Input.Click(window.list.prevButton!.Object));
        game.StepSeconds(1);
        Assert.Equal("Halvesk_Car", Shown());
        Assert.True(game.Input.Click(window.list.nextButton!.Object));
        game.StepSeconds(1);
        // PassLicence gives a rank but no coins, so the purchase ends in the window for missing
        // coins. From there the way goes to the shop, and Escape must lead to the towns, past the
        // window in between, with the same pack shown.
        window.UnlockPack();
        game.WaitForWindow(WindowKeys.NotEnoughCoins);
        Click(WindowKeys.NotEnoughCoins, "coinWaysTitle");
        game.WaitForWindow(WindowKeys.Shop);
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.Equal("LakeSide_Car", Shown());
        Assert.Empty(game.Errors);

        // Gives null when no pack is shown, so a comparison fails with a readable difference
        // instead of an exception.
        string? Shown() => window.list.CurrentElement?.Object.Get<MissionPackPanel>()?.MissionPack?.PackName;
    }

    /// <summary>It waits for the player's new key.</summary>
    [Theory]
    [InlineData("left")]
    [InlineData("turned")]
    [InlineData("covered")]
    [InlineData("passed")]
    public void ThePageOfKeysTakesNoPressThatIsMeantForWhatComesAfterIt(string how)
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        var settings = Core.UI.GetWindow<SettingsWindow>()!.Object;
        // Turns the pages until the one shown has a row for a key. Rows of hidden pages are not
        // found, because inactive children are left out unless they are asked for.
        while (settings.GetInChildren<KeyRow>() == null)
            Tap(Keys.E);

        var asking = settings.GetInChildren<KeyRow>()!;
        // What the action is bound to before, for the comparison at the end: whichever way the
        // page is left, the H pressed afterwards must not become a binding.
        var sources = Bindings.Get(asking.action)!.Sources;
        // Submitting a row makes it wait for a key. The second time must not end the waiting, so
        // the prompt has to be active still.
        asking.Object.Get<PlateButton>()!.Submitted();
        asking.Object.Get<PlateButton>()!.Submitted(); // a double click
        game.Step(3);
        Assert.True(asking.prompt.Active);
        // Four ways to end the waiting without a key: the window closes, the page turns, the focus
        // passes to another row, or a message covers the page. The last is the else branch, which
        // stands for "covered".
        if (how == "left")
            Click(WindowKeys.Settings, "back");
        else if (how == "turned")
            settings.Get<Pages>()!.Turn(1);
        else if (how == "passed")
            PushStickDown();
        else
            Core.UI.DefinedWindows.MessageDialog.Show("lossTitle", "lossLastPlay", ["ok"]);

        game.StepSeconds(0.5f);
        Tap(Keys.H);
        Assert.Equal(sources, Bindings.Get(asking.action)!.Sources);
        Assert.False(asking.prompt.Active);
        Assert.Empty(game.Errors);

        void PushStickDown()
        {
            // The focus is put on the row first, so that the stick, pushed down and held there,
            // has somewhere to move it away from.
            asking.Object.Get<PlateButton>()!.Focus();
            game.Input.Set(game.Input.PlugPad(), PadAxis.LeftY, -1);
        }
    }

    /// <summary>The search for a service ends with its page, which went on telling of it for ever.</summary>
    [Fact]
    public void WhoTurnsThePageWhileAServiceIsLookedForReadsLaterThatNoneAnswers()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        var settings = Core.UI.GetWindow<SettingsWindow>()!;
        SettingsScreen.ShowTogether(settings);
        var entry = settings.Object.GetInChildren<ServiceEntry>()!;
        entry.Look();
        Assert.Equal("serviceLooking", entry.state.LocaleKey);
        // The page is turned while the search is on, so the search has to end without its page
        // being visible. One second later, right after turning back and without another frame, the
        // text must already tell that none answers.
        settings.Object.Get<Pages>()!.Turn(1);
        game.StepSeconds(1);
        settings.Object.Get<Pages>()!.Turn(-1);
        Assert.Equal("serviceNone", entry.state.LocaleKey);

        entry.Object.Get<InputField>()!.Begin();
        // Two of the dots are ideographic full stops and the colon is a full-width one, as some
        // Asian keyboards type them. The address kept must have plain dots and a plain colon.
        game.Input.Type("192.168。1。20：27500");
        game.Input.Tap(Keys.Enter);
        game.Step(2);
        Assert.Equal("192.168.1.20:27500", ServiceAddress.Chosen.Value);
    }

    /// <summary>The button to the garage went on showing a car.</summary>
    [Fact]
    public void APackShowsTheVehicleThatComesWithIt()
    {
        PassLicence();
        Core.Store.AddCurrency(5000);
        var window = Core.UI.GetWindow<MissionPackSelectWindow>()!;
        window.Wanted = MissionPacksConfigNode.Current.MissionPacks.First(pack => pack.PackName == "Halvesk_Trailer");
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        Tap(Keys.Enter);
        game.StepSeconds(1);
        Tap(Keys.Enter); // it asks first
        // The purchase itself must have chosen a vehicle of this kind; null would mean that none
        // came with the pack. The button to the garage then has to show that very vehicle.
        string? first = GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(VehicleInfo.VehicleType.CarAndTriler);
        Assert.NotNull(first);
        Assert.Equal(first, window.garageButton!.activeVehicle.vehicleId);
        Assert.Empty(game.Errors);
    }

    /// <summary>It was still locked when the page was made.</summary>
    [Theory]
    [InlineData(false, "LakeSide_Car")]
    [InlineData(true, "LakeSide_FreeRoam")]
    public void KeysBeginInThePlaceThatWasJustBought(bool isFreeDrive, string pack)
    {
        PassLicence();
        // Unlocked only after the start, when the menu already stands. The item opens LakeSide_Car
        // as well as LakeSide_FreeRoam, and the way into the towns decides which of them gets the
        // keys.
        Core.Store.UnlockStoreItem("scenery02");
        var menu = Core.UI.GetWindow<NewMenuWindow>()!;
        if (isFreeDrive)
            menu.OpenFreeRoam();
        else
            menu.OpenNormalMode();

        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(0.5f);
        Assert.Equal(pack, FocusedPack);
        Tap(Keys.Enter);
        WaitForLesson(pack, "level01");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EveryDeviceFindsMoreCoinsAboveTheMenu()
    {
        PassLicence();
        var pad = game.Input.PlugPad();
        // The button belongs to a window of its own and not to the menu, so keys and pad have to
        // cross from one window into the other.
        var coins = Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)!.openStoreButton!;
        Action[] ways =
        [
            () => Assert.True(game.Input.Click(coins.Object)),
            () => Tap(Keys.Up, Keys.Enter),
            () => Tap(pad, PadButton.Up, PadButton.South)
        ];
        foreach (var open in ways)
        {
            open();
            game.WaitForWindow(WindowKeys.Shop);
            game.StepSeconds(0.5f);
            Tap(Keys.Escape);
            game.WaitForWindow(WindowKeys.MainMenu);
            game.StepSeconds(0.5f);
            // Puts the focus back on the first control, since Up reaches the button from there.
            // Without it, the next way would start wherever the last one ended.
            Core.UI.GetWindow<NewMenuWindow>()!.firstControl!.Focus();
        }

        // From there the towns come at once, without a glimpse of the menu.
        ways[0]();
        game.WaitForWindow(WindowKeys.Shop);
        game.StepSeconds(0.5f);
        // The listener is added only when the shop is open, so the list holds just the windows
        // that come after it. A main menu shown even for a moment on the way to the towns would be
        // in it.
        var shown = new List<string>();
        Core.UI.WindowShown += window => shown.Add(window.Key);
        Click(WindowKeys.Shop, "coinWayTown");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.DoesNotContain(WindowKeys.MainMenu, shown);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>A code may bring ranks, and with them vehicles and towns.</summary>
    [Fact]
    public void ThePageOfMoreCoinsStartsTheMissionThatItNames()
    {
        PassLicence();
        Core.UI.ShowWindow(WindowKeys.Shop);
        game.WaitForWindow(WindowKeys.Shop);
        var page = Core.UI.GetWindow<CoinWaysWindow>()!;
        // The ranks come while the page is open and may change which mission is next. The page
        // must not start one mission while it names another, so the name it shows is compared with
        // the mission that was chosen.
        Core.Store.AddCurrency(StoreKeys.Rank, 10);
        page.PlayNext();
        Assert.Equal(GameplaySettings.Mission.Value?.missionNameLocaleKey, page.nextName.LocaleKey);
    }

    [Fact]
    public void PlayBeginsWithTheVehicleThatWasTaken()
    {
        PassLicence();
        var bus = ItemsGroup<VehicleInfo>.GetAllItems().First(vehicle => vehicle.vehicleType == VehicleInfo.VehicleType.Bus);
        Core.Store.UnlockStoreItem(bus.vehicleStoreItemKey);
        Core.GetModule<TrackLastUnlockedCarAndScenery>()!.SetLastScenery("scenery01", 0); // for cars
        // The last scenery speaks for a pack for cars and the vehicle for one for buses. The
        // vehicle must win, or the pack shown would not allow what the player has just taken.
        CommonCommands.SetVehicle(new VehicleParam { vehicle = bus.id });
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        var shown = Core.UI.GetWindow<MissionPackSelectWindow>()!.list.CurrentElement!.Object.Get<MissionPackPanel>()!;
        Assert.Equal(VehicleInfo.VehicleType.Bus, shown.MissionPack!.VehicleTypeAllowed);
        Assert.Empty(game.Errors);
    }

    /// <summary>The car park of a match and the picture before a free drive showed one of that mission's kind.</summary>
    [Fact]
    public void WhoOnlyAsksForALockedMissionKeepsHisVehicle()
    {
        PassLicence();
        // Opens the towns but not their missions, so the pack can be shown while some of its
        // levels are still locked.
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        game.WaitForWindow(WindowKeys.MainMenu);
        string? own = GameplaySettings.VehicleId.Value;
        var window = Core.UI.GetWindow<MissionPackSelectWindow>()!;
        window.Wanted = MissionPacksConfigNode.Current.MissionPacks.First(pack => pack.PackName == "Halvesk_Trailer");
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(0.5f);
        var panel = window.list.CurrentElement!.Object.Get<MissionPackPanel>()!;
        panel.SelectMissionButton(panel.Object.GetAllInChildren<LevelButton>().First(button => button.State == LevelState.Locked));
        // On a locked mission this only opens the question whether to unlock it. The vehicle must
        // not change yet, although the pack is for another kind.
        window.StartMission();
        game.WaitForWindow(WindowKeys.UnlockLevel);
        Assert.Equal(own, GameplaySettings.VehicleId.Value);

        // Once it is paid, it can be driven.
        Core.Store.AddCurrency(5000);
        UnlockLevel.Instance!.UnlockWithCoins();
        game.StepSeconds(1);
        // The pair is the button to unlock and the button to drive: after the payment the first
        // must be gone and the second there, without the page being opened again.
        Assert.Equal((false, true), (window.driveButton.UnlockMissionButton.Object.Active, window.driveButton.DriveButton.Object.Active));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheChosenMissionTellsTheBestOfItsDifficulty()
    {
        PassLicence();
        // The result is changed in place and not saved, so the test counts on the panel getting
        // the same object from the manager.
        var result = LevelScoreDataManager.Instance.LoadScoresForMissionPack("Halvesk_Car", Difficulty.Normal)[0];
        (result.ScoreBest, result.TimeBest) = (1240, 65.43f);
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        var shown = Core.UI.GetWindow<MissionPackSelectWindow>()!.list.CurrentElement!.Object.Get<MissionPackPanel>()!;
        // 65.43 seconds are one minute and 5.43 seconds, hence "1:05.43" with the seconds filled
        // up to two digits. The points go through the game's own formatter, so the test does not
        // depend on how thousands are grouped.
        Assert.Equal((TextUtils.IntFormater(1240), "1:05.43"), (shown.bestScoreLabel!.text, shown.bestTimeLabel!.text));
        // Only the result for Normal was filled in. On Easy there is no best to tell, so both
        // labels must be hidden, not left with the old numbers.
        GameplaySettings.Difficulty.Value = Difficulty.Easy;
        Assert.False(shown.bestScoreLabel.Object.Active || shown.bestTimeLabel.Object.Active);
        Assert.Empty(game.Errors);
    }

    /// <summary>Signs in the hall do what the lines of the menu do, so they go with it.</summary>
    [Fact]
    public void WhoComesFromADriveIntoTheGarageSeesNoSignsOfTheMenu()
    {
        PassLicence();
        Click(WindowKeys.MainMenu, "menuPlay");
        game.WaitForWindow(WindowKeys.ScenerySelect);
        game.StepSeconds(1);
        Click(WindowKeys.ScenerySelect, "driveLabel");
        WaitForLesson("Halvesk_Car", "level01");
        HUDCommands.GoToGarage();
        game.WaitForWindow(WindowKeys.Garage);
        // The signs are off at this point, so the search has to include inactive objects or it
        // would find nothing.
        var signs = World.Find<ShowElementOnMenu>(inactiveToo: true)!;
        Assert.False(signs.Object.ActiveInScene);
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.True(signs.Object.ActiveInScene);
        Assert.Empty(game.Errors);
    }

    /// <summary>A shop tells some seconds after the start what was paid for.</summary>
    [Fact]
    public void WhatComesLateOpensTheMenuThatStands()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        var menu = Core.UI.GetWindow<MainMenuWindow>()!;
        Core.Store.UnlockStoreItem(StoreKeys.AllSceneries);
        // The menu is not closed in between, so the rows have to appear by themselves. Being
        // visible is not enough: keys must reach them too. The name of the row is the message if
        // one fails.
        Assert.All((Control[])[menu.continueRow, menu.freeRow, menu.togetherRow, menu.duelsRow], row => Assert.True(row.Object.Active && row.TakesFocus, row.Name));
    }

    [Fact]
    public void TheMenuGoesOnWithTheNextMissionOfTheLatestScenery()
    {
        PassLicence();
        // Takes the mark from the packs known to the game, so that what is offered below depends
        // only on what is unlocked and played.
        foreach (var known in MissionPacksConfigNode.Current.MissionPacks)
            known.IsComingSoon = false;

        Core.Store.UnlockStoreItem("scenery02");
        var pack = MissionPacksConfigNode.Current.MissionPacks.First(known => known.PackNameKey == "scenery02");
        Assert.Equal((pack, pack.Missions![0]), Offered());

        var results = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, Difficulty.Normal);
        // One star is enough to count a mission as passed: the offer moves from the first mission
        // to the second.
        results[0].StarCount = 1;
        Assert.Equal((pack, pack.Missions[1]), Offered());

        // With stars on all its missions the pack has nothing left to go on with, so the offer
        // must come from another one.
        results.ForEach(result => (result.LevelState, result.StarCount) = (LevelState.Gold, 3));
        var before = Offered();
        Assert.NotEqual(pack, before.Pack);

        // A bus comes while the menu stands, and then errands for it.
        var bus = ItemsGroup<VehicleInfo>.GetAllItems().First(vehicle => vehicle.vehicleType == VehicleInfo.VehicleType.Bus);
        // The bus alone changes nothing, as no pack for it is open yet. With scenery05 the offer
        // must change, and do so in the menu that is standing.
        Core.Store.UnlockStoreItem(bus.vehicleStoreItemKey);
        Assert.Equal(before, Shown());
        Core.Store.UnlockStoreItem("scenery05");
        var after = Shown();
        Assert.NotEqual(before, after);
        // The menu is now closed and opened again. It must come to the same offer as the one that
        // changed while it stood.
        Assert.Equal(Offered(), after);

        (MissionPack? Pack, Mission? Mission) Offered()
        {
            // Hiding and showing the window makes the menu look for its offer anew, while Shown
            // only reads what it holds at the moment.
            Core.UI.HideWindow(WindowKeys.MainMenu);
            game.StepSeconds(1);
            Core.UI.ShowWindow(WindowKeys.MainMenu);
            game.WaitForWindow(WindowKeys.MainMenu);
            return Shown();
        }

        static (MissionPack? Pack, Mission? Mission) Shown()
        {
            var menu = Core.UI.GetWindow<NewMenuWindow>(WindowKeys.MainMenu)!;
            return (menu.missionPackToContinue, menu.missionToContinue);
        }
    }

    [Fact]
    public void OneKeyLeadsFromALessonToTownWhileItsResultIsStillCounted()
    {
        PassLicence();
        GameplaySettings.Choose("DrivingLicense", "level02");
        LevelLoader.LoadLevel();
        WaitForLesson("DrivingLicense", "level02");
        PropertyKeys.EasyModeTurnedOn.Value = true; // in the pause
        HalveskCommands.EndGame();
        // The key has to fall into the counting, so the test waits for just that. Pressed after
        // it, the key would not show that the player may cut the counting short.
        Assert.True(game.StepUntil(() => Core.UI.GetWindow<EndScreenWindow>() is { IsCounting: true }, limit: 15));
        Tap(Keys.C);
        game.WaitForWindow(WindowKeys.ScenerySelect);
        // Easy mode was turned on during the lesson and must hold for what follows it, although
        // the lesson itself began without it.
        Assert.Equal(Difficulty.Easy, GameplaySettings.Difficulty.Value);
        Assert.Equal("Halvesk_Car", Core.UI.GetWindow<MissionPackSelectWindow>()!.list.CurrentElement!.Object.Get<MissionPackPanel>()!.MissionPack!.PackName);
        Assert.Empty(game.Errors);
    }

    /// <summary>The errands in town and the slides on the ice come together; after the last errand the next town follows.</summary>
    [Theory]
    [InlineData("WinterHills_Drift")]
    [InlineData("LakeSide_Car")]
    public void TheMenuKnowsWhichPackWasPlayed(string pack)
    {
        PassLicence();
        Core.Store.UnlockStoreItem("scenery02");
        // The last scenery points elsewhere than the pack about to be played, so a menu that went
        // by it would fail for both rows of data.
        Core.GetModule<TrackLastUnlockedCarAndScenery>()!.SetLastScenery("scenery01", 0);
        GameplaySettings.Choose(pack, "level01");
        LevelLoader.LoadLevel();
        WaitForLesson(pack, "level01");
        string? own = GameplaySettings.VehicleId.Value;
        // Put in place of the vehicle of the drive, so the pack cannot be found again by what is
        // being driven. The towns must go by the pack that was played; afterwards the vehicle of
        // the mission is put back before the menu is asked.
        GameplaySettings.VehicleId.Value = "Orvik_P4_Box"; // taken before; this mission lends him another one
        HUDCommands.SkipTutorial();
        game.WaitForWindow(WindowKeys.ScenerySelect);
        Assert.Equal(pack, FocusedPack);
        GameplaySettings.VehicleId.Value = own;
        Tap(Keys.Escape);
        game.WaitForWindow(WindowKeys.MainMenu);
        Assert.Equal(pack, Core.UI.GetWindow<NewMenuWindow>(WindowKeys.MainMenu)!.missionPackToContinue?.PackName);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Climbs from the focused object to the panel around it. The result is null when nothing has
    /// the focus or it lies outside a pack, so callers can compare it in a loop without a check.
    /// </summary>
    private static string? FocusedPack =>
        InterfaceInput.Current!.Focused?.GetInParents<MissionPackPanel>()?.MissionPack?.PackName;

    /// <summary>
    /// Gives a player the first rank without playing a lesson, so no result is stored for one. It
    /// returns with the main menu standing, which is why callers may click there at once.
    /// </summary>
    private void PassLicence()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
    }

    private void WaitForLesson(string pack, string mission)
    {
        // The message is put together after the waiting has ended, so it names the window and the
        // control that hold the keys at the moment of failure, which is where the way got stuck.
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60),
            $"{Core.UI.GetCurrentFocusedWindow()?.Key} has the keys, and in it {InterfaceInput.Current?.Focused?.Name}.");
        // A drive that is running says nothing about which one it is, so pack and mission are
        // compared as well.
        Assert.Equal((pack, mission), (GameplaySettings.MissionPack.Value?.PackName, GameplaySettings.Mission.Value?.missionName));
    }

    /// <summary>In wide windows the edge of the page lies far from that of the window.</summary>
    [Fact]
    public void TheCoinsStayAtTheEdgeOfTheirPageWhileTheGameIsCovered()
    {
        game.WaitForWindow(WindowKeys.MainMenu);
        Core.UI.ShowWindow(WindowKeys.Settings);
        game.WaitForWindow(WindowKeys.Settings);
        var place = Core.UI.GetWindow<OwnedWindow>()!.corner;
        var edge = place.LowerAnchor;
        Core.Activity.Enter();
        game.StepSeconds(1);
        // The first value shows that the game is still covered when the place is read; otherwise
        // an unchanged edge would prove nothing.
        Assert.Equal((true, edge), (Core.Activity.IsEntered, place.LowerAnchor));
    }

    /// <summary>
    /// Lets three frames pass after a key, so that the next one meets the focus and the window
    /// which the last one has brought about.
    /// </summary>
    private void Tap(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            game.Input.Tap(key);
            game.Step(3);
        }
    }

    /// <summary>
    /// A button is held for two frames and let go for two. Without the frames after the release,
    /// the same button twice in a row could pass for one long press.
    /// </summary>
    private void Tap(Pad pad, params ReadOnlySpan<PadButton> buttons)
    {
        foreach (var button in buttons)
        {
            game.Input.Set(pad, button, true);
            game.Step(2);
            game.Input.Set(pad, button, false);
            game.Step(2);
        }
    }

    /// <param name="window">Key of the window.</param>
    /// <param name="button">Its text key.</param>
    private void Click(string window, string button)
    {
        // The window must exist already, so callers wait for it first. Controls that cannot be
        // used are passed over, as a name may occur more than once; if none is left, First throws.
        var root = Core.UI.GetWindow<Velmorin.UI.Window>(window)!.Object;
        var target = root.GetAllInChildren<Control>().First(control => control.Name == button && control.CanBeUsed);
        Assert.True(game.Input.Click(target.Object), button);
        game.Step(3);
    }
}
