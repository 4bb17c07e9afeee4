using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Also shows the country, and who is a driver of the game.</summary>
public sealed class RankingPanelExtension : RankingPanel
{
    public SceneObject mine = null!;
    public PictureWidget flag = null!;

    /// <summary>Nobody sits there.</summary>
    public Widget partner = null!;

    public override void DisplayValue(object? value)
    {
        base.DisplayValue(value);
        if (displayedRanking is not { } row)
            return;

        mine.Active = isTopUserRankingPanel || isRegularUserRankingPanel;
        partner.Object.Active = row.isPracticePartner;
        flag.Picture = CountryFlagManager.GetCountryFlag(row.country);
        flag.Object.Active = flag.Picture != null;
    }
}
