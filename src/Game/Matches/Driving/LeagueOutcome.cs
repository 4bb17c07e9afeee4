namespace OBRIN;

/// <summary>What a drive for the league was worth.</summary>
/// <param name="IsLate">Its week had ended before the service heard of it.</param>
public readonly record struct LeagueOutcome(float Points, bool IsLate);
