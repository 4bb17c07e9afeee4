using System.Text;
using System.Text.RegularExpressions;

namespace Velmorin.Localization.Internal;

/// <summary>
/// Breaks a text at blanks. Marks such as &lt;b&gt; take no room and are not parted from their neighbours by new blanks.
/// </summary>
internal sealed partial class LineBreaks(string text, bool hasMarks)
{
    private static readonly IReadOnlyList<char> blanks = [' ', '\n', '\r', '\f'];

    private readonly string[] lines = text.ReplaceLineEndings("\n").Split('\n');

    public int LineCount => lines.Length;

    public int WordCount => lines.Sum(line => Pieces(line).Count(piece => Plain(piece) != ""));

    /// <summary>The text without its marks.</summary>
    public static string WithoutMarks(string text) => Mark.Replace(text, "");

    /// <summary>Spreads the text over so many lines of about the same length.</summary>
    public string ToLines(int count)
    {
        int[] breaks = Distribute(count - lines.Length);
        int longest = lines.Select((line, i) => Plain(line).Length / (breaks[i] + 1)).Max();
        float limit = (1 + (count - 1) * 0.05f) * longest;

        return Join(
            line => breaks[line],
            (placed, length) => placed <= longest && placed + length <= limit,
            piece => piece.Length);
    }

    /// <summary>Begins a new line where the next word would be too wide.</summary>
    public string ToWidth(float width, Func<string, float> measure)
    {
        float blank = measure(" ");
        return Join(_ => int.MaxValue, (placed, length) => placed + blank + length <= width, measure, blank);
    }

    /// <param name="breaksOf">How many new lines a line of the text may get.</param>
    /// <param name="fits">Whether a word still goes behind what is placed.</param>
    private string Join(Func<int, int> breaksOf, Func<float, float, bool> fits, Func<string, float> measure, float blank = 1)
    {
        var result = new StringBuilder();
        for (int i = 0; i < lines.Length; i++)
        {
            if (i > 0)
                result.Append('\n');

            int breaks = breaksOf(i);
            float placed = 0;
            foreach (string piece in Pieces(lines[i]))
            {
                string plain = Plain(piece);
                float length = plain == "" ? 0 : measure(plain);
                if (placed > 0 && plain != "")
                {
                    bool isNewLine = !fits(placed, length) && breaks-- > 0;
                    result.Append(isNewLine ? '\n' : ' ');
                    placed = isNewLine ? 0 : placed + blank;
                }

                result.Append(piece);
                placed += length;
            }
        }

        return result.ToString();
    }

    /// <summary>Each new line goes to where the lines are longest at the moment.</summary>
    private int[] Distribute(int count)
    {
        int[] breaks = new int[lines.Length];
        for (; count > 0; count--)
            breaks[Enumerable.Range(0, lines.Length).MaxBy(i => Plain(lines[i]).Length / (breaks[i] + 1))]++;

        return breaks;
    }

    private static string[] Pieces(string line) => line.Split([.. blanks], StringSplitOptions.RemoveEmptyEntries);

    private string Plain(string piece) => hasMarks ? WithoutMarks(piece) : piece;

    [GeneratedRegex(@"</?[\w=#]+>")]
    private static partial Regex Mark { get; }
}
