using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Service.Documents;
using Kerbline.Service.Runs;

namespace Kerbline.Service.Duels;

/// <summary>Which missions belong to which stake: the document "stakes.json".</summary>
internal sealed class Stakes(DocumentFiles documents)
{
    /// <summary>One of them. Null: there is no such stake.</summary>
    /// <param name="category">The stake's id, or what the game has made of it: "way to play__id__version".</param>
    /// <param name="mustBeRecorded">A practice partner has to drive it, too.</param>
    public string? Draw(string category, bool mustBeRecorded)
    {
        var missions = documents.Read("stakes.json", static content => JsonSerializer.Deserialize(content, Wire.Default.DictionaryStringStringArray));
        string[] parts = category.Split("__");
        string[] fitting = missions?.GetValueOrDefault(parts.Length > 1 ? parts[1] : category) ?? [];
        if (mustBeRecorded)
            fitting = [.. fitting.Where(mission => PracticeRuns.For(mission).Count > 0)];

        return fitting.Length == 0 ? null : fitting[Random.Shared.Next(fitting.Length)];
    }
}
