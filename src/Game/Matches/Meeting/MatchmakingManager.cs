using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>
/// Finds an opponent: asks the service again and again, invites friends, takes a practice partner when nobody comes. When no service
/// answers, a partner comes all the same, for a drive without a stake. There is no other search: the window that shows it is the
/// <see cref="MatchmakingHandler"/>. Without one, events of <see cref="Matchmaking"/> only lead to the window that asks whether the player accepts.
/// </summary>
public static class MatchmakingManager
{
    private const string control = "control", exitGame = "exitGame", acceptWindow = "AcceptInvitationWindow";
    private const float pauseWithoutService = 2; // seconds

    public enum State
    {
        Drawing = 0,
        WaitingForFriend = 1,
        RoundFinished = 2,
    }

    /// <summary>Set when its window shows, null again when it hides.</summary>
    public static IMatchmakingHandler? MatchmakingHandler { get => handler.Value; set => handler.Value = value; }

    /// <summary>Which question for opponents is sent; the game has one kind of duel.</summary>
    public static LeagueType leagueType { get => search.Value.LeagueType; set => search.Value.LeagueType = value; }

    public static int deckId { get => search.Value.DeckId; set => search.Value.DeckId = value; }

    public static bool noHighscore { get => search.Value.NoHighscore; set => search.Value.NoHighscore = value; }

    /// <summary>Only practice partners; the stake and <see cref="BettingManager.forceBot"/> can ask for them, too.</summary>
    public static bool forceBot { get => search.Value.ForceBot; set => search.Value.ForceBot = value; }

    public static State currentState { get => state.Value; private set => state.Value = value; }

    /// <summary>The present duel's; null: there is none.</summary>
    public static GameConnectionData? currentGame { get => game.Value; private set => game.Value = value; }

    /// <summary>The handler has shown who was found: leaving the window no longer cancels.</summary>
    public static bool opponentDrawn { get => drawn.Value; set => drawn.Value = value; }

    /// <summary>Level id of the stake that is being searched for; null: none was chosen.</summary>
    public static string? selectedCategory => search.Value.Category;

    /// <summary>The service did not answer the last question of this search.</summary>
    public static bool isServiceAway
    {
        get => away.Value;
        internal set
        {
            if (away.Value == value)
                return;

            away.Value = value;
            EachHandler.Call(awayChanged.Value);
        }
    }

    public static event Action? ServiceAwayChanged { add => awayChanged.Value += value; remove => awayChanged.Value -= value; }

    public static StakeLevel? selectedLevel => Betting.config.stakeLevels.Find(level => level.levelId == selectedCategory);

    public static bool ForceBotForSelectedCategory() => selectedLevel is { forceBot: true };

    /// <summary>Once for each run of the program.</summary>
    public static void Initialize()
    {
        if (search.Value.IsInitialized)
            return;

        search.Value.IsInitialized = true;
        Matchmaking.InvitationReceived += data => invited.Value = data;
        Matchmaking.InvitationAccepted += _ => Matchmaking.Instance!.ConfirmInvitation();
        Matchmaking.InvitationSucceeded += data =>
        {
            StopWaiting();
            Establish(data);
        };
        Matchmaking.InvitationFailed += _ => HandleInvitationFailed();
        MessageManager.TextMessageReceived += HandleText;
        MessageManager.ImageMessageReceived += (key, _, _, sender) =>
        {
            if (sender == currentGame?.opponentId && int.TryParse(key, out int image))
                MatchmakingHandler?.OnImageMessageReceived(image);
        };
        Matchmaking.OpponentSettingsReceived += (id, _, settings) =>
        {
            if (BettingManager.opponentData?.id == id)
                SetOpponentSettings(settings);
        };
    }

    /// <summary>Somebody wants to drive against the player, who has not read it. The other one takes his question back after a while.</summary>
    public static bool IsInvitationDue => invited.Value is { } data
        && Matchmaking.Instance is { locked: false, currentInvitation: { state: InvitationState.Received } current } && current.data == data;

