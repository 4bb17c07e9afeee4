using System.Collections.Frozen;
using System.Text;

namespace NBidi;

/// <summary>
/// Gives Arabic letters the form that fits their neighbours: alone, at the end, at the beginning, in the middle.
/// </summary>
internal static class ArabicShaping
{
    private const int lam = 0x0644;
    private const int tatweel = 0x0640;
    private const int joiner = 0x200D;
    private const int final = 1;
    private const int initial = 2;
    private const int medial = 3;

    /// <summary>
    /// Forms by letter, or by a pair that is written as one. Two forms: it joins only the letter before it. Taken from the
    /// decompositions that .NET knows: each block lists a letter's forms in the order above.
    /// </summary>
    private static readonly FrozenDictionary<string, int[]> forms = Enumerable.Range(0xFE80, 0x7D)
        .Concat(Enumerable.Range(0xFB50, 0xB0))
        .Select(form => (Letter: char.ConvertFromUtf32(form).Normalize(NormalizationForm.FormKC), Form: form))
        .Where(entry => entry.Letter != char.ConvertFromUtf32(entry.Form))
        .Where(entry => entry.Letter.Length == 1 || entry.Letter[0] == lam)
        .GroupBy(entry => entry.Letter, entry => entry.Form)
        .ToFrozenDictionary(group => group.Key, group => group.ToArray());

    /// <summary>Letters in the order in which they are read.</summary>
    public static List<Rune> Shape(IReadOnlyList<Rune> text)
    {
        var shaped = new List<Rune>(text.Count);
        bool joinsBefore = false;
        for (int i = 0; i < text.Count; i++)
        {
            if (BidiClasses.Of(text[i]) == BidiClass.NSM)
            {
                shaped.Add(text[i]); // marks do not part letters
                continue;
            }

            int[]? found = null;
            int last = i;
            if (text[i].Value == lam && i + 1 < text.Count && forms.TryGetValue($"{text[i]}{text[i + 1]}", out found))
                last = i + 1;
            else
                forms.TryGetValue(text[i].ToString(), out found);

            if (found == null)
            {
                shaped.Add(text[i]);
                joinsBefore = text[i].Value is tatweel or joiner;
                continue;
            }

            bool joinsAfter = found.Length > initial && NextJoins(text, last + 1);
            bool isJoined = joinsBefore && found.Length > final;
            int form = joinsAfter ? isJoined ? medial : initial : isJoined ? final : 0;
            shaped.Add(new Rune(found[form]));
            joinsBefore = found.Length > initial;
            i = last;
        }

        return shaped;
    }

    private static bool NextJoins(IReadOnlyList<Rune> text, int from)
    {
        while (from < text.Count && BidiClasses.Of(text[from]) == BidiClass.NSM)
            from++;

        if (from == text.Count)
            return false;

        return text[from].Value is tatweel or joiner
            || forms.TryGetValue(text[from].ToString(), out int[]? next) && next.Length > final;
    }
}
