using System.Text.RegularExpressions;

namespace Kerbline.Seams.Tests;

/// <summary>Whoever set it himself, and back, did not know what others wanted meanwhile. They wish it from the level, which asks them all.</summary>
public partial class SpeedOfTime
{
    [Fact]
    public void IsMadeInOnePlace()
    {
        string source = Path.Combine(ProjectFolder.Root, "src");
        var writers = Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(Path.Combine(source, "Engine"), StringComparison.Ordinal) && Written().IsMatch(File.ReadAllText(file)));
        Assert.Equal("LevelPause.cs", string.Join(", ", writers.Select(Path.GetFileName)));
    }

    [GeneratedRegex(@"(Clock\.Scale|SoundOutput\.Paused)\s*[-+*/]?=[^=]")]
    private static partial Regex Written();
}