    /// <summary>Asks the player. Who wants to drive once more does it on the page of the result.</summary>
    public static void ShowInvitation()
    {
        if (!IsInvitationDue)
            return;

        var data = invited.Value!;
        invited.Value = null;
        if (MatchmakingHandler is { } window && currentGame is { } last && last.opponentId == data.opponentId && last.category == data.category)
            window.OnRematchInvitationReceived(data);
        else if (data.rematch && !Betting.config.displayInvitationPopupForRematches)
            Matchmaking.Instance!.CancelInvitation();
        else if (ScreenControl.GetWindow<IAcceptInvitationWindow>() is { } question)
            question.Show(data.senderName ?? "", data.category ?? "");
        else
        {
            Matchmaking.Instance!.CancelInvitation();
            Log.Warning($"cant display invitation from {data.opponentId} , AcceptInvitationWindowControl not available");
        }
    }

    public static void DrawRandomOpponent(StakeLevel level) => DrawRandomOpponent(level.levelId, null);

    public static void DrawRandomOpponent(string category, string? eloCategory)
    {
        SelectCategory(category, eloCategory);
        BettingManager.friendToChallenge = null;
        currentState = State.Drawing;
        StopWaiting();
        Matchmaking.Instance?.Lock();
        Client.SetStatus(UserStatus.Waiting, Category);
        if (WantsPartner)
            search.Value.Waiting = Core.BehaviourHost.StartTask(AskLater(Betting.config.forcedBotWaitingTime, force: true));
        else
            SendConnectionRequest(force: false, Category, null);
    }

    public static void SendInvitationToFriend(Friend friend, string category)
    {
        SelectCategory(category, null);
        BettingManager.friendToChallenge = friend;
        currentState = State.WaitingForFriend;
        search.Value.IsRandom = false;
        Matchmaking.Instance?.Lock();
        Matchmaking.Instance?.SendInvitation(friend.id, Category);
        ShowPicture(new PlayerData(friend.id, friend.name, friend.level, friend.userData) { facebookId = friend.facebookId });
    }

    public static void SendInvitationToFriend(Friend friend, StakeLevel level) => SendInvitationToFriend(friend, level.levelId);

    /// <summary>Gives up a search whose opponent was not shown yet.</summary>
    public static void StopDrawing()
    {
        if (opponentDrawn)
            return;

        if (currentGame is { IsOpponentBot: false } known)
        {
            MessageManager.SendFirebaseTextMessage(known.opponentId, exitGame, control);
            if (known.roomId != null)
                Client.Instance?.requestQueue.Add(OBRINRequests.DeclineBattle(known.roomId)); // he may be on the road by now
        }

        search.Value.IsRandom = false;
        StopWaiting();
        CancelBattle();
    }

    public static void CancelBattle()
    {
        if (Matchmaking.Instance is { } channel)
        {
            // An invitation of somebody else only waits until the player is free.
            if (channel.currentInvitation is { state: not InvitationState.Received })
                channel.CancelInvitation();

            channel.Unlock();
        }

        currentGame = null;
        Client.SetStatus(UserStatus.Active);
    }

    /// <summary>Both are ready: hands over to <see cref="Betting.OnMatchmakingDone"/>.</summary>
    public static void PlayWithOpponent(GameConnectionData data)
    {
        Client.SetStatus(UserStatus.Playing, data.category);
        currentGame = data;
        Betting.OnMatchmakingDone(data.roomId, data.region, data.category, search.Value.IsRematch);
    }

    /// <summary>The duel is over, invitations may come again.</summary>
    public static void ReportResult()
    {
        opponentDrawn = false;
        currentState = State.RoundFinished;
        Client.SetStatus(UserStatus.Active);
        Matchmaking.Instance?.Unlock();
    }

    /// <summary>Its result is shown: both can talk, also when each has driven in his own time.</summary>
    internal static void StayWith(Battle battle)
    {
        if (currentGame?.opponentId == battle.opponent.id)
            return;

        currentGame = new GameConnectionData(
            battle.opponent.isPracticePartner ? ConnectionState.Bot : ConnectionState.Play,
            null, battle.opponent.id, battle.opponent.name, battle.category, null, OBRINRequests.playerID, battle.opponent);
    }

    public static void SendMessage(DirectMessageType messageType, string messageId)
    {
        if (currentGame is not { } data)
            return;

        if (messageType == DirectMessageType.Emoticon)
            MessageManager.SendFirebaseImageMessage(data.opponentId, messageId, null);
        else
            MessageManager.SendFirebaseTextMessage(data.opponentId, messageId, null);
    }

