namespace PM;

/// <summary>Keys and values to read, such as the packaged parameters or a further document.</summary>
public sealed class PMXmlDisplayGUI() : TesterPage("Parameters")
{
    private readonly SortedDictionary<string, string> sortedDictionary = new(StringComparer.Ordinal);
    private string headerKey = "KEY", headerValue = "VALUE";

    public override string Summary => $"{sortedDictionary.Count} entries";

    public override IReadOnlyList<(string Name, float Left)> Columns => [(headerKey, 0), (headerValue, 0.39f)];

    public override IReadOnlyList<TesterLine> Lines => [.. sortedDictionary.Select(pair => new TesterLine(pair.Key, [pair.Key, pair.Value]))];

    public override IReadOnlyList<(string Name, string Value)> Facts(string? key) => key == null ? [] : [(key, sortedDictionary.GetValueOrDefault(key, ""))];

    public override IReadOnlyList<TesterAction> Actions(string? key) =>
        key == null ? [] : [new("Do now", "Copy", () => PluginManager.CopyToClipboard(sortedDictionary.GetValueOrDefault(key, "")))];

    /// <param name="table">Null: there is none, and the list is empty.</param>
    public void Show(IReadOnlyDictionary<string, string>? table)
    {
        sortedDictionary.Clear();
        foreach (var (key, value) in table ?? new Dictionary<string, string>())
            sortedDictionary[key] = value;
    }

    /// <summary>These heads stay until others come.</summary>
    public void Show(IReadOnlyDictionary<string, string>? table, string header, string valueHeader)
    {
        (headerKey, headerValue) = (header, valueHeader);
        Show(table);
    }
}
