using System.Globalization;
using System.Text;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>What a match looks like from one program, for whoever looks for a fault in another one.</content>
public partial class MultiplayerModule
{
    /// <summary>Tells everybody, who write it into their logs. Only in debug mode: it names all that players share.</summary>
    public static void DisplayDiagnosticData()
    {
        if (!isInDebugMode)
            return;

        const int most = 250; // characters of one message
        foreach (char[] part in PrintRoomData().Chunk(most))
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.DiagnosticMessageText, new string(part));
    }

    /// <summary>Into the own log.</summary>
    public static void DebugPlayers() => Log.Info(PrintPlayers());

    public static string PrintNetworkPlayer(IPlayer player)
    {
        var text = new StringBuilder()
            .AppendLine($"{(Networking.Hosted != null ? "PhotonPlayer" : "LANPlayer")} id {player.actorID}{(player.isMasterClient ? " (master)" : "")}")
            .AppendLine($"PlayerProperties: {player.Properties.Count}");
        AddValues(text, player.Properties);
        return text.ToString();
    }

    /// <summary>A shared value, to read.</summary>
    public static string GetPropertyString(object? value) => value switch
    {
        null => "null",
        IConvertible plain => plain.ToString(CultureInfo.InvariantCulture),
        _ => "Not recognized"
    };

    private static string PrintPlayers() =>
        $"### Networking players: {Networking.players.Length}\n{string.Concat(Networking.players.Select(PrintNetworkPlayer))}";

    private static string PrintRoomData()
    {
        var text = new StringBuilder().AppendLine("### Room Properties ###");
        if (Networking.Hosted is { } room)
            AddValues(text, room.RoomProperties);
        else
            text.AppendLine("Available on Photon Connection only");

        text.Append(PrintPlayers()).AppendLine("### Trophies ###");
        foreach (var trophy in MultiplayerTrophyManager.Instance?.Trophies ?? [])
        {
            text.AppendLine($"TrophyName: {trophy.Name}").AppendLine($"\tView: OK, {trophy.view.viewID}").AppendLine($"\tCollected: {trophy.collected}")
                .AppendLine($"\tPosition: {trophy.position}").AppendLine($"\tType: {trophy.trophyType}");
        }

        return text.AppendLine($"### Player {Networking.myID}: {Networking.connectionState}, objects {Networking.viewsList.Count}, cars {State.cars.Count}")
            .AppendLine($"UniqueAppName: {UniqueConnectionName}")
            .AppendLine($"Networking.time: {Networking.timestamp:0.00}")
            .AppendLine($"DateTime.Now: {Clock.Wall.GetLocalNow():yyyy-MM-dd HH:mm:ss}")
            .AppendLine($"OpenedScenes:\t{string.Join(", ", Scenes.Loaded.Select(scene => scene.Name))}").ToString();
    }

    private static void AddValues(StringBuilder text, IReadOnlyDictionary<string, object?> values)
    {
        foreach (var (i, (name, value)) in values.Index())
            text.AppendLine($"[{i}] {name,-16}\t->\t{GetPropertyString(value)}");
    }
}
