using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>Two materials serve all vehicles: everything solid, and the glass one looks through.</summary>
internal static class VehicleMaterials
{
    /// <summary>How much of what lies behind the glass is hidden.</summary>
    private const float GlassCover = 0.5f;

    public static Material[] Make() =>
    [
        new Material(Shading.Solid) { Name = "Vehicle" },
        new Material(Shading.SeeThrough) { Name = "Vehicle glass", Order = Material.Blended, Color = new Color(1, 1, 1, GlassCover) }
    ];
}
