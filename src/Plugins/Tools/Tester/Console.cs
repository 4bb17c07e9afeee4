using Velmorin.Hosting;

namespace PM;

/// <summary>Keeps the last lines of the log, to be looked through and sent. It only listens while somebody wants it.</summary>
public sealed class Console : Behaviour
{
    public const int MostMessages = 200;

    private readonly List<ConsoleMessage> messageStorage = [];

    public static Console? Instance => live.Value.Alive();

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<ConsoleMessage> Messages => messageStorage;

    /// <summary>Lines that were there before them, and are not kept any more.</summary>
    public int Forgotten { get; private set; }

    /// <summary>False: new lines are left out.</summary>
    public bool continueLogging { get; set; } = true;

    /// <summary>Place of the message that was found last; -1: none.</summary>
    public int lastFound { get; private set; } = -1;

    /// <summary>Made on first use.</summary>
    public static Console Open()
    {
        if (Instance is { } known)
            return known;

        var console = new SceneObject("PluginManagerConsole", PluginManager.Instance?.Transform).Add<Console>();
        live.Value = console;
        return console;
    }

    public void ClearConsole()
    {
        messageStorage.Clear();
        lastFound = -1;
    }

    /// <summary>Round and round. -1: no line contains it.</summary>
    public int FindNext(string text) => Find(text, step: 1);

    public int FindPrevious(string text) => Find(text, step: -1);

    /// <summary>The player's mail program gets the text; the file with colours lies beside it.</summary>
    public void SendDebugToMail()
    {
        const string subject = "Kerbline log", name = "log.rtf";
        string folder = Path.Combine(Files.UserFolder, "logs");
        PMRTFTool.SaveLogToRTF(folder, name, messageStorage, subject, PMDeviceInfo.GetDeviceInfoData().ToString());
        PluginManager.ShowMailComposerWithAttachment(
            Path.Combine(folder, name), "application/rtf", name, PluginManager.GetParameter("SUPPORT_MAIL"), subject, "", isHTML: false);
    }

    protected override void Created()
    {
        foreach (var line in Journal.Recent)
            Take(line);

        Journal.Written += HandleLog;
    }

    protected override void Destroyed() => Journal.Written -= HandleLog;

    /// <summary>Any thread may write.</summary>
    private void HandleLog(JournalLine line) => MainThread.Post(() =>
    {
        if (continueLogging)
            Take(line);
    });

    private void Take(JournalLine line)
    {
        string[] parts = line.Text.Split('\n', 2);
        messageStorage.Add(new ConsoleMessage(line.Time, parts[0], parts.ElementAtOrDefault(1) ?? "", line.Level));
        if (messageStorage.Count <= MostMessages)
            return;

        messageStorage.RemoveAt(0);
        Forgotten++;
        lastFound = Math.Max(-1, lastFound - 1);
    }

    private int Find(string text, int step)
    {
        int count = messageStorage.Count, start = lastFound < 0 && step < 0 ? count : lastFound;
        lastFound = -1;
        for (int i = 1; i <= count && text != ""; i++)
        {
            int place = ((start + i * step) % count + count) % count;
            if (!messageStorage[place].message.Contains(text, StringComparison.OrdinalIgnoreCase))
                continue;

            lastFound = place;
            break;
        }

        return lastFound;
    }

    private static readonly PerRun<Console?> live = new();
}

public sealed record ConsoleMessage(DateTimeOffset time, string message, string stackTrace, JournalLevel type)
{
    /// <summary>Says which windows open and close: much, and seldom wanted.</summary>
    public bool isOfScreens => message.Contains("[ui]", StringComparison.Ordinal) || message.StartsWith("SCREEN:", StringComparison.Ordinal);
}
