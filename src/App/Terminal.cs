using System.Runtime.InteropServices;

namespace Kerbline.App;

/// <summary>
/// On Windows a program has either always a console or none by itself, and a game wants none. What is written for whoever typed
/// the command goes to the console that it was typed in.
/// </summary>
internal static class Terminal
{
    private const uint OfParent = uint.MaxValue;

    /// <summary>Before the first word is written.</summary>
    /// <param name="orNew">Opens one where there is none; without it the words are lost then.</param>
    public static void Join(bool orNew = false)
    {
        if (OperatingSystem.IsWindows() && !AttachConsole(OfParent) && orNew)
            AllocConsole();
    }

    [DllImport("kernel32")]
    private static extern bool AttachConsole(uint program);

    [DllImport("kernel32")]
    private static extern bool AllocConsole();
}
