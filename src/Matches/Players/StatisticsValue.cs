namespace OBRIN;

/// <summary>One line of a player's page.</summary>
/// <param name="label">Key of a text.</param>
/// <param name="value">The text itself.</param>
public sealed record StatisticsValue(string label, string? value);
