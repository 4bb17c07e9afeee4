namespace PM;

/// <summary>Reward codes that the service was asked about and has not answered yet, each with the number of its question.</summary>
internal static class OpenCodes
{
    private const string Key = "PM_REWARD_OPEN";
    private const char BetweenCodes = ';', BetweenParts = '|';

    public static IReadOnlyList<(string Code, string Id)> All =>
    [
        .. from entry in Prefs.GetText(Key).SplitWithoutEmpty(BetweenCodes)
           let parts = entry.Split(BetweenParts)
           where parts.Length == 2
           select (parts[0], parts[1])
    ];

    /// <summary>On the disk when it returns. The same question keeps its number.</summary>
    public static string Open(string code)
    {
        if (All.FirstOrDefault(open => open.Code == code).Id is { } known)
            return known;

        string id = Guid.NewGuid().ToString("N");
        if (code.IndexOfAny([BetweenCodes, BetweenParts]) < 0)
        {
            Write(All.Append((code, id)));
            Prefs.Save();
        }

        return id;
    }

    public static void Close(string code) => Write(All.Where(open => open.Code != code));

    /// <summary>Crossed out in the same breath. Nothing happens when it was handed over before.</summary>
    public static void HandOver(string code, Action handOver)
    {
        if (All.All(open => open.Code != code))
            return;

        Prefs.SaveTogether(() =>
        {
            Close(code);
            handOver();
        });
    }

    private static void Write(IEnumerable<(string Code, string Id)> codes) =>
        Prefs.Set(Key, string.Join(BetweenCodes, codes.Select(open => $"{open.Code}{BetweenParts}{open.Id}")));
}
