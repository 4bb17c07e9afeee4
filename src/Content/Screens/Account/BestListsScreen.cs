using Kerbline.Content.Look;
using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>The lists of the best: the first, and the player's neighbours.</summary>
internal static class BestListsScreen
{
    private const float top = 236;
    private const float height = 684;
    private const float listLeft = Style.SideMargin + 464;
    private const float listWidth = Style.Right - listLeft;
    private const float rowHeight = 70;

    public static void Build(SceneObject root) => root.Window<BestListsWindow>(GamesAccount.ListsWindow, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("menuTrophies");
        page.TrophyTabs(1);
        var part = page.Held(0.5f, 0.5f);
        AddNames(window, part);
        AddList(window, part.Panel("List").At(listLeft, top, listWidth, height));
        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(GamesAccount.ListsWindow);
        page.KeyHints(([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"));
    });

    private static void AddNames(BestListsWindow window, Area part)
    {
        var names = part.Column(8).At(Style.SideMargin, top, 440, height);
        window.names = new PlateButton[Leaderboards.All.Count];
        window.marks = new SceneObject[Leaderboards.All.Count];
        foreach (var (i, list) in Leaderboards.All.Index())
        {
            var row = names.ListRow(list.Title, list.Icon).Wish(height: Style.RowHeight).Do(window.Choose, i);
            row.caption!.Style = TextStyles.Value(32);
            (window.names[i], window.marks[i]) = (row, row.ChooseRow());
        }

        window.firstControl = window.names[0];
    }

    private static void AddList(BestListsWindow window, Area panel)
    {
        window.about = panel.Text("", Style.Body, Palette.SoftText).FromLeft(36, 46, 700);
        window.times = panel.Segments(("listToday", null), ("listWeek", null), ("listAlways", null)).At(listWidth - 24 - 480, 18, 480, 58);
        (window.times.choices[0].isOn, window.times.choices[1].isOn) = (false, true);
        var list = panel.Add<Area>("Rows").At(0, 90, listWidth, height - 90);
        var lines = list.Column(8).At(24, 0, listWidth - 48, height - 96);
        window.list = list.Object;
        window.rows = new OBRIN.LeaderboardsPanelExtension[BestListsWindow.Most];
        for (int i = 0; i < window.rows.Length; i++)
        {
            if (i == BestListsWindow.First)
                window.gap = lines.Add<LaneDashes>("Gap").Wish(height: 12).Object;

            window.rows[i] = lines.RankingRow(rowHeight);
            window.rows[i].Wish(height: rowHeight);
        }

        window.waiting = State("Waiting");
        window.waiting.GetOrAdd<Area>().StateField(null, "boardsWaiting", "boardsWaitingText", Palette.Info);
        window.failed = State("Failed");
        window.failed.GetOrAdd<Area>().StateField(Icons.Network, "offlineTitle", "listSilentText", Palette.Stop)
            .SecondButton("togetherRetry", Icons.Restart).Do(window.TryAgain);
        window.nobody = State("Nobody");
        window.nobody.GetOrAdd<Area>().StateField(Icons.Podium, "listNobody", "listNobodyText", Palette.Info);

        SceneObject State(string name) => panel.Add<Area>(name).At(0, 90, listWidth, height - 90).Object;
    }
}
