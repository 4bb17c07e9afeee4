using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>Shows an advert of the channel where it wants it: a small picture, or a whole advert.</summary>
public sealed class ADCanvasIconInfo : AdCanvas
{
    public SceneObject Icon_NativeGroup = null!;
    public Area Icon_miniAD = null!;
    public PictureWidget Icon_miniAdImage = null!;
    public Widget Icon_miniAdCloseBtn = null!;
    public Area Icon_NativeAd = null!;
    public SceneObject Icon_AdImageGroup = null!;
    public PictureWidget Icon_AdImage = null!;
    public SceneObject Icon_AdSmallGroup = null!;
    public PictureWidget Icon_AdSmallImage = null!;
    public SceneObject Icon_AdThreeGroup = null!;
    public PictureWidget[] Icon_AdThreeImages = [];
    public SceneObject Icon_AdVideoGroup = null!;
    public PictureWidget Icon_Advideo = null!;
    public Widget Icon_AdCloseBtn = null!;
    public Label Icon_AdSourceText = null!;
    public Label Icon_AdTitle = null!;

    public static ADCanvasIconInfo? Instance => live.Value.Alive();

    protected override string Reports => "icon_";

    protected override SceneObject Root => Icon_NativeGroup;

    public void setIconShow(bool show) => Icon_NativeGroup.Active = show;

    public override void showNativeAD(WUMNaviteAdData adInfo)
    {
        onCallNativeClose();
        if (adInfo.First is not { } item)
            return;

        Icon_AdSourceText.SetTextDirectly(item.source ?? "");
        Icon_AdTitle.SetTextDirectly(item.title ?? "");
        var (place, config) = (adInfo.icon ?? new WUMIconAd(), adInfo.config ?? new WUMADConfig());
        var sheet = Object.Get<Sheet>()!.Size;
        IconPlace.Put(Icon_NativeAd, place, sheet);
        IconPlace.Put(Icon_miniAD, place, sheet);
        if (place.type == WUMIconAd.Small)
        {
            Apply(config, Icon_miniAdCloseBtn);
            DonwoladPic(item.icon is { Length: > 0 } small ? small : item.FirstPicture, Icon_miniAdImage);
            Icon_miniAD.Object.Active = true;
        }
        else
        {
            Apply(config, Icon_AdCloseBtn);
            bool isWhole = TryLayOut(item, new Dictionary<AdLayout, (SceneObject, IReadOnlyList<PictureWidget>)>
            {
                [AdLayout.Large] = (Icon_AdImageGroup, [Icon_AdImage]),
                [AdLayout.Small] = (Icon_AdSmallGroup, [Icon_AdSmallImage]),
                [AdLayout.Three] = (Icon_AdThreeGroup, [.. Icon_AdThreeImages.Take(1)]),
                [AdLayout.Video] = (Icon_AdVideoGroup, [Icon_Advideo])
            });
            if (!isWhole)
                return;

            Icon_NativeAd.Object.Active = true;
        }

        Appear(item);
    }

    public override void infoNative()
    {
        base.infoNative();
        foreach (var part in (ReadOnlySpan<SceneObject>)
            [Icon_miniAD.Object, Icon_NativeAd.Object, Icon_AdImageGroup, Icon_AdSmallGroup, Icon_AdThreeGroup, Icon_AdVideoGroup])
            part.Active = false;

        foreach (var picture in (ReadOnlySpan<PictureWidget>)[Icon_miniAdImage, Icon_AdImage, Icon_AdSmallImage, Icon_Advideo, .. Icon_AdThreeImages])
            picture.Picture = null;

        Icon_AdSourceText.SetTextDirectly("");
        Icon_AdTitle.SetTextDirectly("");
    }

    protected override void Created() => live.Value = this;

    private static readonly PerRun<ADCanvasIconInfo?> live = new();
}
