using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.LAN;

namespace VirovovIror.Multiplayer;

/// <content>Into the own network, for players who do not care who of them is the host.</content>
public partial class MultiplayerModule
{
    /// <summary>This player still listens for a host, and is one himself when he hears none.</summary>
    public static bool MayBecomeHost => State.search is { IsDone: false, WasStopped: false };

    /// <summary>
    /// The same way as last time. In the own network the last host may have gone. At the game's own service nobody else plays, so the own network
    /// is also the way of those who have no other service.
    /// </summary>
    public static void ConnectAgain()
    {
        if (connectionType == ConnectionType.Wifi || ServiceAddress.IsOwn)
            ConnectNearby();
        else
            Connect();
    }

    /// <summary>To the first host who is heard. When nobody is there, others come to this one.</summary>
    public static void ConnectNearby()
    {
        (connectionType, beServer) = (ConnectionType.Wifi, false);
        Connect();
        State.search?.Stop();
        State.search = Core.BehaviourHost.StartTask(HostWhenAlone());
    }

    /// <summary>
    /// Two who look at the same moment do not wait equally long: so one of them hears the other. If both have become hosts all the same, one who
    /// is still alone looks again.
    /// </summary>
    private static IEnumerator<Wait> HostWhenAlone()
    {
        const float shortest = 1.5f, longest = 4; // real seconds; a host calls once in each
        var refusers = new HashSet<string>(); // they would do so again, until they have a place
        while (true)
        {
            yield return Wait.RealSeconds(Chance.Looks.Range(shortest, longest));
            yield return Wait.Until(() => Networking.connectionState != ConnectionStatus.InLobby || NetworkConnector.client is { currentConnectedServer: null });
            if (Networking.connectionState != ConnectionStatus.InLobby)
                yield break; // he has found somebody, or does not want to wait

            if (NetworkConnector.client?.RefusedBy is { } refuser)
                refusers.Add(refuser);

            Networking.Disconect("Nobody is near", isSilent: true);
            beServer = true;
            Connect();
            if (!IsConnected())
            {
                beServer = false; // another game on this computer was faster
                Connect();
                yield break;
            }

            yield return Wait.Until(() => !IsWaitingAlone || NetworkConnector.currentEntity is Server host && host.HearsAnother(refusers));
            if (!IsWaitingAlone)
                yield break;

            Networking.Disconect("Somebody else is the host", isSilent: true);
            ForgetRoom();
            beServer = false;
            Connect();
        }
    }

    /// <summary>A host to whom nobody has come, and who has not driven off.</summary>
    private static bool IsWaitingAlone => Networking.isMasterClient && Networking.players.Length == 1 && Networking.GetRoomProperty(StartTimeKey) == null;
}
