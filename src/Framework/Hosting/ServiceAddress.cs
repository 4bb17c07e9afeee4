using Velmorin.Data;
using Velmorin.Data.Preferences;

namespace Velmorin.Hosting;

/// <summary>
/// Where the service is that answers for everything outside of the game: its own one, or the one whose address the player has
/// entered. The program's start looks for it; everybody else reads, and asks anew when it has <see cref="Changed"/>.
/// </summary>
public static class ServiceAddress
{
    /// <summary>The player's choice, such as "http://192.168.1.20:27500/". Empty: the game's own service.</summary>
    public static readonly PropertyKey<string> Chosen = new("serviceAddress", Persistence.LocalName, "");

    /// <summary>With a stroke at its end. Null: no service answers (yet).</summary>
    public static string? Current => current.Value;

    /// <summary>False right after the start: the first search for a service has not ended.</summary>
    public static bool IsKnown => isKnown.Value;

    /// <summary>It runs inside of this program, so nobody else plays there.</summary>
    public static bool IsOwn => isOwn.Value;

    /// <summary>UDP port of the rooms for driving together, at the same host; 0: there are none.</summary>
    public static int RoomPort => roomPort.Value;

    /// <summary>
    /// Proves to the service who the player is; null until he has signed in there. For "Authorization: Bearer", and only at
    /// <see cref="Current"/>.
    /// </summary>
    public static string? Pass { get => pass.Value; set => pass.Value = value; }

    /// <summary>A service was found or lost.</summary>
    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>
    /// For "try again" on pages, and after a new choice. Somebody may be asked already: then this does nothing.
    /// </summary>
    public static void Look() => EachHandler.Call(wanted.Value);

    /// <summary>Somebody wants it to be looked for. For the program's start.</summary>
    public static event Action? Wanted { add => wanted.Value += value; remove => wanted.Value -= value; }

    /// <summary>For the program's start, and for tests with a service of their own.</summary>
    public static void Set(string? address, int rooms = 0, bool isOwn = false)
    {
        (ServiceAddress.isOwn.Value, isKnown.Value) = (isOwn, true);
        if (current.Value == address && roomPort.Value == rooms)
            return;

        (current.Value, roomPort.Value) = (address, rooms);
        EachHandler.Call(changed.Value);
    }

    private static readonly PerRun<string?> current = new();
    private static readonly PerRun<string?> pass = new();
    private static readonly PerRun<int> roomPort = new();
    private static readonly PerRun<bool> isOwn = new();
    private static readonly PerRun<bool> isKnown = new();
    private static readonly PerRun<Action?> changed = new();
    private static readonly PerRun<Action?> wanted = new();
}
