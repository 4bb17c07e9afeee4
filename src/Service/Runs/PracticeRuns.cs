using System.Collections.Concurrent;
using System.Reflection;
using Kerbline.Contracts;

namespace Kerbline.Service.Runs;

/// <summary>
/// What practice partners drive: drives of the game's own driver in several qualities, recorded with "./measure run" into the
/// folder Files. They also tell what can be driven in a mission at all, see <see cref="RunCheck"/>.
/// </summary>
public static class PracticeRuns
{
    /// <summary>Their links begin so; those of players never do.</summary>
    private const string mark = "practice~";

    private static readonly ConcurrentDictionary<string, IReadOnlyList<PracticeRun>> known = [];

    /// <summary>The best first. Empty: nobody has recorded this mission.</summary>
    /// <param name="mission">"pack/mission".</param>
    public static IReadOnlyList<PracticeRun> For(string mission) => known.GetOrAdd(mission, Load);

    /// <summary>Null when there is no such run.</summary>
    /// <param name="id">As in <see cref="PracticeRun.Link"/>.</param>
    public static byte[]? Read(string id) =>
        id.StartsWith(mark, StringComparison.Ordinal) ? Resource(id[mark.Length..].Replace('~', '/')) : null;

    private static IReadOnlyList<PracticeRun> Load(string mission)
    {
        var runs = new List<PracticeRun>();
        for (int number = 0; Resource($"{mission}/{number}") is { } bytes; number++)
        {
            var run = Run.Read(bytes) ?? throw new InvalidDataException($"The practice run {mission}/{number} cannot be read.");
            runs.Add(new PracticeRun(MatchRoads.Runs + mark + $"{mission}/{number}".Replace('/', '~'), run));
        }

        return [.. runs.OrderByDescending(run => run.Run.Score).ThenBy(run => run.Run.Seconds)];
    }

    private static byte[]? Resource(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"runs/{name}.run");
        if (stream == null)
            return null;

        var content = new MemoryStream();
        stream.CopyTo(content);
        return content.ToArray();
    }
}

/// <param name="Link">As the game asks for it.</param>
public sealed record PracticeRun(string Link, Run Run);
