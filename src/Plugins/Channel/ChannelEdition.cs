using PM;

namespace Kerbline.Plugins.Channel;

/// <summary>The edition for app stores. So far it differs from the usual one only by its configuration document.</summary>
public static class ChannelEdition
{
    /// <summary>On the command line, and of its document.</summary>
    public const string Name = "channel";

    public static bool IsOn => OutsideChoice.Current.Edition == Name;

    /// <summary>Its own pages before the game starts.</summary>
    /// <param name="goOn">Starts the game. Called once, or never when the player leaves.</param>
    public static void Open(Action goOn) => goOn();
}
