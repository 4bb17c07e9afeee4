using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels.Elements;

/// <summary>The material of cones and barriers; their colours stand in their meshes.</summary>
internal static class Plastic
{
    private static readonly PerRun<Material> material = new(() => new Material(Shading.Solid));

    public static Material Material => material.Value;
}
