/// <summary>Everbadge, without its program: it has neither interstitials nor a list of games, so the next provider gets its turn.</summary>
public sealed class AndroidEverbadgeProvider : AdvertProvider, IAdsProvider
{
    /// <summary>Of the account.</summary>
    public string EverbadgeId { get; private set; } = "";

    protected override string Code => "EB";

    public bool ShowAd(string variant) => false;

    public bool ShowMoreGames(string variant) => false;

    protected override void Initialize(string?[] ids) => EverbadgeId = Id(ids, 0);
}
