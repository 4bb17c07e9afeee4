using Kerbline.Content.Rules;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Social;
using OBRIN;
using PM;
using Velmorin.Hosting;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Account;

/// <summary>Shows the list that has the focus, for the time that is chosen. The service hears the player's own figures with each question.</summary>
public sealed class BestListsWindow : StandardWindow
{
    /// <summary>Rows; behind the first of them there may be a gap.</summary>
    public const int Most = 7, First = 4;

    /// <summary>Seconds in which the rows of before may stay.</summary>
    private const double patience = 0.4;

    private static readonly LeaderboardTimeScope[] scopes = [LeaderboardTimeScope.today, LeaderboardTimeScope.week, LeaderboardTimeScope.all];

    // In the order of all lists
    public PlateButton[] names = [];
    public SceneObject[] marks = [];

    public Label about = null!;
    public ChoiceGroup times = null!;
    public LeaderboardsPanelExtension[] rows = [];
    public SceneObject list = null!;
    public SceneObject gap = null!;
    public SceneObject waiting = null!;
    public SceneObject failed = null!;
    public SceneObject nobody = null!;

    private int chosen;
    private Request? question;
    private double askedAt;

    public static void ShowSample(Window window)
    {
        Owned.Show(window);
        var lists = (BestListsWindow)window;
        Person[] people =
        [
            SamplePeople.Others[0], SamplePeople.Others[1], SamplePeople.Room[0], SamplePeople.Others[3],
            SamplePeople.Room[3], SamplePeople.Me, SamplePeople.Others[4]
        ];
        int[] places = [1, 2, 3, 4, 41, 42, 43];
        float[] stars = [174, 171, 168, 160, 73, 72, 70];
        lists.Choose(0);
        lists.Show([.. people.Select((person, i) => new Ranking
        {
            id = person.Name, nickname = person.Name, country = person.Country, rank = places[i], score = stars[i],
            userData = new UserData { avatarId = person.Face }, isPracticePartner = i % 2 == 0,
        })]);
    }

    public static void ShowSilent(Window window)
    {
        Owned.Show(window);
        ((BestListsWindow)window).Choose(0);
    }

    [Callable]
    public void Choose(int index)
    {
        chosen = index;
        for (int i = 0; i < names.Length; i++)
            names[i].IsChosen = marks[i].Active = i == index;

        about.SetText(Leaderboards.All[index].Text);
        Ask();
    }

    [Callable]
    public void TryAgain()
    {
        if (MultiplayerState.isInitialized)
            Ask();
        else
            ServiceAddress.Look();
    }

    protected override void Initialize()
    {
        base.Initialize();
        times.WhenChosen(_ =>
        {
            if (!IsHidden)
                Ask();
        });
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        var (id, scope) = GamesAccount.Wanted;
        times.Choose(Array.IndexOf(scopes, scope));
        int wanted = Math.Max(0, Leaderboards.All.Index().FirstOrDefault(entry => entry.Item.Id == id).Index);
        firstControl = names[wanted];
        OBRINHandler.OBRINInitializedEvent += Ask;
        Choose(wanted);
    }

    protected override void OnHidden()
    {
        OBRINHandler.OBRINInitializedEvent -= Ask;
        question?.Cancel();
        question = null;
        base.OnHidden();
    }

    protected override void Destroyed()
    {
        OBRINHandler.OBRINInitializedEvent -= Ask;
        base.Destroyed();
    }

    protected override void Frame()
    {
        base.Frame();
        int focused = Array.FindIndex(names, button => button.Object == InterfaceInput.Current?.Focused.Alive());
        if (IsEnabled && focused >= 0 && focused != chosen)
            Choose(focused);

        if (question != null && !waiting.Active && Clock.RealNow - askedAt > patience)
            Present(waiting);
    }

    private void Ask()
    {
        question?.Cancel();
        question = null;
        if (Client.Instance is not { } client || !MultiplayerState.isInitialized)
        {
            Present(failed);
            return;
        }

        string id = Leaderboards.All[chosen].Id;
        var scope = scopes[Array.FindIndex(times.choices, choice => choice.isOn)];
        var request = question = OBRINRequests.GetBestList(answer => Show(answer.rankings), new BestListQuestion
        {
            list = id,
            span = (BestListSpan)scope,
            today = ScoreBook.ScoreOf(id, LeaderboardTimeScope.today),
            week = ScoreBook.ScoreOf(id, LeaderboardTimeScope.week),
            always = ScoreBook.ScoreOf(id, LeaderboardTimeScope.all),
        });
        request.RequestFailed += () =>
        {
            question = null;
            Present(failed);
        };
        askedAt = Clock.RealNow;
        if (!list.Active)
            Present(waiting);

        client.requestQueue.Add(request);
    }

    private void Show(Ranking[] ranking)
    {
        question = null;
        if (this.Alive() == null)
            return;

        Present(ranking.Length > 0 ? list : nobody);
        gap.Active = ranking.Length > First && ranking[First].rank > First + 1;
        for (int i = 0; i < rows.Length; i++)
        {
            rows[i].DisplayValue((object?)ranking.ElementAtOrDefault(i));
            if (i < ranking.Length)
                rows[i].prize.SetTextDirectly(Leaderboards.All[chosen].Write(ranking[i].score));
        }
    }

    /// <summary>One of the four that lie in the same place.</summary>
    private void Present(SceneObject part)
    {
        foreach (var other in new[] { list, waiting, failed, nobody })
            other.Active = other == part;
    }
}
