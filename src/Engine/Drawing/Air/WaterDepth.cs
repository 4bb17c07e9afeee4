namespace Kerbline.Engine.Drawing;

/// <summary>How the corners of <see cref="Shading.Water"/> tell their depth.</summary>
public static class WaterDepth
{
    /// <summary>Metres. A little of the land is told too, so that the edge lies where the ground comes out.</summary>
    private const float land = 1, deepest = 2;

    /// <param name="depth">Metres from the surface down to the ground, below 0 on land.</param>
    /// <returns>For <see cref="Vertex.Daylight"/>; 1 wherever the ground cannot be seen.</returns>
    public static float AsDaylight(float depth) => Math.Clamp((depth + land) / (land + deepest), 0, 1);
}
