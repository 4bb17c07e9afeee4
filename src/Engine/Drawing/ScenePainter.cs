using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Draws the world of one frame: first what all cameras share, which is the shadow of the sun, the light of the lamps and the mirror
/// of a wet road, then picture by picture.
/// </summary>
internal sealed class ScenePainter
{
    /// <summary>Metres before the camera in which crowns of trees thin out, at least.</summary>
    private const float crownDistance = 6.5f;

    /// <summary>Metres from picture to picture; a camera that goes farther has jumped.</summary>
    private const float longestStep = 4;

    /// <summary>Triangles that are worth handing over at once.</summary>
    private const int handful = 20_000;

    private readonly GraphicsCard card;
    private readonly GL gl;
    private readonly ShaderShelf shelf;
    private readonly Sights sights;
    private readonly DrawList list = new(), hidden = new();
    private readonly HashSet<Air> known = [];
    private readonly SunShadow shadow;
    private readonly LampLight lamps;
    private readonly Sky sky;
    private readonly Weather weather;
    private readonly PictureFinish finish;
    private readonly HandOver handOver;
    private CardPicture? ground, leaves, letters, plainStack;
    private Canvas? mirror;
    private SceneValues values;
    private Air air;
    private Surroundings surroundings = new();
    private QualityLevel quality = new("");
    private bool isMirrorFresh;
    private Vector3 lastEye;
    private float roadHeight;

    public ScenePainter(GL gl, Sights sights)
    {
        this.gl = gl;
        this.sights = sights;
        card = new GraphicsCard(gl);
        shelf = new ShaderShelf(gl);
        shadow = new SunShadow(card);
        lamps = new LampLight(card);
        sky = new Sky(card);
        weather = new Weather(card);
        finish = new PictureFinish(card);
        handOver = new HandOver(card);
    }

    public GraphicsCard Card => card;

    /// <summary>Since the start of the frame.</summary>
    public int DrawCalls { get; private set; }

    public int Triangles { get; private set; }

    /// <summary>
    /// Draws one of everything where nobody sees it. Programs are only really compiled when they first draw, and that takes as long as
    /// many frames.
    /// </summary>
    public void Prepare(Surroundings surroundings, QualityLevel quality)
    {
        this.quality = quality;
        SetAir(surroundings);
        if (known.Contains(air))
            return;

        const int size = 16;
        var shot = new Shot
        {
            View = new Viewpoint(new Vector3(0, -9000, 0), Quaternion.Identity, Viewpoint.Perspective(1, 1, 0.3f, 1)),
            Clearing = Clearing.Sky,
            Effects = quality.Effects,
            Haze = true,
            Width = size,
            Height = size,
        };
        BeginFrame(shot, surroundings, quality, [], ground: 0, seconds: 0);
        Take(shot, surroundings, new Canvas(card, size, size, withDepth: true));
    }

    /// <summary>Draws what the pictures of this frame share.</summary>
    /// <param name="main">The camera for whose surroundings it must be good.</param>
    /// <param name="ground">Height of the ground near that camera.</param>
    public void BeginFrame(
        in Shot main, Surroundings surroundings, QualityLevel quality, ReadOnlySpan<Lamp> shining, float ground, double seconds)
    {
        this.quality = quality;
        (DrawCalls, Triangles) = (0, 0);
        DrawnShares.BeginFrame();
        card.RemoveLeftovers();
        // The hour keeps the number small: drops would stand still in a large one.
        values = new SceneValues { Eye = new Vector4(0, 0, 0, (float)(seconds % 3600)) };
        isMirrorFresh = false;
        roadHeight = ground;
        SetAir(surroundings);

        if (air.HasFlag(Air.Shadow))
            DrawShadow(main);
        if (air.HasFlag(Air.Night))
            lamps.Draw(main.View, shining, ground, ref values);
        if (air.HasFlag(Air.Wet) && quality.Reflections)
            DrawMirror(main, ground);
    }

