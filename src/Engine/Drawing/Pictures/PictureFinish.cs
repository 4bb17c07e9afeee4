using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>Holds the raw picture of a camera and brings it to its target: smooth edges, bloom, shafts of the sun, focus.</summary>
internal sealed class PictureFinish(GraphicsCard card)
{
    private const PictureEffects shining = PictureEffects.Bloom | PictureEffects.SunShafts;

    private readonly Dictionary<(int Width, int Height, Use), Canvas> canvases = [];
    private readonly Dictionary<(PictureEffects, bool IsEnlarged), ShaderProgram> programs = [];
    private readonly uint nothing = card.Gl.GenVertexArray();
    private readonly ShaderProgram gleam = new(card.Gl, "screen", "gleam");
    private readonly ShaderProgram soften = new(card.Gl, "screen", "soften");
    private readonly ShaderProgram bright = new(card.Gl, "screen", "bright");
    private readonly ShaderProgram blur = new(card.Gl, "screen", "blur");
    private readonly ShaderProgram shafts = new(card.Gl, "screen", "blur", "SHAFTS");

    /// <summary>A raw picture to draw into; its content is old.</summary>
    public Canvas Open(int width, int height, float scale)
    {
        var canvas = Get(Math.Max((int)(width * scale), 1), Math.Max((int)(height * scale), 1), Use.Raw);
        canvas.Open();
        return canvas;
    }

    /// <summary>Works out what needs pictures of its own. Then the target must be opened for <see cref="Close"/>.</summary>
    public void Prepare(Canvas canvas, in Viewpoint view, PictureEffects effects, Surroundings air)
    {
        var gl = card.Gl;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(nothing);
        canvas.Depth!.Bind(TextureSlot.Depths);
        if ((effects & shining) != 0)
            DrawShine(canvas, view, effects, air).Bind(TextureSlot.Shine);
        if ((effects & PictureEffects.DepthOfField) != 0)
            DrawSoft(canvas).Bind(TextureSlot.Soft);
    }

    /// <param name="isEnlarged">The target has more pixels than the raw picture.</param>
    /// <param name="keepCover">The target shows what lies behind it where nothing was drawn.</param>
    public void Close(Canvas canvas, in Viewpoint view, PictureEffects effects, Surroundings air, bool isEnlarged, bool keepCover)
    {
        var gl = card.Gl;
        canvas.Picture.Bind(TextureSlot.Picture);
        var program = Find(effects, isEnlarged);
        program.Use();
        gl.Uniform4(program.Find("pixel"), new Vector4(1f / canvas.Width, 1f / canvas.Height, 0, keepCover ? 1 : 0));
        gl.Uniform4(program.Find("lens"), new Vector4(view.Projection.M33, view.Projection.M43, 0, 0));
        gl.Uniform4(program.Find("sunlight"), new Vector4(air.Sun.R, air.Sun.G, air.Sun.B, 0) * 0.2f);
        DrawScreen();
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
    }

    /// <summary>Small: it is soft anyway.</summary>
    private CardPicture DrawShine(Canvas canvas, in Viewpoint view, PictureEffects effects, Surroundings air)
    {
        var sun = Vector4.Transform(new Vector4(view.Eye + Vector3.Normalize(air.ToSun) * 1000, 1), view.ToPicture);
        bool hasShafts = (effects & PictureEffects.SunShafts) != 0 && sun.W > 0 && air.SunCastsShadows;
        var light = new Vector4(
            (effects & PictureEffects.Bloom) != 0 ? 0.5f : 0,
            sun.X / Math.Max(sun.W, 1) * 0.5f + 0.5f, sun.Y / Math.Max(sun.W, 1) * 0.5f + 0.5f, hasShafts ? 1 : 0);
        if (!hasShafts)
            return DrawBloom(canvas, light);

        var (first, second) = (GetSmall(canvas, Use.Shine), GetSmall(canvas, Use.HalfShine));

        first.Open();
        Draw(bright, canvas.Picture, new Vector4(1f / canvas.Width, 1f / canvas.Height, 0, 0), light);
        second.Open();
        light.W = 0.7f;
        Draw(shafts, first.Picture, new Vector4(1f / first.Width, 0, 0, 0), light);
        first.Open();
        light.W = 0.09f;
        Draw(shafts, second.Picture, new Vector4(0, 1f / first.Height, 0, 0), light);
        return first.Picture;
    }

    /// <summary>In two small steps: before each, a driver without a card waits for the last.</summary>
    private CardPicture DrawBloom(Canvas canvas, Vector4 light)
    {
        int width = Math.Max(canvas.Width / 8, 1), height = Math.Max(canvas.Height / 8, 1);
        var (first, second) = (Get(width, height, Use.HalfShine), Get(width, height, Use.Shine));
        first.Open();
        Draw(gleam, canvas.Picture, new Vector4(1f / canvas.Width, 1f / canvas.Height, 0, 0), light);
        second.Open();
        Draw(soften, first.Picture, new Vector4(1f / width, 1f / height, 0, 0), default);
        return second.Picture;
    }

    private CardPicture DrawSoft(Canvas canvas)
    {
        var (first, second) = (GetSmall(canvas, Use.Soft), GetSmall(canvas, Use.HalfSoft));
        first.Open();
        Draw(blur, canvas.Picture, new Vector4(2f / canvas.Width, 0, 0, 0), default);
        second.Open();
        Draw(blur, first.Picture, new Vector4(0, 1f / first.Height, 0, 0), default);
        first.Open();
        Draw(blur, second.Picture, new Vector4(1f / first.Width, 0, 0, 0), default);
        return first.Picture;
    }

    private void Draw(ShaderProgram program, CardPicture from, Vector4 pixel, Vector4 light)
    {
        from.Bind(TextureSlot.Picture);
        program.Use();
        card.Gl.Uniform4(program.Find("pixel"), pixel);
        card.Gl.Uniform4(program.Find("light"), light);
        DrawScreen();
    }

    private void DrawScreen() => card.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);

    private ShaderProgram Find(PictureEffects effects, bool isEnlarged)
    {
        if ((effects & shining) != 0)
            effects |= shining;
        if (programs.TryGetValue((effects, isEnlarged), out var program))
            return program;

        List<string> words = ["GRADE"];
        if (isEnlarged)
            words.Add("ENLARGED");
        if (effects.HasFlag(PictureEffects.SmoothEdges))
            words.Add("SMOOTH");
        if (effects.HasFlag(PictureEffects.Bloom))
            words.Add("SHINE");
        if (effects.HasFlag(PictureEffects.DepthOfField))
            words.Add("FOCUS");

        program = new ShaderProgram(card.Gl, "screen", "finish", [.. words]);
        programs.Add((effects, isEnlarged), program);
        return program;
    }

    private Canvas GetSmall(Canvas canvas, Use use) => Get(Math.Max(canvas.Width / 4, 1), Math.Max(canvas.Height / 4, 1), use);

    private Canvas Get(int width, int height, Use use)
    {
        if (canvases.TryGetValue((width, height, use), out var canvas))
            return canvas;

        // Windows that are being resized would leave one of each size.
        if (canvases.Count > 24)
            canvases.Clear();

        return canvases[(width, height, use)] = new Canvas(card, width, height, withDepth: use == Use.Raw);
    }

    private enum Use { Raw, Shine, HalfShine, Soft, HalfSoft }
}
