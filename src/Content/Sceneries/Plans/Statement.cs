using System.Globalization;

namespace Kerbline.Content.Sceneries.Plans;

/// <summary>One statement of a plan, as words.</summary>
internal sealed class Statement(IReadOnlyList<string> words)
{
    private static readonly string[] beginnings =
    [
        "city", "street", "avenue", "node", "skip", "road", "block", "lot", "strip", "spot", "bridge", "row", "gate", "water", "ice", "thing", "clear",
        "house"
    ];

    private readonly bool[] isRead = new bool[words.Count];

    public int Count => words.Count;

    public string this[int index]
    {
        get
        {
            if (index >= words.Count)
                throw Wrong("ends too early");

            isRead[index] = true;
            return words[index];
        }
    }

    /// <summary>The word after this one; null when it does not occur.</summary>
    public string? Find(string name)
    {
        int place = PlaceOf(name);
        if (place < 0)
            return null;

        isRead[place] = true;
        return this[place + 1];
    }

    /// <summary>All pairs after this word; none when it does not occur.</summary>
    public IEnumerable<Vector2> Pairs(string name)
    {
        if (Find(name) == null)
            yield break;

        for (int i = PlaceOf(name) + 1; i < words.Count && words[i].Contains(','); i++)
            yield return Pair(this[i], ',');
    }

    /// <summary>Once all is read: a word that nobody has asked for is a typing error.</summary>
    public void CheckRead()
    {
        int unknown = Array.IndexOf(isRead, false);
        if (unknown >= 0)
            throw Wrong($"has a word that means nothing there: \"{words[unknown]}\"");
    }

    public string Text(string name) => Find(name) ?? throw Wrong($"lacks \"{name}\"");

    public float Number(string name, float otherwise) => Find(name) is { } text ? Number(text) : otherwise;

    public int Whole(string name, int otherwise) => (int)Number(name, otherwise);

    public float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value
            : throw Wrong($"has no number in \"{text}\"");

    /// <summary>Such as 130,250 or 4x4 or 2+2.</summary>
    public Vector2 Pair(string text, char between)
    {
        string[] parts = text.Split(between);
        return parts.Length == 2 ? new(Number(parts[0]), Number(parts[1])) : throw Wrong($"has no pair in \"{text}\"");
    }

    public FormatException Wrong(string problem) => new($"The statement \"{string.Join(' ', words)}\" {problem}.");

    /// <summary>Statements begin at their first words, several may stand on a line; "#" begins a remark.</summary>
    public static IEnumerable<Statement> Read(string plan)
    {
        foreach (string line in plan.Split('\n'))
        {
            var words = new List<string>();
            foreach (string word in line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            {
                // "spot Home road r24", "avenue row 1": there it only says which one. A house belongs to its car park.
                bool isBeginning = beginnings.Contains(word) && words is not (["spot", _] or ["avenue"]) && words.LastOrDefault() != "surface"
                    && !(word == "house" && words is ["lot", ..]);
                if (isBeginning && words.Count > 0)
                {
                    yield return new Statement(words);
                    words = [];
                }

                words.Add(word);
            }

            if (words.Count > 0)
                yield return new Statement(words);
        }
    }

    private int PlaceOf(string name)
    {
        for (int i = 1; i < words.Count; i++)
        {
            if (words[i] == name)
                return i;
        }

        return -1;
    }
}
