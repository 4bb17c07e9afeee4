using Kerbline.Contracts;
using PluginAgents.TarvoAsyncMultiplayer;

namespace OBRIN;

/// <summary>Two who drive at the same time see each other through the service, a few seconds late.</summary>
internal static class LiveDrive
{
    /// <summary>Seconds between two reports. The other car comes a little later still, so that it never has to wait for the next one.</summary>
    private const float interval = 3, delay = 5;

    /// <param name="entry">Of the duel.</param>
    /// <param name="isOver">The player has arrived.</param>
    public static IEnumerator<Wait> Follow(string entry, Func<bool> isOver)
    {
        string? shown = null;
        while (!isOver())
        {
            yield return Wait.RealSeconds(interval);
            if (isOver() || TarvoAsyncMultiplayerManager.GetRunSoFar() is not { } run)
                continue;

            string? link = null;
            yield return Client.Instance!.requestQueue.Ask(OBRINRequests.SetBattleData(answer => link = answer.opponentRun, entry, run));
            if (link == null || link == shown)
                continue;

            shown = link;
            GhostCache.GetGhost(link, (ghost, _) => TarvoAsyncMultiplayerManager.ShowOpponent(Run.Read(ghost.data)!, delay));
        }
    }
}
