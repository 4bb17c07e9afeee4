using System.Text;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Hosting;

/// <summary>One sentence for a player who has started the program from a desktop, where nobody reads the console.</summary>
public static unsafe class Notice
{
    private const int LettersInLine = 64;

    /// <summary>Nobody may sit there; then the program ends by itself.</summary>
    private static readonly TimeSpan longest = TimeSpan.FromSeconds(30);

    /// <summary>Returns when the player has read it. Nothing without a screen, or when a terminal shows the console.</summary>
    public static void Show(string title, string text)
    {
        if (!Console.IsErrorRedirected)
            return;

        if (OperatingSystem.IsMacOS())
        {
            Open(title, text); // windows only come from the main thread there
            return;
        }

        var box = new Thread(() => Open(title, text)) { IsBackground = true };
        box.Start();
        box.Join(longest);
    }

    private static void Open(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, InLines(text), null);

    /// <summary>Some systems make the box as wide as its longest line.</summary>
    private static string InLines(string text)
    {
        var lines = new StringBuilder();
        int length = 0;
        foreach (string word in text.Split(' '))
        {
            bool isNext = length > 0 && length + word.Length >= LettersInLine;
            lines.Append(length == 0 ? "" : isNext ? "\n" : " ").Append(word);
            length = isNext ? word.Length : length + 1 + word.Length;
        }

        return lines.ToString();
    }
}
