using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A picture of the town as the sun sees it, of the part in front of the camera.</summary>
internal sealed class SunShadow(GraphicsCard card)
{
    /// <summary>Metres before and behind the middle that can cast or catch a shadow.</summary>
    private const float depth = 130;

    /// <summary>Metres across the fine square.</summary>
    private const float nearExtent = 32;

    private Canvas? canvas;

    /// <summary>Pixels along the large square; the fine one has two thirds of them.</summary>
    public int Size => canvas?.Height ?? 1;

    private int NearSize => Size * 2 / 3;

    public CardPicture Picture => canvas!.Picture;

    /// <summary>World to the squares, -1 to 1.</summary>
    public Matrix4x4 ToNear { get; private set; }

    public Matrix4x4 ToFar { get; private set; }

    /// <summary>Makes both squares for a camera.</summary>
    public void Fit(in Viewpoint view, Vector3 toSun, QualityLevel quality, ref SceneValues values)
    {
        int size = Math.Clamp(quality.ShadowPixels, 64, 4096);
        if (canvas?.Height != size)
            canvas = Make(size);

        var toLight = Turn(-Vector3.Normalize(toSun));
        float extent = Math.Max(quality.ShadowDistance, nearExtent);
        var far = Centre(view, toLight, extent, size);
        var near = Centre(view, toLight, nearExtent, NearSize);
        near.Z = far.Z; // one depth for both
        ToFar = toLight * Matrix4x4.CreateTranslation(-far) * Viewpoint.Flat(extent / 2, 1, -depth, depth);
        ToNear = toLight * Matrix4x4.CreateTranslation(-near) * Viewpoint.Flat(nearExtent / 2, 1, -depth, depth);

        float scale = nearExtent / extent;
        values.ToShadow = ToNear * new Matrix4x4(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 0.5f, 0, 0.5f, 0.5f, 0.5f, 1);
        values.FarShadow = new Vector4(
            scale, (near.X - far.X) / extent + (1 - scale) / 2, (near.Y - far.Y) / extent + (1 - scale) / 2, 0);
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

    /// <summary>Where what follows is drawn. The places stand in Shaders/light.glsl, too.</summary>
    public void Choose(bool near)
    {
        if (near)
            card.Gl.Viewport(Size, 0, (uint)NearSize, (uint)NearSize);
        else
            card.Gl.Viewport(0, 0, (uint)Size, (uint)Size);
    }

    public void Close() => card.Gl.Disable(EnableCap.PolygonOffsetFill);

    /// <summary>In the axes of the light. What matters lies before the camera; seen from high above, where it looks.</summary>
    private static Vector3 Centre(in Viewpoint view, in Matrix4x4 toLight, float extent, int pixels)
    {
        float ahead = extent * 0.4f;
        var level = Vector3.Normalize(new Vector3(view.Forward.X, 0, view.Forward.Z) + new Vector3(0, 0, 1e-6f));
        var centre = view.Forward.Y < -0.3f
            ? view.Eye + view.Forward * Math.Max(ahead, view.Eye.Y / -view.Forward.Y)
            : view.Eye + level * ahead;
        centre = Vector3.Transform(centre, toLight);
        // Only whole texels: else the edges of all shadows crawl while the camera moves.
        float texel = extent / pixels;
        return new Vector3(MathF.Round(centre.X / texel) * texel, MathF.Round(centre.Y / texel) * texel, centre.Z);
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
        var made = new Canvas(card, size + size * 2 / 3, size, withDepth: false, InternalFormat.DepthComponent16);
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
