namespace Kerbline.Engine.Interface;

/// <summary>
/// Lines of text that were drawn lately, so that a text costs nothing after its first drawing. What was not asked for while many
/// new ones came is dropped.
/// </summary>
internal sealed class TextStore(FontCut cut, float spacing)
{
    private const int mostNew = 400;

    private Dictionary<string, TextLine> recent = [];
    private Dictionary<string, TextLine> former = [];

    public TextLine Get(ReadOnlySpan<char> text)
    {
        if (recent.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out var line))
            return line;

        if (recent.Count >= mostNew)
        {
            foreach (var old in former.Values)
                old.Dispose();

            former.Clear();
            (former, recent) = (recent, former);
        }

        if (!former.GetAlternateLookup<ReadOnlySpan<char>>().Remove(text, out _, out line))
            line = TextLine.Set(cut, text, spacing);

        recent.Add(text.ToString(), line);
        return line;
    }
}
