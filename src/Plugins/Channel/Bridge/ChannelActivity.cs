using Kerbline.Plugins.Outside;

namespace Kerbline.Plugins.Channel;

/// <summary>The channel's own program beside the game. It answers with messages, never inside a call.</summary>
internal static class ChannelActivity
{
    /// <summary>A command that it does not know, or fails at, is dropped: whoever sent it goes on.</summary>
    public static void Call(string name, string parameter)
    {
        try
        {
            ForeignClasses.Make(ChannelPhone.ClassName)?.Call(name, parameter);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.WarningFormat("The channel does not do '{0}': {1}", name, error.Message);
        }
    }
}
