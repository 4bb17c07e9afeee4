using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A picture of the town as the sun sees it, of the part in front of the camera.</summary>
internal sealed class SunShadow(GraphicsCard card)
{
    /// <summary>Metres before and behind the middle that can cast or catch a shadow.</summary>
    private const float depth = 130;

    private Canvas? canvas;

    /// <summary>From -1..1 to 0..1.</summary>
    public static Matrix4x4 ToTexture => new(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 0.5f, 0, 0.5f, 0.5f, 0.5f, 1);

    /// <summary>Pixels along one side.</summary>
    public int Size => canvas?.Width ?? 1;

    public CardPicture Picture => canvas!.Picture;

    /// <summary>World to shadow picture, -1 to 1.</summary>
    public Matrix4x4 Fit(in Viewpoint view, Vector3 toSun, QualityLevel quality)
    {
        int size = Math.Clamp(quality.ShadowPixels, 64, 8192);
        if (canvas?.Width != size)
            canvas = Make(size);

        float extent = quality.ShadowDistance;
        float texel = extent / size;
        var toLight = Turn(-Vector3.Normalize(toSun));
        var centre = Vector3.Transform(Centre(view, extent), toLight);
        // Only whole texels: else the edges of all shadows crawl while the camera moves.
        centre.X = MathF.Round(centre.X / texel) * texel;
        centre.Y = MathF.Round(centre.Y / texel) * texel;
        return toLight * Matrix4x4.CreateTranslation(-centre) * Viewpoint.Flat(extent / 2, 1, -depth, depth);
    }

    public void Open()
    {
        canvas!.Open();
        var gl = card.Gl;
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Less);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f, 4);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Close() => card.Gl.Disable(EnableCap.PolygonOffsetFill);

    /// <summary>What matters lies before the camera; seen from high above, where it looks.</summary>
    private static Vector3 Centre(in Viewpoint view, float extent)
    {
        float ahead = extent * 0.4f;
        if (view.Forward.Y < -0.3f)
            return view.Eye + view.Forward * Math.Max(ahead, view.Eye.Y / -view.Forward.Y);

        var level = new Vector3(view.Forward.X, 0, view.Forward.Z);
        return view.Eye + Vector3.Normalize(level + new Vector3(0, 0, 1e-6f)) * ahead;
    }

    private static Matrix4x4 Turn(Vector3 forward)
    {
        var side = Math.Abs(forward.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var right = Vector3.Normalize(Vector3.Cross(side, forward));
        var up = Vector3.Cross(forward, right);
        return new Matrix4x4(
            right.X, up.X, forward.X, 0,
            right.Y, up.Y, forward.Y, 0,
            right.Z, up.Z, forward.Z, 0,
            0, 0, 0, 1);
    }

    private unsafe Canvas Make(int size)
    {
        var made = new Canvas(card, size, size, withDepth: false, InternalFormat.DepthComponent16);
        made.Picture.Bind(TextureSlot.Shadow);
        made.Picture.Set(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        made.Picture.Set(TextureParameterName.TextureCompareFunc, GLEnum.Lequal);
        made.Picture.Set(TextureParameterName.TextureWrapS, GLEnum.ClampToBorder);
        made.Picture.Set(TextureParameterName.TextureWrapT, GLEnum.ClampToBorder);
        float* lit = stackalloc float[] { 1, 1, 1, 1 };
        card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBorderColor, lit);
        return made;
    }
}
