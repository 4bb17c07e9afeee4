using DataManagement;
using Kerbline.Plugins.Outside;
using Velmorin;
using Velmorin.Hosting;
using Velmorin.Networking;
using Velmorin.Plugins.Social;
using VirovovIror.Experience;
using VirovovIror.States;

namespace OBRIN;

/// <summary>Joins the service client to the game. The client starts as soon as a service is found.</summary>
public sealed class MatchesModule : CoreModule, ILevels
{
    private const float shortestPause = 15, longestPause = 120; // seconds
    private const int licence = 1; // the first rank, and level 0 here

    private FrameTask? search, telling;

    public MatchesModule() => StoredTypes.Allow(typeof(GiftMessage), typeof(OpenDuel), typeof(PastDuel));

    private static ExperienceModule? Ranks => Core.GetModule<ExperienceModule>();

    int ILevels.Level => Math.Max(0, (int)(Ranks?.GetCurrentLevel() ?? 0) - licence);

    // Rounded as beside the rank in the menu.
    int ILevels.Acquired => (int)MathF.Round((Ranks?.GetCurrentNormalizedExperience() ?? 0) * (Ranks?.GetExperienceForNextLevel() ?? 0));

    int ILevels.Required => (int)MathF.Round(Ranks?.GetExperienceForNextLevel() ?? 0);

    void ILevels.Reset()
    {
        Ranks?.Reset(licence);
        ReachedLevels.Forget();
    }

    protected override void Initialize()
    {
        LevellingManager.Levels = this;
        GamesAccount.NameOfPlayer = static () => PlayerProfile.myNickname;
        Client.Made += Complete;
        ServiceAddress.Changed += OBRINHandler.StartOBRINManager;
        search = Core.BehaviourHost.StartTask(LookAgain());
        telling = Core.BehaviourHost.StartTask(TellFriends());
    }

    protected override void Deinitialize()
    {
        search?.Stop();
        telling?.Stop();
        LevellingManager.Levels = null;
        Client.Made -= Complete;
        Core.Plugins.Social.Facebook.LoginSuccess -= TakePicture;
        ServiceAddress.Changed -= OBRINHandler.StartOBRINManager;
        ReachedLevels.Listen(false);
    }

    /// <summary>A service that was away comes back without a page that asks for it.</summary>
    private static IEnumerator<Wait> LookAgain()
    {
        for (float pause = shortestPause; ;)
        {
            yield return Wait.RealSeconds(pause);
            bool isThere = ServiceAddress.Current != null && MultiplayerState.isInitialized;
            if (ServiceAddress.Current == null)
                ServiceAddress.Look();
            else if (!isThere)
                OBRINHandler.StartOBRINManager(); // it was found, and went before the player had signed in

            pause = isThere ? shortestPause : Math.Min(pause * 2, longestPause);
        }
    }

    /// <summary>Friends see whether he has time. From the search for an opponent to the result the duel itself tells it.</summary>
    private static IEnumerator<Wait> TellFriends()
    {
        const float pause = 1; // seconds
        while (true)
        {
            yield return Wait.RealSeconds(pause);
            if (Client.Instance is not { userStatus: not UserStatus.Waiting } || MatchmakingManager.opponentDrawn || Duel.IsDriving)
                continue;

            Client.SetStatus(Core.States is { CurrentState.Key: StateKeys.Gameplay } ? UserStatus.Playing
                : Networking.connectionState >= ConnectionStatus.InRoom ? UserStatus.Busy
                : UserStatus.Active);
        }
    }

    /// <summary>Of the player's account elsewhere. Without a picture there he has the face that everybody gets.</summary>
    private static void TakePicture(FacebookLoginResult? answer)
    {
        if (Core.Plugins.Social.Facebook is not { } account || !account.IsLoggedIn())
            return;

        string id = account.GetUserId();
        PicturesCache.GetPicture(
            OBRINUtil.GetPictureURL(id), static (picture, _) => PlayerProfile.facebookAvatar = picture,
            _ => PlayerProfile.facebookAvatar = ResourcesManager.GetDefaultAvatarForPlayerID(id));
    }

    /// <summary>In this order: windows are found before anybody can be invited.</summary>
    private static void Complete(Client client)
    {
        ScreenControl.Init();
        client.Object.Add<Matchmaking>();
        MatchmakingManager.Initialize();
        OBRINHandler.OBRINInitializedEvent += AskForNews;
        OBRINHandler.OBRINInitializedEvent += TellOthers;
        OBRINHandler.OBRINInitializedEvent += Duel.Settle;
        OBRINHandler.OBRINInitializedEvent += LeagueDrive.Settle;
        OBRINHandler.WeekEnded += RewardManager.Refresh;
        MessageManager.NewsReceived += AskForNews;
        ReachedLevels.Listen(true);
        Core.Plugins.Social.Facebook.LoginSuccess += TakePicture;
        TakePicture(null);
    }

    private static void AskForNews()
    {
        FriendList.Refresh();
        RewardManager.Refresh();
    }

    /// <summary>Another service may not know it yet.</summary>
    private static void TellOthers()
    {
        ReachedLevels.Look();
        Client.SetLevelRequest(LevellingManager.level);
        PlayerCar.Tell();
        if (!PlayerProfile.isFacebookAvatarSetAsPlayerPicture && VanityItemsManager.GetCurrentlySavedPlayerAvatarVanityItem() is { } own
            && own.id != PlayerProfile.UserData.avatarId)
            Client.SetAvatar(own.id);
    }
}
