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

    public enum State
    {
        Drawing = 0,
        WaitingForFriend = 1,
        RoundFinished = 2,
    }

    /// <summary>Set when its window shows, null again when it hides.</summary>
    public static IMatchmakingHandler? MatchmakingHandler { get => handler.Value; set => handler.Value = value; }

    /// <summary>Which question for opponents is sent; the game has one kind of duel.</summary>
    public static LeagueType leagueType { get => choice.Value.LeagueType; set => choice.Value.LeagueType = value; }

    public static int deckId { get => choice.Value.DeckId; set => choice.Value.DeckId = value; }

    public static bool noHighscore { get => choice.Value.NoHighscore; set => choice.Value.NoHighscore = value; }

    /// <summary>Only practice partners; the stake and <see cref="BettingManager.forceBot"/> can ask for them, too.</summary>
    public static bool forceBot { get => choice.Value.ForceBot; set => choice.Value.ForceBot = value; }

    public static State currentState => search.Value.State;

    /// <summary>The present duel's; null: there is none.</summary>
    public static GameConnectionData? currentGame => search.Value.Game;

    /// <summary>The handler has shown who was found: leaving the window no longer cancels.</summary>
    public static bool opponentDrawn { get => search.Value.IsDrawn; set => search.Value.IsDrawn = value; }

    /// <summary>Level id of the stake that is being searched for; null: none was chosen.</summary>
    public static string? selectedCategory => search.Value.LevelId;

    /// <summary>The service did not answer the last question of this search.</summary>
    public static bool isServiceAway
    {
        get => search.Value.IsServiceAway;
        internal set
        {
            if (isServiceAway == value)
                return;

            search.Value.IsServiceAway = value;
            EachHandler.Call(awayChanged.Value);
        }
    }

    public static event Action? ServiceAwayChanged { add => awayChanged.Value += value; remove => awayChanged.Value -= value; }

    public static StakeLevel? selectedLevel => Betting.config.stakeLevels.Find(level => level.levelId == selectedCategory);

    public static bool ForceBotForSelectedCategory() => selectedLevel is { forceBot: true };

    /// <summary>Once for each run of the program.</summary>
    public static void Initialize()
    {
        if (choice.Value.IsInitialized)
            return;

        choice.Value.IsInitialized = true;
        Matchmaking.InvitationReceived += HandleInvitation;
        Matchmaking.InvitationAccepted += _ => Matchmaking.Instance!.ConfirmInvitation();
        Matchmaking.InvitationSucceeded += Establish;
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

    /// <summary>
    /// Somebody wants to drive against the player, who has not answered: a match may have taken the question away. The other one takes it back after a
    /// while.
    /// </summary>
    public static bool IsInvitationDue => invited.Value is { } data
        && Matchmaking.Instance is { locked: false, currentInvitation: { state: InvitationState.Received } current } && current.data == data
        && ScreenControl.GetWindow<IAcceptInvitationWindow>() is null or { IsHidden: true, IsRegisteredInShowQueue: false };

    public static void ShowInvitation()
    {
        if (!IsInvitationDue)
            return;

        var data = invited.Value!;
        if (ScreenControl.GetWindow<IAcceptInvitationWindow>() is { } question)
        {
            question.Show(data.senderName ?? "", data.category ?? "");
            return;
        }

        Matchmaking.Instance!.CancelInvitation();
        Log.Warning($"cant display invitation from {data.opponentId} , AcceptInvitationWindowControl not available");
    }

    public static void DrawRandomOpponent(StakeLevel level) => DrawRandomOpponent(level.levelId, null);

    public static void DrawRandomOpponent(string category, string? eloCategory)
    {
        SelectCategory(category, eloCategory, State.Drawing);
        BettingManager.friendToChallenge = null;
        Matchmaking.Instance?.Lock();
        Client.SetStatus(UserStatus.Waiting, search.Value.Category);
        search.Value.Begin();
    }

    public static void SendInvitationToFriend(Friend friend, string category)
    {
        SelectCategory(category, null, State.WaitingForFriend);
        BettingManager.friendToChallenge = friend;
        Matchmaking.Instance?.Lock();
        Matchmaking.Instance?.SendInvitation(friend.id, search.Value.Category);
        ShowPicture(new PlayerData(friend.id, friend.name, friend.level, friend.userData) { facebookId = friend.facebookId });
    }

    public static void SendInvitationToFriend(Friend friend, StakeLevel level) => SendInvitationToFriend(friend, level.levelId);

    /// <summary>Gives up a search whose opponent was not shown yet.</summary>
    public static void StopDrawing()
    {
        if (opponentDrawn)
            return;

        // Or somebody who is just about to confirm.
        var agreed = Matchmaking.Instance?.currentInvitation is { state: InvitationState.Accepted } invitation ? invitation.data : null;
        if ((currentGame ?? agreed) is { IsOpponentBot: false } known)
        {
            MessageManager.SendFirebaseTextMessage(known.opponentId, exitGame, control);
            if (known.roomId != null)
                Client.Instance?.requestQueue.Add(OBRINRequests.DeclineBattle(known.roomId)); // he may be on the road by now
        }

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

        Replace(new Search());
        Client.SetStatus(UserStatus.Active);
    }

    /// <summary>Both are ready: hands over to <see cref="Betting.OnMatchmakingDone"/>.</summary>
    public static void PlayWithOpponent(GameConnectionData data)
    {
        Client.SetStatus(UserStatus.Playing, data.category);
        search.Value.Game = data;
        Betting.OnMatchmakingDone(data.roomId, data.region, data.category, search.Value.IsRematch);
    }

    /// <summary>The duel is over, invitations may come again.</summary>
    public static void ReportResult()
    {
        opponentDrawn = false;
        search.Value.State = State.RoundFinished;
        Client.SetStatus(UserStatus.Active);
        Matchmaking.Instance?.Unlock();
    }

    /// <summary>Its result is shown: both can talk, also when each has driven in his own time.</summary>
    internal static void StayWith(Battle battle)
    {
        if (currentGame?.opponentId == battle.opponent.id)
            return;

        search.Value.Game = new GameConnectionData(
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

    /// <summary>Somebody was found, or has agreed.</summary>
    internal static void Establish(GameConnectionData data)
    {
        if (!search.Value.IsRandom)
            SelectCategory(LevelIn(data.category ?? ""), null); // as the invitation says, whatever was chosen last

        var present = search.Value;
        present.Stop();
        (present.Game, present.IsRematch) = (data, data.opponentData != null && BettingManager.opponentData?.id == data.opponentData.id);
        Client.SetStatus(UserStatus.Playing, data.category);
        Matchmaking.Instance?.Lock();
        if (present.IsRematch)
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

    /// <summary>There was an opponent, but there is no duel.</summary>
    internal static void HandleDuelFailed()
    {
        CancelBattle();
        MatchmakingHandler?.OnConnectionFailed();
    }

    private static void SelectCategory(string category, string? eloCategory, State state = State.RoundFinished)
    {
        isServiceAway = false;
        Replace(new Search { LevelId = category, EloCategory = eloCategory, State = state });
        SetOpponentSettings(null);
        BettingManager.currentLevel = selectedLevel;
    }

    private static void Replace(Search next)
    {
        search.Value.Stop();
        search.Value = next;
    }

    private static void SetOpponentSettings(string? settings)
    {
        BettingManager.opponentSettings = settings;
        MatchmakingHandler?.OnOpponentSettingsReceived(settings);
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
        var present = search.Value;
        Take(ResourcesManager.GetAvatar(player?.id, player?.userData));
        if (player != null && PictureLinkOf(player) is { } link)
            PicturesCache.GetPicture(link, (picture, _) => Take(picture));

        void Take(Picture? picture)
        {
            if (search.Value != present)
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

    /// <summary>Who wants to drive once more asks on the page of the result, if that is still open.</summary>
    private static void HandleInvitation(GameConnectionData data)
    {
        if (MatchmakingHandler is { } window && currentGame is { } last && last.opponentId == data.opponentId && last.category == data.category)
            window.OnRematchInvitationReceived(data);
        else if (data.rematch && !Betting.config.displayInvitationPopupForRematches)
            Matchmaking.Instance!.CancelInvitation();
        else
            invited.Value = data;
    }

    private static void HandleInvitationFailed()
    {
        if (search.Value.IsRandom)
            search.Value.Ask(force: true);
        else if (currentState == State.WaitingForFriend)
        {
            BettingManager.friendToChallenge = null;
            MatchmakingHandler?.OnFriendInvitationFailed();
            CancelBattle();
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

    private sealed class Choice
    {
        public bool IsInitialized, ForceBot, NoHighscore;
        public LeagueType LeagueType;
        public int DeckId;
    }

    private static readonly PerRun<IMatchmakingHandler?> handler = new();
    private static readonly PerRun<GameConnectionData?> invited = new();
    private static readonly PerRun<Action?> awayChanged = new();
    private static readonly PerRun<Search> search = new(() => new());
    private static readonly PerRun<Choice> choice = new(() => new());
}

public enum DirectMessageType
{
    Text = 0,
    Emoticon = 1,
}
