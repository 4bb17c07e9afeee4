using Velmorin.Networking;
using Velmorin.Networking.LAN;

namespace VirovovIror.Multiplayer;

/// <content>
/// In the own network nobody can join a running match. Whoever comes late, or comes back, waits in the car park; then all begin anew
/// with him.
/// </content>
public partial class MultiplayerModule
{
    /// <summary>Of the room: in how many seconds all begin anew; 0 while nobody waits.</summary>
    public const string NextStartKey = "#NextStart";

    /// <summary>Seconds in which everybody can read it before.</summary>
    private const float notice = 10;

    /// <summary>Not the player has ended this drive: it begins anew, or the connection was lost. What he has borrowed for it is still his.</summary>
    internal static bool KeepsCar => State.keepsCar;

    public static int UntilNextStart => Networking.GetRoomProperty(NextStartKey) as int? ?? 0;

    /// <summary>Somebody who has come since the match began; null when nobody waits.</summary>
    public static IPlayer? Waiting => Networking.players.FirstOrDefault(player => player.GetPlayerProperty(PlayerSpawnIndexKey) == null);

    /// <summary>Whoever drives already builds all anew: the things on the road belong to everybody.</summary>
    private static void BeginWithAll()
    {
        if (!State.gameStarted)
        {
            LoadLevel();
            return;
        }

        (State.gameStarted, State.keepsCar) = (false, true);
        MultiplayerTrophyManager.Instance?.Stop();
        Action reload = () => Core.States.ReloadCurrentState();
        Core.UI.DefinedWindows.LoadingWindow.Show(reload, reload);
    }

    /// <summary>For the host, as long as he drives: soon when he is alone on the road, else with the next event.</summary>
    private static IEnumerator<Wait> TakeCompanyAlong()
    {
        float start = 0;
        while (State.gameStarted)
        {
            yield return Wait.RealSeconds(1);
            if (Waiting == null)
            {
                if (UntilNextStart > 0)
                    Networking.SetRoomProperty(NextStartKey, 0);

                continue;
            }

            float now = Networking.timestamp, soonest = now + notice;
            if (Networking.players.Count(player => Has(player, PlayerStartedKey)) > 1)
                soonest = Math.Max(soonest, now + MultiplayerTrophyManager.UntilNextEvent(now));

            start = UntilNextStart > 0 ? Math.Min(start, soonest) : soonest;
            Networking.SetRoomProperty(NextStartKey, Math.Max(0, (int)MathF.Ceiling(start - now)));
            if (now < start)
                continue;

            foreach (var player in Networking.players)
            {
                player.SetPlayerProperty(PlayerStartedKey, false);
                player.SetPlayerProperty(IsLevelLoadedKey, false);
            }

            PlayGame();
            yield break;
        }
    }
}
