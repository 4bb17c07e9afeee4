using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using NewGarage;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Selection;

/// <summary>All packs for one kind of vehicle side by side; the one in the middle can be played.</summary>
internal static class SelectScreen
{
    private const float tabWidth = 232;
    private const float tabGap = 12;
    private const float tabHeight = 64;

    public static void Build(SceneObject root) =>
        root.Window<MissionPackSelectWindow>(WindowKeys.ScenerySelect, WindowGroups.Menu, (window, page) =>
        {
            AddPacks(window, page);
            page.Title("selectTitle");
            AddTabs(window, page);

            var bottom = page.BottomBar();
            bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast)
                .Opens(WindowKeys.MainMenu).Closes(WindowKeys.ScenerySelect);
            AddGarage(window, bottom);
            AddDriveBlock(window, page);
            window.Object.Add<UnlockSceneriesForOldPlayers>(versions => (versions.playerPrefName, versions.sceneryArray) =
                ("sceneryVersions", [.. PackList.All.Select(pack => pack.StoreItem).OfType<string>().Distinct()]));
        });

    /// <summary>The first town is open, and some of it is done.</summary>
    public static void ShowSample(Window window)
    {
        const string town = "Halvesk_Car", scenery = "scenery01";
        Core.Store.UnlockStoreItem(scenery);
        GameplaySettings.Difficulty.Value = Difficulty.Normal;
        int[] stars = [3, 3, 2, 1, 0, 0];
        int missions = LevelScoreDataManager.Instance.LoadScoresForMissionPack(town, Difficulty.Normal).Count;
        for (int i = 0; i < Math.Min(stars.Length, missions); i++)
        {
            LevelScoreDataManager.Instance.UnlockLevel(town, Difficulty.Normal, "", i);
            var result = LevelScoreDataManager.Instance.LoadScoresForMissionPack(town, Difficulty.Normal)[i];
            (result.StarCount, result.LevelState) = (stars[i], stars[i] == 3 ? LevelState.Gold : LevelState.Unlocked);
            (result.ScoreBest, result.TimeBest) = stars[i] == 0 ? default : (1100 + 90 * stars[i], 95.4f - 6 * stars[i]);
        }

        Core.GetModule<TrackLastUnlockedCarAndScenery>()?.SetLastScenery(scenery, 0);
        var select = (MissionPackSelectWindow)window;
        select.RefreshAllPanels();
        select.FilterMissionTypes(VehicleInfo.VehicleType.Car);
    }

    /// <summary>A locked town that a clip would open for one drive.</summary>
    public static void ShowFreeDrive(Window window)
    {
        var select = (MissionPackSelectWindow)window;
        select.FreeRoamMode = true;
        select.OnFilterMissionsByCarType(VehicleInfo.VehicleType.None);
        select.list.SetCurrentElement(select.list.Elements.Last(element => element.Object.Active));
        foreach (var panel in select.Object.GetAllInChildren<MissionPackPanel>())
            panel.driveButton?.Object.Active = true;
    }

    /// <summary>With a look at the player's vehicle for the shown missions.</summary>
    private static void AddGarage(MissionPackSelectWindow window, Area bottom)
    {
        var button = bottom.SecondButton("menuGarage").Do(window.OpenGarage);
        var picture = button.Area.Add<PictureWidget>("Vehicle").Wish(112, 70);
        (picture.KeepAspect, picture.TakesPointer, picture.Transform.ChildIndex) = (true, false, 0);
        var padlock = button.Area.Icon(Icons.Locked, Palette.SoftText).Wish(30, 30);
        button.Key(Shortcut.Garage);
        window.garageButton = button.Object.Add<OpenGarageButton>(made =>
        {
            (made.buttonScript, made.spriteRenderer, made.windowName) = (button, picture, WindowKeys.ScenerySelect);
            (made.lockedFrame, made.unlockedFrame) = (padlock.Object, picture.Object);
            made.activeVehicle = button.Object.Add<GarageVehicleTypeID>();
        });
    }

    private static void AddPacks(MissionPackSelectWindow window, Area page)
    {
        // Neighbours lie so near that 36 units are left between them and the one in the middle.
        const float narrowed = PackCard.Width * (1 - PackNeighbour.Scale) / 2;
        var packs = SnappingRow.Make(page, gap: 36 - narrowed);
        packs.Scroller.AreaOf().Fill(new Margins(0, 160, 0, 190));
        (window.list, window.scroll) = (packs.Snap, packs.Scroller);
        var template = PackCard.Make(page, window);
        template.Active = false;
        window.MissionPackPanelTemplate = template;
        window.FreeRoamPackPanelTemplate = FreeDrivePanel.Make(page, window);
        window.FreeRoamPackPanelTemplate.Active = false;

        var turns = page.Held(0, 0.5f);
        packs.Snap.prevButton = turns.TurnButton(Icons.PageLeft).At(60, 516, 80, 80).Do(packs.Snap.PrevPage);
        packs.Snap.nextButton = page.Held(1, 0.5f).TurnButton(Icons.PageRight).At(1780, 516, 80, 80).Do(packs.Snap.NextPage);
    }

    /// <summary>For the mouse only: keys walk from pack to pack by themselves.</summary>
    private static PlateButton TurnButton(this Area part, Outline icon)
    {
        var button = part.IconButton(icon);
        button.TakesFocus = false;
        return button;
    }

    private static void AddTabs(MissionPackSelectWindow window, Area page)
    {
        (VehicleInfo.VehicleType Type, string Name, Outline Icon, Color Color, Action Show)[] tabs =
        [
            (VehicleInfo.VehicleType.Car, "tabCar", Icons.Car, Palette.Info, window.ShowOnlyCarMissions),
            (VehicleInfo.VehicleType.CarAndTriler, "tabTrailer", Icons.Trailer, Palette.Main, window.ShowOnlyTrailerMissions),
            (VehicleInfo.VehicleType.Bus, "tabBus", Icons.Bus, Palette.Go, window.ShowOnlyBusMissions),
            (VehicleInfo.VehicleType.Special, "tabTruck", Icons.Special, Palette.Special, window.ShowOnlySpecialMissions)
        ];
        float width = tabs.Length * (tabWidth + tabGap) - tabGap;
        var part = page.Held(0.5f, 1);
        float left = 960 - width / 2;
        PlateButton[] turns =
        [
            part.TabTurn(Shortcut.PreviousPage).At(left - 68, 148, 56, tabHeight).Do(window.TurnTabs, -1),
            part.TabTurn(Shortcut.NextPage).At(left + width + 12, 148, 56, tabHeight).Do(window.TurnTabs, 1)
        ];
        foreach (var turn in turns)
        {
            window.Object.Add<ShowElementInFreeRoamMode>(shown => (shown.targetObject, shown.activeStateWithCondition) = (turn.Object, false));
        }

        for (int i = 0; i < tabs.Length; i++)
        {
            var (type, name, icon, color, show) = tabs[i];
            var tab = part.TypeTab(type, name, icon, color).At(left + i * (tabWidth + tabGap), 148, tabWidth, tabHeight).Do(show);
            window.MissionPackLabelPurchaseNotifications.Add(AddOffer(window, tab, type));
        }
    }

    internal static PlateButton TabTurn(this Area part, Shortcut shortcut)
    {
        var button = part.QuietButton("").Key(shortcut);
        button.TakesFocus = false;
        button.caption!.Object.Active = false;
        button.Object.Get<StackLayout>()!.Padding = default;
        button.Object.Get<StackLayout>()!.Gap = 0;
        return button;
    }

    internal static PlateButton TypeTab(this Area part, VehicleInfo.VehicleType type, Caption name, Outline icon, Color color)
    {
        var tab = part.SecondButton(name, icon);
        tab.Wish(least: 0);
        tab.caption!.SameSizeAs("tabs");
        tab.icon!.Color = color;
        tab.icon = null; // keeps its colour in all states
        var line = tab.Area.Add<PlateWidget>("Line");
        (line.Style, line.TakesPointer) = (new PlateStyle(color.WithAlpha(0.75f)) { Radius = 2 }, false);
        line.Object.Add<LayoutSize>(size => size.Ignored = true);
        (line.Area.LowerAnchor, line.Area.UpperAnchor) = (Vector2.Zero, new Vector2(1, 0));
        (line.Area.LowerOffset, line.Area.UpperOffset) = (new Vector2(24, 0), new Vector2(-24, 4));

        var chosen = tab.Area.Add<PlateWidget>("Chosen").Covering();
        (chosen.Style, chosen.TakesPointer) = (new PlateStyle(color) { Radius = Style.ButtonRadius }, false);
        chosen.Object.Add<LayoutSize>(size => size.Ignored = true);
        chosen.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Gap, stack.StretchesAcross, stack.Align, stack.VerticalAlign) =
            (true, 20, false, TextAlign.Centre, VerticalAlign.Middle));
        chosen.Area.Icon(icon, Palette.Ink, 2.3f).Wish(37, 37);
        chosen.Area.Text(name, Style.SecondCaption, Palette.Ink).Capitals().SameSizeAs("tabs").Wish(least: 0);
        tab.Object.Add<VehicleTypeButton>(button => (button.Type, button.chosenState) = (type, chosen.Object));
        return tab;
    }

    /// <summary>A dot at the corner of the tab.</summary>
    private static MissionPackLabelPurchaseNotification AddOffer(
        MissionPackSelectWindow window, PlateButton tab, VehicleInfo.VehicleType type)
    {
        var dot = tab.Area.Add<PlateWidget>("Offer");
        (dot.Style, dot.TakesPointer) = (new PlateStyle(Palette.Main) { Radius = 9, Edge = Palette.Ink, EdgeWidth = 3 }, false);
        dot.Object.Add<LayoutSize>(size => size.Ignored = true);
        (dot.Area.LowerAnchor, dot.Area.UpperAnchor) = (Vector2.One, Vector2.One);
        (dot.Area.Position, dot.Area.Size) = (new Vector2(-4, -4), new Vector2(22));
        dot.Object.Active = false;
        return tab.Object.Add<MissionPackLabelPurchaseNotification>(offer =>
            (offer.parentWindow, offer.notificationIcon, offer.VehicleType) = (window, dot.Object, type));
    }

    /// <summary>Three main buttons for one place: the mission is open, it is locked, or its whole pack is.</summary>
    internal static MissionPackSelectDriveButton AddStart(Window window, Area page, Action start, Action buyPack)
    {
        var corner = page.MainCorner();
        PlateButton drive = Make("driveLabel", null, start), unlock = Make("selectUnlockMission", Icons.Locked, start),
            buy = Make("selectBuy", Icons.Coins, buyPack);
        window.Object.Get<MainAction>()!.others = [unlock, buy];
        return corner.Object.Add<MissionPackSelectDriveButton>(block =>
            (block.DriveButton, block.UnlockMissionButton, block.UnlockPackButton) = (drive, unlock, buy));

        PlateButton Make(Caption name, Outline? icon, Action press) =>
            corner.MainButton(name, icon).Key(Shortcut.Confirm).Wish(Style.MainButton.X).Do(press);
    }

    private static void AddDriveBlock(MissionPackSelectWindow window, Area page)
    {
        window.driveButton = AddStart(window, page, window.StartMission, window.UnlockPack);
        var warning = window.driveButton.Object.Get<Area>()!.Add<PlateWidget>("Warning").Wish(520, Style.MainButton.Y);
        warning.Style = Style.Panel;
        warning.Area.Paragraph("selectNoVehicle", Style.Soft).Covering(new Margins(24, 12, 24, 12)).VerticalAlign = VerticalAlign.Middle;
        window.driveButton.WarningFrame = warning.Object;
    }
}
