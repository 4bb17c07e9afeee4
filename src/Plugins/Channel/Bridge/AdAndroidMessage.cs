using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>Hears what the channel answers on the older bridge.</summary>
public sealed class AdAndroidMessage : Behaviour
{
    /// <summary>Of its object; the channel knows it by this.</summary>
    public const string ObjectName = "AndroidObject";

    public static AdAndroidMessage? Instance => live.Value.Alive();

    /// <summary>Gets the end of the latest video.</summary>
    public Action<bool>? Action { get; set; }

    public Channel initChannel { get; private set; } = Channel.vivo;

    public string mail { get; private set; } = "";

    public bool moreGames { get; private set; }

    public bool yscl { get; private set; }

    /// <summary>A video was seen.</summary>
    /// <param name="text">What it was for.</param>
    [Callable]
    public void callMsg(string text)
    {
        Log.Info("接收成功");
        if (text == "")
            return;

        End(true);
        if (text == ChannelVideo.ForCountdown)
            ChannelVideo.DropCountdown();
        else if (text == ChannelVideo.Pack)
            ChannelVideo.GivePack();
    }

    [Callable]
    public void callFail(string text)
    {
        Log.Info($"err：{text}");
        End(false);
    }

    /// <summary>All four values must be there; what stands before a mistake holds.</summary>
    [Callable]
    public void callChannel(string text)
    {
        Log.Info(" callChannel 接收成功");
        try
        {
            var record = ChannelRecord.Read(text);
            initChannel = record.Name<Channel>("channelName");
            mail = record.Text("mail");
            moreGames = record.Flag("moreGames");
            yscl = record.Flag("yscl");
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Log.WarningFormat("The channel's record cannot be read: {0}", error.Message);
        }
    }

    /// <summary>Forgets coins that an older version kept apart and that were never moved over.</summary>
    [Callable]
    public void resetall() => Prefs.Set(ChannelVideo.CoinsKey, 0);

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
    }

    private void End(bool isSeen)
    {
        var waiting = Action;
        Action = null;
        waiting?.Invoke(isSeen);
    }

    private static readonly PerRun<AdAndroidMessage?> live = new();
}
