using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Plugins.Outside;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>A question that is answered by writing.</summary>
internal static class TextQuestionScreen
{
    private const float width = 880, height = 560, side = 48;

    public static void Build(SceneObject root) => root.Window<TextQuestionWindow>(TextQuestionWindow.WindowKey, WindowGroups.System, (window, page) =>
    {
        var panel = page.Popup(width, height);
        panel.Add<TitleBars>("Bars").At(side, 76 - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        window.title = panel.Text("", Style.PopupTitle).Capitals().FromLeft(130, 76, width - 130 - side);
        window.message = panel.Paragraph("", Style.Body).At(side, 124, width - 2 * side, 84);
        window.fields = [Field("First", 222), Field("Second", 314)];
        window.refusal = panel.SecondButton(Caption.Plain(""), Icons.Back).Key(Shortcut.Back).At(side, height - side - 84, 250, 80)
            .Closes(TextQuestionWindow.WindowKey).caption!;
        panel.MainButton("ok").Key(Shortcut.Confirm).At(width - side - 300, height - side - 88, 300, 88).Do(window.Agree);
        window.firstControl = window.fields[0];

        InputField Field(string name, float top) => panel.Field(name, isLine: true).At(side, top, width - 2 * side, 76);
    });

    public static void ShowSample(Window window) => ((TextQuestionWindow)window).Ask(
        "A name for it", "Others see it beside your drive.", ["Sunday round", "Vera"], _ => { });
}
