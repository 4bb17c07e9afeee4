using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Levels.Elements;

/// <summary>The material of cones and barriers; their colours stand in their meshes.</summary>
internal static class Plastic
{
    private static readonly PerRun<Material> material = new(() => new Material(Shading.Solid));

    private static readonly PerRun<Surface> feet = new(() => new Surface("Rubber feet") { Friction = 1.2f });

    private static readonly PerRun<Surface> smooth = new(() => new Surface("Plastic") { Friction = 0.25f });

    public static Material Material => material.Value;

    /// <summary>Grips the ground, so that things fall over and do not slide before the car.</summary>
    public static Surface Feet => feet.Value;

    public static Surface Smooth => smooth.Value;
}
