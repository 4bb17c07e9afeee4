using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels.Elements;

/// <summary>What all signs of light have in common.</summary>
internal static class Signs
{
    private static readonly PerRun<Material> material =
        new(() => new Material(Shading.Flat) { Name = "Signs", Order = Material.Blended });

    private const int DotSize = 32; // pixels

    private static readonly PerRun<Material[]> sparks = new(() =>
        [new Material(Shading.Flat) { Name = "Sparks", Order = Material.Blended + 20, Picture = Dot() }]);

    /// <summary>Round and soft, for particles that shine by themselves.</summary>
    public static IReadOnlyList<Material> Sparks => sparks.Value;

    /// <summary>Needs no light, so that day and night do not matter.</summary>
    public static Material Material => material.Value;

    /// <summary>Strength of this moment: they swell and fade a little, to catch the eye.</summary>
    public static float Breath => 0.88f + 0.12f * MathF.Sin((float)(Clock.Now * MathF.Tau / 1.6 % MathF.Tau));

    private static Picture Dot()
    {
        byte[] pixels = new byte[DotSize * DotSize * 4];
        for (int i = 0; i < DotSize * DotSize; i++)
        {
            var place = new Vector2(i % DotSize + 0.5f, i / DotSize + 0.5f) / (DotSize / 2) - Vector2.One;
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(255 * Math.Clamp(1.6f * (1 - place.Length()), 0, 1));
        }

        return Picture.FromPixels(DotSize, DotSize, pixels);
    }
}
