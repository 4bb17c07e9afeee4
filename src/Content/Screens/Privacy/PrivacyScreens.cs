using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>What the game may know and tell. Asked once, in plain words and with everything off; later a quiet page of the settings.</summary>
internal static class PrivacyScreens
{
    private static (Outline Icon, string Name, string Text)[] Purposes =>
    [
        (Icons.Multiplayer, "privacyOthers", "privacyOthersText"),
        (Icons.Figures, "privacyFigures", "privacyFiguresText"),
        (Icons.Clip, "privacyClips", "privacyClipsText")
    ];

    /// <summary>
    /// Before the first drive with others, or at the first start where a law asks for it. What playing with others needs is said, not
    /// switched: the main button agrees to it. The rest is off until the player wants it.
    /// </summary>
    public static void BuildQuestion(SceneObject root) => root.Window<ModalWindow>("PrivacyQuestion", WindowGroups.System, (_, page) =>
    {
        const float width = 1160, height = 800, side = 48;
        var panel = page.Popup(width, height);
        panel.Text("privacyAsk", Style.PopupTitle).Capitals().FromLeft(side, 84, width - 2 * side);
        var faces = panel.Row(-14).At(side, 130, 420, 96);
        foreach (var person in SamplePeople.Room.Where(person => person != SamplePeople.Me).Take(4))
        {
            var face = faces.Add<Face>("Face").Wish(84, 84);
            (face.Number, face.Ring) = (person.Face, person.Tint);
        }

        panel.Paragraph("privacyAskText", Style.Body with { LineSpacing = 1.2f }, Color.Hex(0xDCE6F5)).At(side + 324, 140, width - 2 * side - 324, 80);
        panel.Dashes(side, 256, width - 2 * side);
        panel.Text("privacyMore", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(side, 296, width - 2 * side);
        var lines = panel.Column(14).At(side, 326, width - 2 * side, 300);
        for (int i = 1; i < Purposes.Length; i++)
            lines.Purpose(i, isOn: false, 132);

        var buttons = panel.ButtonRow().At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("privacyAlone").Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        buttons.SecondButton("privacyRead", Icons.Information);
        buttons.Spring();
        buttons.MainButton("privacyGo").Key(Shortcut.Confirm).Wish(420);
    });

    /// <summary>Before all data of the player is deleted. Keeping it is the safe answer and has the focus.</summary>
    public static void BuildForget(SceneObject root) => root.Window<ModalWindow>("ForgetMe", WindowGroups.Common, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Delete, Palette.Stop, isAlarm: true);
        frame.Title.SetText("forgetTitle");
        frame.Text.SetText("forgetText");
        frame.Buttons.DangerButton("privacyForget", Icons.Delete).Wish(height: 80, least: Style.SecondLeast);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("forgetNo").Key(Shortcut.Back).Wish(360, 88);
    });

    /// <summary>The page of the settings, in their frame.</summary>
    public static void BuildPage(SceneObject root) => root.Window<StandardWindow>("SettingsPrivacy", WindowGroups.Common, (window, page) =>
    {
        page.Backdrop();
        page.Title("menuSettings");
        var part = page.Held(0, 0.5f);
        var names = part.Column(8).At(Style.SideMargin, 156, 320, 700);
        (string Name, Outline Icon)[] pages =
        [
            ("settingsDriving", Icons.Steering), ("settingsControls", Icons.Keyboard), ("settingsPicture", Icons.Picture), ("settingsSound", Icons.Sound),
            ("settingsLanguage", Icons.Language), ("settingsEase", Icons.EaseOfUse), ("settingsPrivacy", Icons.Privacy)
        ];
        foreach (var (name, icon) in pages)
        {
            var row = names.ListRow(name, icon).Wish(height: Style.RowHeight);
            row.caption!.Style = TextStyles.Value(32);
            row.Object.Get<StackLayout>()!.Padding = new Margins(28, 0, 20, 0);
            if (name != "settingsPrivacy")
                continue;

            row.ChooseRow();
            window.firstControl = row;
        }

        const float inside = 36, width = 1440;
        var panel = part.Panel().At(416, 148, width, 772);
        var lines = panel.Column(10).At(inside, 32, width - 2 * inside, 400);
        for (int i = 0; i < Purposes.Length; i++)
            lines.Purpose(i, isOn: i == 0, 116);

        panel.Dashes(inside, 440, width - 2 * inside);
        panel.Text("privacyKept", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(inside, 480, 600);
        (string Name, string Value)[] kept = [("privacyName", "Jonna"), ("privacyDrives", "412  ·  38 MB"), ("privacyNumber", "KL-7F3A-19C2"), ("privacyService", "127.0.0.1")];
        for (int i = 0; i < kept.Length; i++)
        {
            float left = inside + i % 2 * 690, middle = 530 + i / 2 * 50;
            panel.Text(kept[i].Name, Style.Body, Palette.SoftText).FromLeft(left, middle, 330);
            panel.Text(Caption.Plain(kept[i].Value), TextStyles.Value(30)).FromLeft(left + 340, middle, 330);
        }

        var buttons = panel.ButtonRow().At(inside, 666, width - 2 * inside, 76);
        buttons.SecondButton("privacyShow", Icons.Folder);
        buttons.SecondButton("privacyRead", Icons.Information);
        buttons.Spring();
        buttons.DangerButton("privacyForget", Icons.Delete);

        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        page.KeyHints(([Shortcut.PreviousPage, Shortcut.NextPage], "hintPage"), ([Shortcut.Up, Shortcut.Down], "hintChoose"), ([Shortcut.Confirm], "hintChange"));
    });

    /// <summary>One thing that the player allows or not: what for, what exactly, and the switch.</summary>
    private static void Purpose(this Area column, int number, bool isOn, float height)
    {
        var (icon, name, text) = Purposes[number];
        var plate = column.Add<PlateWidget>(name).Wish(height: height);
        plate.Style = new PlateStyle(Color.White.WithAlpha(0.045f)) { Radius = Style.CardRadius };
        float side = height - 44;
        plate.Area.IconField(icon, 22, 22, side, isOn ? Palette.Main : Palette.SoftText);
        plate.Area.Text(name, TextStyles.Value(34)).FromLeft(side + 50, height / 2 - 20, 800);
        plate.Area.Text(text, Style.Soft, Palette.SoftText).FromLeft(side + 50, height / 2 + 21, 840);
        var toggle = plate.Area.Switch();
        toggle.isOn = isOn;
        var area = toggle.Area;
        area.LowerAnchor = area.UpperAnchor = new Vector2(1, 0.5f);
        (area.Position, area.Size) = (new Vector2(-28 - Style.Toggle.X / 2, 0), Style.Toggle);
    }
}
