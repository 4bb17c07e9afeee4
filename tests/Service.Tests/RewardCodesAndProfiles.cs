using System.Text;
using System.Text.Json.Nodes;

namespace Kerbline.Service.Tests;

public class RewardCodesAndProfiles
{
    private const string code = "TAVREN25";

    [Theory, ClassData(typeof(BothDatabases))]
    public void EachPlayerGetsAGiftOnceHoweverOftenTheAnswerGetsLost(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token, ida = run.SignIn("Ida").Token;
        Assert.Equal(250, Redeem(run, vera, code, "one")["Rewards"]!["COINS"]!.GetValue<int>());
        Assert.True(Redeem(run, vera, code, "one")["Success"]!.GetValue<bool>());
        Assert.Equal("CODE_USED", Redeem(run, vera, code, "two")["Error"]!.GetValue<string>());
        Assert.True(Redeem(run, ida, " tavren25", "two")["Success"]!.GetValue<bool>());
        Assert.Equal("WRONG_CODE", Redeem(run, ida, "TAVREN26", "three")["Error"]!.GetValue<string>());
        Assert.Equal("AUTHORIZATION_FAILED", Redeem(run, null, code, "four")["Error"]!.GetValue<string>());
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void CodesAreNoDocumentForOthers()
    {
        using var run = new ServiceRun();
        string folder = Path.Combine(Path.GetDirectoryName(run.File)!, "documents", "levels");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "news.txt"), "news");
        File.WriteAllText(Path.Combine(folder, "../codes.json"), "{}");
        Assert.Equal((200, 404, 404, 404), (Get("levels/news.txt"), Get("codes.json"), Get("levels/../codes.json"), Get("weeks.json")));
        Assert.Equal((200, 404), (Ask("AdManager/Levels/news.txt"), Ask("AdManager/Levels/codes.json")));
        Directory.Move(folder, Path.Combine(folder, "../setups"));
        Assert.Equal((200, 404), (Ask("AdManager/CarSettings/news.txt"), Ask("AdManager/CarSettings/codes.json")));

        int Get(string name) => Ask("documents/" + name);

        int Ask(string path) => run.Service.Answer(new Call("GET", path)).GetAwaiter().GetResult().Status;
    }

    [Fact]
    public void AnEditorMayMarkADocument()
    {
        using var run = new ServiceRun();
        string folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(run.File)!, "documents")).FullName;
        File.WriteAllText(Path.Combine(folder, "codes.json"), """{ "CLUBFEST": { "rewards": { "COINS": 100 } } }""", Encoding.UTF8);
        Assert.True(Redeem(run, run.SignIn("Vera").Token, "CLUBFEST", "one")["Success"]!.GetValue<bool>());
    }

    [Theory]
    [InlineData("""[{ "weekMode": "Halvesk" "leagueMission": "Halvesk_Car/level06" }]""")]
    [InlineData("""{ "weekMode": "Halvesk", "leagueMission": "Halvesk_Car/level06" }""")]
    [InlineData("[]")]
    public void ATypingErrorInADocumentKeepsNobodyOut(string written)
    {
        using var run = new ServiceRun();
        string folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(run.File)!, "documents")).FullName;
        File.WriteAllText(Path.Combine(folder, "weeks.json"), written);
        run.SignIn("Vera");
        Assert.Contains("weeks.json", Assert.Single(run.Errors));
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void ProfilesAreFetchedByTheirCode(string? database)
    {
        using var run = new ServiceRun(database);
        string vera = run.SignIn("Vera").Token;
        string first = "";
        for (int i = 0; i < 7; i++)
        {
            run.Pass(TimeSpan.FromSeconds(1));
            string datapoint = Ask(run, vera, "QuellbrinProfiles/Profile/write", "contents", $"drive {i}")["datapoint"]!.GetValue<string>();
            first = i == 0 ? datapoint : first;
            Assert.Equal($"drive {i}", Ask(run, null, "QuellbrinProfiles/Profile/read", "datapoint", datapoint)["contents"]!.GetValue<string>());
        }

        Assert.Equal("NOT_FOUND", Ask(run, vera, "QuellbrinProfiles/Profile/read", "datapoint", first)["Error"]!.GetValue<string>());
        Assert.Empty(run.Errors);
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void WhoHasAnsweredIsNotAskedAgain(string? database)
    {
        using var run = new ServiceRun(database);
        string person = new('a', 32);
        Assert.True(Required()["askForConsent"]!.GetValue<bool>());
        Ask(run, null, "rest/consent/saveuser", "data",
            $$"""{"userID":"{{person}}","appID":"kerbline","consentIDs":["figures"],"notAgreed":["shop","others","clips","nonsense"]}""");
        Assert.False(Required()["askForConsent"]!.GetValue<bool>());
        Assert.Equal("[0]", Required()["userActiveGivenTypes"]!.ToJsonString());
        Assert.Empty(run.Errors);

        JsonNode Required() => Read(run.Service.Answer(new Call("GET", $"rest/consent/user/required/kerbline/{person}")))["obj"]!;
    }

    [Theory, ClassData(typeof(BothDatabases))]
    public void ComputersTellWhichProgramsTheyHave(string? database)
    {
        using var run = new ServiceRun(database);
        string device = new('a', 32), other = new('b', 32);
        Assert.True(Tell(device, "kerbline") && Tell(device, "kerbline") && Tell(device, "bus") && Tell(other, "car"));
        Assert.False(Tell("a", "kerbline") || Tell(device, "") || Tell(device, new string('x', 41)));
        Assert.Equal("""["bus","kerbline"]""", Ask("read", ("D", device))["Data"]!["As"]!.ToJsonString());
        Assert.Empty(run.Errors);

        bool Tell(string device, string app) => Ask("register", ("D", device), ("A", app))["Ss"]!.GetValue<bool>();

        JsonNode Ask(string question, params (string Name, string Text)[] fields) => Read(run.Service.Answer(
            new Call("GET", "cpdev/" + question) { Fields = fields.ToDictionary(field => field.Name, field => field.Text) }));
    }

    private static JsonNode Redeem(ServiceRun run, string? token, string code, string request) => Read(run.Service.Answer(
        new Call("GET", "CodeRewards/Rewards/send") { Token = token, Fields = new Dictionary<string, string> { ["code"] = code, ["id"] = request } }));

    private static JsonNode Ask(ServiceRun run, string? token, string path, string field, string text) => Read(run.Service.Answer(
        new Call("POST", path) { Token = token, Fields = new Dictionary<string, string> { [field] = text } }));

    private static JsonNode Read(Task<Reply> reply) => JsonNode.Parse(Encoding.UTF8.GetString(reply.GetAwaiter().GetResult().Body))!;
}
