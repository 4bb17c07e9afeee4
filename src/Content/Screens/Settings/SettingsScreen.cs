using BuildVersionInfo;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Privacy;
using Kerbline.Engine.Interface;
using Performance;
using Velmorin.Audio;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Everything that the player can have his way, on pages.</summary>
internal static class SettingsScreen
{
    private const float panelWidth = 1440;
    private const float panelHeight = 772;
    private const float inside = 36;

    public static void Build(SceneObject root) => root.Window<SettingsWindow>(WindowKeys.Settings, WindowGroups.Common, (window, page) =>
    {
        page.Backdrop(); // over a paused level, too
        page.Title("menuSettings");
        var part = page.Held(0.5f, 0.5f);
        var names = part.Column(8).At(Style.SideMargin, 156, 320, 680);
        var panel = part.Panel().At(416, 148, panelWidth, panelHeight);
        var pages = root.Add<Pages>();
        foreach (var (name, icon, build) in (ReadOnlySpan<(string, Outline, Action<SettingsWindow, Area>)>)
            [
                ("settingsDriving", Icons.Steering, BuildDriving),
                ("settingsControls", Icons.Keyboard, ControlsPage.Build),
                ("settingsPicture", Icons.Picture, BuildPicture),
                ("settingsSound", Icons.Sound, BuildSound),
                ("settingsLanguage", Icons.Language, BuildLanguage),
                ("settingsEase", Icons.EaseOfUse, BuildEase),
                ("settingsTogether", Icons.Network, BuildTogether),
                ("settingsPrivacy", Icons.Privacy, static (_, sheet) => PrivacyScreens.BuildPage(sheet, panelWidth))
            ])
        {
            var button = names.PageButton(name, icon).Wish(height: Style.RowHeight);
            var sheet = panel.Add<Area>(name).Covering();
            build(window, sheet);
            pages.Add(button, sheet.Object);
        }

        window.firstControl = pages.buttons[0];
        var bottom = page.BottomBar();
        part.Text(Caption.Plain(""), Style.Soft with { Size = 22 }, Palette.SoftText).FromLeft(Style.SideMargin, 890, 320)
            .Object.Add<BuildVersionGUI>();
        bottom.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(WindowKeys.Settings);
        window.bottomBar = bottom.SecondButton("savedTitle", Icons.Folder).Opens(SavedGamesWindow.WindowKey)
            .With<PlateButton, ShowElementWithCloudAvailable>().Object;
        window.redeemButton = bottom.SecondButton("codeTitle", Icons.Ticket).Do(window.OpenRedemCode).Object;
        AddTurns(page, pages);
        page.KeyHints(
            ([Shortcut.PreviousPage, Shortcut.NextPage], "hintPage"),
            ([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"),
            ([Shortcut.Confirm], "hintChange"));
    });

    public static void ShowTogether(Window window) => window.Object.Get<Pages>()!.Turn(-2);

    /// <summary>The last page.</summary>
    public static void ShowPrivacy(Window window) => window.Object.Get<Pages>()!.Turn(-1);

    private static PlateButton PageButton(this Area column, Caption name, Outline icon)
    {
        var button = column.ListRow(name, icon);
        button.caption!.Style = TextStyles.Value(32);
        button.Object.Get<StackLayout>()!.Padding = new Margins(28, 0, 20, 0);
        return button;
    }

    /// <summary>Nobody sees them: they only listen to the keys that turn pages.</summary>
    private static void AddTurns(Area page, Pages pages)
    {
        foreach (var (shortcut, steps) in (ReadOnlySpan<(Shortcut, int)>)[(Shortcut.PreviousPage, -1), (Shortcut.NextPage, 1)])
        {
            var turn = page.Add<Area>("Turn").At(0, 0, 0, 0).Object.Add<Button>().Do(pages.Turn, steps);
            turn.TakesFocus = false;
            turn.Object.Add<ShortcutReader>(reader => reader.shortcut = shortcut);
        }
    }

    private static void BuildDriving(SettingsWindow window, Area page)
    {
        page.Text("firstPlaySide", Style.Body).FromLeft(inside, 60, 900);
        var sides = page.BothSides(inside, 100);
        (window.controls.rightSide, window.controls.leftSide) = (sides.choices[0], sides.choices[1]);
        var units = page.Line("settingSpeed", Icons.Speed, 0).SpeedUnits();
        (window.controls.kmh, window.controls.mhp) = (units.choices[0], units.choices[1]);
        window.controls.rightSide.Below = window.controls.leftSide.Below = units.choices[0]; // the list of pages lies nearer
        page.Line("settingSteerWith", Icons.Steering, 1).SteeringDevices();
        page.SwitchLine("settingAutomatic", Icons.Gear, 2).Bind(PropertyKeys.AutomaticGears.Key, PropertyKeys.AutomaticGears.Default);
        page.Line("settingReverseView", Icons.Camera, 4).ReverseViews();
        page.SwitchLine("settingLessSteering", Icons.Grip, 3).Bind(PropertyKeys.LessSteeringWhenFast.Key, PropertyKeys.LessSteeringWhenFast.Default);
    }

    private static void BuildPicture(SettingsWindow window, Area page)
    {
        var levels = page.Line("settingQuality", Icons.Picture, -3)
            .Segments(("qualityLow", null), ("qualityMedium", null), ("qualityHigh", null), ("qualityUltra", null), ("qualityBest", null)).Covering();
        DevicePerformanceClass[] classes =
        [
            DevicePerformanceClass.Slow, DevicePerformanceClass.Medium, DevicePerformanceClass.Medium_Fast, DevicePerformanceClass.Fast,
            DevicePerformanceClass.Plus
        ];
        for (int i = 0; i < classes.Length; i++)
        {
            levels.choices[i].isOn = false;
            levels.choices[i].Object.Add<QualityPropertyValueBinding>(binding => binding.quality = classes[i]);
        }

        page.SwitchLine("settingFullScreen", Icons.Picture, -2).Object.Add<FullScreenSwitch>();
        page.Paragraph("settingQualityInfo", Style.Soft, Palette.SoftText).At(inside, 220, panelWidth - 2 * inside, 70);
    }

    private static void BuildSound(SettingsWindow window, Area page)
    {
        (window.controls.musicToggle, window.controls.musicOff) = page.SoundLine("settingMusic", Icons.Music, -3).Do(window.ToggleMusic).OnAndOffSwitch();
        page.VolumeBar(AudioType.Music, -2);
        (window.controls.sfxToggle, window.controls.sfxOff) = page.SoundLine("settingSounds", Icons.Sound, -1).Do(window.ToggleSounds).OnAndOffSwitch();
        page.VolumeBar(AudioType.Sfx, 0);
    }

    private static void BuildLanguage(SettingsWindow window, Area page) => page.Line("settingLanguage", Icons.Language, -3).Languages();

    private static void BuildTogether(SettingsWindow window, Area page)
    {
        var field = page.Line("settingService", Icons.Network, -3).Field("Address", isLine: true).Covering();
        field.MostCharacters = 120;
        var state = page.Text("", Style.Body).FromLeft(inside, 168, 1000);
        var entry = field.Object.Add<ServiceEntry>(made => made.state = state);
        AddActivity(page.Add<Area>("Activity").At(panelWidth - inside - 370, 140, 56, 56));
        page.SecondButton("serviceLook", Icons.Restart).At(panelWidth - inside - 300, 136, 300, 64).Do(entry.Look);
        page.Paragraph("settingServiceInfo", Style.Soft, Palette.SoftText).At(inside, 230, panelWidth - 2 * inside, 120);
    }

    /// <summary>Turns while the service is looked for.</summary>
    private static void AddActivity(Area place)
    {
        const int marks = 8;
        const float size = 10, radius = 22;
        var ring = place.Add<ElementGroup>("Ring").Covering();
        ring.Opacity = 0;
        ring.Object.Add<LoadingHandler>(spinner =>
        {
            spinner.radius = radius;
            spinner.fragments = [.. Enumerable.Range(0, marks).Select(i =>
            {
                var mark = ring.AreaOf().Add<PlateWidget>($"Mark {i}");
                (mark.Style, mark.Color, mark.Area.Size) = (new PlateStyle(Color.White) { Radius = size / 2 }, Palette.Main, new Vector2(size));
                return mark.Object.Add<LoadingFragment>(fragment => fragment.img = mark);
            })];
        });
        place.Object.Add<LoadingIndicator>(view =>
        {
            view.graphicsObjects = [ring.Object];
            view.visibilityAnimation = ring.Played(0.2f, new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 });
        });
    }

    private static void BuildEase(SettingsWindow window, Area page)
    {
        page.SwitchLine("settingEasy", Icons.EaseOfUse, -3).Bind(PropertyKeys.EasyModeTurnedOn.Key, PropertyKeys.EasyModeTurnedOn.Default);
        page.Paragraph("settingEasyInfo", Style.Soft, Palette.SoftText).At(inside, 130, 900, 70);
    }
}
