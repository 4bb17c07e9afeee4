using Kerbline.Contracts;
using Kerbline.Service.Data;
using Microsoft.Data.Sqlite;
using OBRIN;

namespace Kerbline.Service.Tests;

/// <summary>Whatever has become of the file, the service starts, and players find what the last sound start had.</summary>
public sealed class DamagedData : IDisposable
{
    private readonly ServiceRun run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("no database at all", true)]
    [InlineData("cut", true)]
    [InlineData("a page in the middle", true)]
    [InlineData("no database at all", false)]
    [InlineData("empty", true)]
    [InlineData("a folder", true)]
    public void IsReplacedByTheLastGood(string damage, bool hasGood)
    {
        var (_, id) = run.SignIn("Ida");
        Restart(() => { });
        run.SignIn("Ben");
        Restart(() =>
        {
            byte[] content = File.ReadAllBytes(run.File);
            switch (damage)
            {
                case "empty": content = []; break;
                case "a folder":
                    File.Delete(run.File);
                    Directory.CreateDirectory(run.File);
                    return;
                case "cut": content = content[..(content.Length / 2)]; break;
                case "a page in the middle": Array.Fill<byte>(content, 0x5A, 4096, content.Length - 8192); break;
                default: content = "rubbish, and more of it"u8.ToArray(); break;
            }

            File.WriteAllBytes(run.File, content);
            if (!hasGood)
                File.Delete(Path.ChangeExtension(run.File, ".good.db"));
        });

        Assert.Equal(hasGood, run.SignIn("Ida").Id == id);
        Assert.Contains("is kept as", Assert.Single(run.Errors));
        Assert.True(Path.Exists(run.File + ".damaged"));
    }

    /// <summary>It runs for months.</summary>
    [Fact]
    public void PlayersOfTheFirstStartHaveACopyToo()
    {
        string good = Path.ChangeExtension(run.File, ".good.db");
        var (_, id) = run.SignIn("Ida");
        run.Service.KeepCopy();
        Restart(() =>
        {
            File.Delete(run.File);
            run.Service.KeepCopy(); // of nothing
            File.SetAttributes(good, FileAttributes.ReadOnly); // as backups often are
        });
        Assert.Equal(id, run.SignIn("Ida").Id);
        Assert.False(new FileInfo(run.File).IsReadOnly);
        File.SetAttributes(good, FileAttributes.Normal);
    }

    [Fact]
    public void NoMessageHasTheNumberOfAnother()
    {
        var (ida, id) = run.SignIn("Ida");
        long Hear()
        {
            run.Ask(MatchRoads.Send, new Message { receiver = id, kind = MessageKind.Text, key = "0" }, run.SignIn("Ben").Token);
            long heard = run.Ask(MatchRoads.Messages, new MessagesQuestion(), ida).messages.Single().id;
            run.Ask(MatchRoads.Messages, new MessagesQuestion { seen = [heard] }, ida);
            return heard;
        }

        Hear();
        Restart(() => { });
        for (int times = 0; times < 2; times++) // a disk that has begun to fail goes on
        {
            long last = Hear();
            Restart(() => File.WriteAllText(run.File, "rubbish"));
            Assert.True(Hear() > last, "Her game takes it for one that it knows.");
        }
    }

    [Fact]
    public void ACopyThatFailsTakesNoRoom()
    {
        string good = Path.ChangeExtension(run.File, ".good.db");
        File.Delete(good);
        Directory.CreateDirectory(good);
        run.Service.KeepCopy();
        Assert.Contains("stays as it is", Assert.Single(run.Errors));
        Assert.DoesNotContain(Directory.GetFiles(Path.GetDirectoryName(run.File)!), file => file.Contains(".new"));
    }

    /// <summary>Its owner has gone back for a while, or the two share their data.</summary>
    [Fact]
    public async Task ANewerServiceStartsAfterAnOlderOne()
    {
        var data = Database.InFile(run.File, run.Errors.Add);
        string[] steps =
            ["CREATE TABLE things (id INTEGER)", "ALTER TABLE things ADD COLUMN size INTEGER", "CREATE INDEX things_by_size ON things (size)"];
        data.Prepare("Things", steps);
        await data.Change("UPDATE steps SET done = 1 WHERE subject = 'Things'", new { }); // so many did the older one know
        data.Prepare("Things", steps);
        await data.Change("UPDATE steps SET done = 1", new { }); // and nobody had noted the most
        data.Prepare("Things", steps);
    }

    private void Restart(Action meanwhile)
    {
        SqliteConnection.ClearAllPools();
        meanwhile();
        run.Service = run.MakeAnother();
    }
}
