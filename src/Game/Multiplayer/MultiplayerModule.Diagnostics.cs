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

    private static string PrintRoomData()
    {
        var text = new StringBuilder()
            .AppendLine($"{UniqueConnectionName}, player {Networking.myID}, {Networking.connectionState}, {Networking.timestamp:0.00} s")
            .AppendLine($"master {Networking.GetMasterClient()?.actorID}, objects {Networking.viewsList.Count}, cars {State.cars.Count}");
        foreach (var player in Networking.players)
        {
            text.Append($"{player.actorID}: {player.ping:0} ms");
            foreach (string key in (ReadOnlySpan<string>)[PlayerNamePropertyKey, PlayerSpawnIndexKey, IsLevelLoadedKey, PlayerStartedKey])
                text.Append($", {key} {player.GetPlayerProperty(key) ?? "none"}");

            text.AppendLine();
        }

        foreach (var trophy in MultiplayerTrophyManager.Instance?.Trophies ?? [])
            text.AppendLine($"{trophy.Name}, view {trophy.view.viewID}, {(trophy.collected ? "collected" : "on the road")}, {trophy.position}, {trophy.trophyType}");

        return text.AppendLine($"scenes {string.Join(", ", Scenes.Loaded.Select(scene => scene.Name))}")
            .AppendLine($"{Clock.Wall.GetLocalNow():yyyy-MM-dd HH:mm:ss}").ToString();
    }
}
