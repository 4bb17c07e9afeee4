using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Dapper;
using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Documents;
using Kerbline.Service.Leagues;

namespace Kerbline.Service.Privacy;

/// <summary>
/// What people allow with their data, by a number that only their own game knows. The document "consent.xml" says what is asked; when it
/// has a question that somebody has never answered, he is asked again.
/// </summary>
internal sealed class Consents(Database data, Weeks weeks, DocumentFiles documents, Pace computers) : ISubject
{
    private const int idLength = 32, longestApp = 40, longestAnswer = 2000, mostApps = 50;

    public IReadOnlyList<string> Tables { get; } =
    [
        """
        CREATE TABLE consents (
            person TEXT NOT NULL, app TEXT NOT NULL, consent TEXT NOT NULL, given INTEGER NOT NULL, at BIGINT NOT NULL,
            PRIMARY KEY (person, app, consent))
        """
    ];

    public void Open(Roads roads)
    {
        roads.Get("rest/consent/user/required/{app}/{user}", Tell);
        roads.Get("rest/consent/getxml", GetForm);
        roads.Post("rest/consent/saveuser", Save);
    }

    private async Task<Reply> Tell(Call call)
    {
        await using var connection = await data.Connect();
        var answers = (await connection.QueryAsync<(string Consent, int Given)>(
            "SELECT consent, given FROM consents WHERE person = @person AND app = @app", new { person = call.Field("user"), app = call.Field("app") }))
            .ToDictionary(row => row.Consent, row => row.Given != 0);
        var form = Form().Elements().ToList();
        var about = new JsonObject
        {
            ["askForConsent"] = form.Any(consent => !answers.ContainsKey(IdOf(consent))),
            ["requiredConsents"] = Types(form.Where(consent => (string?)consent.Element("required") == "true")),
            ["userActiveGivenTypes"] = Types(form.Where(consent => answers.GetValueOrDefault(IdOf(consent)))),
        };
        return Reply.Text(new JsonObject { ["obj"] = about }.ToJsonString(), "application/json");
    }

    private Reply GetForm(Call call)
    {
        var form = Form();
        if (call.Field("formType") == "single")
            form.Elements().Where(consent => (string?)consent.Element("type") != call.Field("consentType")).Remove();

        return Reply.Text(form.ToString(), "application/xml");
    }

    /// <summary>The answer holds for all that it names; what it leaves out stays as it was.</summary>
    private async Task<Reply> Save(Call call)
    {
        string text = call.Field("data");
        if (text.Length > longestAnswer || Read(text) is not { } answer)
            return Reply.Refuse("BAD_QUESTION", 400);

        string person = Text(answer["userID"]), app = Text(answer["appID"]);
        if (person.Length != idLength || app.Length > longestApp)
            return Reply.Refuse("BAD_QUESTION", 400);

        var apps = await AppsOf(person);
        if (apps.Count >= mostApps && !apps.Contains(app))
            return Reply.Refuse("BAD_QUESTION", 400); // each would leave lines for ever

        if (call.Address != "" && apps.Count == 0 && !computers.Allows(call.Address))
            return Reply.Refuse(Refusal.TooOften, 429);

        string[] known = [.. Form().Elements().Select(IdOf)], given = Texts(answer["consentIDs"]), refused = Texts(answer["notAgreed"]);
        await data.Together(async connection =>
        {
            foreach (string consent in known.Intersect(given.Concat(refused)))
            {
                await connection.ExecuteAsync(
                    """
                    INSERT INTO consents (person, app, consent, given, at) VALUES (@person, @app, @consent, @isGiven, @Now)
                    ON CONFLICT (person, app, consent) DO UPDATE SET given = excluded.given, at = excluded.at
                    """,
                    new { person, app, consent, isGiven = given.Contains(consent) ? 1 : 0, weeks.Now });
            }

            return true;
        });
        return Reply.Text("{}", "application/json");
    }

    private async Task<List<string>> AppsOf(string person)
    {
        await using var connection = await data.Connect();
        return (await connection.QueryAsync<string>("SELECT DISTINCT app FROM consents WHERE person = @person", new { person })).AsList();
    }

    private XElement Form() => XElement.Load(new MemoryStream(documents.Read("consent.xml")!));

    private static JsonObject? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static string IdOf(XElement consent) => (string?)consent.Element("id") ?? "";

    private static JsonArray Types(IEnumerable<XElement> consents) =>
        [.. consents.Select(consent => (JsonNode)int.Parse((string)consent.Element("type")!, CultureInfo.InvariantCulture))];

    /// <summary>Empty for anything else.</summary>
    private static string Text(JsonNode? node)
    {
        try
        {
            return node is JsonValue value && value.TryGetValue(out string? text) ? text : "";
        }
        catch (InvalidOperationException)
        {
            return ""; // half a letter
        }
    }

    private static string[] Texts(JsonNode? node) => node is JsonArray list ? [.. list.Select(Text)] : [];
}
