using System.Globalization;

namespace PM;

/// <summary>The last lines of the log, newest first.</summary>
public sealed class LogPage : TesterPage
{
    private readonly TesterField findText = new("Find", "Plugin");
    private bool isCollapsed, showsScreens;

    public LogPage() : base("Log") => Fields = [findText];

    public override string Summary => $"{Messages.Count} lines, debug log {(PMLogger.DEBUG ? "on" : "off")} from {PMLogger.LogLevel}"
        + (Console.Open().continueLogging ? "" : ", stopped");

    public override IReadOnlyList<(string Name, float Left)> Columns => [("Time", 0), ("Message", 0.1f)];

    public override IReadOnlyList<TesterLine> Lines =>
    [
        .. from line in Messages.Index().Reverse()
           where showsScreens || !line.Item.isOfScreens
           where !isCollapsed || line.Index == 0 || Messages[line.Index - 1].message != line.Item.message
           select new TesterLine(
               NameOf(line.Index)!,
               [line.Item.time.ToString("HH:mm:ss", CultureInfo.InvariantCulture), line.Item.message],
               line.Item.type == JournalLevel.Info ? null : false)
    ];

    private static IReadOnlyList<ConsoleMessage> Messages => Console.Open().Messages;

    public override IReadOnlyList<(string Name, string Value)> Facts(string? key) =>
        Find(key) is not { } message ? [] : [("message", message.message), ("stack", message.stackTrace)];

    public override IReadOnlyList<TesterAction> Actions(string? key)
    {
        var console = Console.Open();
        return
        [
            new("Log", "Find Next", () => Wanted = NameOf(console.FindNext(findText.Text))),
            new("Log", "Find Prev", () => Wanted = NameOf(console.FindPrevious(findText.Text))),
            new("Log", "Clear", console.ClearConsole),
            new("Log", isCollapsed ? "Show all" : "Collapse", () => isCollapsed = !isCollapsed),
            new("Log", showsScreens ? "Hide screens" : "With screens", () => showsScreens = !showsScreens),
            new("Log", console.continueLogging ? "Stop Log" : "Start Log", () => console.continueLogging = !console.continueLogging),
            new("Log", $"Level {PMLogger.LogLevel}", () => PMLogger.LogLevel = (PMLogLevel)(((int)PMLogger.LogLevel + 1) % 5)),
            new("Log", "Send Log", console.SendDebugToMail),
            new("Log", "Device", PMDeviceInfo.ShowDeviceFullInfo),
            .. TestPMNativeUtils.Buttons
        ];
    }

    /// <summary>Its number in the whole log, which it keeps while others come.</summary>
    private static string? NameOf(int place) => place < 0 ? null : (Console.Open().Forgotten + place).ToString(CultureInfo.InvariantCulture);

    private static ConsoleMessage? Find(string? key) =>
        key == null ? null : Messages.ElementAtOrDefault(int.Parse(key, CultureInfo.InvariantCulture) - Console.Open().Forgotten);
}
