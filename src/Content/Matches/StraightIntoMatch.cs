using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror.Multiplayer;
using VirovovIror.States;

namespace Kerbline.Content.Matches;

/// <summary>What a player does in menu and lobby, done for him: for developers and measurements.</summary>
internal static class StraightIntoMatch
{
    /// <summary>Seconds.</summary>
    private const float shadowDelay = 4;

    public static void Begin(bool withShadow)
    {
        if (withShadow)
            RoomSeats.Take = () => new RoomWithShadow(shadowDelay);

        Core.BehaviourHost.StartTask(Go());
    }

    private static IEnumerator<Wait> Go()
    {
        yield return Wait.Until(() => !Core.States.IsSwitchingState && Core.States.Active?.Key == StateKeys.Menu);
        if (!MultiplayerModule.ChooseWeeklyPack())
            yield break;

        MultiplayerCommands.ConnectToPhoton();
        yield return Wait.Until(() => Networking.connectionState is ConnectionStatus.InRoom or ConnectionStatus.InGame);
        MultiplayerCommands.JoinGame();
    }
}
