using Kerbline.Content.Screens.People;

namespace Kerbline.Content.Screens.Together;

/// <summary>A line of the table beside the road.</summary>
/// <param name="CurrentScore">Points in this event; null: he has not driven in it yet, and stands below all who have.</param>
internal readonly record struct LeaderboardPlayerData(Person Person, int? CurrentScore, bool IsMe);
