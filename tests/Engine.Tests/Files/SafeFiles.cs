using System.Text;

namespace Kerbline.Engine.Tests;

public class SafeFiles
{
    [Fact]
    public void WritesWholeFilesAndLeavesNothingElse()
    {
        using var run = new BareRun();
        Assert.Null(Files.Read("deep/er/save"));
        Files.WriteText("deep/er/save", "Größe 中");
        Files.WriteText("deep/er/save", "second");
        Files.Write("deep/er/marked", [0xEF, 0xBB, 0xBF, (byte)'x']);

        Assert.Equal("second", Files.ReadText("deep/er/save"));
        Assert.Equal("x", Files.ReadText("deep/er/marked"));
        Assert.Equal(["marked", "save"], Files.List("deep/er").Select(Path.GetFileName));
        Assert.True(Files.Delete("deep/er/save"));
        Assert.False(Files.Delete("deep/er/save"));
        Assert.Empty(Files.List("nowhere"));
    }

    [Fact]
    public void AFailedWriteSaysSoAndLeavesWhatWasThere()
    {
        using var run = new BareRun();
        Files.WriteText("taken/file", "kept");

        var error = Assert.Throws<IOException>(() => Files.WriteText("taken", "a folder is in the way"));
        Assert.Contains("taken was not written", error.Message);
        Assert.Equal("kept", Files.ReadText("taken/file"));
        Assert.Empty(Directory.GetFiles(run.Folder).Select(Path.GetFileName).Except(["journal.txt"]));
    }

    [Fact]
    public void PrefsKeepTheirKindsAndValues()
    {
        using var folder = new TemporaryFolder();
        string longText = new('x', 262_139);
        using (new BareRun(folder.Path))
        {
            Prefs.Set("text", "\"Ü\"\n中");
            Prefs.Set("long", longText);
            Prefs.Set("whole", -5);
            Prefs.Set("real", 3f);
            Prefs.Set("tiny", 1e-20f);
            Prefs.Set("endless", float.NegativeInfinity);
            Prefs.Set("gone", 1);
            Prefs.Delete("gone");
            Prefs.Save();
        }

        using var next = new BareRun(folder.Path);
        Assert.Equal("\"Ü\"\n中", Prefs.GetText("text"));
        Assert.Equal(longText, Prefs.GetText("long"));
        Assert.Equal(-5, Prefs.GetInt("whole"));
        Assert.Equal(3f, Prefs.GetFloat("real"));
        Assert.Equal(7, Prefs.GetInt("real", 7));
        Assert.Equal(1e-20f, Prefs.GetFloat("tiny"));
        Assert.Equal(float.NegativeInfinity, Prefs.GetFloat("endless"));
        Assert.False(Prefs.Has("gone"));
    }

    [Theory]
    [InlineData("{\"a\": 1, \"b")]
    [InlineData("\0\0\0\0")]
    [InlineData("")]
    [InlineData("[1]")]
    public void DamagedPrefsAreKeptAside(string damage)
    {
        using var run = new BareRun();
        File.WriteAllText(Path.Combine(run.Folder, "settings.json"), damage);

        Assert.Equal(4, Prefs.GetInt("a", 4));
        Prefs.Set("a", 2);
        Prefs.Save();

        string kept = Assert.Single(Files.List("", "*.damaged*"));
        Assert.Equal(damage, File.ReadAllText(kept, Encoding.UTF8));
        Assert.Contains(kept, Assert.Single(Journal.Recent).Text);
    }
}
