namespace Kerbline.Service;

/// <summary>
/// Something that the service can be asked about, such as players, leagues or promotions. A new one is a class and a line in
/// <see cref="GameService"/>.
/// </summary>
public interface ISubject
{
    /// <summary>
    /// What it needs in the database: SQL that both databases understand, run once each, in order. Never change one that players
    /// have; add another.
    /// </summary>
    IReadOnlyList<string> Tables => [];

    /// <summary>Says which questions it answers. Once, before the first one comes.</summary>
    void Open(Roads roads);
}
