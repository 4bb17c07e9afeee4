using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>The rain of a scenery.</summary>
/// <param name="Sky">Light and weather when it rains hardest.</param>
/// <param name="Clouds">Seconds in which they gather before the first drop.</param>
/// <param name="Fair">Seconds of fair weather before that, at the most.</param>
/// <param name="Length">Seconds from the first drop to the last.</param>
/// <param name="Passes">False: once it rains hard, it goes on so.</param>
public sealed record Storm(Func<Surroundings> Sky, float Clouds, float Fair, float Length, bool Passes = true);
