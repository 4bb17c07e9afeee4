using Kerbline.Content.Screens.Together;
using Kerbline.Engine.Hosting;
using PM;
using Velmorin.Networking;
using Velmorin.Networking.LAN;
using Velmorin.Networking.Messages;
using VirovovIror;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Matches;

/// <summary>A match in the own network whose guest has waited for its start, and whose host goes home in the middle of an event.</summary>
public sealed class HostLeaves
{
    [Fact]
    public void TheOthersGetTheirShareAndFindEachOtherAgain()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                NetworkConfiguration.OwnPort = 20000 + Environment.ProcessId % 20000 * 2;
                GameStart.Begin(new StartChoice());
            }
        });
        Assert.True(game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        var host = new Server(4);
        (MultiplayerModule.multiplayerData.multiplayerEventDuration, MultiplayerModule.multiplayerData.multiplayerEventWaitForNext) = (1e7f, 1);
        ConsentManager.instance?.ChangeConsent(ConsentType.multiplayer, true);
        MultiplayerModule.ChooseWeeklyPack();
        MultiplayerCommands.ConnectAsClient();
        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        host.Initialize();
        Step(() => Networking.connectionState == ConnectionStatus.InRoom);
        host.SendMessageToAllClients(CustomMessages.startGame, new StartGame(0));
        Tell(MultiplayerMessageType.LaunchGameScene, GameplaySettings.MissionPack.Value!.PackName);
        Step(() => Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.IsLevelLoadedKey) is true);
        Tell(MultiplayerMessageType.StartGame, null);
        const int trophy = 99002;
        host.SendMessageToAllClients(CustomMessages.networkViewCreate, new NetworkViewCreate("Prefabs/Multiplayer/Trophy", trophy, Vector3.Zero, Quaternion.Identity));
        host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(MultiplayerMessageType.TrophySetPosition, trophy, Vector3.One, 0));
        Step(() => MultiplayerTrophyManager.EventRunning);
        Assert.True(MultiplayerTrophyManager.Instance!.Trophies.Single().IsShown); // it lay there before he had his car
        ComfortPoints.Instance!.currentPoints = 100;
        game.StepSeconds(1);

        host.Disconnect();
        Step(() => Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow) is { IsVisible: true });
        Assert.Equal((1, 1), (MultiplayerModule.Share!.Value.Place, MultiplayerModule.Share.Value.Players));
        var window = (DisconnectedWindow)Core.UI.GetWindow(MultiplayerModule.DisconnectedWindow)!;
        Assert.True(window.wayBack.Object.Active);
        window.ComeBack();
        Step(() => Core.UI.GetWindow(WindowKeys.LobbyWindow2) is { IsVisible: true } && Networking.isMasterClient); // the next host
        Assert.Empty(game.Errors);

        void Tell(int code, string? value) => host.SendMessageToAllClients(CustomMessages.publicMessage, new PublicMessage(code, value, null, null));

        void Step(Func<bool> isDone)
        {
            for (int frame = 0; !isDone(); frame++)
            {
                Assert.True(frame < 6000, $"It never comes: {Core.UI.GetTopHistoryWindow()?.Key}, {Networking.connectionState}. "
                    + string.Join('\n', game.Errors.Select(line => line.Text)));
                host.Poll();
                game.Step();
                System.Threading.Thread.Sleep(1);
            }
        }
    }
}
