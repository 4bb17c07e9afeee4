using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>Hears the channel's answers, from the first scene to the last. Each answers the request of its kind, once.</summary>
public sealed class ClientIdeMessage : Behaviour
{
    /// <summary>Of its object; the channel knows it by this.</summary>
    public const string ObjectName = nameof(ClientIdeMessage);

    public static ClientIdeMessage? Instance => live.Value.Alive();

    /// <summary>Gets the end of the latest video.</summary>
    public Action<bool>? Action { get; set; }

    /// <summary>Who waits for the channel's record, the first one first.</summary>
    public Queue<Action<ChannelObj>> ActionCh { get; } = [];

    /// <summary>Gets the text about privacy.</summary>
    public Action<string>? ActionString { get; set; }

    /// <summary>Gets the paths of the packs.</summary>
    public Action<List<string>>? ActionAb { get; set; }

    public Channel initChannel { get; private set; } = Channel.Null;

    public string mail { get; private set; } = "";

    public bool showMail { get; private set; }

    public bool moreGames { get; private set; }

    public bool ysclBtn { get; private set; }

    public bool showAdIcon { get; private set; }

    public bool showLogout { get; private set; }

    public bool showExit { get; private set; }

    public Platform platform { get; private set; } = Platform.Null;

    /// <summary>A video was seen.</summary>
    [Callable]
    public void callMsg(string text)
    {
        Log.Info("接收成功");
        if (text != "")
            End(true);
    }

    [Callable]
    public void callFail(string text)
    {
        Log.Info($"err：{text}");
        End(false);
    }

    /// <param name="text">The channel's record; empty: the former one holds. A damaged one answers nobody.</param>
    [Callable]
    public void callChannel(string text)
    {
        if (text == "")
            Log.Info("使用默认参数");
        else if (!TryRead(text))
            return;

        if (ActionCh.TryDequeue(out var waiting))
            waiting(new ChannelObj(initChannel, platform, mail, moreGames, ysclBtn, showMail, showAdIcon, showLogout, showExit));
    }

    [Callable]
    public void callYSVal(string text)
    {
        if (text == "")
            Log.Info("没有接收到参数");

        var waiting = ActionString;
        ActionString = null;
        waiting?.Invoke(text);
    }

    [Callable]
    public void callAbPath(List<string> paths)
    {
        var waiting = ActionAb;
        ActionAb = null;
        waiting?.Invoke(paths);
    }

    [Callable]
    public void abMask(string text) => World.Find<JADMask>(inactiveToo: true)?.Show(text);

    [Callable]
    public void callAcceptOperate(string type) => World.Find<JOperateFunction>()?.AcceptOperate(type);

    [Callable]
    public void callNaviteData(string text)
    {
        Log.Info("接受到调用命令================>");
        if (Parse(text, "原生加载失败") is not { } advert)
            return;

        if (ADCanvasInfo.Instance is { } canvas)
            canvas.showNativeAD(advert);
        else
            Log.Info("请添加广告预制体");
    }

    [Callable]
    public void hideNavite()
    {
        if (ADCanvasInfo.Instance is { } canvas)
            canvas.onCallNativeClose();
        else
            Log.Info("请添加广告预制体");
    }

    [Callable]
    public void callIconNaviteData(string text)
    {
        if (Parse(text, "原生ICON加载失败") is not { } advert)
            return;

        if (ADCanvasIconInfo.Instance is { } canvas)
            canvas.showNativeAD(advert);
        else
            Log.Info("请添加广告预制体");
    }

    [Callable]
    public void IconSetActive(string text) => ADCanvasIconInfo.Instance?.setIconShow(text == "true");

    [Callable]
    public void hideIconNavite()
    {
        if (ADCanvasIconInfo.Instance is { } canvas)
            canvas.onCallNativeClose();
        else
            Log.Info("请添加ICON广告预制体");
    }

    protected override void Created()
    {
        if (Instance != null)
        {
            Log.Info("销毁自身");
            World.Destroy(Object);
            return;
        }

        Log.Info("赋值自身instance");
        live.Value = this;
        World.KeepAcrossLoads(Object);
        ClientIdeSystem.Control(ClientIde.Ready);
    }

    private void End(bool isSeen)
    {
        var waiting = Action;
        Action = null;
        waiting?.Invoke(isSeen);
    }

    /// <summary>What stands before a mistake holds.</summary>
    private bool TryRead(string text)
    {
        try
        {
            var record = ChannelRecord.Read(text);
            initChannel = record.Name<Channel>("channelName", Channel.Null);
            mail = record.Text("mail", "");
            moreGames = record.Flag("moreGames", false);
            ysclBtn = record.Flag("ysclBtn", false);
            showMail = record.Flag("showMail", false);
            showAdIcon = record.Flag("showAdIcon", false);
            showExit = record.Flag("showExit", false);
            showLogout = record.Flag("showLogout", false);
            platform = record.Name<Platform>("platform", Platform.Null);
            return true;
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Log.WarningFormat("The channel's record cannot be read: {0}", error.Message);
            return false;
        }
    }

    private static WUMNaviteAdData? Parse(string text, string complaint)
    {
        try
        {
            if (JsonSerializer.Deserialize<WUMNaviteAdData>(text, WUMNaviteAdData.Format) is { } advert)
                return advert;

            Log.Info(complaint);
        }
        catch (JsonException error)
        {
            Log.WarningFormat("{0}: {1}", complaint, error.Message);
        }

        return null;
    }

    private static readonly PerRun<ClientIdeMessage?> live = new();
}
