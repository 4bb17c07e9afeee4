using System.Text.Json;
using Kerbline.Contracts;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Keeps the player in touch with the service, from the first start of the client to the end of the program.</summary>
public sealed class Client : Behaviour
{
    private Session session = null!;
    private MessageChannel messages = null!;
    private FrameTask? starting;
    private Request? toldStatus;
    private int toldWeek;

    /// <summary>Null before <see cref="OBRINHandler.StartOBRINManager"/>.</summary>
    public static Client? Instance => World.Single<Client>();

    /// <summary>
    /// The client has been made and signs in next. Whoever belongs to it adds his components to its object here: in order the
    /// windows of the mode, <c>Matchmaking</c>, and the matchmaking manager.
    /// </summary>
    public static event Action<Client>? Made { add => made.Value += value; remove => made.Value -= value; }

    /// <summary>A service was found and has not said yet whether it lets the player in.</summary>
    public static bool IsSigningIn => Instance is { starting.IsDone: false };

    public RequestQueue requestQueue { get; private set; } = null!;

    public UserStatus userStatus { get; private set; } = UserStatus.Offline;

    /// <summary>The player's id on the service; empty until the first sign-in.</summary>
    internal string PlayerId => session.Player?.id ?? "";

    internal PlayerData? Player => session.Player;

    /// <summary>
    /// Tells others what the player does. Does nothing when that is known already, or when nobody is signed in.
    /// </summary>
    public static void SetStatus(UserStatus status, string? category = null)
    {
        if (Instance is not { PlayerId: not "" } client || client.userStatus == status)
            return;

        client.userStatus = status;
        client.toldStatus?.Cancel(); // a service that is away hears only the last one
        client.toldStatus = OBRINRequests.SetStatus(status, category);
        client.requestQueue.AddUntilHeard(client.toldStatus, () => client.userStatus == status);
    }

    /// <param name="id">Of a configured avatar; -1: the picture of his social account.</param>
    public static void SetAvatar(int id)
    {
        PlayerProfile.UserData.avatarId = id;
        if (MultiplayerState.isInitialized)
            UpdateUserDataRequest();
    }

    /// <summary>Others see it after <see cref="UpdateUserDataRequest"/>.</summary>
    /// <typeparam name="T">A class of <see cref="CustomRecords"/>.</typeparam>
    public static void SetCustomData<T>(T data) where T : class =>
        (PlayerProfile.UserData.customData ??= [])[typeof(T).Name] = JsonSerializer.Serialize(data, CustomRecords.Of<T>());

    public static void UpdateUserDataRequest()
    {
        var data = PlayerProfile.UserData; // with the next sign-in come others
        Instance?.requestQueue.AddUntilHeard(OBRINRequests.ChangePlayer(new PlayerChange { userData = data }), () => PlayerProfile.UserData == data);
    }

    /// <param name="level">From 0.</param>
    public static void SetLevelRequest(int level) =>
        Instance?.requestQueue.AddUntilHeard(OBRINRequests.ChangePlayer(new PlayerChange { level = level }), () => LevellingManager.level == level);

    /// <summary>For pages that show an error: ends when a service answers again and the player is known there.</summary>
    public static IEnumerator<Wait> WaitForService()
    {
        const float pause = 1, patience = 5; // seconds
        while (true)
        {
            yield return Wait.RealSeconds(pause);
            if (ServiceAddress.Current is not { } address)
            {
                ServiceAddress.Look();
                continue;
            }

            var call = Web.Send(new WebRequest(address + Hello.Path) { TimeLimit = patience });
            yield return call;
            if (call.Error != null || Hello.Read(call.Result!.Body) == null)
                continue;

            if (MultiplayerState.isInitialized)
                yield break;

            Start();
        }
    }

    internal static void Start()
    {
        if (Instance is not { } client)
        {
            var root = new SceneObject("OBRINClient");
            World.KeepAcrossLoads(root);
            client = root.Add<Client>();
            client.Init();
        }

        client.SignIn();
    }

    private void Init()
    {
        session = new Session();
        session.SignedIn += Take;
        requestQueue = new RequestQueue(session);
        messages = new MessageChannel(session);
        ServiceAddress.Changed += SignIn;
        EachHandler.Call(made.Value, this);
    }

    /// <summary>Asks which week it is, and tells everybody of a new one. A computer that has slept may not know of its end.</summary>
    /// <param name="answered">Also when no service answers.</param>
    public void LookAtWeek(Action answered)
    {
        var question = OBRINRequests.GetNews(news =>
        {
            MultiplayerState.Take(news);
            if (news.week != toldWeek)
            {
                toldWeek = news.week;
                OBRINHandler.TellWeekEnded();
            }

            answered();
        });
        question.RequestFailed += answered;
        requestQueue.Add(question);
    }

    protected override void Destroyed() => ServiceAddress.Changed -= SignIn;

    private void SignIn()
    {
        if (starting is not { IsDone: false } && !session.IsSignedIn && ServiceAddress.Current != null)
            starting = RunTask(session.SignIn());
    }

    /// <summary>The first time, when a session was over, or at another service, which knows the player by another id.</summary>
    private void Take(SignInAnswer answer)
    {
        bool isFirst = !MultiplayerState.isInitialized, isOther = answer.player.id != PlayerProfile.Id;
        MultiplayerState.Take(answer.news);
        PlayerProfile.Take(answer.player);
        if (PlayerProfile.myNickname != answer.player.name) // he goes on with what he had on another computer
            requestQueue.Add(OBRINRequests.ChangePlayer(new PlayerChange { name = PlayerProfile.myNickname }));

        if (PlayerProfile.ChosenCountry is { Length: > 0 } flag && flag != answer.player.country)
            requestQueue.Add(OBRINRequests.ChangePlayer(new PlayerChange { country = flag }));

        userStatus = UserStatus.Active;
        if (isFirst)
        {
            toldWeek = MultiplayerState.week;
            RunTask(messages.Listen());
            RunTask(FollowWeeks());
        }

        if (isOther)
            OBRINHandler.TellInitialized();
    }

    /// <summary>The service says when a week is over: clocks of players may jump.</summary>
    private IEnumerator<Wait> FollowWeeks()
    {
        const float shortest = 2; // seconds between two questions at the end of a week
        while (true)
        {
            yield return Wait.RealSeconds(Math.Max(MultiplayerState.remainingLeagueTime, shortest));
            bool isAnswered = false;
            LookAtWeek(() => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
        }
    }

    private static readonly PerRun<Action<Client>?> made = new();
}
