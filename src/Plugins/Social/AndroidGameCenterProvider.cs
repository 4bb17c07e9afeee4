using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>
/// Signs the player in to his account for games, and brings scores and achievements there. The game names them by keys; which ids they have there
/// stands among the local parameters.
/// </summary>
public sealed class AndroidGameCenterProvider : Behaviour
{
    /// <summary>1: he is signed in at the next start, too.</summary>
    public const string AutomaticKey = "GPGS_ENABLED";

    private const float patience = 1; // seconds after a return, until the account knows who is signed in

    private readonly GamesAccount account = new();
    private Action? afterLogIn;
    private bool shouldCheckIfUserIsLoggedIn;

    public event AdAction? LoginInGCSuccessfullEvent;

    public event AdAction? LoginInGCFailEvent;

    public event AdAction? SignOutEvent;

    /// <summary>A page of the account is about to cover the game. Here it is a page of the game itself, so nobody needs to listen.</summary>
    public event AdAction? FalseBackFromBackgroundEvent;

    /// <summary>Whether games can be saved in the account.</summary>
    public static bool IsCloudSaveEnabled => isCloudSaveEnabled.Value;

    public void Initialize()
    {
        isCloudSaveEnabled.Value |= PluginManager.GetParameter("PM_USE_CLOUD_SAVE").ToUpperInvariant() == "TRUE";
        PMLogger.Log($"[PM] [PGP] Start Initialization of Google Play Games Services {(IsCloudSaveEnabled ? "with" : "without")} Cloud Save");
    }

    public void LogIn()
    {
        PMLogger.Log("AndroidGameCenterProvider LogIn Android");
        account.Authenticate(isIn =>
        {
            PMLogger.Log(isIn ? "GPGS LogIN SUCCESS" : "GPGS LogIN FAILED");
            Prefs.Set(AutomaticKey, isIn ? 1 : 0);
            EachHandler.Call(isIn ? LoginInGCSuccessfullEvent : LoginInGCFailEvent, handler => handler());
            if (isIn && afterLogIn is { } next)
            {
                afterLogIn = null;
                next();
            }
        });
    }

    public void LogOut()
    {
        if (!IsSignedIn())
            return;

        PMLogger.Log("AndroidGameCenterProvider LogOut Android");
        account.SignOut();
        OnSignedOut();
    }

    public bool IsSignedIn() => account.IsAuthenticated;

    public string GetGameCenterPlayerName() => IsSignedIn() ? GamesAccount.NameOfPlayer() : "";

    public void ReportScore(int score, string leaderboardId)
    {
        if (TryGetLeaderboard(leaderboardId, out string id))
            account.SubmitScore(score, id);
    }

    public void ShowLeaderboards(LeaderboardTimeScope timeScope) => Open(() => account.ShowLeaderboards(null, timeScope));

    public void ShowLeaderboard(string leaderboardID, LeaderboardTimeScope timeScope)
    {
        if (TryGetLeaderboard(leaderboardID, out string id))
            Open(() => account.ShowLeaderboards(id, timeScope));
    }

    public void ShowAchievements() => Open(account.ShowAchievements);

    /// <param name="achievementId">Its key.</param>
    /// <param name="percent">How far the player is by now. Less than before changes nothing.</param>
    public void ReportAchievement(string achievementId, float percent)
    {
        if (TryGetAchievement(achievementId, out string id))
            account.ReportProgress(id, percent);
    }

    /// <param name="achievementId">Its key.</param>
    /// <param name="step">Hundredths that come to what was reached before.</param>
    public void ReportAchievement(string achievementId, int step)
    {
        if (TryGetAchievement(achievementId, out string id))
            account.AddProgress(id, step);
    }

    /// <summary>For the cover of a saved game: the lower left of the window, as soon as this frame is complete.</summary>
    public static void getScreenshot(Action<Picture> taken)
    {
        const int width = 1024, height = 700;
        Screenshots.Take().Done += call =>
        {
            var whole = ((Operation<Picture>)call).Result!;
            taken(Picture.Paint(width, height, painter => painter.Picture(whole, new Rect(0, 0, whole.Width, whole.Height), Color.White)));
            World.Destroy(whole);
        };
    }

    public static bool TryGetLeaderboard(string leaderboardId, out string leaderboard) => TryGet("leaderboard", leaderboardId, out leaderboard);

    public static bool TryGetAchievement(string achievementId, out string achievement) => TryGet("achievement", achievementId, out achievement);

    /// <summary>The player may have signed out on the account's own page.</summary>
    protected override void ApplicationPaused(bool paused)
    {
        if (!paused && shouldCheckIfUserIsLoggedIn)
            RunTask(Check());

        IEnumerator<Wait> Check()
        {
            yield return Wait.RealSeconds(patience);
            if (shouldCheckIfUserIsLoggedIn && !IsSignedIn())
                OnSignedOut();

            shouldCheckIfUserIsLoggedIn = false;
        }
    }

    private static bool TryGet(string kind, string key, out string id)
    {
        id = PluginManager.GetLocalParameter(key);
        if (id == "")
            PMLogger.Log($"Plugin Manager dont have {kind}={key} in file with local parameters, please add this tag to local parameters file");

        return id != "";
    }

    private void OnSignedOut()
    {
        PMLogger.Log("PLAYER SIGNED OUT");
        Prefs.Set(AutomaticKey, 0);
        EachHandler.Call(SignOutEvent, handler => handler());
    }

    /// <summary>At once, or when he has signed in. Only the last wish waits for that.</summary>
    private void Open(Action page)
    {
        if (IsSignedIn())
        {
            EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
            shouldCheckIfUserIsLoggedIn = true;
            page();
            return;
        }

        afterLogIn = () => Open(page);
        LogIn();
    }

    private static readonly PerRun<bool> isCloudSaveEnabled = new();
}
