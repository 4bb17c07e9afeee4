using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Place, name, country and points of one player.</summary>
public class LeaderboardsPanel : RankingPanelBase
{
    public PictureWidget? badge;
    public PictureWidget? flag;
    public Label rank = null!;
    public Label playerName = null!;
    public Label? leagueName;
    public Label prize = null!;
    public Label? level;

    /// <summary>Opens his page. Nobody stands in a row that is still on its way.</summary>
    [Callable]
    public void StatsButton()
    {
        if (displayedRanking is { id: not "" } row)
            ScreenControl.GetWindow<IPlayerProfileWindow>()?.Show(row, playerAvatar?.Picture);
    }

    protected override void DisplayValue(Ranking r)
    {
        prize.SetTextDirectly(TextUtils.IntFormater(r.score));
        var league = Betting.config.leagues.ElementAtOrDefault(r.league ?? -1);
        leagueName?.Object.Active = league != null;
        if (league != null)
            leagueName?.SetText(league.leagueName);

        if (r.nickname == "")
            Log.Info("missing nickname for ranking.id: " + r.id);

        playerName.SetTextDirectly(r.nickname.ToUpper(System.Globalization.CultureInfo.CurrentCulture));
        level?.SetTextDirectly($"{r.userVisualLevel}");
        SetPositionInRanking(r);
        var country = CountryFlagManager.GetCountryFlag(r.country);
        if (flag != null)
            (flag.Picture, flag.Object.Active) = (country, country != null);

        if (r.isUser)
            SetUserPanel();
    }

    protected virtual void SetUserPanel() { }

    /// <summary>A medal for the first ones, a number for all others.</summary>
    protected virtual void SetPositionInRanking(Ranking ranking)
    {
        var medal = ResourcesManager.GetMedal(ranking.rank);
        rank.Object.Active = medal == null;
        if (medal == null)
            rank.SetTextDirectly("#" + ranking.rankText);

        if (badge != null)
            (badge.Picture, badge.Object.Active) = (medal, medal != null);
    }
}
