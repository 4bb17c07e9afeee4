using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>Shows a whole advert of the channel.</summary>
public sealed class ADCanvasInfo : AdCanvas
{
    public SceneObject NativeAd = null!;
    public SceneObject AdImageGroup = null!;
    public PictureWidget AdImage = null!;
    public SceneObject AdSmallGroup = null!;
    public PictureWidget AdSmallImage = null!;

    /// <summary>Carries a picture itself.</summary>
    public SceneObject AdThreeGroup = null!;
    public PictureWidget[] AdThreeImages = [];
    public SceneObject AdVideoGroup = null!;
    public PictureWidget Advideo = null!;
    public Widget AdCloseBtn = null!;
    public Label AdBtnText = null!;
    public Label AdSourceText = null!;
    public Label AdTitle = null!;

    public static ADCanvasInfo? Instance => live.Value.Alive();

    protected override string Reports => "";

    protected override SceneObject Root => NativeAd;

    public override void showNativeAD(WUMNaviteAdData adInfo)
    {
        onCallNativeClose();
        if (adInfo.First is not { } item)
            return;

        AdSourceText.SetTextDirectly(item.source ?? "");
        AdBtnText.SetTextDirectly(item.clickBtnTxt ?? "");
        AdTitle.SetTextDirectly(item.title ?? "");
        Apply(adInfo.config ?? new WUMADConfig(), AdCloseBtn);
        bool isWhole = TryLayOut(item, new Dictionary<AdLayout, (SceneObject, IReadOnlyList<PictureWidget>)>
        {
            [AdLayout.Large] = (AdImageGroup, [AdImage]),
            [AdLayout.Small] = (AdSmallGroup, [AdSmallImage]),
            [AdLayout.Three] = (AdThreeGroup, AdThreeImages),
            [AdLayout.Video] = (AdVideoGroup, [Advideo])
        });
        if (!isWhole)
            return;

        if (AdLayouts.Of(item.creativeType) == AdLayout.Three && AdThreeGroup.Get<PictureWidget>() is { } ground)
            DonwoladPic(item.FirstPicture, ground);

        Appear(item);
    }

    public override void infoNative()
    {
        base.infoNative();
        foreach (var group in (ReadOnlySpan<SceneObject>)[AdImageGroup, AdSmallGroup, AdThreeGroup, AdVideoGroup])
            group.Active = false;

        foreach (var picture in (ReadOnlySpan<PictureWidget?>)[AdImage, AdSmallImage, Advideo, AdThreeGroup.Get<PictureWidget>(), .. AdThreeImages])
            picture?.Picture = null;

        foreach (var text in (ReadOnlySpan<Label>)[AdBtnText, AdSourceText, AdTitle])
            text.SetTextDirectly("");
    }

    protected override void Created() => live.Value = this;

    private static readonly PerRun<ADCanvasInfo?> live = new();
}
