using System.Globalization;
using Kerbline.Content.Look;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Writes the last lines of the log, the newest one at the bottom. What screens say of themselves is left out.</summary>
public sealed class LogLines : Behaviour
{
    public Label[] times = [];
    public Label[] texts = [];

    private PM.ConsoleMessage? newest;

    protected override void Frame()
    {
        if (PM.Console.Instance?.Messages is not [.., var last] || last == newest)
            return;

        newest = last;
        List<PM.ConsoleMessage> messages = [.. PM.Console.Instance.Messages.Where(message => !message.isOfScreens)];
        int first = Math.Max(0, messages.Count - texts.Length);
        for (int i = 0; i < texts.Length; i++)
        {
            var message = messages.ElementAtOrDefault(first + i);
            times[i].SetTextDirectly(message?.time.ToString("HH:mm:ss", CultureInfo.InvariantCulture) ?? "");
            texts[i].SetTextDirectly(message?.message ?? "");
            texts[i].Color = message is { type: JournalLevel.Error or JournalLevel.Warning } ? Palette.Stop
                : message?.message.Contains("SUCCESS", StringComparison.Ordinal) == true ? Palette.Go
                : DeveloperPieces.Paper;
        }
    }
}
