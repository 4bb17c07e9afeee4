namespace Kerbline.Content.Measures.Economy;

/// <summary>A kind of player to calculate the economy for. Guesses, to be replaced by what real players do.</summary>
/// <param name="Name">To choose one by.</param>
/// <param name="Skill">Half of all runs get three stars where the difficulty is twice this.</param>
/// <param name="Learning">Added to the skill by each try of the same mission.</param>
/// <param name="Patience">Tries of a mission in a row.</param>
/// <param name="Slowness">Time against that of a good driver.</param>
/// <param name="Neatness">Share of the bonus for points above the gold line.</param>
/// <param name="Curiosity">Share of the coins on the road that he finds.</param>
internal sealed record PlayerKind(
    string Name, double Skill, double Learning, int Patience, double Slowness, double Neatness, double Curiosity)
{
    public static IReadOnlyList<PlayerKind> All { get; } =
    [
        new("beginner", -0.2, 0.16, 2, 1.35, 0.25, 0.4),
        new("usual", 0.9, 0.22, 3, 1.1, 0.45, 0.6),
        new("good", 2.3, 0.35, 5, 0.92, 0.7, 0.9)
    ];
}
