using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>
/// Draws adverts that the channel hands over as data, one at a time, and reports what becomes of them. How it looks is up to its template.
/// </summary>
public abstract class AdCanvas : Behaviour
{
    private const int MostBytes = 8 << 20;
    private static readonly Color testField = new(0, 1, 1, 120 / 255f);

    /// <summary>Pictures that were fetched for the advert on the screen.</summary>
    private readonly List<Picture> fetched = [];

    /// <summary>Pictures that come too late belong to one before.</summary>
    private int adverts;

    /// <summary>Of the advert that is shown, or was shown last.</summary>
    [Copied(false)]
    public string adId { get; private set; } = "";

    /// <summary>The words count as a click.</summary>
    [Copied(false)]
    public bool AdTextGroupBtn { get; private set; }

    /// <summary>So does the ground behind the close button.</summary>
    [Copied(false)]
    public bool AdCloseIconBtn { get; private set; }

    /// <summary>Before the names of its reports.</summary>
    protected abstract string Reports { get; }

    /// <summary>All that is shown and hidden together.</summary>
    protected abstract SceneObject Root { get; }

    public abstract void showNativeAD(WUMNaviteAdData adInfo);

    /// <summary>Nothing of the last advert is left.</summary>
    public virtual void infoNative()
    {
        (AdTextGroupBtn, AdCloseIconBtn) = (false, false);
        adverts++;
        foreach (var picture in fetched)
            World.Destroy(picture);

        fetched.Clear();
    }

    [Callable]
    public void clickNativeBtn()
    {
        Log.Info("点击广告");
        Report("reportAdClick");
    }

    [Callable]
    public void onNativeDownload()
    {
        Log.Info("点击下载按钮");
        Report("startDownload");
    }

    /// <summary>The player closes it.</summary>
    [Callable]
    public void onNativeClose()
    {
        Log.Info("关闭广告");
        onCallNativeClose();
        ClientIdeSystem.Control(Reports + "reportAdclose", adId);
    }

    /// <summary>The channel takes it away.</summary>
    public void onCallNativeClose()
    {
        Root.Active = false;
        infoNative();
    }

    [Callable]
    public void clickNativeCloseBg()
    {
        Log.Info("点击关闭");
        if (AdCloseIconBtn)
            clickNativeBtn();
    }

    [Callable]
    public void clickNativeTextGroup()
    {
        Log.Info("点击文字");
        if (AdTextGroupBtn)
            clickNativeBtn();
    }

    protected override void Started()
    {
        CanvasScale.Fit(Object.Get<Sheet>()!);
        Root.Active = false;
    }

    protected void Appear(WUMNaviteAdItem item)
    {
        Root.Active = true;
        adId = item.adId ?? "";
        ClientIdeSystem.Control(Reports + "reportAdShow", adId);
    }

    protected void Apply(WUMADConfig config, Widget closeField)
    {
        (AdTextGroupBtn, AdCloseIconBtn) = (config.isTextBtn, config.closeBgBtn);
        var area = closeField.Area;
        (area.Size, area.Position) = (new Vector2(config.closeBtnWidth, config.closeBtnHeight), new Vector2(config.closePosX, -config.closePosY));
        closeField.Color = config.isTest ? testField : testField.WithAlpha(0);
    }

    /// <summary>Shows its pictures. False: without them it is no advert.</summary>
    /// <param name="item">The advert.</param>
    /// <param name="parts">By layout: what is shown, and the pictures in it.</param>
    protected bool TryLayOut(WUMNaviteAdItem item, IReadOnlyDictionary<AdLayout, (SceneObject Group, IReadOnlyList<PictureWidget> Pictures)> parts)
    {
        var layout = AdLayouts.Of(item.creativeType);
        if (layout == AdLayout.TextOnly)
            return true;

        if (layout == AdLayout.Three ? item.imgUrlList is not { Count: > 0 } : layout != AdLayout.Small && item.FirstPicture == "")
            return false;

        var (group, pictures) = parts[layout];
        foreach (var (picture, address) in pictures.Zip(item.imgUrlList ?? []))
            DonwoladPic(address ?? "", picture);

        group.Active = true;
        return true;
    }

    /// <summary>It appears as soon as it is there; when it cannot be had, the place stays empty.</summary>
    protected void DonwoladPic(string path, PictureWidget image)
    {
        if (path != "")
            RunTask(Fetch(path, image));
    }

    private IEnumerator<Wait> Fetch(string path, PictureWidget image)
    {
        Log.Info($"开始加载图片{path}请求中");
        int advert = adverts;
        var call = Web.Send(new WebRequest(path) { SizeLimit = MostBytes });
        yield return call;
        if (call.Error == null && call.Result is { Status: 200 } answer && Picture.Decode(answer.Body) is { } picture)
        {
            Log.Info("图片加载完成");
            if (advert == adverts)
            {
                fetched.Add(picture);
                image.Picture = picture;
            }
            else
            {
                World.Destroy(picture);
            }
        }
        else
        {
            Log.Info($"{call.Error?.Message ?? $"{call.Result?.Status}"}-----------------");
        }
    }

    private void Report(string name)
    {
        if (adId != "")
            ClientIdeSystem.Control(Reports + name, adId);
    }
}
