using System.Diagnostics;
using System.Globalization;

namespace Kerbline.Content.Measures.Shop;

/// <summary>
/// Kills a player who buys for money that nobody pays, again and again and at any moment, also while the last purchase is being settled.
/// What he has must always be worth what the shop has sold.
/// </summary>
internal static class PurchaseMeasure
{
    private const int Usual = 50, Most = 2000;
    private const int LongestWait = 60_000; // ms for a start

    /// <param name="order">How often.</param>
    [Example("500", "a player buys in the trial shop and is killed 500 times: what he has lost or got twice")]
    public static IEnumerable<Figure> Measure(string order)
    {
        int kills = int.TryParse(order, NumberStyles.None, CultureInfo.InvariantCulture, out int wanted) ? Math.Clamp(wanted, 1, Most) : Usual;
        var folder = Directory.CreateTempSubdirectory("kerbline-purchases-");
        var luck = new Random(7);
        int early = 0, wrong = 0, broken = 0;
        string last = "";
        try
        {
            for (int life = 0; life <= kills; life++)
            {
                bool isLast = life == kills;
                using var player = Start(folder.FullName);

                // One of five does not even live to settle what the one before has left.
                if (!isLast && luck.Next(5) == 0)
                {
                    early++;
                    player.WaitForExit(luck.Next(2500));
                }
                else if (ReadSettled(player) is { } line)
                {
                    last = line;
                    if (!line.EndsWith(PurchasePlayer.Fine, StringComparison.Ordinal))
                    {
                        wrong++;
                        Console.Error.WriteLine($"after {life} kills: {line}");
                    }

                    player.WaitForExit(luck.Next(1000));
                }
                else
                {
                    broken++;
                }

                player.Kill();
                player.WaitForExit();
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        Console.Error.WriteLine(last);
        yield return new Figure("purchases.kills", kills, "");
        yield return new Figure("purchases.kills-while-settling", early, "");
        yield return new Figure("purchases.wrong", wrong, "times");
        yield return new Figure("purchases.broken-starts", broken, "times");
    }

    /// <summary>Null: he never got that far.</summary>
    private static string? ReadSettled(Process player)
    {
        var line = player.StandardOutput.ReadLineAsync();
        return line.Wait(LongestWait) ? line.Result : null;
    }

    /// <summary>This very program once more, whether it was started by itself or by "dotnet".</summary>
    private static Process Start(string folder)
    {
        string program = Environment.ProcessPath!;
        string[] itself = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        return Process.Start(new ProcessStartInfo(program, [.. itself, "purchases-player", folder]) { RedirectStandardOutput = true })!;
    }
}
