using System.Text.Json;
using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;
using Kerbline.Plugins.Tests.Manager;
using Kerbline.Plugins.Tests.Promotion;
using PM;

namespace Kerbline.Plugins.Tests.Analytics;

/// <summary>What is noted of a player, when, and for whom.</summary>
public sealed class Figures : IDisposable
{
    private readonly PromotionRun run = new();

    public Figures() => run.Set("EXPONEA_TURNED_ON", "TRUE");

    public void Dispose() => run.Dispose();

    [Fact]
    public void NothingWithoutHisWordAndAllInOrderWithIt()
    {
        Exponea.TrackEvent("secret");
        Want(true);
        Exponea.TrackEvent("early", new Dictionary<string, object?> { ["country"] = "own" });
        Exponea.TrackEvent("later");
        Assert.Empty(Names(UsageFile.Path));

        Start();
        run.Step();
        Assert.Equal(["first_run", "session_start", "identify", "early", "later"], Names(UsageFile.Path));
        Assert.Equal(["own"], Values(UsageFile.Path, "early", "country"));
        Assert.Equal(1, Exponea.GetSessionNumber());

        Want(false);
        Exponea.TrackEvent("secret");
        Want(true); // a new visit begins
        run.Step();
        Assert.Equal(["session_start"], Names(UsageFile.Path).Skip(5));
        Assert.Equal(["1", "2"], Values(UsageFile.Path, "session_start", "session_number"));
    }

    [Fact]
    public void WhoStaysAwayForLongBeginsANewVisit()
    {
        Want(true);
        Start();
        run.Step(5);
        run.Minimize(true);
        Clock.Wall = new Later(Clock.Wall, TimeSpan.FromHours(1));
        run.Step(60);
        run.Minimize(false);
        Assert.Equal(["1", "2"], Values(UsageFile.Path, "session_start", "session_number"));
        Assert.InRange(Prefs.GetFloat("PM_SESSION_TIME_IN_GAME"), 4, 10);
    }

    [Fact]
    public void SwitchedOffByTheConfigurationNothingWaits()
    {
        run.Set("EXPONEA_TURNED_ON", "true");
        Want(true);
        Exponea.TrackEvent("early");
        Start();
        run.Step();
        Exponea.TrackEvent("later");
        Assert.Empty(Names(UsageFile.Path));
    }

    [Fact]
    public void SomeInstallationsTellOnlyTheMostImportant()
    {
        run.Set("PM_SAMPLING_ESSENTIAL", "1");
        run.Set("PM_EXPONEA_KEY_EVENTS", "payment;level_end");
        Want(true);
        Start();
        run.Step();
        foreach (string name in (string[])["level_start", "level_end", "payment"])
            Exponea.TrackEvent(name);

        Assert.Equal(["identify", "level_end", "payment"], Names(UsageFile.Path));
        Assert.Equal("essential_tracking", Prefs.GetText("PM_EXPONA_SAMPLING"));
    }

    [Theory]
    [InlineData("0.3", "0.5", 0.31f, ExponeaSampling.full_tracking)] // only one share counts
    [InlineData("0.3", "0.5", 0.3f, ExponeaSampling.essential_tracking)]
    [InlineData("", "0.2", 0.1f, ExponeaSampling.not_tracking)]
    [InlineData("", "0.2", 0.3f, ExponeaSampling.full_tracking)]
    [InlineData("1.2", "", 0.1f, ExponeaSampling.full_tracking)]
    [InlineData("many", "", 0, ExponeaSampling.full_tracking)]
    public void HowMuchIsTold(string essential, string none, float draw, ExponeaSampling expected) =>
        Assert.Equal(expected, ExponeaProvider.DrawSampling(essential, none, draw));

    [Theory]
    [InlineData(0.5, "user_return_day_2_3", "user_fast_payment_2")]
    [InlineData(2.5, "user_return_day_2_3", "user_fast_payment_3")]
    [InlineData(5, "user_return_day_4_7", null)]
    [InlineData(800, null, null)]
    public void WhoComesBackAndWhoBuys(double days, string? back, string? fast)
    {
        OutsideChoice.Current = new OutsideChoice(IsTrial: true);
        Want(true);
        AppsFlyerProvider.TrackShare(); // nobody is there yet
        Prefs.Set("PMAF_FirstStart", 1);
        PMUtils.PlayerPrefsSetDate("PM_FirstStartDate", Clock.Wall.GetLocalNow().DateTime.AddDays(-days));
        var provider = new SceneObject("Attribution").Add<AppsFlyerProvider>();
        provider.SetConsent(true);
        provider.Initialize(null, ["app", "key"]);
        for (int i = 0; i < 2; i++)
            AppsFlyerProvider.TrackPurchaseEvent("coins_500", 1.99f, 1, "EUR");

        string?[] expected = [back, "af_purchase", "paying_user", fast, "af_purchase"];
        Assert.Equal(expected.OfType<string>(), Names(EventFile.Path));
        Assert.Equal(["1.99", "1.99"], Values(EventFile.Path, "af_purchase", "af_revenue"));
    }

    [Theory]
    [InlineData("A::B", "", "A", "", "B")]
    [InlineData("", "", "")]
    public void PartsOfANameOfAnEvent(string expected, params string[] parts) => Assert.Equal(expected, IOSGameAnalyticsProvider.Join(parts));

    private static void Want(bool wanted) => ConsentManager.instance!.ChangeConsent(ConsentType.analytics, wanted);

    /// <summary>As the list of providers does it.</summary>
    private static void Start()
    {
        var provider = new SceneObject("Reports").Add<ExponeaProvider>();
        provider.Initialize(null, null);
        ConsentManager.instance!.ConsentsReadyEvent += () => provider.ChangeConsent(true);
    }

    private static IEnumerable<string> Names(string path) => Lines(path).Select(line => line.GetProperty("name").GetString()!);

    private static IEnumerable<string> Values(string path, string name, string key) =>
        from line in Lines(path)
        where line.GetProperty("name").GetString() == name
        select line.GetProperty("values").GetProperty(key).ToString();

    private static List<JsonElement> Lines(string path) =>
        [.. (Files.ReadText(path) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonSerializer.Deserialize<JsonElement>(line))];
}
