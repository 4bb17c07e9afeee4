using Kerbline.Content.Look;
using Kerbline.Content.Screens.Account;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>What the game may know and tell. Asked once, in plain words and with everything off; later a quiet page of the settings.</summary>
internal static class PrivacyScreens
{
    private const float side = 48;

    /// <summary>Of the question about others.</summary>
    private const float fullHeight = 896, besideFaces = 324;

    /// <summary>
    /// Before the first drive with others, or at the first start where a law asks for it. What playing with others needs is said, not
    /// switched: the main button agrees to it. The rest is off until the player wants it.
    /// </summary>
    public static void BuildQuestion(SceneObject root) => root.Window<PrivacyWindow>(ConsentWindow.WindowKey, WindowGroups.System, (window, page) =>
    {
        const float width = 1160, name = 96;
        var panel = window.panel = page.Popup(width, fullHeight);
        window.title = panel.Text("privacyAsk", Style.PopupTitle).Capitals().FromLeft(side, 84, width - 2 * side);
        var faces = panel.Row(-14).At(side, 130, 420, 96);
        window.faces = faces.Object;
        foreach (var person in SamplePeople.Room.Where(person => person != SamplePeople.Me).Take(4))
        {
            var face = faces.Add<Face>("Face").Wish(84, 84);
            face.Show(person);
        }

        window.text = panel.Paragraph("privacyAskText", Style.Body with { LineSpacing = 1.2f }, Color.Hex(0xDCE6F5));
        var own = panel.Add<Area>("Own name").At(side, 246, width - 2 * side, 72);
        own.Text("privacyName", Style.Body, Palette.SoftText).FromRight(besideFaces - 24, 36, besideFaces - 24);
        window.nameField = own.Field("Your name", isLine: true).At(besideFaces, 0, 480, 72);
        window.nameField.MostCharacters = PlayerChange.LongestName;
        window.ownName = own.Object;
        var more = panel.Add<Area>("More").At(0, name, width, 660);
        window.more = more.Object;
        more.Dashes(side, 256, width - 2 * side);
        more.Text("privacyMore", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(side, 296, width - 2 * side);
        bool hasShop = OutsideChoice.Current.IsTrial;
        var lines = more.Column(14).At(side, 326, width - 2 * side, 334);
        window.switches =
        [
            .. from purpose in Purposes
               where purpose.Type != ConsentType.multiplayer && (hasShop || purpose.Type != ConsentType.iaps)
               select lines.Purpose(purpose, hasShop ? 96 : 132)
        ];
        window.nameField.Below = window.switches[0]; // the buttons lie straight below it
        window.types = [.. Purposes.Select(purpose => purpose.Type).Where(type => type != ConsentType.multiplayer && (hasShop || type != ConsentType.iaps))];

        var buttons = window.buttons = panel.ButtonRow();
        window.refuse = buttons.SecondButton("privacyAlone").Key(Shortcut.Back).Wish(least: Style.SecondLeast).Do(window.Refuse).caption!;
        buttons.SecondButton("privacyRead", Icons.Information).Do(PrivacyCommands.ReadAll);
        buttons.Spring();
        window.agree = buttons.MainButton("privacyGo").Key(Shortcut.Confirm).Wish(420).Do(window.Agree).caption!;
        Place(window, hasMore: true);
    });

    /// <param name="window">The question.</param>
    /// <param name="hasMore">Faces beside the text and switches below it; without them it is small.</param>
    public static void Place(PrivacyWindow window, bool hasMore)
    {
        float width = window.panel.Size.X - 2 * side, height = hasMore ? fullHeight : 400;
        window.panel.Size = window.panel.Size with { Y = height };
        window.text.At(side + (hasMore ? besideFaces : 0), 140, width - (hasMore ? besideFaces : 0), 80);
        window.buttons.At(side, height - 128, width, 88);
    }

    /// <summary>Before all data of the player is deleted. Keeping it is the safe answer and has the focus.</summary>
    public static void BuildForget(SceneObject root) => root.Window<ModalWindow>(PrivacyCommands.ForgetKey, WindowGroups.Common, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Delete, Palette.Stop, isAlarm: true);
        frame.Title.SetText("forgetTitle");
        frame.Text.SetText("forgetText");
        frame.Buttons.DangerButton("privacyForget", Icons.Delete).Wish(height: 80, least: Style.SecondLeast).Do(PrivacyCommands.Forget);
        frame.Buttons.Spring();
        frame.Buttons.MainButton("forgetNo").Key(Shortcut.Back).Wish(height: 88, least: 360).Closes(PrivacyCommands.ForgetKey);
    });

    /// <summary>A page of the settings.</summary>
    public static void BuildPage(Area page, float width)
    {
        const float inside = 36;
        var lines = page.Column(10).At(inside, 32, width - 2 * inside, 400);
        foreach (var purpose in Purposes.Where(purpose => purpose.Type != ConsentType.iaps))
            lines.Purpose(purpose, 116).Object.Add<ConsentSwitch>(made => made.type = purpose.Type);

        page.Dashes(inside, 440, width - 2 * inside);
        page.Text("privacyKept", Style.SmallCapitals, Palette.Main).Capitals().FromLeft(inside, 480, 600);
        var ask = AddRights(page, width - inside);
        string[] names = ["privacyName", "privacyDrives", "privacyNumber", "privacyService", "privacyEvents"];
        var values = new Label[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            float left = inside + i % 2 * 690, middle = 530 + i / 2 * 50;
            page.Text(names[i], Style.Body, Palette.SoftText).FromLeft(left, middle, 330);
            values[i] = page.Text("", TextStyles.Value(30)).FromLeft(left + 340, middle, 330);
        }

        var buttons = page.ButtonRow().At(inside, 666, width - 2 * inside, 76);
        buttons.SecondButton("privacyShow", Icons.Folder).Do(PrivacyCommands.ShowFiles);
        buttons.SecondButton("privacyRead", Icons.Information).Do(PrivacyCommands.ReadAll);
        var delete = buttons.SecondButton("privacyDelete", Icons.Erase).Do(PrivacyCommands.DeleteFigures);
        buttons.Spring();
        buttons.DangerButton("privacyForget", Icons.Delete).Do(PrivacyCommands.AskToForget);
        page.Object.Add<KnownFacts>(facts =>
            (facts.name, facts.drives, facts.number, facts.service, facts.figures, facts.delete, facts.ask)
                = (values[0], values[1], values[2], values[3], values[4], delete, ask));
    }

    /// <summary>Where a law gives the choices above, that is said, and the question can be seen again.</summary>
    private static Button AddRights(Area page, float right)
    {
        const float width = 660, height = 48;
        page.Text("privacyLaw", Style.Soft, Palette.SoftText).FromRight(right, 480, width)
            .With<Label, ShowWithInternetReady>(shown => shown.showWithInternetReady = true);
        var again = page.Row(0, TextAlign.Right).At(right - width, 608, width, height);
        var ask = again.QuietButton("privacyAskAgain", Icons.Restart).Wish(height: height).Do(CommonCommands.ShowConsentManager);
        page.Object.Add<ShowElementWithConsentReady>(shown => shown.steeredObject = again.Object);
        return ask;
    }

    private static (ConsentType Type, Outline Icon, string Name, string Text)[] Purposes =>
    [
        (ConsentType.multiplayer, Icons.Multiplayer, "privacyOthers", "privacyOthersText"),
        (ConsentType.analytics, Icons.Figures, "privacyFigures", "privacyFiguresText"),
        (ConsentType.advertisements, Icons.Clip, "privacyClips", "privacyClipsText"),
        (ConsentType.iaps, Icons.Shop, "privacyShop", "privacyShopText")
    ];

    /// <summary>One thing that the player allows or not: what for, what exactly, and the switch.</summary>
    private static Switch Purpose(this Area column, (ConsentType Type, Outline Icon, string Name, string Text) purpose, float height)
    {
        var plate = column.Add<PlateWidget>(purpose.Name).Wish(height: height);
        plate.Style = new PlateStyle(Color.White.WithAlpha(0.045f)) { Radius = Style.CardRadius };
        float side = height - 44;
        plate.Area.IconField(purpose.Icon, 22, 22, side, Palette.SoftText);
        plate.Area.Text(purpose.Name, TextStyles.Value(34)).FromLeft(side + 50, height / 2 - 20, 800);
        plate.Area.Text(purpose.Text, Style.Soft, Palette.SoftText).FromLeft(side + 50, height / 2 + 21, 840);
        var toggle = plate.Area.Switch();
        var area = toggle.Area;
        area.LowerAnchor = area.UpperAnchor = new Vector2(1, 0.5f);
        (area.Position, area.Size) = (new Vector2(-28 - Style.Toggle.X / 2, 0), Style.Toggle);
        return toggle;
    }
}
