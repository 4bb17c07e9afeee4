using System.Globalization;
using System.Text.RegularExpressions;

namespace Kerbline.Seams.Tests;

/// <summary>Whoever reads code need not move it sideways. How long a line may be stands in .editorconfig.</summary>
public partial class LineLengths
{
    [Fact]
    public void CodeKeepsToThem()
    {
        string root = ProjectFolder.Root;
        int most = int.Parse(Most().Match(File.ReadAllText(Path.Combine(root, ".editorconfig"))).Groups[1].Value, CultureInfo.InvariantCulture);
        var tooLong =
            from folder in new[] { "src", "tests", "tools" }
            from file in Directory.EnumerateFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file).Index()
            where line.Item.Length > most
            select $"{Path.GetRelativePath(root, file)}:{line.Index + 1}";

        string lines = string.Join('\n', tooLong);
        Assert.True(lines == "", $"These have more than {most} characters. Break them where one pauses in reading:\n" + lines);
    }

    [GeneratedRegex(@"max_line_length = (\d+)")]
    private static partial Regex Most();
}
