/// <summary>Everbadge, without its program: no interstitials, and a list of games that it accepts to show and never does.</summary>
public sealed class AndroidEverbadgeProvider : AdvertProvider, IAdsProvider
{
    /// <summary>Of the account.</summary>
    public string EverbadgeId { get; private set; } = "";

    protected override string Code => "EB";

    public bool ShowAd(string variant) => false;

    public bool ShowMoreGames(string variant) => true;

    protected override void Initialize(string?[] ids) => EverbadgeId = Id(ids, 0);
}
