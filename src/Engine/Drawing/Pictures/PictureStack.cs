using SkiaSharp;

namespace Kerbline.Engine.Drawing;

/// <summary>Several pictures of one size; the interface sees the first.</summary>
internal sealed class PictureStack : Picture
{
    private readonly PixelPicture[] layers;

    public PictureStack(ReadOnlySpan<Picture> layers)
    {
        if (layers.IsEmpty)
            throw new ArgumentException("A stack needs a picture.", nameof(layers));

        this.layers = new PixelPicture[layers.Length];
        for (int i = 0; i < layers.Length; i++)
        {
            if (layers[i] is not PixelPicture picture || picture.Width != layers[0].Width || picture.Height != layers[0].Height)
                throw new ArgumentException($"{layers[i]} does not fit into the stack: all must be still and of one size.", nameof(layers));

            this.layers[i] = picture;
        }
    }

    public override int Width => layers[0].Width;

    public override int Height => layers[0].Height;

    internal override SKImage Image => layers[0].Image;

    public override Picture Part(Rect pixels) => layers[0].Part(pixels);

    public override byte[] ToPng() => layers[0].ToPng();

    internal override CardPicture Upload(GraphicsCard card)
    {
        int size = Width * Height * 4;
        var pixels = new byte[size * layers.Length];
        for (int i = 0; i < layers.Length; i++)
            layers[i].GetPixels().CopyTo(pixels, i * size);

        return CardPicture.CreateStack(card, Width, Height, layers.Length, pixels, Smooth);
    }
}
