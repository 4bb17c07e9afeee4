namespace Kerbline.Plugins.Channel;

/// <summary>The older way to the channel; a few places of the game still take it. Its answers go to <see cref="AdAndroidMessage"/>.</summary>
public static class AdvertisingSystem
{
    public static void Control(string name) => Control(name, "", test: false, callback: null);

    public static void Control(string name, string parameter) => Control(name, parameter, test: false, callback: null);

    public static void Control(string name, string parameter, bool test) => Control(name, parameter, test, callback: null);

    public static void Control(string name, string parameter, Action<bool>? callback) => Control(name, parameter, test: false, callback);

    /// <param name="name">A word of <see cref="AD"/>.</param>
    /// <param name="parameter">May be empty.</param>
    /// <param name="test">Only a test advert.</param>
    /// <param name="callback">Gets the end of a video.</param>
    public static void Control(string name, string parameter, bool test, Action<bool>? callback)
    {
        string command = test ? ClientIde.Test + name : name;
        Log.Info($"============== Cell: {command}parame: {parameter} ============");
        if (command == AD.Video || command == AD.TestVideo)
            AdAndroidMessage.Instance?.Action = callback;

        ChannelActivity.Call(command, parameter);
    }
}
