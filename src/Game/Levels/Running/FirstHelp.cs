using PluginAgents;
using Velmorin.UI;
using VirovovIror.UI;

namespace VirovovIror.Gameplay;

/// <summary>Shows the help once in a player's life; the level rests until it is closed, the sound plays on.</summary>
internal sealed class FirstHelp(GameManager level)
{
    private const int seen = 1;

    public void Show()
    {
        string key = nameof(PrefNamesInt.WasHelpOpened);
        if (RemotePrefsAgent.GetInt(key) != 0 || Core.UI.GetWindow(WindowKeys.Help) is not { } help)
            return;

        help.Hidden += GoOn;
        help.Show();
        level.PauseLevel(true, false);
        RemotePrefsAgent.SetInt(key, seen);

        void GoOn()
        {
            help.Hidden -= GoOn;
            if (level.IsAlive)
                level.PauseLevel(false, false);
        }
    }
}
