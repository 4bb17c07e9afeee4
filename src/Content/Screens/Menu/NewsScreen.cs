using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Menu;

/// <summary>
/// What the present version brings, once, for whoever knows the one before. Whoever releases the next one writes its lines here, as texts with new
/// keys: by these the game knows that they are news.
/// </summary>
internal static class NewsScreen
{
    private const float width = 1000, height = 560, side = 48, pitch = 92;

    private static (Outline Icon, string Text)[] News =>
        [(Icons.Car, "newsCabins"), (Icons.Multiplayer, "newsLateFriends"), (Icons.Lesson, "newsTraffic")];

    private static string Key => "News " + string.Join(' ', News.Select(line => line.Text));

    public static void Build(SceneObject root) => root.Window<UpdatePopupWindow>(Key, WindowGroups.Menu, (window, page) =>
    {
        window.showOnlyOnce = true;
        var news = News;
        var panel = page.Popup(width, height, isUnasked: true);
        panel.Text("newsTitle", Style.PopupTitle).Capitals().FromLeft(side, 76, width - 2 * side);
        for (int i = 0; i < news.Length; i++)
        {
            var disc = panel.Add<PlateWidget>("Disc").At(side, 132 + i * pitch, 64, 64);
            disc.Style = new PlateStyle(Palette.Main.WithAlpha(0.18f)) { Radius = 32 };
            disc.Area.Icon(news[i].Icon, Palette.Main, 2.1f).Covering(new Margins(13));
            panel.Text(news[i].Text, Style.Body).FromLeft(side + 92, 164 + i * pitch, width - 2 * side - 92);
        }

        panel.Row(0, TextAlign.Right).At(side, height - 128, width - 2 * side, 88)
            .MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 300).Closes(Key);
    });
}
