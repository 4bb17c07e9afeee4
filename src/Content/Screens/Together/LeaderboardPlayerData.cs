using Kerbline.Content.Screens.People;

namespace Kerbline.Content.Screens.Together;

/// <summary>A line of the table beside the road.</summary>
/// <param name="CurrentScore">Points in this event.</param>
internal readonly record struct LeaderboardPlayerData(Person Person, int CurrentScore, bool IsMe);
