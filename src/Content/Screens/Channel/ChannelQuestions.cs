using Kerbline.Plugins.Channel;
using Velmorin.Events;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Asks before the player leaves this edition, and has a word for whoever drives badly.</summary>
public sealed class ChannelQuestions : quitViewEvent
{
    public const string QuitKey = "ChannelQuit", TipKey = "ChannelTip";

    /// <summary>Saves before it tells the player that all is saved.</summary>
    public override void showQuit()
    {
        Core.Data.SaveAll();
        AdShow.AdCom();
        Core.UI.ShowWindow(QuitKey);
    }

    public override void showTig()
    {
        Core.UI.ShowWindow(TipKey);
        AdShow.AdCom();
    }

    [EventMethod]
    public static void hideQuit()
    {
        AdShow.AdHome();
        Core.UI.HideWindow(QuitKey);
    }

    /// <summary>The channel ends the program.</summary>
    [EventMethod]
    public static void QuitOk()
    {
        Core.UI.HideWindow(QuitKey);
        AdShow.AdQuit();
    }
}
