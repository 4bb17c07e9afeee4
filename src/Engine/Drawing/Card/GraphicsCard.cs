using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// What lies on the graphics card in one run: copies of meshes and pictures, and the values of the present picture. Things that
/// nobody holds any more are removed there by and by.
/// </summary>
internal sealed unsafe class GraphicsCard : IDisposable
{
    private readonly ConditionalWeakTable<TriangleMesh, CardMesh> meshes = [];
    private readonly ConditionalWeakTable<Picture, CardPicture> pictures = [];
    private readonly ConcurrentQueue<Action<GL>> leftovers = new();
    private readonly uint sceneBuffer;

    public GraphicsCard(GL gl)
    {
        Gl = gl;
        IsProcessor = SoftwareDriver.Serves(gl);
        if (IsProcessor)
            SoftwareDriver.KeepItsMemory();

        HasFirstCopy = gl.IsExtensionPresent("GL_ARB_base_instance");
        FlatLooks = !IsProcessor && gl.IsExtensionPresent("GL_EXT_texture_filter_anisotropic")
            ? MathF.Min(gl.GetFloat(GLEnum.MaxTextureMaxAnisotropy), 8) : 1;
        sceneBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.UniformBuffer, sceneBuffer);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneValues), null, BufferUsageARB.DynamicDraw);
        Copies = gl.GenBuffer();
        White = CardPicture.Plain(this, [255, 255, 255, 255]);
    }

    public GL Gl { get; }

    /// <summary>There is no card: the driver draws with the processor.</summary>
    public bool IsProcessor { get; }

    /// <summary>Copies can begin anywhere in the buffer without setting pointers anew. All cards of the last ten years can.</summary>
    public bool HasFirstCopy { get; }

    /// <summary>How often it looks into a picture that is seen at a flat angle, such as slabs and roofs far ahead. Processors pay for each.</summary>
    public float FlatLooks { get; }

    /// <summary>The buffer of all <see cref="Placing"/>s of the present picture.</summary>
    public uint Copies { get; }

    public CardPicture White { get; }

    /// <summary>Grows with each picture whose smaller versions the card has drawn.</summary>
    public int PicturesMade { get; set; }

    public CardMesh Get(TriangleMesh mesh)
    {
        if (!meshes.TryGetValue(mesh, out var copy))
            meshes.Add(mesh, copy = new CardMesh(this, mesh.IsLive));

        copy.Update(mesh);
        return copy;
    }

    public CardPicture Get(Picture picture)
    {
        if (!pictures.TryGetValue(picture, out var copy))
            pictures.Add(picture, copy = picture.Upload(this));

        return copy;
    }

    /// <summary>For finalizers: removes something at the next frame. From any thread.</summary>
    public void RemoveLater(Action<GL> removal) => leftovers.Enqueue(removal);

    public void RemoveLeftovers()
    {
        while (leftovers.TryDequeue(out var removal))
            removal(Gl);
    }

    public void SetScene(in SceneValues values)
    {
        Gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, sceneBuffer);
        fixed (SceneValues* start = &values)
            Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneValues), start, BufferUsageARB.StreamDraw);
    }

    public void SetCopies(ReadOnlySpan<Placing> copies)
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, Copies);
        // Never empty: what needs no copies still reads the first one.
        var none = default(Placing);
        fixed (Placing* start = copies)
        {
            var first = start == null ? &none : start;
            nuint size = (nuint)(Math.Max(copies.Length, 1) * sizeof(Placing));
            Gl.BufferData(BufferTargetARB.ArrayBuffer, size, first, BufferUsageARB.StreamDraw);
        }
    }

    /// <summary>Reads pixels of what is open, rows from the bottom. Slow: waits until everything is drawn.</summary>
    public void Read(int x, int y, int width, int height, Span<byte> pixels)
    {
        fixed (byte* start = pixels)
            Gl.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
    }

    public void Bind(TextureSlot slot, TextureTarget target, uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + (int)slot);
        Gl.BindTexture(target, texture);
    }

    /// <summary>The window takes everything on the card with it; only what might still be queued is dropped here.</summary>
    public void Dispose() => leftovers.Clear();
}
