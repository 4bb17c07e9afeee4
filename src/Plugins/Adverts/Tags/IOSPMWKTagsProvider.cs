using PM;

/// <summary>Adverts to play, from the lists of the game's own promotion.</summary>
public sealed class IOSPMWKTagsProvider : TagsProvider
{
    protected override string Interstitial => "interstitial";

    protected override string Video => "video";

    protected override void Initialize(string?[] ids)
    {
        var manager = new SceneObject(nameof(PMWKTagsManager), Transform).Add<PMWKTagsManager>();
        manager.PMWKTagsLoadSuccesEvent += LoadSucces;
        manager.PMWKTagsLoadFailEvent += LoadFail;
        manager.PMWKTagsDisplayDidSucceedEvent += DisplaySuccess;
    }

    protected override void LoadTag(string placement, string tag) => PMWKTagsBinding.LoadTag(tag, placement);

    protected override void ShowTag(string placement) => PMWKTagsBinding.ShowTag(placement);

    protected override bool IsTagReady(string placement) => PMWKTagsBinding.IsTagReady(placement);

    protected override string GetTag(string placement) => placement == Interstitial
        ? PMCrossPromoPlayableDataCollection.getPlayableAdURL_inter()
        : PMCrossPromoPlayableDataCollection.getPlayableAdURL_video();
}
