using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Weather;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>Thin rain on the street before the open gates: two sheets, the farther one finer and slower.</summary>
internal static class GateRain
{
    private const int Width = 256, Height = 256;

    public static void Add(Transform hall)
    {
        var material = new Material(Shading.Flat) { Order = Material.Blended, Picture = Draw(), Color = new Color(0.8f, 0.86f, 0.95f, 0.42f) };
        for (int gate = FirstGate; gate <= LastGate; gate++)
        {
            if (!IsOpen(gate))
                continue;

            AddSheet(hall, material, new Vector3(GateMiddle(gate), 0, Back + 1.2f), scale: 2, speed: 2.1f);
            AddSheet(hall, material, new Vector3(GateMiddle(gate), 0, Back + 3.4f), scale: 4, speed: 2.7f).Add<DestroyOnSlower>();
        }
    }

    private static SceneObject AddSheet(Transform hall, Material material, Vector3 foot, float scale, float speed)
    {
        const float width = GateWidth + 5, height = GateHeight + 1;
        var sheet = new SceneObject("Rain", hall);
        sheet.Transform.LocalPosition = foot;
        sheet.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (Sheet(width, height), material, false));
        sheet.Add<RainGarage>(rain => (rain.RainDirection, rain.RainScale, rain.RainSpeed) = (new Vector2(0.05f, -1), new Vector2(scale, scale / 2), speed));
        return sheet;
    }

    private static Mesh Sheet(float width, float height)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        for (int i = 0; i < 4; i++)
        {
            var at = new Vector2(i & 1, i >> 1);
            corners[i] = new Vertex(new((at.X - 0.5f) * width, at.Y * height, 0), -Vector3.UnitZ, new Finish(Color.White)) { Place = new(at.X, 1 - at.Y) };
        }

        return Mesh.Create("Rain sheet", corners, [0, 2, 3, 0, 3, 1]);
    }

    /// <summary>Streaks of different lengths that fit together at all edges.</summary>
    private static Picture Draw()
    {
        var chance = new Chance(29);
        byte[] pixels = new byte[Width * Height * 4];
        Array.Fill(pixels, (byte)255);
        for (int i = 3; i < pixels.Length; i += 4)
            pixels[i] = 0;

        for (int drop = 0; drop < 90; drop++)
        {
            int x = chance.Range(0, Width), top = chance.Range(0, Height), length = chance.Range(14, 44);
            float strength = chance.Range(0.35f, 1);
            for (int y = 0; y < length; y++)
            {
                ref byte cover = ref pixels[((top + y) % Height * Width + x) * 4 + 3];
                cover = Math.Max(cover, (byte)(255 * strength * y / length));
            }
        }

        var picture = Picture.FromPixels(Width, Height, pixels);
        picture.Repeats = true;
        return picture;
    }
}
