using System.Text;

namespace NBidi;

/// <summary>
/// One paragraph of the Unicode bidirectional algorithm (annex 9 of the standard; the letters and numbers below are its rules):
/// finds out how deep each character is nested and puts them in the order in which they are drawn.
/// </summary>
internal sealed class BidiLine
{
    private const int deepestLevel = 61;

    private static readonly IReadOnlyList<string> mirrored = ["()", "[]", "{}", "<>", "«»", "‹›", "≤≥", "≪≫", "⟨⟩", "《》", "〈〉"];

    private readonly List<Rune> text = [];
    private readonly List<BidiClass> classes = [];
    private readonly List<BidiClass> original = [];
    private readonly List<int> levels = [];
    private readonly int baseLevel;

    public BidiLine(IEnumerable<Rune> paragraph)
    {
        var runes = paragraph.ToList();
        var strong = runes.Select(BidiClasses.Of).FirstOrDefault(IsStrong); // P2, P3
        baseLevel = strong is BidiClass.R or BidiClass.AL ? 1 : 0;
        Nest(runes);
        int[] nesting = [.. levels];
        for (int start = 0; start < text.Count;)
        {
            int end = start;
            while (end < text.Count && nesting[end] == nesting[start])
                end++;

            ResolveRun(start, end, nesting);
            start = end;
        }

        ResetEnds();
    }

    public string Visual()
    {
        var order = Enumerable.Range(0, text.Count).ToList();
        int deepest = levels.DefaultIfEmpty(0).Max();
        for (int level = deepest; level > 0; level--) // L2
        {
            for (int start = 0; start < order.Count; start++)
            {
                int end = start;
                while (end < order.Count && levels[order[end]] >= level)
                    end++;

                order.Reverse(start, end - start);
                start = Math.Max(start, end);
            }
        }

        KeepMarksBehindLetters(order);
        var visual = new StringBuilder();
        foreach (int i in order)
            visual.Append((levels[i] & 1) == 1 ? Mirror(text[i]) : text[i]);

        return visual.ToString();
    }

    private static bool IsStrong(BidiClass kind) => kind is BidiClass.R or BidiClass.AL || kind == BidiClass.L;

    /// <summary>X1 to X9: explicit marks set the level and vanish.</summary>
    private void Nest(List<Rune> runes)
    {
        var outer = new Stack<(int Level, BidiClass? Forced)>();
        var (level, forced) = (baseLevel, (BidiClass?)null);
        foreach (var rune in runes)
        {
            var kind = BidiClasses.Of(rune);
            switch (kind)
            {
                case BidiClass.RLE or BidiClass.RLO or BidiClass.LRE or BidiClass.LRO:
                    outer.Push((level, forced));
                    int next = kind is BidiClass.RLE or BidiClass.RLO ? level + 1 | 1 : level + 2 & ~1;
                    if (next <= deepestLevel)
                        (level, forced) = (next, Forced(kind));
                    break;

                case BidiClass.PDF:
                    if (outer.TryPop(out var left))
                        (level, forced) = left;
                    break;

                case BidiClass.BN:
                    break;

                default:
                    text.Add(rune);
                    original.Add(kind);
                    classes.Add(forced ?? kind);
                    levels.Add(level);
                    break;
            }
        }
    }

    /// <summary>A row of characters on one level.</summary>
    private void ResolveRun(int start, int end, int[] nesting)
    {
        int level = nesting[start];
        var before = Direction(Math.Max(level, start > 0 ? nesting[start - 1] : baseLevel)); // X10
        var after = Direction(Math.Max(level, end < text.Count ? nesting[end] : baseLevel));
        ResolveWeak(start, end, before);
        ResolveNeutral(start, end, before, after, Direction(level));
        for (int i = start; i < end; i++) // I1, I2
        {
            if ((level & 1) == 0)
                levels[i] += classes[i] switch { BidiClass.R => 1, BidiClass.L => 0, _ => 2 };
            else if (classes[i] != BidiClass.R)
                levels[i]++;
        }
    }

