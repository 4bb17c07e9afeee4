using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Three questions before the first lesson; all have an answer already.</summary>
internal static class FirstPlayScreen
{
    private const float side = 48;
    private const float width = 1040;

    public static void Build(SceneObject root) =>
        root.Window<SettingsModal>(WindowKeys.FirstPlaySettings, WindowGroups.Menu, (window, page) =>
        {
            var panel = page.Popup(width, 800);
            panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
            panel.Text("firstPlayTitle", Style.Title).Capitals().FromLeft(130, 76, 690);
            (window.controls.musicToggle, window.controls.musicOff) =
                panel.IconButton(Icons.Music).At(848, 40, 64, 64).Do(window.ToggleMusic).OnAndOff(Icons.Music);
            (window.controls.sfxToggle, window.controls.sfxOff) =
                panel.IconButton(Icons.Sound).At(928, 40, 64, 64).Do(window.ToggleSounds).OnAndOff(Icons.Sound);

            AddSides(window, panel);
            AddChoices(window, panel);
            panel.Paragraph("firstPlayLater", Style.Soft, Palette.SoftText).At(side, 686, 480, 70);
            panel.MainButton("firstPlayStart").Key(Shortcut.Confirm).At(width - side - 360, 672, 360, 92).Do(window.FirstPlay);
        });

    private static void AddSides(SettingsModal window, Area panel)
    {
        panel.Text("firstPlaySide", Style.Body).FromLeft(side, 148, 944);
        var sides = panel.BothSides(side, 185);
        (window.controls.rightSide, window.controls.leftSide) = (sides.choices[0], sides.choices[1]);
    }

    private static void AddChoices(SettingsModal window, Area panel)
    {
        var units = panel.ValueRow("settingSpeed", Icons.Speed, 387).SpeedUnits();
        (window.controls.kmh, window.controls.mhp) = (units.choices[0], units.choices[1]);
        panel.ValueRow("settingSteerWith", Icons.Steering, 467).SteeringDevices();
        panel.ValueRow("settingLanguage", Icons.Language, 547).Languages();
    }

    /// <summary>A line with a name at the left and its choice at the right.</summary>
    private static Area ValueRow(this Area panel, Caption name, Outline icon, float top)
    {
        panel.Icon(icon).At(side, top + 15, 34, 34);
        panel.Text(name, Style.Body).FromLeft(104, top + 32, 310);
        return panel.Add<Area>(name.Text).At(432, top, 560, 64);
    }
}
