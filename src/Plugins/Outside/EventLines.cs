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

    /// <summary>As they stand in the file, with their ends: the whole of it is put together at each event.</summary>
    private readonly Queue<byte[]> lines = new(
        (Files.ReadText(path) ?? "").SplitWithoutEmpty('\n').Select(line => Encoding.UTF8.GetBytes(line + "\n")));

    public int Count => lines.Count;

    public void Add<T>(T entry)
    {
        lines.Enqueue([.. JsonSerializer.SerializeToUtf8Bytes(entry, options), (byte)'\n']);
        while (lines.Count > MostLines)
            lines.Dequeue();

        byte[] all = new byte[lines.Sum(line => line.Length)];
        int end = 0;
        foreach (byte[] line in lines)
        {
            line.CopyTo(all, end);
            end += line.Length;
        }

        Files.WriteLater(path, all);
    }

    public void Delete()
    {
        lines.Clear();
        Files.Delete(path);
    }
}