    /// <param name="surroundings">May differ a little from those of the whole frame.</param>
    /// <param name="target">Null: the window.</param>
    public void Take(in Shot shot, Surroundings surroundings, Canvas? target)
    {
        SetAir(surroundings);
        SetView(shot.View, shot.Width, shot.Height);
        values.FarShadow.W = shot.View.IsFlat ? 0 : MathF.Max(crownDistance, shot.ClearWay);
        if (!shot.Haze)
            values.FromBelow.W = 0;

        list.Begin(shot.View, DrawPurpose.Camera, shot.Height, quality.Detail, shot.ReplaceAll);
        list.ClearWay = shot.ClearWay;
        list.Shadows = air.HasFlag(Air.Shadow) ? shadow.Far.ToPicture : null;
        if (shot.IsMain)
        {
            list.SoftensChanges = Vector3.Distance(lastEye, shot.View.Eye) < longestStep;
            lastEye = shot.View.Eye;
        }

        sights.Gather(list, shot, shot.View, quality.SmallThings);
        if (known.Add(air))
            list.AddOneOfEach();

        bool isFresh = shot.Clearing is Clearing.Sky or Clearing.Color;
        var canvas = isFresh ? finish.Open(shot.Width, shot.Height, quality.PictureScale) : null;
        if (canvas == null)
            Open(target, shot);
        else // it may be smaller, and what wet ground mirrors is found by pixel
            (values.Right.W, values.Up.W) = (1f / canvas.Width, 1f / canvas.Height);

        Clear(shot);
        card.SetScene(values);
        BindShared();
        DrawBatches(list, air, shot);
        gl.Disable(EnableCap.ScissorTest);
        if (canvas == null)
            return;

        var effects = shot.Effects & quality.Effects;
        if (shot.View.IsFlat)
            effects &= PictureEffects.SmoothEdges;

        finish.Prepare(canvas, shot.View, effects, surroundings);
        Open(target, shot);
        finish.Close(
            canvas, shot.View, effects, surroundings, isEnlarged: canvas.Width != shot.Width || canvas.Height != shot.Height,
            keepCover: shot.Clearing == Clearing.Color && shot.Background.A < 1);
        gl.Disable(EnableCap.ScissorTest);
        gl.Flush(); // a driver without a card draws it while the interface is prepared
    }

    private void SetAir(Surroundings surroundings)
    {
        this.surroundings = surroundings;
        air = (surroundings.SunCastsShadows && quality.ShadowDistance > 0 ? Air.Shadow : Air.Plain)
            | (surroundings.TownLights > 0 ? Air.Night : Air.Plain) | (surroundings.Wetness > 0 ? Air.Wet : Air.Plain)
            | (surroundings.Ceiling > 0 ? Air.Indoors : Air.Plain);
        values.ToSun = new Vector4(Vector3.Normalize(surroundings.ToSun), 1f / shadow.Size);
        values.Sun = Light(surroundings.Sun, surroundings.TownLights);
        values.Zenith = Light(surroundings.Zenith, surroundings.Clouds);
        values.Horizon = Light(surroundings.Horizon, surroundings.Wetness);
        values.FromAbove = Light(surroundings.LightFromAbove, surroundings.HazeStart);
        values.FromBelow = Light(surroundings.LightFromBelow, surroundings.HazeDensity);
        values.Haze = Light(surroundings.Haze, surroundings.Exposure);
        values.SunGlow = Light(surroundings.SunGlow, isMirrorFresh ? 1 : 0);
        values.Hall = new Vector4(surroundings.Ceiling, surroundings.CeilingLamps, surroundings.Shadows.Strength, surroundings.Shadows.NormalBias);
    }

    private static Vector4 Light(Color color, float fourth) => new(color.R, color.G, color.B, fourth);

    private void SetView(in Viewpoint view, int width, int height)
    {
        values.ViewProjection = view.ToPicture;
        values.Eye = new Vector4(view.Eye, values.Eye.W);
        values.Right = new Vector4(view.Right, 1f / width);
        values.Up = new Vector4(view.Up, 1f / height);
        values.FromBelow.W = surroundings.HazeDensity;
    }

    private void DrawShadow(in Shot main)
    {
        shadow.Fit(main.View, surroundings, quality, ref values);
        values.ToSun.W = 1f / shadow.Size;
        DrawShadow(main, shadow.Far);
        gl.Flush();
        DrawShadow(main, shadow.Near);
        shadow.Close();
        gl.Flush();
    }

    private void DrawShadow(in Shot main, ShadowSquare square)
    {
        values.ViewProjection = square.ToPicture;
        if (square.IsStale)
        {
            FindShadows(main, square, isStill: true);
            card.SetScene(values);
            shadow.OpenKept(square);
            DrawShadows(hidden.End(), square);
            square.IsStale = false;
        }

        FindShadows(main, square, isStill: false);
        var copies = hidden.End();
        card.SetScene(values);
        shadow.Open(square); // no sooner: meanwhile the driver ends the last frame
        square.Touch(hidden.Batches, copies);
        DrawShadows(copies, square);
    }

