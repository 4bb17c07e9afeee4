using System.Text.RegularExpressions;

namespace Kerbline.Seams.Tests;

/// <summary>Whoever follows a link on a page arrives.</summary>
public partial class PageLinks
{
    [Fact]
    public void LeadToWhatIsThere()
    {
        string root = ProjectFolder.Root;
        var pages = Directory.GetFiles(root, "*.md").Concat(
            new[] { "docs", "src", "tests", "tools" }.SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.md", SearchOption.AllDirectories)));
        var broken =
            from page in pages
            from Match link in Target().Matches(File.ReadAllText(page))
            let target = Path.Combine(Path.GetDirectoryName(page)!, link.Groups[1].Value)
            where !Path.Exists(target)
            select $"{Path.GetRelativePath(root, page)}: {link.Groups[1].Value}";

        string links = string.Join('\n', broken);
        Assert.True(links == "", "These links lead nowhere:\n" + links);
    }

    /// <summary>Within the project; without the heading that it may name.</summary>
    [GeneratedRegex(@"\]\((?!\w+:)([^)#]+)")]
    private static partial Regex Target();
}
