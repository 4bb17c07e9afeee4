using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace OBRIN;

public enum TabType
{
    None = 0,
    Info = 1,
    Rules = 2,
}

/// <summary>All leagues, and the rules of the week.</summary>
public class LeaderboardsInfoWindowControl : ModalWindow
{
    public class Tab
    {
        public Widget activeImage = null!;
        public Label label = null!;
        public TabType type;
    }

    public SceneObject infoTab = null!;
    public SceneObject rulesTab = null!;

    /// <summary>Its children are places for leagues.</summary>
    public SceneObject slotsParent = null!;

    /// <summary>Template of one league.</summary>
    public SceneObject leaguePanel = null!;
    public Color selectedTabColor = Color.White;
    public Color deselectedTabColor = Color.White;
    public Color selectedTextColor = Color.White;
    public Color deselectedTextColor = Color.White;
    public Tab[] tabs = [];

    private TabType currentTab;

    [Callable]
    public void ShowInfoTab() => Open(TabType.Info);

    [Callable]
    public void ShowRulesTab() => Open(TabType.Rules);

    public virtual void SelectTab(int index) => (tabs[index].activeImage.Color, tabs[index].label.Color) = (selectedTabColor, selectedTextColor);

    public virtual void DeselectTab(int index) => (tabs[index].activeImage.Color, tabs[index].label.Color) = (deselectedTabColor, deselectedTextColor);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Fill();
    }

    /// <summary>The panels of an earlier opening are used again.</summary>
    private void Fill()
    {
        var leagues = Betting.config.leagues;
        for (int i = 0; i < slotsParent.Transform.ChildCount; i++)
        {
            var slot = slotsParent.Transform.Child(i);
            if (i >= leagues.Count)
            {
                Log.Warning("Set leagues in betting config!");
                continue;
            }

            var panel = slot.Object.GetInChildren<LeaderboardsInfoPanel>(inactiveToo: true) ?? World.Copy(leaguePanel, slot).Get<LeaderboardsInfoPanel>()!;
            (panel.Area.Position, panel.Object.Active) = (Vector2.Zero, true);
            panel.SetValues(leagues[i]);
        }

        if (currentTab == TabType.None)
            ShowInfoTab();
    }

    private void Open(TabType tab)
    {
        if (currentTab != tab)
            (currentTab, infoTab.Active, rulesTab.Active) = (tab, tab == TabType.Info, tab == TabType.Rules);

        for (int i = 0; i < tabs.Length; i++)
        {
            if (tabs[i].type == tab)
                SelectTab(i);
            else
                DeselectTab(i);
        }
    }
}

/// <summary>One league: its name, who plays in it, and what its winner gets.</summary>
public class LeaderboardsInfoPanel : Element
{
    public Label leagueName = null!;
    public Label levelsThreshold = null!;
    public Label reward = null!;
    public SceneObject? cashIcon;
    public PictureWidget? badgeImage;

    public virtual void SetValues(League league)
    {
        leagueName.SetText(league.leagueName);
        levelsThreshold.SetTextDirectly($"{Core.Locale.GetString("LevelsText")}: {league.minLevel + 1}-{league.maxLevel + 1}");
        reward.SetTextDirectly(TextUtils.IntFormater(league.reward));
        badgeImage?.Picture = Assets.Load<Picture>(league.leagueBadge);
    }
}
