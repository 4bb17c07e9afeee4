using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Trophies and lists of the best are two windows that look like pages of one: the same fields at the top lead from one to the other.</summary>
public sealed class TrophyTabs : Behaviour
{
    private static readonly string[] windows = [GamesAccount.TrophiesWindow, GamesAccount.ListsWindow];

    public ChoiceGroup group = null!;

    /// <summary>The field of the window that they stand in.</summary>
    public int own;

    protected override void Started() => group.choices[1 - own].ValueChanged += isOn =>
    {
        if (isOn)
            MainThread.Post(Turn);
    };

    private void Turn()
    {
        if (this.Alive() == null)
            return;

        group.choices[own].isOn = true;
        string next = windows[1 - own];
        if (Core.UI.GetWindowsHistory().Any(window => window.Key == next))
            Core.UI.HideWindow(windows[own]); // it comes back by itself
        else if (next == GamesAccount.ListsWindow)
            ConsentToMeet.Then(() => Core.UI.ShowWindow(next)); // others read his name there
        else
            Core.UI.ShowWindow(next);
    }
}

internal static class TrophyTabsPlace
{
    private const float wide = 620;

    /// <param name="own">0: trophies, 1: lists.</param>
    public static void TrophyTabs(this Area page, int own)
    {
        var part = page.Edge(0, 1);
        var group = part.Segments(("trophyBadges", Icons.Medal), ("trophyLists", Icons.Figures));
        group.At(Style.SideMargin + 68, 152, wide, 62);
        (group.choices[0].isOn, group.choices[1].isOn) = (own == 0, own == 1);
        group.Object.Add<ChoiceKeys>(keys => keys.group = group);
        group.Object.Add<TrophyTabs>(tabs => (tabs.group, tabs.own) = (group, own));
        part.Add<KeySign>("Previous").At(Style.SideMargin, 160, 56, 46).Shortcut = Shortcut.PreviousPage;
        part.Add<KeySign>("Next").At(Style.SideMargin + 68 + wide + 16, 160, 56, 46).Shortcut = Shortcut.NextPage;
    }
}
