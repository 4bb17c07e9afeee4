using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Weather;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries;

/// <summary>A world to drive in. Several may share a plan and differ in weather and time of day.</summary>
/// <param name="Name">As levels name it; the scene is called "game_" + name.</param>
/// <param name="Land">What lies beside the roads.</param>
/// <param name="Sky">Makes the light and weather.</param>
/// <param name="Cars">In the traffic at the same time.</param>
/// <param name="People">On the pavements at the same time.</param>
/// <param name="Storm">Null: it never rains.</param>
/// <param name="Ambience">Key of what is always heard there.</param>
/// <param name="IsCrowded">The cars keep to the streets that the player sees next, and may stand in long queues.</param>
/// <param name="NeedsLamps">Too dark to drive without: missions pay for switching them on, and who forgets them loses points.</param>
public sealed record Scenery(string Name, string Plan, Landscape Land, Func<Surroundings> Sky, int Cars,
    int People = 0, Storm? Storm = null, string Ambience = "town_day", bool NeedsLamps = false, bool IsCrowded = false);