    private void FindShadows(in Shot main, ShadowSquare square, bool isStill)
    {
        var view = main.View.Through(square.ToPicture);
        float detail = quality.Detail * (square == shadow.Near ? 0.6f : 0.3f);
        hidden.BeginShadow(view, shadow.Size, detail, main.View, surroundings.ToSun, isStill);
        sights.Gather(hidden, main, view, quality.SmallThings);
    }

    private void DrawShadows(ReadOnlySpan<Placing> copies, ShadowSquare square)
    {
        card.SetCopies(copies);
        shelf.Shadow.Use();
        foreach (var batch in hidden.Batches)
            Draw(batch, isMirrored: false, square == shadow.Near ? "near shadow" : "shadow");
    }

    private void DrawMirror(in Shot main, float ground)
    {
        int width = Math.Max(main.Width / 2, 1), height = Math.Max(main.Height / 2, 1);
        if (mirror?.Width != width || mirror.Height != height)
            mirror = new Canvas(card, width, height, withDepth: true);

        var turn = Matrix4x4.CreateScale(1, -1, 1, new Vector3(0, ground, 0));
        var view = main.View.Through(turn * main.View.ToPicture);
        SetView(view, width, height);
        values.Eye.Y = 2 * ground - values.Eye.Y;
        hidden.Begin(view, DrawPurpose.Mirror, height, quality.Detail * 0.3f);
        sights.Gather(hidden, main, view, quality.SmallThings);
        if (known.Add(air & ~Air.Wet))
            hidden.AddOneOfEach();

        mirror.Open();
        Clear(main);
        card.SetScene(values);
        BindShared();
        var shot = main;
        shot.View = view;
        DrawBatches(hidden, air & ~Air.Wet, shot, isUpsideDown: true);
        isMirrorFresh = true;
    }

    private void Open(Canvas? target, in Shot shot)
    {
        if (target == null)
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else
            target.Open();

        gl.Viewport(shot.X, shot.Y, (uint)shot.Width, (uint)shot.Height);
        gl.Scissor(shot.X, shot.Y, (uint)shot.Width, (uint)shot.Height);
        gl.Enable(EnableCap.ScissorTest);
    }

    private void Clear(in Shot shot)
    {
        gl.DepthMask(true);
        var what = shot.Clearing switch
        {
            Clearing.Sky or Clearing.Color => ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit,
            Clearing.Depth => ClearBufferMask.DepthBufferBit,
            _ => ClearBufferMask.None,
        };
        if (what == ClearBufferMask.None)
            return;

        // Below the horizon there is no sky, only haze.
        var color = shot.Clearing == Clearing.Sky ? OnScreen(surroundings.Haze) : shot.Background;
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(what);
    }

    /// <summary>The film curve of Shaders/scene.glsl.</summary>
    private Color OnScreen(Color light)
    {
        return new Color(Film(light.R), Film(light.G), Film(light.B));

        float Film(float value)
        {
            float c = Math.Max(value * surroundings.Exposure - 0.002f, 0);
            return c * (6.2f * c + 0.5f) / (c * (6.2f * c + 1.7f) + 0.06f) * 1.05f;
        }
    }

    private void BindShared()
    {
        if (air.HasFlag(Air.Shadow))
            shadow.Picture.Bind(TextureSlot.Shadow);
        if (air.HasFlag(Air.Night))
            lamps.Picture.Bind(TextureSlot.Lamps);

        (mirror?.Picture ?? card.White).Bind(TextureSlot.Mirrored);
        letters ??= CardPicture.Create(card, SolidLetters.PictureWidth, SolidLetters.PictureHeight, SolidLetters.Paint(), repeats: false, smooth: true);
        letters.Bind(TextureSlot.Letters);
    }

