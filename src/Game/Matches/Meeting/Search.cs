using Kerbline.Contracts;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>
/// One search for an opponent, and later whoever was found. Another one takes its place: then nobody hears what was still on its way for this one.
/// </summary>
internal sealed class Search
{
    private const float pauseWithoutService = 2; // seconds

    private Request? question;

    /// <summary>The one pause before the next question.</summary>
    private FrameTask? pause;

    /// <summary>Level id of the stake.</summary>
    public string? LevelId { get; init; }

    public string? EloCategory { get; init; }

    public MatchmakingManager.State State { get; set; } = MatchmakingManager.State.RoundFinished;

    /// <summary>Null: nobody was found yet.</summary>
    public GameConnectionData? Game { get; set; }

    /// <summary>See <see cref="MatchmakingManager.opponentDrawn"/>.</summary>
    public bool IsDrawn { get; set; }

    /// <summary>The same opponent as before.</summary>
    public bool IsRematch { get; set; }

    /// <summary>See <see cref="MatchmakingManager.isServiceAway"/>.</summary>
    public bool IsServiceAway { get; set; }

    /// <summary>Anybody will do, and nobody was found yet.</summary>
    public bool IsRandom => State == MatchmakingManager.State.Drawing && Game == null;

    public string Category => MatchmakingManager.CreateCategoryString(LevelId ?? "", BettingManager.gameMode);

    private static bool WantsPartner =>
        MatchmakingManager.forceBot || BettingManager.forceBot || MatchmakingManager.ForceBotForSelectedCategory();

    public void Begin()
    {
        if (WantsPartner)
            AskLater(Betting.config.forcedBotWaitingTime, force: true);
        else
            Ask(force: false);
    }

    /// <param name="force">Not the first question of this search.</param>
    public void Ask(bool force)
    {
        Stop();
        string? elo = force ? EloCategory : null;
        var request = MatchmakingManager.leagueType switch
        {
            LeagueType.Standard when Betting.config.isLevellingEnabled =>
                OBRINRequests.GetLeagueRandomConnection(HandleAnswer, force, Category, elo, WantsPartner),
            LeagueType.Standard => OBRINRequests.GetRandomConnection(HandleAnswer, force, Category, elo, WantsPartner),
            LeagueType.Thornvale =>
                OBRINRequests.GetThornvaleRandomConnection(HandleAnswer, force, MatchmakingManager.deckId, Category, elo, WantsPartner),
            _ => OBRINRequests.GetDartsRandomConnection(
                HandleAnswer, force, Category, elo, MatchmakingManager.leagueType == LeagueType.DartsNoLeague, MatchmakingManager.noHighscore, WantsPartner),
        };
        request.RequestFailed += () => HandleRequestFailed(request, force);
        question = request;
        Client.Instance!.requestQueue.Add(request);
    }

    /// <summary>No question is asked later, and nobody hears the answer to the last one.</summary>
    public void Stop()
    {
        question?.Cancel();
        pause?.Stop();
    }

    private void AskLater(float seconds, bool force) => pause = Core.BehaviourHost.StartTask(AskAfter(seconds, force));

    private IEnumerator<Wait> AskAfter(float seconds, bool force)
    {
        yield return Wait.RealSeconds(seconds);
        Ask(force);
    }

    private void HandleAnswer(GameConnectionData data)
    {
        MatchmakingManager.isServiceAway = false;
        Client.SetStatus(UserStatus.Waiting, Category); // a new session may have begun meanwhile and know nothing of the search
        switch (data.state)
        {
            case ConnectionState.Wait:
                AskLater(Betting.config.waitingForOpponentTimeOut, force: true);
                break;
            case ConnectionState.Play:
                Matchmaking.Instance!.SetPendingRandomInvitation(data, waitForConfirm: true);
                break;
            case ConnectionState.Bot:
                MatchmakingManager.Establish(data);
                break;
        }
    }

    /// <summary>A service that has just gone may come back, so it is asked once more before the game makes a partner of its own.</summary>
    private void HandleRequestFailed(Request request, bool force)
    {
        if (request.Refusal == Refusal.TooOften || request.Refusal == null && !IsServiceAway)
        {
            MatchmakingManager.isServiceAway = true;
            AskLater(pauseWithoutService, force);
        }
        else if (Betting.config.isMatchmakingBotWithNoInternetEnabled)
            MatchmakingManager.Establish(MakePartner());
        else
            MatchmakingManager.HandleDuelFailed();
    }

    private GameConnectionData MakePartner()
    {
        const int numbers = 999, easier = -1, harder = 4; // levels round the player's own
        int level = Betting.config.isLevellingEnabled
            ? Math.Max(1, LevellingManager.level + Chance.Game.Range(easier, harder)) : 1;
        var faces = MultiplayerState.avatarsForBots;
        bool hasPicture = Chance.Game.Range(0, 100) < Betting.config.botFbAvatarProbability * 100 && faces.Count > 0;
        int number = Chance.Game.Range(0, hasPicture ? faces.Count : numbers);
        string name = hasPicture ? faces[number].name : Betting.config.dontUseFakeBotNames ? OBRINUtil.CreateGuestName() : NameGenerator.GetName();
        string id = hasPicture ? $"{GameConnectionData.FakeBotPrefix}&{number}" : $"{GameConnectionData.BotPrefix}{number}";
        var partner = new PlayerData(id, name, level, new UserData()) { isPracticePartner = true };
        return new GameConnectionData(
            ConnectionState.Bot, null, partner.id, name, Category, null, OBRINRequests.playerID, partner);
    }
}
