using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>What a picture shows, pixel by pixel from the lower left.</summary>
internal sealed class Pixels(Picture picture)
{
    private readonly byte[] bytes = ((PixelPicture)picture).GetPixels();

    public Color this[Vector2 place] => this[(int)place.X, (int)place.Y];

    public Color this[int x, int y]
    {
        get
        {
            int i = (y * picture.Width + x) * 4;
            return new Color(bytes[i] / 255f, bytes[i + 1] / 255f, bytes[i + 2] / 255f, bytes[i + 3] / 255f);
        }
    }

    /// <summary>0 to 1.</summary>
    public float Light(Vector2 place)
    {
        var color = this[place];
        return (color.R + color.G + color.B) / 3;
    }

    public void Save(string name)
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "pictures");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), picture.ToPng());
    }
}
