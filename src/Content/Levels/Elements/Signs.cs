using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels.Elements;

/// <summary>What all signs of light have in common.</summary>
internal static class Signs
{
    private static readonly PerRun<Material> material = 
        new(() => new Material(Shading.Flat) { Name = "Signs", Order = Material.Blended });

    /// <summary>Needs no light, so that day and night do not matter.</summary>
    public static Material Material => material.Value;

    /// <summary>Strength of this moment: they swell and fade a little, to catch the eye.</summary>
    public static float Breath => 0.88f + 0.12f * MathF.Sin((float)(Clock.Now * MathF.Tau / 1.6 % MathF.Tau));
}
