namespace OBRIN;

/// <summary>
/// Finds an opponent: asks the service again and again, invites friends, takes a practice partner when nobody comes. There is no
/// other search: the window that shows it is the <see cref="MatchmakingHandler"/>. Without one, events of
/// <see cref="Matchmaking"/> only lead to the window that asks whether the player accepts.
/// </summary>
public static class MatchmakingManager
{
    public enum State
    {
        Drawing = 0,
        WaitingForFriend = 1,
        RoundFinished = 2,
    }

    /// <summary>Set when its window shows, null again when it hides.</summary>
    public static IMatchmakingHandler? MatchmakingHandler { get => handler.Value; set => handler.Value = value; }

    public static State currentState { get => state.Value; private set => state.Value = value; }

    /// <summary>The present duel's; null: there is none.</summary>
    public static GameConnectionData? currentGame { get => game.Value; private set => game.Value = value; }

    /// <summary>The handler has shown who was found: leaving the window no longer cancels.</summary>
    public static bool opponentDrawn { get => drawn.Value; set => drawn.Value = value; }

    /// <summary>Once for each run of the program.</summary>
    public static void Initialize()
    {
    }

    public static void DrawRandomOpponent(StakeLevel level) => DrawRandomOpponent(level.levelId, null);

    public static void DrawRandomOpponent(string category, string? eloCategory) => throw new NotImplementedException();

    public static void SendInvitationToFriend(Friend friend, string category) => throw new NotImplementedException();

    /// <summary>Gives up a search whose opponent was not shown yet.</summary>
    public static void StopDrawing() => throw new NotImplementedException();

    public static void CancelBattle() => throw new NotImplementedException();

    /// <summary>Both are ready: hands over to <see cref="Betting.OnMatchmakingDone"/>.</summary>
    public static void PlayWithOpponent(GameConnectionData data) => throw new NotImplementedException();

    /// <summary>The duel is over, invitations may come again.</summary>
    public static void ReportResult() => throw new NotImplementedException();

    public static void SendMessage(DirectMessageType messageType, string messageId) => throw new NotImplementedException();

    /// <summary>Level, way to play and version of the game in one text; what is empty is left out.</summary>
    public static string CreateCategoryString(string levelId, string? gameMode)
    {
        string version = Betting.config.gameVersion, end = version == "" ? "" : "__" + version;
        return string.IsNullOrEmpty(gameMode) ? version == "" ? levelId : "__" + levelId + end : gameMode + "__" + levelId + end;
    }

    private static readonly PerRun<IMatchmakingHandler?> handler = new();
    private static readonly PerRun<State> state = new();
    private static readonly PerRun<GameConnectionData?> game = new();
    private static readonly PerRun<bool> drawn = new();
}

public enum DirectMessageType
{
    Text = 0,
    Emoticon = 1,
}