    private void ResolveWeak(int start, int end, BidiClass before)
    {
        var previous = before;
        for (int i = start; i < end; i++) // W1
        {
            if (classes[i] == BidiClass.NSM)
                classes[i] = previous;

            previous = classes[i];
        }

        var strong = before;
        for (int i = start; i < end; i++) // W2, W3
        {
            if (IsStrong(classes[i]))
                strong = classes[i];
            else if (classes[i] == BidiClass.EN && strong == BidiClass.AL)
                classes[i] = BidiClass.AN;
        }

        for (int i = start; i < end; i++)
        {
            if (classes[i] == BidiClass.AL)
                classes[i] = BidiClass.R;
        }

        for (int i = start + 1; i < end - 1; i++) // W4
        {
            bool isBetween = classes[i - 1] == classes[i + 1];
            if (isBetween && (classes[i] == BidiClass.CS && classes[i - 1] is BidiClass.EN or BidiClass.AN))
                classes[i] = classes[i - 1];
            else if (isBetween && classes[i] == BidiClass.ES && classes[i - 1] == BidiClass.EN)
                classes[i] = BidiClass.EN;
        }

        for (int i = start; i < end; i++) // W5
        {
            int last = i;
            while (last < end && classes[last] == BidiClass.ET)
                last++;

            bool touchesNumber = i > start && classes[i - 1] == BidiClass.EN || last < end && classes[last] == BidiClass.EN;
            for (; i < last; i++)
                classes[i] = touchesNumber ? BidiClass.EN : BidiClass.ON;
        }

        strong = before;
        for (int i = start; i < end; i++) // W6, W7
        {
            if (classes[i] is BidiClass.ES or BidiClass.CS or BidiClass.ET)
                classes[i] = BidiClass.ON;
            else if (classes[i] is BidiClass.L or BidiClass.R)
                strong = classes[i];
            else if (classes[i] == BidiClass.EN && strong == BidiClass.L)
                classes[i] = BidiClass.L;
        }
    }

    /// <summary>N1, N2: what has no direction takes that of both sides, or of the level when they differ.</summary>
    private void ResolveNeutral(int start, int end, BidiClass before, BidiClass after, BidiClass embedding)
    {
        for (int i = start; i < end; i++)
        {
            int last = i;
            while (last < end && !HasDirection(last))
                last++;

            if (last == i)
                continue;

            var left = i > start ? Side(classes[i - 1]) : before;
            var right = last < end ? Side(classes[last]) : after;
            for (; i < last; i++)
                classes[i] = left == right ? left : embedding;
        }
    }

    private bool HasDirection(int index) => classes[index] is BidiClass.L or BidiClass.R or BidiClass.EN or BidiClass.AN;

    /// <summary>L1: blanks at the end of a line, and before a tabulator, stay at its edge.</summary>
    private void ResetEnds()
    {
        bool isAtEnd = true;
        for (int i = text.Count - 1; i >= 0; i--)
        {
            bool isSeparator = original[i] is BidiClass.S or BidiClass.B;
            isAtEnd = isSeparator || isAtEnd && original[i] == BidiClass.WS;
            if (isAtEnd)
                levels[i] = baseLevel;
        }
    }

    /// <summary>L3: a mark is drawn onto the letter before it, so it must follow its letter also in reversed text.</summary>
    private void KeepMarksBehindLetters(List<int> order)
    {
        for (int i = 0; i < order.Count; i++)
        {
            int last = i;
            while (last < order.Count && original[order[last]] == BidiClass.NSM && (levels[order[last]] & 1) == 1)
                last++;

            if (last > i && last < order.Count)
                order.Reverse(i, last - i + 1);

            i = last;
        }
    }

    private static BidiClass? Forced(BidiClass kind) => kind switch
    {
        BidiClass.RLO => BidiClass.R,
        BidiClass.LRO => BidiClass.L,
        _ => null,
    };

    private static BidiClass Direction(int level) => (level & 1) == 1 ? BidiClass.R : BidiClass.L;

    private static BidiClass Side(BidiClass kind) => kind == BidiClass.L ? BidiClass.L : BidiClass.R;

    private static Rune Mirror(Rune rune)
    {
        string character = rune.ToString();
        return mirrored.FirstOrDefault(pair => pair.Contains(character)) is { } pair
            ? new Rune(pair[0] == character[0] ? pair[1] : pair[0])
            : rune;
    }
}
