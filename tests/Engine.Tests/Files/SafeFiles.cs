using System.Text;
using Kerbline.Engine.Hosting;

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
    [InlineData("{\"a\": \"\u00C3\"}")] // no letter when each character is a byte
    [InlineData("{\"a\": \"\\uD800\"}")]
    public void DamagedPrefsAreKeptAside(string damage)
    {
        using var run = new BareRun();
        File.WriteAllText(Path.Combine(run.Folder, "settings.json"), damage, Encoding.Latin1);

        Assert.Equal(4, Prefs.GetInt("a", 4));
        Prefs.Set("a", 2);
        Prefs.Save();

        string kept = Assert.Single(Files.List("", "*.damaged*"));
        Assert.Equal(damage, File.ReadAllText(kept, Encoding.Latin1));
        Assert.Contains(kept, Assert.Single(Journal.Recent).Text);
    }

    /// <summary>Nobody loses his first evening.</summary>
    [Fact]
    public void ANewPlayerHasACopyBeforeHisSecondStart()
    {
        using var folder = new TemporaryFolder();
        using (new BareRun(folder.Path))
        {
            Prefs.Set("coins", 1);
            Prefs.Save();
            Prefs.Set("coins", 2);
            Prefs.Save();
        }

        File.WriteAllText(Path.Combine(folder.Path, "settings.json"), "{");
        using var next = new BareRun(folder.Path);
        Assert.Equal(2, Prefs.GetInt("coins"));
    }

    /// <summary>Coins and stars lie in different values: a mixture of old and new ones would pay twice.</summary>
    [Theory]
    [InlineData("cut", 1)]
    [InlineData("gone", 1)]
    [InlineData("one letter of a record", 1)]
    [InlineData("a mark at the front", 2)]
    [InlineData("a value that a person has changed", 3)]
    [InlineData("values of a newer game", 2)]
    public void PrefsComeAllFromOneFile(string what, int expected)
    {
        using var folder = new TemporaryFolder();
        string file = Path.Combine(folder.Path, "settings.json");
        for (int start = 0; start < 2; start++) // the second one keeps a copy of what the first has written
        {
            using var run = new BareRun(folder.Path);
            Assert.Equal(start, Prefs.GetInt("coins"));
            Prefs.Set("coins", start + 1);
            Prefs.Set("stars", new string((char)('a' + start), 200));
            Prefs.Save();
        }

        string text = File.ReadAllText(file);
        switch (what)
        {
            case "cut": File.WriteAllText(file, text[..(text.Length / 2)]); break;
            case "gone": File.Delete(file); break;
            case "one letter of a record": File.WriteAllText(file, text.Replace("bbbbb\"", "bbbxb\"")); break;
            case "a mark at the front": File.WriteAllText(file, text, Encoding.UTF8); break;
            case "a value that a person has changed": File.WriteAllText(file, text.Replace("\"coins\": 2", "\"coins\": 3")); break;
            default: File.WriteAllText(file, text.Replace("\"coins\"", "\"x\": true, \"y\": [1, {}], \"coins\"")); break;
        }

        using (new BareRun(folder.Path))
        {
            Assert.Equal(expected, Prefs.GetInt("coins"));
            Assert.Equal(new string(expected == 1 ? 'a' : 'b', 200), Prefs.GetText("stars"));
            Prefs.Set("more", 1);
            Prefs.Save();
        }

        Assert.Equal(what == "values of a newer game", File.ReadAllText(file).Contains("\"y\": [1, {}]"));
    }

    /// <summary>A folder where unfinished files would lie: nothing new can be written, as on a full disk.</summary>
    [Fact]
    public void PrefsAreReplacedWithoutRoomForMore()
    {
        using var folder = new TemporaryFolder();
        using (new BareRun(folder.Path))
            Prefs.ReplaceAtNextStart("{\"coins\": 5}"u8.ToArray(), "own ");

        Directory.CreateDirectory(Path.Combine(folder.Path, $"settings.json.{Environment.ProcessId}.new"));
        using var next = new BareRun(folder.Path);
        Assert.Equal(5, Prefs.GetInt("coins"));
    }

    [Fact]
    public void PrefsThatCannotBeOpenedAreNeverWrittenOver()
    {
        using var folder = new TemporaryFolder();
        string file = Path.Combine(folder.Path, "settings.json");
        File.WriteAllText(file, "{\"coins\": 5}");
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            using var run = new BareRun(folder.Path);
            Assert.Contains("cannot open your saved game", Assert.Throws<IOException>(() => Prefs.GetInt("coins")).Message);
        }

        using var next = new BareRun(folder.Path);
        Assert.Equal(5, Prefs.GetInt("coins"));
    }

    [Fact]
    public void AFolderTakesOneGameAndForgetsTheDeadOnes()
    {
        using var folder = new TemporaryFolder();
        var options = new HostOptions { UserFolder = folder.Path };
        string[] unfinished = ["settings.json.2147483646.new", "settings.json.1.new", "song.new"];
        foreach (string name in unfinished)
            File.WriteAllText(Path.Combine(folder.Path, name), "");

        using (FolderLock.Take(options, out _))
        {
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(Path.Combine(folder.Path, "running.lock"), UnixFileMode.UserRead); // as for another account

            Assert.Null(FolderLock.Take(options, out string problem));
            Assert.Contains("running already", problem);
            using var other = FolderLock.Take(new HostOptions { UserFolder = Path.Combine(folder.Path, "other") }, out _);
            Assert.NotNull(other);
        }

        using var next = FolderLock.Take(options, out _);
        Assert.NotNull(next);
        Assert.Equal(unfinished[1..], unfinished.Where(name => File.Exists(Path.Combine(folder.Path, name))));
    }
}
