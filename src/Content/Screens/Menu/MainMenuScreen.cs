using Kerbline.Content.Adverts;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Channel;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>The first screen, beside the car in the garage.</summary>
internal static class MainMenuScreen
{
    private const float width = 540;

    public static void Build(SceneObject root) =>
        root.Window<MainMenuWindow>(WindowKeys.MainMenu, WindowGroups.Menu, (window, page) =>
        {
            window.showTransitionTime = Style.ScreenTime;
            page.Add<SideVeil>("Veil").Covering(new Margins(0, 0, 840, 0)).Object.Add<SafeAreaStretch>();
            var menu = page.Held(0, 1);
            menu.Add<Logo>("Logo").At(Style.SideMargin, 66, width, Logo.HeightFor(width));

            // One of the two is there.
            window.continueRow = menu.MainRow("menuContinue", Icons.Play, note: "").At(Style.SideMargin, 292, width, 116)
                .Do(window.ContinueGame).Told("menuContinue");
            window.continueNote = window.continueRow.note!;
            window.playMainRow = menu.MainRow("menuPlay", Icons.Play, note: "menuPassed").At(Style.SideMargin, 292, width, 116)
                .Do(window.OpenNormalMode).Told("menuPlay");
            window.playMainNote = window.playMainRow.note!;

            var rows = menu.Column(12).At(Style.SideMargin, 430, width, 5 * Style.RowPitch);
            window.playRow = rows.MenuRow("menuPlay", Icons.Lesson).Wish(height: Style.RowHeight).Do(window.OpenNormalMode).Told("menuPlay");
            foreach (var passed in (Label[])[AddNote(window.playRow, "menuPassed"), window.playMainNote])
                passed.Object.Add<MissionCountForAllGameModes>(count => count.title = passed);

            window.freeRow = rows.MenuRow("menuFree", Icons.FreeDrive).Wish(height: Style.RowHeight).Do(window.OpenFreeRoam).Told("menuFree");
            window.freeNote = AddNote(window.freeRow);
            window.togetherRow = rows.MenuRow("menuTogether", Icons.Multiplayer).Wish(height: Style.RowHeight);
            var promotion = window.togetherRow.icon!.Area.Add<Area>("Promotion").Object.Add<MultiplayerPromotionButton>(button => button.TakesFocus = false);
            window.togetherRow.Do(promotion.Do(window.ChooseTogether).Submitted).Told("menuTogether");
            window.togetherNote = AddNote(window.togetherRow);
            window.duelsRow = rows.MenuRow("menuDuels", Icons.Duel).Wish(height: Style.RowHeight).Do(window.ChooseDuels).Told("menuDuels");
            window.duelsNote = AddNote(window.duelsRow).OfPlayer().With<Label, ShowElementWithTarvoAsyncMultiplayerAvailable>();
            window.garageRow = rows.MenuRow("menuGarage", Icons.Garage).Wish(height: Style.RowHeight).Do(window.ChooseGarage).Told("menuGarage");
            window.garageNote = AddNote(window.garageRow);
            AddBottom(window, page);
            AddCar(window, page);
            window.signs = page.Signs().Object;
            window.signs.Add<ShowElementWithAds>();
            if (ChannelEdition.HasVideos)
                window.signs.Add<ADIcon>();

            (window.welcomeOffer, window.specialOffer) = page.Held(1, 1).OfferSigns(MenuOffers.Foot);
            page.ChannelGroup();
            page.Greetings();
            page.KeyHints(([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintSelect"));
        });

    private static Label AddNote(PlateButton row, Caption? text = null) => row.Note(text ?? "").note!.SameSizeAs("menu notes");

    private static void AddBottom(MainMenuWindow window, Area page)
    {
        var bottom = page.Held(0, 0).ButtonRow().At(Style.SideMargin - 20, 972, 1000, 64);
        bottom.Object.Get<StackLayout>()!.Gap = 4;
        var settings = bottom.QuietButton("menuSettings", Icons.Settings).Opens(WindowKeys.Settings).Told("menuSettings");
        bottom.QuietButton("menuTrophies", Icons.Trophy).Do(HUDCommands.ShowAchievements).Told("menuTrophies")
            .With<PlateButton, ShowElementWithGameCenterAvailable>();
        bottom.QuietButton("menuQuit", Icons.Quit).Do(window.showQuit);
        window.bonusButton = bottom.QuietButton("menuBonus", Icons.DailyBonus).NewsDot(42, 10).Do(window.OpenDailyBonus).Object;

        // Down from the lowest line that is there leads to the first of these, not to the nearest.
        window.garageRow.Below = settings;
        window.freeRow.Below = window.togetherRow;
        window.togetherRow.Below = window.duelsRow;
        window.duelsRow.Below = window.garageRow;
    }

    /// <summary>Name and character of the car that stands there.</summary>
    private static void AddCar(MainMenuWindow window, Area page)
    {
        var row = page.Held(1, 0).Row(0, TextAlign.Right).At(Style.Right - 900, 836, 900, 116);
        var plate = row.Add<PlateWidget>("Car");
        (plate.Style, plate.TakesPointer) = (new PlateStyle(Color.Hex(0x0A101C, 0.86f)) { Radius = 14 }, false);
        plate.Object.Add<StackLayout>(stack =>
            (stack.Gap, stack.Padding, stack.StretchesAcross, stack.Align, stack.VerticalAlign) =
            (2, new Margins(32, 0, 26, 0), false, TextAlign.Right, VerticalAlign.Middle));
        plate.Wish(height: 116);
        var name = plate.Area.Row(20);
        name.Add<TitleBars>("Bars").Wish(TitleBars.Width - 8, TitleBars.Height);
        window.carName = name.Text("", Style.Heading).Capitals();
        window.carInfo = plate.Area.Text("", Style.Soft, Color.Hex(0xC3D0E6));
    }
}
