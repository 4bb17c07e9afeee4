using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Five stars, and a word for each. Three or fewer lead to a question what should be better.</summary>
internal static class RateScreen
{
    private const int most = 5;
    private const float width = 1040;
    private const float height = 600;
    private const float side = 48;
    private const float star = 132;

    public static void Build(SceneObject root) => root.Window<PMRTA>(PMRTA.WindowKey, WindowGroups.System, (window, page) =>
    {
        var panel = page.Popup(width, height, isUnasked: true);
        var stars = panel.Add<Area>("Stars").Covering();
        var words = panel.Add<Area>("Words").Covering();
        (window.StarsPanel, window.MailPanel) = (stars.Object, words.Object);
        var word = AddStars(window, stars);
        var given = AddWords(window, words);
        words.Object.Active = false;
        window.Object.Add<RateWords>(made => (made.window, made.word, made.given) = (window, word, given));
    });

    public static void ShowSample(Window window)
    {
        ((PMRTA)window).ShowRTA();
        ((PMRTA)window).Stars[3].FocusChanged(true);
    }

    public static void ShowWords(Window window)
    {
        ((PMRTA)window).ShowRTA();
        ((PMRTA)window).Stars[1].FocusChanged(true);
        ((PMRTA)window).HandleStarClicked(2);
        ((PMRTA)window).MailMessage.Text = "The sensor beeps so late that I have touched the wall already.";
    }

    private static Label AddStars(PMRTA window, Area panel)
    {
        panel.Text("rateTitle", Style.PopupTitle).Capitals().Centred(width / 2, 92, width - 2 * side);
        var row = panel.Add<Area>("Row").At((width - most * (star + 16)) / 2, 156, most * (star + 16), star);
        window.Stars = new PMRTAStar[most];
        for (int i = 0; i < most; i++)
        {
            var button = row.QuietButton("").At(i * (star + 16) + 8, 0, star, star);
            button.caption!.Object.Active = false;
            button.isMainAction = true;
            window.Stars[i] = button.Object.Add<PMRTAStar>(made =>
                (made.RTA, made.starNo, made.lit, made.dark) = (window, (byte)(i + 1), Sign(button, 1), Sign(button, 0)));
            button.Do(window.Stars[i].Give);
        }

        var word = panel.Text("rateNone", Style.Heading, Palette.Main).Centred(width / 2, 344, width - 2 * side);
        panel.Text("rateHint", Style.Body, Palette.SoftText).Centred(width / 2, 398, width - 2 * side);
        window.firstControl = panel.SecondButton("rateLater").Key(Shortcut.Back).At((width - 340) / 2, height - 128, 340, 80)
            .Do(window.ExitButtonPressed); // who presses Enter all the time has not rated
        return word;
    }

    private static Stars AddWords(PMRTA window, Area panel)
    {
        panel.Text("rateWhy", Style.PopupTitle).Capitals().FromLeft(side, 92, 640);
        var given = panel.Add<Stars>("Given").At(width - side - 230, 68, 230, 46);
        given.Of = most;
        window.MailMessage = panel.Field("Why").At(side, 150, width - 2 * side, 220);
        panel.Text("rateWhere", Style.Soft, Palette.SoftText).FromLeft(side, 404, width - 2 * side);
        var buttons = panel.Row(Style.BottomGap).At(side, height - 128, width - 2 * side, 88);
        buttons.SecondButton("rateLater").Wish(height: 80, least: Style.SecondLeast).Do(window.ExitButtonPressed);
        buttons.Spring();
        buttons.SecondButton("rateSend", Icons.Mail).Wish(height: 88, least: 400).Do(window.SendMailPressed);
        return given;
    }

    private static SceneObject Sign(PlateButton button, int won)
    {
        var sign = button.Area.Add<Stars>("Star");
        sign.Covering(new Margins(10));
        (sign.Of, sign.Won) = (1, won);
        sign.Object.Add<LayoutSize>(size => size.Ignored = true);
        return sign.Object;
    }
}