    /// <summary>Level, way to play and version of the game in one text; what is empty is left out.</summary>
    public static string CreateCategoryString(string levelId, string? gameMode)
    {
        string version = Betting.config.gameVersion, end = version == "" ? "" : "__" + version;
        return string.IsNullOrEmpty(gameMode) ? version == "" ? levelId : "__" + levelId + end : gameMode + "__" + levelId + end;
    }

    /// <summary>There was an opponent, but there is no duel.</summary>
    internal static void HandleDuelFailed()
    {
        opponentDrawn = false;
        CancelBattle();
        MatchmakingHandler?.OnConnectionFailed();
    }

    private static string Category => CreateCategoryString(selectedCategory ?? "", BettingManager.gameMode);

    private static bool WantsPartner => forceBot || BettingManager.forceBot || ForceBotForSelectedCategory();

    private static void SelectCategory(string category, string? eloCategory)
    {
        (search.Value.Category, search.Value.EloCategory) = (category, eloCategory);
        opponentDrawn = isServiceAway = false;
        currentGame = null;
        SetOpponentSettings(null);
        BettingManager.currentLevel = selectedLevel;
    }

    private static void SetOpponentSettings(string? settings)
    {
        BettingManager.opponentSettings = settings;
        MatchmakingHandler?.OnOpponentSettingsReceived(settings);
    }

    /// <param name="force">Not the first question of this search.</param>
    private static void SendConnectionRequest(bool force, string category, string? eloCategory)
    {
        var present = search.Value;
        present.IsRandom = true;
        StopWaiting();
        var request = leagueType switch
        {
            LeagueType.Standard when Betting.config.isLevellingEnabled =>
                OBRINRequests.GetLeagueRandomConnection(HandleAnswer, force, category, eloCategory, WantsPartner),
            LeagueType.Standard => OBRINRequests.GetRandomConnection(HandleAnswer, force, category, eloCategory, WantsPartner),
            LeagueType.Thornvale =>
                OBRINRequests.GetThornvaleRandomConnection(HandleAnswer, force, deckId, category, eloCategory, WantsPartner),
            _ => OBRINRequests.GetDartsRandomConnection(
                HandleAnswer, force, category, eloCategory, leagueType == LeagueType.DartsNoLeague, noHighscore, WantsPartner),
        };
        request.RequestFailed += () => HandleRequestFailed(request, force);
        present.Question = request;
        Client.Instance!.requestQueue.Add(request);
    }

    private static void HandleAnswer(GameConnectionData data)
    {
        StopWaiting();
        isServiceAway = false;
        if (search.Value.IsRandom && Client.Instance!.userStatus == UserStatus.Active)
            Client.SetStatus(UserStatus.Waiting, Category); // a new session has begun meanwhile and knows nothing of the search

        if (Client.Instance!.userStatus is not (UserStatus.Waiting or UserStatus.Offline))
            return;

        switch (data.state)
        {
            case ConnectionState.Wait:
                search.Value.Waiting = Core.BehaviourHost.StartTask(AskLater(Betting.config.waitingForOpponentTimeOut, force: true));
                break;
            case ConnectionState.Play:
                Matchmaking.Instance!.SetPendingRandomInvitation(data, waitForConfirm: true);
                break;
            case ConnectionState.Bot:
                Establish(data);
                break;
        }
    }

    /// <summary>A service that has just gone may come back, so it is asked once more before the game makes a partner of its own.</summary>
    private static void HandleRequestFailed(Request request, bool force)
    {
        StopWaiting();
        if (request.Refusal == Refusal.TooOften || request.Refusal == null && !isServiceAway)
        {
            isServiceAway = true;
            search.Value.Waiting = Core.BehaviourHost.StartTask(AskLater(pauseWithoutService, force));
            return;
        }

        if (Betting.config.isMatchmakingBotWithNoInternetEnabled)
        {
            Establish(MakePartner());
            return;
        }

        search.Value.IsRandom = false;
        CancelBattle();
        MatchmakingHandler?.OnConnectionFailed();
    }

    private static IEnumerator<Wait> AskLater(float seconds, bool force)
    {
        yield return Wait.RealSeconds(seconds);
        search.Value.Waiting = null;
        SendConnectionRequest(force, Category, search.Value.EloCategory);
    }

    /// <summary>No question is asked later, and nobody hears the answer to the last one.</summary>
    private static void StopWaiting()
    {
        search.Value.Question?.Cancel();
        search.Value.Waiting?.Stop();
        search.Value.Waiting = null;
    }

    private static GameConnectionData MakePartner()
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

