/// <summary>
/// One service outside: an advert network, an account, a report. What else it can do is told by the further interfaces of its class. It is
/// made by the provider list, gets its consent, then <see cref="Initialize"/>, and lives to the end of the program.
/// </summary>
public interface IProvider
{
    /// <summary>Switch for its interstitials, lists of games and offer walls. Whoever asks the provider looks at it; the provider does not.</summary>
    bool IsProviderEnable { get; set; }

    /// <summary>Right before it covers the whole game: the next return to the program is none.</summary>
    event AdAction? FalseBackFromBackgroundEvent;

    /// <param name="ids">Values of the parameters that its record names, in their order; null where one is missing, null when it names none.</param>
    void Initialize(Transform? parent, string?[]? ids);
}
