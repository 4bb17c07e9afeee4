using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>Holds the raw picture of a camera and brings it to its target, with smooth edges.</summary>
internal sealed class PictureFinish(GraphicsCard card)
{
    private readonly Dictionary<(int Width, int Height), Canvas> canvases = [];
    private readonly uint nothing = card.Gl.GenVertexArray();
    private readonly ShaderProgram smooth = new(card.Gl, "screen", "finish", "SMOOTH", "GRADE");
    private readonly ShaderProgram plain = new(card.Gl, "screen", "finish", "GRADE");

    /// <summary>A raw picture to draw into; its content is old.</summary>
    public Canvas Open(int width, int height, float scale)
    {
        var size = (Math.Max((int)(width * scale), 1), Math.Max((int)(height * scale), 1));
        if (!canvases.TryGetValue(size, out var canvas))
        {
            // Windows that are being resized would leave one of each size.
            if (canvases.Count > 8)
                canvases.Clear();

            canvases.Add(size, canvas = new Canvas(card, size.Item1, size.Item2, withDepth: true));
        }

        canvas.Open();
        return canvas;
    }

    /// <summary>Into what is open now.</summary>
    /// <param name="keepCover">The target shows what lies behind it where nothing was drawn.</param>
    public void Close(Canvas canvas, PictureEffects effects, bool keepCover)
    {
        var gl = card.Gl;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        canvas.Picture.Bind(TextureSlot.Picture);
        var program = effects.HasFlag(PictureEffects.SmoothEdges) ? smooth : plain;
        program.Use();
        gl.Uniform4(program.Find("pixel"), new Vector4(1f / canvas.Width, 1f / canvas.Height, 0, keepCover ? 1 : 0));
        gl.BindVertexArray(nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
    }
}