    private static void Establish(GameConnectionData data)
    {
        if (!search.Value.IsRandom)
            SelectCategory(LevelIn(data.category ?? ""), null); // as the invitation says, whatever was chosen last

        search.Value.IsRandom = false;
        Client.SetStatus(UserStatus.Playing, data.category);
        currentGame = data;
        Matchmaking.Instance?.Lock();
        search.Value.IsRematch = data.opponentData != null && BettingManager.opponentData?.id == data.opponentData.id;
        if (search.Value.IsRematch)
        {
            Betting.OnRematched();
            MatchmakingHandler?.OnRematchSucceeded();
        }

        Log.Info($"The opponent is {data.opponentData?.name}");
        BettingManager.opponentData = data.opponentData;
        ShowPicture(data.opponentData);
        if (MatchmakingHandler is { } window)
            window.OnConnectionEstablished(data);
        else
            StopDrawing(); // nobody shows it, so nobody could begin it
    }

    private static string LevelIn(string category)
    {
        if (category.Split("__") is not [var mode, var level, ..])
            return category;

        BettingManager.gameMode = mode == "" ? null : mode;
        return level;
    }

    private static void ShowPicture(PlayerData? player)
    {
        search.Value.Shown = player;
        Take(ResourcesManager.GetAvatar(player?.id, player?.userData));
        if (player != null && PictureLinkOf(player) is { } link)
            PicturesCache.GetPicture(link, (picture, _) => Take(picture));

        void Take(Picture? picture)
        {
            if (search.Value.Shown != player)
                return; // it was long on its way, and somebody else is there now

            Betting.opponentAvatar = picture;
            MatchmakingHandler?.SetOpponentAvatar(picture);
        }
    }

    /// <summary>Null: he has a face of the game.</summary>
    private static string? PictureLinkOf(PlayerData player)
    {
        if (player is { isFacebook: true, userData: null or { avatarId: < 0 } } && !Betting.config.dontUseFacebookAvatars)
            return OBRINUtil.GetPictureURL(player.facebookId!);

        return player.id.StartsWith(GameConnectionData.FakeBotPrefix, StringComparison.Ordinal)
            ? MultiplayerState.avatarsForBots.FirstOrDefault(face => face.name == player.name)?.pictureLink
            : null;
    }

    private static void HandleInvitationFailed()
    {
        if (search.Value.IsRandom)
            SendConnectionRequest(force: true, Category, search.Value.EloCategory);
        else if (currentState == State.WaitingForFriend && BettingManager.friendToChallenge != null)
        {
            BettingManager.friendToChallenge = null;
            CancelBattle();
            MatchmakingHandler?.OnFriendInvitationFailed();
        }
        else
            MatchmakingHandler?.OnRematchFailed();

        if (Core.UI.GetWindow(acceptWindow) is { IsHidden: true, IsRegisteredInShowQueue: true } early)
            early.Drop(); // question and withdrawal have come together
        else if (Core.UI.GetWindow(acceptWindow) is { IsHidden: false } question)
            question.Hide();
    }

    private static void HandleText(string key, string category, string name, string sender)
    {
        if (currentGame == null || sender != currentGame.opponentId)
            return;

        if (category == "" && int.TryParse(key, out int index))
            MatchmakingHandler?.OnTextMessageReceived(Betting.config.GetMessage(index));
        else if (category == control && key == exitGame)
            MatchmakingHandler?.OnOpponentLeave();
    }

    private sealed class Search
    {
        public bool IsInitialized, IsRandom, IsRematch, ForceBot, NoHighscore;
        public LeagueType LeagueType;
        public int DeckId;
        public string? Category, EloCategory;
        public Request? Question;

        /// <summary>Whose picture is wanted.</summary>
        public PlayerData? Shown;

        /// <summary>The one pause before the next question.</summary>
        public FrameTask? Waiting;
    }

    private static readonly PerRun<IMatchmakingHandler?> handler = new();
    private static readonly PerRun<GameConnectionData?> invited = new();
    private static readonly PerRun<State> state = new();
    private static readonly PerRun<GameConnectionData?> game = new();
    private static readonly PerRun<bool> drawn = new();
    private static readonly PerRun<bool> away = new();
    private static readonly PerRun<Action?> awayChanged = new();
    private static readonly PerRun<Search> search = new(() => new());
}

public enum DirectMessageType
{
    Text = 0,
    Emoticon = 1,
}
