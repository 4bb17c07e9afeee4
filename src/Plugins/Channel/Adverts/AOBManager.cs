using System.Text.Json;

namespace Kerbline.Plugins.Channel;

/// <summary>Hears how an advert that can be played has ended.</summary>
public sealed class AOBManager : Behaviour
{
    /// <summary>Whether its end was reached, and whether the player went to the store from there.</summary>
    public event Action<bool, bool>? AOBSuccessEvent;

    [Callable]
    public void AOBSuccess(string args)
    {
        try
        {
            var end = ChannelRecord.Read(args == "" ? "{}" : args);
            AOBSuccessEvent?.Invoke(end.Flag("reachedEnd", true), end.Flag("visitedStore", false));
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Log.WarningFormat("The end of an advert cannot be read: {0}", error.Message);
        }
    }
}
