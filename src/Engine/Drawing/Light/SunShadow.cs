using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A picture of the town as the sun sees it, of the part in front of the camera.</summary>
internal sealed class SunShadow(GraphicsCard card)
{
    /// <summary>Metres before and behind the middle that can cast or catch a shadow.</summary>
    private const float depth = 130;

    /// <summary>Metres across the fine square, and how far the land may rise or fall before both are drawn anew.</summary>
    private const float nearExtent = 32, rise = 25;

    private readonly ShaderProgram restore = new(card.Gl, "scene+copy+shadow", "restore");
    private readonly TriangleMesh patch = DrawList.MakeSquare();
    private Canvas? canvas, kept;
    private Matrix4x4 toLight;
    private (Vector3, float, float, int, ShadowLook) last;
    private ShadowLook look = new();
    private float height;

    /// <summary>Pixels along the large square; the fine one has two thirds of them.</summary>
    public int Size => canvas?.Height ?? 1;

    private int NearSize => Size * 2 / 3;

    /// <summary>What surfaces look into.</summary>
    public CardPicture Picture => canvas!.Picture;

    public ShadowSquare Near { get; } = new(slack: 2);

    public ShadowSquare Far { get; } = new(slack: 8);

    /// <summary>Makes both squares good for a camera.</summary>
    public void Fit(in Viewpoint view, Surroundings air, QualityLevel quality, ref SceneValues values)
    {
        look = air.Shadows;
        // An eighth more: the squares are larger than what the camera needs.
        int size = Math.Clamp(quality.ShadowPixels * 9 / 8, 64, 4096) / 3 * 3;
        float distance = Math.Max(quality.ShadowDistance, nearExtent);
        float farExtent = distance + 2 * Far.Slack, extent = nearExtent + 2 * Near.Slack;
        if (canvas?.Height != size)
        {
            (canvas, kept) = (MakeComparing(size), Make(size));
            last = default;
        }

        toLight = Turn(-Vector3.Normalize(air.ToSun));
        var far = Centre(view, distance * 0.4f, farExtent / size);
        var near = Centre(view, nearExtent * 0.4f, extent / NearSize);
        var state = (air.ToSun, distance, quality.Detail, DrawnThings.StillVersion, look);
        if (state != last || Math.Abs(far.Z - height) > rise)
        {
            (last, height) = (state, far.Z);
            Near.IsStale = Far.IsStale = true;
        }

        far.Z = near.Z = height; // one depth for both
        Far.Follow(far, toLight, farExtent, look.NearPlane - depth, depth);
        Near.Follow(near, toLight, extent, look.NearPlane - depth, depth);
        (far, near) = (Far.Centre, Near.Centre);

        float scale = extent / farExtent;
        values.ToShadow = Near.ToPicture * new Matrix4x4(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 0.5f, 0, 0.5f, 0.5f, 0.5f, 1);
        values.FarShadow = new Vector4(
            scale, (near.X - far.X) / farExtent + (1 - scale) / 2, (near.Y - far.Y) / farExtent + (1 - scale) / 2, 0);
    }

    /// <summary>What follows is drawn into a square of the map that is kept from frame to frame, empty now.</summary>
    public void OpenKept(ShadowSquare square)
    {
        kept!.Open();
        Choose(square);
        var gl = card.Gl;
        gl.Enable(EnableCap.ScissorTest);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>What follows is drawn into a square of this frame's map, over the shadows of what stands still.</summary>
    public void Open(ShadowSquare square)
    {
        canvas!.Open();
        Choose(square);
        var patches = square.Patches(toLight);
        if (patches.IsEmpty)
            return;

        var gl = card.Gl;
        gl.DepthFunc(DepthFunction.Always);
        gl.Disable(EnableCap.CullFace);
        kept!.Picture.Bind(TextureSlot.Picture);
        restore.Use();
        card.SetCopies(patches);
        card.Get(patch).Draw(0, patch.Indices.Length, 0, patches.Length);
        gl.Enable(EnableCap.CullFace);
        gl.DepthFunc(DepthFunction.Less);
    }

    public void Close() => card.Gl.Disable(EnableCap.PolygonOffsetFill);

    /// <summary>Where the places of the squares stand in Shaders/light.glsl, too.</summary>
    private void Choose(ShadowSquare square)
    {
        var (x, size) = square == Near ? (Size, NearSize) : (0, Size);
        var gl = card.Gl;
        gl.Viewport(x, 0, (uint)size, (uint)size);
        gl.Scissor(x, 0, (uint)size, (uint)size);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Less);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f * look.Bias, 4 * look.Bias);
    }

    /// <summary>In the axes of the light. What matters lies before the camera; seen from high above, where it looks.</summary>
    private Vector3 Centre(in Viewpoint view, float ahead, float texel)
    {
        var level = Vector3.Normalize(new Vector3(view.Forward.X, 0, view.Forward.Z) + new Vector3(0, 0, 1e-6f));
        var centre = view.Forward.Y < -0.3f
            ? view.Eye + view.Forward * Math.Max(ahead, view.Eye.Y / -view.Forward.Y)
            : view.Eye + level * ahead;
        centre = Vector3.Transform(centre, toLight);
        // Only whole texels: else the edges of all shadows crawl while the camera moves.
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

    private Canvas Make(int size) => new(card, size + size * 2 / 3, size, withDepth: false, InternalFormat.DepthComponent16);

    private unsafe Canvas MakeComparing(int size)
    {
        var made = Make(size);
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
