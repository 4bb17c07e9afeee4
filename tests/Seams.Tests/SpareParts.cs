using System.Text.RegularExpressions;

namespace Kerbline.Seams.Tests;

/// <summary>Whoever looks for an example finds only parts that are in use. That nothing uses those of src/Spare, the compiler proves.</summary>
public partial class SpareParts
{
    private static readonly string[] floors = ["Framework", "Game", "Matches", "Plugins"];

    [Fact]
    public void WhatNothingUsesLiesInSpare()
    {
        string source = Path.Combine(ProjectFolder.Root, "src");
        var texts = Directory.EnumerateFiles(source, "*.*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".cs" or ".json" && !file.Contains("/Spare/"))
            .ToDictionary(file => file, file => Comment().Replace(File.ReadAllText(file), ""));
        var users = texts.SelectMany(text => Word().Matches(text.Value).Select(word => word.Value).Distinct(), (text, word) => (word, text.Key))
            .ToLookup(use => use.word, use => PartOf(use.Key));
        var unused =
            from floor in floors
            from text in texts
            where text.Key.StartsWith(Path.Combine(source, floor) + "/", StringComparison.Ordinal) && !IsFoundOtherwise().IsMatch(text.Value)
            let types = Declared().Matches(text.Value).Select(match => match.Groups[1].Value).ToList()
            where types.Count > 0 && types.All(type => users[type].All(user => user == PartOf(text.Key)))
            select Path.GetRelativePath(source, text.Key);

        string files = string.Join('\n', unused);
        Assert.True(files == "", "Nothing uses these. Delete them, or move them to the same folder in src/Spare:\n" + files);
    }

    /// <summary>Files of a partial type share the beginning of their names.</summary>
    private static string PartOf(string file) => Path.GetFileName(file).Split('.')[0];

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\b(?:class|struct|interface|enum|record|delegate [\w<>?]+) (\w+)")]
    private static partial Regex Declared();

    /// <summary>Modules by their base, extensions by their members.</summary>
    [GeneratedRegex(@"\(this |\bextension\(|[:,] \w*CoreModule\b")]
    private static partial Regex IsFoundOtherwise();
}
