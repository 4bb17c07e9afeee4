using System.Globalization;

/// <summary>
/// Whose turn it is to show something: entries between ";", each an <see cref="Ad"/>; "3-CB" stands for three of them. Every take moves
/// the entry to the end.
/// </summary>
public sealed class AdSequenceReader
{
    /// <summary>Sequences come from outside: more in a row is a mistake.</summary>
    private const int MostTimes = 100;

    private readonly List<Ad> adQueue = [];

    /// <summary>Those that come first once, as the text names them.</summary>
    private readonly List<Ad> forcePriorities = [];
    private bool prioritiesMayChange = true;

    /// <summary>All provider tags that any sequence of this run names.</summary>
    public static HashSet<string> usedTags => used.Value;

    /// <summary>The place in the game.</summary>
    public string Variant { get; private set; } = "";

    public PMSequenceType SequenceType { get; private set; }

    public int ImpressionCounter { get; set; }

    public int Count => adQueue.Count;

    public Ad Item(int i) => adQueue[i];

    public void LoadAdSequence(string sequence, string variant, PMSequenceType sequenceType)
    {
        (Variant, SequenceType) = (variant, sequenceType);
        adQueue.Clear();
        forcePriorities.Clear();
        foreach (string part in sequence.SplitWithoutEmpty(';'))
        {
            int count = 1;
            string[] pieces = part.Split('-');
            if (pieces.Length > 2 || pieces.Length == 2 && !int.TryParse(pieces[0], NumberStyles.None, CultureInfo.InvariantCulture, out count))
                continue;

            for (count = Math.Min(count, MostTimes); count > 0; count--)
                Place(new Ad(pieces[^1], this, twin: adQueue.Count(ad => ad.Name + ad.Params == pieces[^1])));
        }
    }

    /// <summary>The next one that may still be shown today. Without entries its name is empty; when none may, it is "Empty".</summary>
    public Ad GetNextAd()
    {
        prioritiesMayChange = true;
        for (int tries = Count; tries > 0; tries--)
        {
            var ad = adQueue[0];
            adQueue.RemoveAt(0);
            adQueue.Add(ad);
            if (!ad.LimitReached())
                return ad;
        }

        return new Ad(Count == 0 ? "" : "Empty");
    }

    public Ad PeekNextAd() => Count == 0 ? new Ad("") : adQueue[0];

    /// <summary>Those that come first once, then those with a number, then the others as they stand.</summary>
    public void SortByPriorities()
    {
        if (!prioritiesMayChange)
            return;

        prioritiesMayChange = false;
        forcePriorities.RemoveAll(ad => ad.Priority != 0); // has had its turn
        Ad[] sorted =
        [
            .. forcePriorities,
            .. adQueue.Where(ad => ad.Priority > 0).OrderBy(ad => ad.Priority), // keeps the order of equal ones
            .. adQueue.Where(ad => ad.Priority == -1)
        ];
        adQueue.Clear();
        adQueue.AddRange(sorted);
    }

    public override string ToString() => string.Join(';', adQueue.Select(ad => ad.Name));

    /// <summary>Entries that come first must stand first.</summary>
    private void Place(Ad ad)
    {
        if (ad.Priority != 0)
        {
            adQueue.Add(ad);
        }
        else if (adQueue.Count == forcePriorities.Count)
        {
            adQueue.Add(ad);
            forcePriorities.Add(ad);
        }
    }

    private static readonly PerRun<HashSet<string>> used = new(() => []);
}
