using System.Runtime.InteropServices;

namespace Kerbline.Engine.Drawing;

/// <summary>One copy of a mesh on its way to the graphics card: where it stands and what is its own. 64 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Placing
{
    private Vector4 x, y, z;
    private uint color, tint;
    private ulong glow;

    /// <param name="toWorld">Any mixture of turning, scaling and moving.</param>
    public Placing(in Matrix4x4 toWorld)
    {
        x = new Vector4(toWorld.M11, toWorld.M21, toWorld.M31, toWorld.M41);
        y = new Vector4(toWorld.M12, toWorld.M22, toWorld.M32, toWorld.M42);
        z = new Vector4(toWorld.M13, toWorld.M23, toWorld.M33, toWorld.M43);
        color = tint = uint.MaxValue;
        Intensity = 1;
    }

    /// <summary>A flat piece: x of the mesh goes along the first axis, y along the second, z is dropped.</summary>
    public Placing(Vector3 place, Vector3 right, Vector3 up)
    {
        x = new Vector4(right.X, up.X, 0, place.X);
        y = new Vector4(right.Y, up.Y, 0, place.Y);
        z = new Vector4(right.Z, up.Z, 0, place.Z);
        color = tint = uint.MaxValue;
        Intensity = 1;
    }

    public readonly Vector3 Position => new(x.W, y.W, z.W);

    /// <summary>Times the colour of the material, cover included.</summary>
    public Color Color { readonly get => Unpack(color); set => color = Pack(value); }

    /// <summary>For the painted parts, see <see cref="Finish.Paint"/>.</summary>
    public Color Tint { readonly get => Unpack(tint); set => tint = Pack(value); }

    /// <summary>The six own channels; the room of the two others holds the intensity.</summary>
    public GlowLevels Glow
    {
        readonly get => new(glow & ~0xFFFFul);
        set => glow = value.Bits & ~0xFFFFul | glow & 0xFFFF;
    }

    /// <summary>Factor for everything that glows, 0 to 255.</summary>
    public float Intensity
    {
        readonly get => (glow & 0xFFFF) / 256f;
        set => glow = glow & ~0xFFFFul | (ulong)Math.Clamp(value * 256, 0, 65535);
    }

    /// <summary>A negative scale turns the triangles inside out.</summary>
    public readonly bool IsMirrored =>
        Vector3.Dot(Vector3.Cross(new Vector3(x.X, y.X, z.X), new Vector3(x.Y, y.Y, z.Y)), new Vector3(x.Z, y.Z, z.Z)) < 0;

    private static uint Pack(Color value) =>
        ToByte(value.R) | ToByte(value.G) << 8 | ToByte(value.B) << 16 | ToByte(value.A) << 24;

    private static uint ToByte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    private static Color Unpack(uint value) =>
        new((value & 255) / 255f, (value >> 8 & 255) / 255f, (value >> 16 & 255) / 255f, (value >> 24) / 255f);
}
