using System.Globalization;

namespace Kerbline.Content.Measures.Matches;

/// <summary>What a player of a deadly match says.</summary>
/// <param name="What">One of the words below.</param>
/// <param name="Number">Experience, points, or 1 for the master.</param>
/// <param name="Text">The event, or what is wrong.</param>
public sealed record MortalLine(string What, double Number, string Text)
{
    public const string Begun = "begun", Drives = "drives", Lost = "lost", Learnt = "learnt", Missed = "missed", Back = "back", Stuck = "stuck", Error = "error";

    private const char newLine = '\u2028';

    public static MortalLine Read(string line)
    {
        string[] parts = line.Split(' ', 3);
        return new MortalLine(parts[0], double.Parse(parts[1], CultureInfo.InvariantCulture), parts[2].Replace(newLine, '\n'));
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{What} {Number:0.###} {Text.Replace('\n', newLine)}");
}
