namespace Kerbline.Plugins.Channel;

/// <summary>Sends commands to the channel. Only the callback of the latest request of each kind is kept, except for the channel's record.</summary>
public static class ClientIdeSystem
{
    private const string blue = "#005aff", yellow = "#fbff00";

    public static void Control(string name) => Control(name, "", test: false, callback: null);

    public static void Control(string name, int index) => Control(name, $"{index}", test: false, callback: null);

    public static void Control(string name, string parameter) => Control(name, parameter, test: false, callback: null);

    public static void Control(string name, bool test) => Control(name, "", test, callback: null);

    public static void Control(string name, string parameter, bool test) => Control(name, parameter, test, callback: null);

    public static void Control(string name, string parameter, Action<bool>? callback) => Control(name, parameter, test: false, callback);

    /// <param name="name">A word of <see cref="ClientIde"/>.</param>
    /// <param name="parameter">May be empty.</param>
    /// <param name="test">Only a test advert.</param>
    /// <param name="callback">Gets the end of a video; that of other commands is never told.</param>
    public static void Control(string name, string parameter, bool test, Action<bool>? callback)
    {
        string command = test ? ClientIde.Test + name : name;
        Tell(blue, command, parameter);
        if (command is ClientIde.Video or ClientIde.TestVideo)
            ClientIdeMessage.Instance?.Action = callback;

        ChannelActivity.Call(command, parameter);
    }

    public static void Control(string name, Action<string> callback)
    {
        Tell(yellow, name, "隐私政策内容");
        ClientIdeMessage.Instance?.ActionString = callback;
        ChannelActivity.Call(name, "");
    }

    public static void Control(string name, Action<List<string>> callback)
    {
        Tell(yellow, name, "");
        ClientIdeMessage.Instance?.ActionAb = callback;
        ChannelActivity.Call(name, "");
    }

    public static void Control(string name, Action<ChannelObj> callback) => Control(name, "", callback);

    public static void Control(string name, string parameter, Action<ChannelObj> callback)
    {
        Tell(yellow, name, parameter);
        ClientIdeMessage.Instance?.ActionCh.Enqueue(callback);
        ChannelActivity.Call(name, parameter);
    }

    private static void Tell(string color, string name, string parameter) =>
        Log.Info($"<color={color}> ============== Cell: {name} , parame: {parameter} ============ </color>");
}
