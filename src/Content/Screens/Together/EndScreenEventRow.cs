using Kerbline.Content.Screens.People;

namespace Kerbline.Content.Screens.Together;

/// <summary>What a trophy event has brought one player.</summary>
/// <param name="Points">Null: he has not driven in it, and stands below all who have.</param>
internal readonly record struct EndScreenEventRow(Person Person, int? Points, int Experience, bool IsMe);
