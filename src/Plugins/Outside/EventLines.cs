using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kerbline.Plugins.Outside;

/// <summary>A file with one line of JSON for each event. It goes on from run to run; the oldest lines make room.</summary>
internal sealed class EventLines(string path)
{
    private const int MostLines = 1000;

    /// <summary>A figure that is no number must not cost the whole line.</summary>
    private static readonly JsonSerializerOptions options = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    private readonly Queue<string> lines = new((Files.ReadText(path) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries));

    public int Count => lines.Count;

    public void Add<T>(T entry)
    {
        lines.Enqueue(JsonSerializer.Serialize(entry, options));
        while (lines.Count > MostLines)
            lines.Dequeue();

        Files.WriteLater(path, Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"));
    }

    public void Delete()
    {
        lines.Clear();
        Files.Delete(path);
    }
}
