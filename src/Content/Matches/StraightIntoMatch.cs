using PM;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace Kerbline.Content.Matches;

/// <summary>
/// What a player does in menu and lobby, done for him: for developers and measurements. Alone, unless he has named a service where
/// others play.
/// </summary>
internal static class StraightIntoMatch
{
    /// <summary>Seconds; the second one in real time, for the one who begins.</summary>
    private const float shadowDelay = 4, patience = 10;

    public static void Begin(StartChoice choice)
    {
        if (choice.Shadow)
            RoomSeats.Take = () => new RoomWithShadow(shadowDelay);
        else if (choice.Company == 0)
            RoomSeats.Take = () => new RoomForOne();

        Core.BehaviourHost.StartTask(Go(choice.Shadow ? 0 : choice.Company));
    }

    private static IEnumerator<Wait> Go(int company)
    {
        yield return Wait.Until(() => !Core.States.IsSwitchingState && Core.States.Active?.Key == StateKeys.Menu);
        yield return Wait.Until(static () => PMProvidersManager.MayDrive);
        if (company > 0) // the service says which week it is, and only players of the same week meet
            yield return Wait.Until(() => ServiceAddress.Current != null && MultiplayerModule.IsOBRINInitialized());

        if (!MultiplayerModule.ChooseWeeklyPack())
            yield break;

        MultiplayerCommands.ConnectToPhoton();
        yield return Wait.Until(() => Networking.connectionState is ConnectionStatus.InRoom or ConnectionStatus.InGame
            && Networking.players.Length >= company);
        // One begins, like in a lobby; the others follow him, unless he does nothing.
        double end = Clock.RealNow + patience;
        yield return Wait.Until(() => Networking.isMasterClient || MultiplayerModule.IsMatchRunning || Clock.RealNow > end);
        MultiplayerCommands.JoinGame();
    }
}
