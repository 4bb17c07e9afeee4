using Kerbline.Engine.Drawing;
using VirovovIror.Weather;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>Drops of water on glass: a few shapes, light below and dark above, because each shows the world upside down.</summary>
internal static class DropTemplates
{
    private const string OnScreen = "Weather/ScreenDrop", OnGlass = "Weather/GlassDrop";

    /// <summary>Shapes, and the pixels along one side of each.</summary>
    private const int Shapes = 6, Size = 64;

    private static readonly PerRun<Material> material = new(() =>
        new Material(Shading.SeeThrough) { Name = "Drops", Order = Material.Blended + 50, Picture = Draw() });

    private static readonly PerRun<Mesh[]> meshes = new(() => [.. Enumerable.Range(0, Shapes).Select(Square)]);

    public static void Register()
    {
        Assets.RegisterTemplate(OnScreen, root => Build<ScreenDrop>(root, new Color(0.95f, 0.97f, 1, 0.5f)));
        Assets.RegisterTemplate(OnGlass, root => Build<GlassDrop>(root, new Color(0.95f, 0.97f, 1, 0.9f)));
    }

    public static RainDrops MakeDrops() => new()
    {
        screenDropTemplate = Assets.Load<SceneObject>(OnScreen),
        rainOnScreenPooolSize = 24,
        screenDropLifeTime = 1.1f,
        screenDropSlip = 0.06f,
        screenDropMinScale = 0.12f,
        screenDropMaxScale = 0.42f,
        glassDropTemplate = Assets.Load<SceneObject>(OnGlass),
        rainOnGlassPoolSize = 300,
        glassDropLifeTime = 9,
        glassDropSlip = 0.004f,
        glassDropMinScale = 0.012f,
        glassDropMaxScale = 0.038f
    };

    private static void Build<TDrop>(SceneObject root, Color color) where TDrop : ScreenDrop, new()
    {
        var model = root.Add<Model>(model => (model.Material, model.CastsShadow) = (material.Value, false));
        root.Add<TDrop>(drop => (drop.Renderer, drop.frames, drop.screenDropColor) = (model, meshes.Value, color));
    }

    /// <summary>Seen from both sides, and lit from its front on both.</summary>
    private static Mesh Square(int shape)
    {
        Span<Vertex> corners = stackalloc Vertex[8];
        for (int i = 0; i < corners.Length; i++)
        {
            var at = new Vector2(i & 1, i >> 1 & 1);
            corners[i] = new Vertex(new(at.X - 0.5f, at.Y - 0.5f, 0), -Vector3.UnitZ, new Finish(Color.White))
            {
                Place = new Vector2((shape + at.X) / Shapes, 1 - at.Y)
            };
        }

        return Mesh.Create("Drop", corners, [0, 2, 3, 0, 3, 1, 4, 7, 6, 4, 5, 7]);
    }

    private static Picture Draw()
    {
        var chance = new Chance(5);
        byte[] pixels = new byte[Shapes * Size * Size * 4];
        for (int shape = 0; shape < Shapes; shape++)
        {
            float first = chance.Range(0, MathF.Tau), second = chance.Range(0, MathF.Tau), length = chance.Range(0.72f, 1);
            for (int y = 0; y < Size; y++)
            {
                for (int x = 0; x < Size; x++)
                {
                    var at = (new Vector2(x + 0.5f, y + 0.5f) / Size * 2 - Vector2.One) / new Vector2(length, 1);
                    float angle = MathF.Atan2(at.Y, at.X);
                    float radius = 0.8f + 0.07f * MathF.Sin(2 * angle + first) + 0.06f * MathF.Sin(3 * angle + second);
                    Paint(pixels.AsSpan(((y * Shapes + shape) * Size + x) * 4, 4), at, at.Length() / radius);
                }
            }
        }

        return Picture.FromPixels(Shapes * Size, Size, pixels);
    }

    /// <param name="at">From the middle, y down.</param>
    /// <param name="depth">0 in the middle, 1 at the edge.</param>
    private static void Paint(Span<byte> pixel, Vector2 at, float depth)
    {
        float edge = Math.Clamp((1 - depth) * 9, 0, 1);
        float rim = depth * depth * depth;
        float light = Math.Clamp(0.66f + 0.7f * at.Y, 0.15f, 1);
        float cover = 0.32f + 0.6f * rim;
        float glint = Math.Clamp(1 - Vector2.Distance(at, new Vector2(-0.25f, -0.35f)) * 6, 0, 1);
        pixel[..3].Fill((byte)(255 * Maths.Lerp(light, 1, glint)));
        pixel[3] = (byte)(255 * edge * Math.Max(cover, glint));
    }
}
