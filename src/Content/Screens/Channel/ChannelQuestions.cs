using Kerbline.Plugins.Channel;
using Velmorin.Events;
using VirovovIror.Multiplayer;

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

    /// <summary>Never in a match, which does not wait for whoever reads.</summary>
    public override void showTig()
    {
        if (MultiplayerModule.useMultiplayer)
            return;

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
