using Kerbline.Content.Screens.People;

namespace Kerbline.Content.Screens.Together;

/// <summary>What a trophy event has brought one player.</summary>
internal readonly record struct EndScreenEventRow(Person Person, int Points, int Experience, bool IsMe);
