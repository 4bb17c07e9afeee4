using System.Text.Json.Nodes;
using Dapper;
using Kerbline.Service.Data;

namespace Kerbline.Service.Privacy;

/// <summary>Which programs of one maker stand on a computer, as they report it themselves. The computer is known by a made-up number.</summary>
internal sealed class InstalledApps(Database data, Pace computers) : ISubject
{
    private const int idLength = 32, longestApp = 40, mostApps = 50;

    public IReadOnlyList<string> Tables { get; } =
        ["CREATE TABLE installed_apps (device TEXT NOT NULL, app TEXT NOT NULL, PRIMARY KEY (device, app))"];

    public void Open(Roads roads)
    {
        roads.Get("cpdev/register", Register);
        roads.Get("cpdev/read", Read);
    }

    private async Task<Reply> Register(Call call)
    {
        string device = call.Field("D"), app = call.Field("A");
        if (device.Length != idLength || app.Length is 0 or > longestApp || (await AppsOf(device)) is var known && known.Count >= mostApps
            || known.Count == 0 && call.Address != "" && !computers.Allows(call.Address))
            return Answer(false);

        await data.Change("INSERT INTO installed_apps (device, app) VALUES (@device, @app) ON CONFLICT DO NOTHING", new { device, app });
        return Answer(true);
    }

    private async Task<Reply> Read(Call call)
    {
        var apps = await AppsOf(call.Field("D"));
        return Answer(true, new JsonObject { ["As"] = new JsonArray([.. apps.Select(app => (JsonNode)app)]) });
    }

    private async Task<List<string>> AppsOf(string device)
    {
        await using var connection = await data.Connect();
        return (await connection.QueryAsync<string>("SELECT app FROM installed_apps WHERE device = @device ORDER BY app", new { device })).AsList();
    }

    private static Reply Answer(bool isDone, JsonObject? about = null) =>
        Reply.Text(new JsonObject { ["Ss"] = isDone, ["Data"] = about }.ToJsonString(), "application/json");
}
