using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A texture on the graphics card.</summary>
internal sealed unsafe class CardPicture
{
    private readonly GraphicsCard card;

    private CardPicture(GraphicsCard card, TextureTarget target)
    {
        this.card = card;
        Target = target;
        Texture = card.Gl.GenTexture();
        Bind(TextureSlot.Work);
    }

    ~CardPicture()
    {
        uint texture = Texture;
        card.RemoveLater(gl => gl.DeleteTexture(texture));
    }

    public TextureTarget Target { get; }

    public uint Texture { get; }

    /// <summary>One pixel.</summary>
    public static CardPicture Plain(GraphicsCard card, ReadOnlySpan<byte> pixel) => Create(card, 1, 1, pixel, repeats: true, smooth: false);

    /// <param name="pixels">Red, green, blue, cover; rows from the bottom.</param>
    public static CardPicture Create(GraphicsCard card, int width, int height, ReadOnlySpan<byte> pixels, bool repeats, bool smooth)
    {
        var picture = new CardPicture(card, TextureTarget.Texture2D);
        fixed (byte* start = pixels)
        {
            card.Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }

        picture.Filter(repeats, smooth);
        return picture;
    }

    /// <summary>Several of one size, one behind the other.</summary>
    public static CardPicture CreateStack(GraphicsCard card, int width, int height, int layers, ReadOnlySpan<byte> pixels, bool smooth)
    {
        var picture = new CardPicture(card, TextureTarget.Texture2DArray);
        fixed (byte* start = pixels)
        {
            card.Gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)width, (uint)height, (uint)layers, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }

        picture.Filter(repeats: true, smooth);
        return picture;
    }

    /// <summary>Empty, to be drawn into.</summary>
    public static CardPicture CreateEmpty(GraphicsCard card, int width, int height, InternalFormat format = InternalFormat.Rgba8)
    {
        var picture = new CardPicture(card, TextureTarget.Texture2D);
        bool isDepth = format is InternalFormat.DepthComponent16 or InternalFormat.DepthComponent24;
        card.Gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0,
            isDepth ? PixelFormat.DepthComponent : PixelFormat.Rgba, isDepth ? PixelType.UnsignedInt : PixelType.UnsignedByte, null);
        picture.Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        picture.Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        picture.Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        picture.Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        return picture;
    }

    public void Bind(TextureSlot slot) => card.Bind(slot, Target, Texture);

    /// <summary>The texture must be bound.</summary>
    public void Set(TextureParameterName name, GLEnum value) => card.Gl.TexParameter(Target, name, (int)value);

    private void Filter(bool repeats, bool smooth)
    {
        card.Gl.GenerateMipmap(Target);
        card.PicturesMade++;
        Set(TextureParameterName.TextureMinFilter, smooth ? GLEnum.LinearMipmapNearest : GLEnum.NearestMipmapNearest);
        Set(TextureParameterName.TextureMagFilter, smooth ? GLEnum.Linear : GLEnum.Nearest);
        if (smooth && card.FlatLooks > 1)
            card.Gl.TexParameter(Target, (TextureParameterName)GLEnum.TextureMaxAnisotropy, card.FlatLooks);

        Set(TextureParameterName.TextureWrapS, repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
    }
}