    private void DrawBatches(DrawList list, Air air, in Shot shot, bool isUpsideDown = false)
    {
        card.SetCopies(list.End());
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.DepthFunc(DepthFunction.Less);
        bool isMirrored = shot.View.IsMirrored != isUpsideDown;
        bool isBlending = false;
        bool hasPattern = false;
        SurfaceKind? kind = null;
        Material? material = null;
        var program = shelf.Shadow;
        int handedOver = Triangles;
        foreach (var batch in list.Batches)
        {
            if (!isBlending && batch.Kind >= SurfaceKind.SoftShadow)
            {
                DrawSky(shot);
                BeginBlending();
                isBlending = true;
                kind = null;
            }

            if (!isBlending && (Triangles - handedOver > handful || kind <= SurfaceKind.Water && batch.Kind != kind))
            {
                handOver.Now();
                handedOver = Triangles;
                kind = null;
            }

            if (kind != batch.Kind || hasPattern != batch.HasPattern)
            {
                (kind, hasPattern) = (batch.Kind, batch.HasPattern);
                material = null;
                program = shelf.Get(batch.Kind, hasPattern ? air | Air.Pattern : air);
                program.Use();
                if (isBlending)
                    SetBlending(batch.Kind);
            }

            if (material != batch.Material)
            {
                material = batch.Material;
                Dress(program, batch.Kind, material);
            }

            Draw(batch, isMirrored, isUpsideDown ? "mirror" : "camera");
        }

        if (!isBlending)
        {
            DrawSky(shot);
            BeginBlending();
        }

        if (!isUpsideDown && surroundings.Rain + surroundings.Snow > 0 && !shot.View.IsFlat)
            weather.Draw(surroundings, roadHeight);

        EndBlending();
    }

    /// <summary>Pictures of a material; the engine has its own for ground and leaves.</summary>
    private void Dress(ShaderProgram program, SurfaceKind kind, Material? material)
    {
        if (kind is SurfaceKind.Solid or SurfaceKind.Matte or SurfaceKind.Glass or SurfaceKind.Water || material == null)
            return;

        var picture = material.Picture.Alive() is { } own ? card.Get(own) : kind switch
        {
            SurfaceKind.Ground or SurfaceKind.FarGround => ground ??= CardPicture.Create(card, Textures.Size, Textures.Size, Textures.Ground(), true, true),
            SurfaceKind.Leaves or SurfaceKind.FarLeaves => leaves ??= CardPicture.Create(card, Textures.Size, Textures.Size, Textures.Leaves(), true, true),
            SurfaceKind.Facade => plainStack ??= CardPicture.CreateStack(card, 1, 1, 1, [255, 255, 255, 0], smooth: true),
            _ => card.White,
        };
        picture.Bind(kind == SurfaceKind.Facade ? TextureSlot.Stack : TextureSlot.Picture);
        int frame = program.Find("pictureFrame");
        if (frame >= 0)
            gl.Uniform4(frame, new Vector4(material.PictureScale, material.PictureOffset.X, material.PictureOffset.Y));

        int clip = program.Find("clipArea");
        if (clip >= 0)
            gl.Uniform4(clip, material.GetVector(ValueName.ClipRect));
    }

    private void DrawSky(in Shot shot)
    {
        if (shot.Clearing == Clearing.Sky && !shot.View.IsFlat)
            sky.Draw(surroundings.ToSun);
    }

    private void BeginBlending()
    {
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Lequal);
    }

    /// <summary>The cover of the picture itself stays.</summary>
    private void SetBlending(SurfaceKind kind)
    {
        bool isLight = kind is SurfaceKind.Glow or SurfaceKind.Shine;
        if (isLight)
            gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.One, BlendingFactor.Zero, BlendingFactor.One);
        else
            gl.BlendFuncSeparate(
                BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);

        if (kind is SurfaceKind.Letters or SurfaceKind.Glass or SurfaceKind.SeeThrough or SurfaceKind.SoftShadow)
            gl.Enable(EnableCap.CullFace);
        else
            gl.Disable(EnableCap.CullFace);
    }

    private void EndBlending()
    {
        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Less);
        gl.Enable(EnableCap.CullFace);
    }

    private void Draw(Batch batch, bool isMirrored, string picture)
    {
        gl.FrontFace(batch.IsMirrored == isMirrored ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
        var (start, count) = batch.Part switch
        {
            Batch.WholeMesh => (0, batch.Mesh.Letters.Start),
            Batch.Letters => batch.Mesh.Letters,
            _ => batch.Mesh.Part(batch.Part)
        };
        card.Get(batch.Mesh).Draw(start, count, batch.First, batch.Count);
        DrawCalls++;
        Triangles += count / 3 * batch.Count;
        DrawnShares.Count(picture, batch, start, count);
    }
}
