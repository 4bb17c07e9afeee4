using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using OBRIN;
using VirovovIror.States;

namespace Kerbline.Content.Tests.Matches;

/// <summary>The game in its menu with a service, and a player who has coins and looks for opponents. He hears what their window would.</summary>
internal sealed class DuelRun : IMatchmakingHandler, IDisposable
{
    public const string Stake = "1";
    public const int Purse = 1000;

    public DuelRun(bool pictures = false, bool isTrial = false)
    {
        Game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { IsTrial = isTrial }) }, pictures) { FrameTime = 1 / 30f };
        Assert.True(Game.StepUntil(() => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }));
        Service = new LocalService();
        LocalService.Announce();
        Assert.True(Game.StepUntil(() => MultiplayerState.isInitialized, limit: 10));
        Core.Store.SetCurrencyCount(Purse);
        MatchmakingManager.MatchmakingHandler = this;
    }

    public HeadlessHost Game { get; }

    public LocalService Service { get; }

    public GameConnectionData? Found { get; private set; }

    /// <summary>Everything else that was heard.</summary>
    public List<string> Heard { get; } = [];

    public static long Coins => Core.Store.GetCurrencyCount();

    public static void Search() => MatchmakingManager.DrawRandomOpponent(Stake, null);

    /// <summary>What the service has for a player.</summary>
    /// <param name="isRead">From now on.</param>
    public Message[] MessagesOf(string player, bool isRead = true)
    {
        var messages = Service.Ask(player, MatchRoads.Messages, new MessagesQuestion()).messages;
        if (isRead)
            Service.Ask(player, MatchRoads.Messages, new MessagesQuestion { seen = [.. messages.Select(message => message.id)] });

        return messages;
    }

    /// <summary>Another player answers a message.</summary>
    public void Send(string player, MessageKind kind, GameConnectionData data, bool result = true) => Service.Ask(
        player, MatchRoads.Send, new Message { kind = kind, receiver = OBRINRequests.playerID, connection = data, result = result });

    public void Dispose()
    {
        Game.Dispose();
        Service.Dispose();
    }

    void IMatchmakingHandler.OnConnectionEstablished(GameConnectionData data) => Found = data;

    void IMatchmakingHandler.OnImageMessageReceived(int imageId) => Heard.Add($"image {imageId}");

    void IMatchmakingHandler.OnTextMessageReceived(string? text) => Heard.Add($"text {text}");

    void IMatchmakingHandler.OnOpponentLeave() => Heard.Add("left");

    void IMatchmakingHandler.OnRematchInvitationReceived(GameConnectionData data) => Heard.Add("again?");

    void IMatchmakingHandler.OnConnectionFailed() => Heard.Add("failed");

    void IMatchmakingHandler.OnRematchFailed() => Heard.Add("not again");

    void IMatchmakingHandler.OnRematchSucceeded() => Heard.Add("again");

    void IMatchmakingHandler.OnFriendInvitationFailed() => Heard.Add("refused");

    void IMatchmakingHandler.OnOpponentSettingsReceived(string? settings)
    {
    }

    void IMatchmakingHandler.SetOpponentAvatar(Picture? picture)
    {
    }
}
