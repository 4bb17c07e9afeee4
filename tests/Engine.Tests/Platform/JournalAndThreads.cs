using System.Threading;

namespace Kerbline.Engine.Tests;

public class JournalAndThreads
{
    [Fact]
    public void KeepsLinesOfEveryThreadInOrderAndInTheFile()
    {
        using var run = new BareRun();
        var heard = new List<string>();
        Journal.Written += line => heard.Add(line.Text);
        Journal.Written += _ => throw new InvalidOperationException("A bad listener");

        Journal.Info("first");
        var worker = new Thread(() => Journal.Error("from a worker"));
        worker.Start();
        worker.Join();

        Assert.Equal(["first", "from a worker"], heard);
        Assert.Equal(heard, Journal.Recent.Select(line => line.Text));

        using var file = new FileStream(Path.Combine(run.Folder, "journal.txt"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        string[] written = new StreamReader(file).ReadToEnd().Split('\n');
        Assert.EndsWith(" first", written[0]);
        Assert.EndsWith(" Error: from a worker", written[1]);
    }

    [Fact]
    public void HoweverMuchIsWrittenTwoFilesHoldTheEndOfIt()
    {
        using var run = new BareRun();
        string text = new('x', 1_000_000);
        for (int number = 0; number < 35; number++)
            Journal.Info($"{number} {text}");

        var files = new DirectoryInfo(run.Folder).GetFiles("journal*");
        Assert.Equal(2, files.Length);
        Assert.InRange(files.Sum(file => file.Length), 10_000_000, 22_000_000);
        using var last = new FileStream(Path.Combine(run.Folder, "journal.txt"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        Assert.Contains(" 34 x", new StreamReader(last).ReadToEnd());
    }

    [Fact]
    public void NothingFromAnEndedRunReachesTheNext()
    {
        using var goOn = new ManualResetEventSlim();
        Thread worker;
        using (new BareRun())
        {
            worker = new Thread(() =>
            {
                goOn.Wait();
                Journal.Error("late");
                MainThread.Post(() => Journal.Error("late call"));
            });
            worker.Start();
        }

        using var next = new BareRun();
        goOn.Set();
        worker.Join();
        MainThread.Advance();
        Assert.Empty(Journal.Recent);
    }

    [Fact]
    public void PostedCallsRunInOrderAndWhatTheyPostWaits()
    {
        using var run = new BareRun();
        var calls = new List<int>();
        MainThread.Post(() =>
        {
            calls.Add(1);
            MainThread.Post(() => calls.Add(3));
            throw new InvalidOperationException("only this call ends");
        });
        MainThread.Post(() => calls.Add(2));

        MainThread.Advance();
        Assert.Equal([1, 2], calls);
        MainThread.Advance();
        Assert.Equal([1, 2, 3], calls);
        Assert.Contains("only this call ends", Assert.Single(Journal.Recent).Text);
    }
}
