using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A picture on the graphics card that can be drawn into, with its depth.</summary>
internal sealed class Canvas
{
    private readonly GraphicsCard card;
    private readonly uint frame;

    public Canvas(GraphicsCard card, int width, int height, bool withDepth, InternalFormat format = InternalFormat.Rgba8)
    {
        this.card = card;
        (Width, Height) = (width, height);
        Picture = CardPicture.CreateEmpty(card, width, height, format);
        var gl = card.Gl;
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        bool isDepth = format is InternalFormat.DepthComponent16 or InternalFormat.DepthComponent24;
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            isDepth ? FramebufferAttachment.DepthAttachment : FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, Picture.Texture, 0);
        if (isDepth)
        {
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
        }

        if (!withDepth)
            return;

        Depth = CardPicture.CreateEmpty(card, width, height, InternalFormat.DepthComponent24);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Depth.Texture, 0);
    }

    ~Canvas()
    {
        uint frame = this.frame;
        card.RemoveLater(gl => gl.DeleteFramebuffer(frame));
    }

    public int Width { get; }

    public int Height { get; }

    public CardPicture Picture { get; }

    public CardPicture? Depth { get; }

    /// <summary>What follows is drawn here.</summary>
    public void Open()
    {
        card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        card.Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }
}
