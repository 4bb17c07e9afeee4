/// <summary>Adverts to play, from the lists of the game's own promotion.</summary>
public sealed class IOSPMWKTagsProvider : TagsProvider
{
    protected override string Interstitial => "interstitial";

    protected override string Video => "video";

    protected override void Initialize(string?[] ids) { }

    protected override string Resolve(string placement) => placement == Interstitial
        ? PMCrossPromoPlayableDataCollection.getPlayableAdURL_inter()
        : PMCrossPromoPlayableDataCollection.getPlayableAdURL_video();
}
