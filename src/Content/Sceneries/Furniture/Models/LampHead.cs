namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>Where a lamp gives its light, from the thing's own point.</summary>
/// <param name="Range">Metres.</param>
/// <param name="Shine">Metres that eyes see round it at night.</param>
internal readonly record struct LampHead(Vector3 Place, float Range, float Brightness, float Shine);
