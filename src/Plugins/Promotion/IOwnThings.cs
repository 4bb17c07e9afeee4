namespace PM;

/// <summary>
/// Packs and vehicles of this game, as promotion knows them: by an id that stands for a program in lists from outside. One that the player
/// owns counts as installed, and its page in the shop is the thing itself. Whoever knows them sets <see cref="Current"/>.
/// </summary>
public interface IOwnThings
{
    static IOwnThings? Current { get => current.Value; set => current.Value = value; }

    /// <summary>
    /// The player knows the game well enough to see what else there is. Before that only the radio promotes something, unless the
    /// configuration wants it at a start.
    /// </summary>
    bool AreWelcome { get; }

    /// <summary>The main menu stands, with nothing over it.</summary>
    bool IsMenuOpen { get; }

    /// <summary>There is one of that id.</summary>
    bool Knows(string id);

    bool IsOwned(string id);

    /// <summary>What the player does not own but can have soon, cheap things first.</summary>
    IReadOnlyList<string> Missing { get; }

    /// <summary>Leads the player to it, as soon as nothing covers the game any more. False: there is no way from here.</summary>
    bool Open(string id);

    /// <summary>Does aside what takes long about a packaged picture, so that loading it stops no frame. Null: there is nothing to wait for.</summary>
    Operation? Prepare(string picture);

    private static readonly PerRun<IOwnThings?> current = new();
}
