using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>The lists of the best: the first, and the player's neighbours.</summary>
internal static class BestListsScreen
{
    private const float top = 152;
    private const float height = 768;

    public static void Build(SceneObject root) => Build(root, "BestLists", isSilent: false);

    /// <summary>The service does not answer.</summary>
    public static void BuildSilent(SceneObject root) => Build(root, "BestListsSilent", isSilent: true);

    private static void Build(SceneObject root, string key, bool isSilent) => root.Window<StandardWindow>(key, WindowGroups.Menu, (window, page) =>
    {
        page.Backdrop();
        page.Title("trophyLists");
        AddList(window, page.Held(0.5f, 0.5f), isSilent);
        page.BottomBar().SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast);
        page.KeyHints(([Shortcut.Left, Shortcut.Right, Shortcut.Up, Shortcut.Down], "hintChoose"));
    });

    private static void AddList(StandardWindow window, Area part, bool isSilent)
    {
        var names = part.Column(8).At(Style.SideMargin, top, 440, height);
        (string Name, Outline Icon)[] lists =
        [
            ("listStars", Icons.Star), ("listComfort", Icons.Comfort), ("listParking", Icons.Parking), ("listDistance", Icons.FreeDrive), ("listCoins", Icons.Coins)
        ];
        for (int i = 0; i < lists.Length; i++)
        {
            var row = names.ListRow(lists[i].Name, lists[i].Icon).Wish(height: Style.RowHeight);
            row.caption!.Style = TextStyles.Value(32);
            if (i == 0)
            {
                row.ChooseRow();
                window.firstControl = isSilent ? null : row;
            }
        }

        const float listLeft = Style.SideMargin + 464, listWidth = Style.Right - listLeft;
        var panel = part.Panel("List").At(listLeft, top, listWidth, height);
        if (isSilent)
        {
            panel.StateField(Icons.Network, "offlineTitle", "listSilentText", Palette.Stop).MainButton("togetherRetry", Icons.Restart).Key(Shortcut.Confirm).Wish(380);
            return;
        }

        panel.Text("listStarsText", Style.Body, Palette.SoftText).FromLeft(36, 46, 760);
        var times = panel.Segments(("listToday", null), ("listWeek", null), ("listAlways", null)).At(listWidth - 36 - 480, 18, 480, 58);
        (times.choices[0].isOn, times.choices[1].isOn) = (false, true);
        var lines = panel.Column(8).At(24, 90, listWidth - 48, height - 100);
        Person[] best = [SamplePeople.Others[0], SamplePeople.Others[1], SamplePeople.Room[0], SamplePeople.Others[3]];
        string[] stars = ["174", "171", "168", "160"];
        for (int i = 0; i < best.Length; i++)
            End(lines.PersonLine(best[i], i + 1, height: 70), stars[i]);

        lines.Add<LaneDashes>("Gap").Wish(height: 12);
        End(lines.PersonLine(SamplePeople.Room[3], 41, height: 70), "73");
        End(lines.PersonLine(SamplePeople.Me, 42, isMe: true, height: 70), "72");
        End(lines.PersonLine(SamplePeople.Others[4], 43, height: 70), "70");

        static void End(Area line, string stars)
        {
            line.Icon(Icons.Star, Palette.Main, 0).Wish(34, 34);
            line.Text(Caption.Plain(stars), TextStyles.Value(36));
        }
    }
}
