using System.Runtime.InteropServices;

namespace Kerbline.Engine.Drawing;

/// <summary>One copy of a mesh on its way to the graphics card: where it stands and what is its own. 64 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Placing
{
    // The lowest 16 bits of the lamps, where two channels have no need of a strength: intensity in 1/256, then what is set.
    private const ulong intensityBits = 0x1FFF, ownIntensity = 0x2000, ownAlpha = 0x4000, ownColor = 0x8000, freeBits = 0xFFFF;

    private Vector4 x, y, z;
    private uint color, tint;
    private ulong lamps;

    /// <param name="toWorld">Any mixture of turning, scaling and moving.</param>
    public Placing(in Matrix4x4 toWorld)
    {
        x = new Vector4(toWorld.M11, toWorld.M21, toWorld.M31, toWorld.M41);
        y = new Vector4(toWorld.M12, toWorld.M22, toWorld.M32, toWorld.M42);
        z = new Vector4(toWorld.M13, toWorld.M23, toWorld.M33, toWorld.M43);
        color = tint = uint.MaxValue;
        lamps = 256;
    }

    /// <summary>A flat piece: x of the mesh goes along the first axis, y along the second, z is dropped.</summary>
    public Placing(Vector3 place, Vector3 right, Vector3 up)
        : this(new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, 0, 0, 0, 0, place.X, place.Y, place.Z, 1))
    {
    }

    public readonly Vector3 Position => new(x.W, y.W, z.W);

    /// <summary>In place of the material's colour and cover.</summary>
    public Color Color
    {
        readonly get => Unpack(color);
        set
        {
            color = Pack(value) & 0xFFFFFF | ((lamps & ownAlpha) != 0 ? color & 0xFF000000 : Pack(value) & 0xFF000000);
            lamps |= ownColor;
        }
    }

    /// <summary>0 to 1, on top of the cover.</summary>
    public float Alpha
    {
        set
        {
            float cover = (lamps & ownColor) != 0 ? (color >> 24) / 255f : 1;
            color = color & 0xFFFFFF | Share(cover * value) << 24;
            lamps |= ownAlpha;
        }
    }

    /// <summary>For the painted parts, see <see cref="Finish.Paint"/>.</summary>
    public Color Tint { readonly get => Unpack(tint); set => tint = Pack(value); }

    /// <summary>Strengths of the six own channels.</summary>
    public GlowLevels Glow { readonly get => new(lamps & ~freeBits); set => lamps = value.Bits & ~freeBits | lamps & freeBits; }

    /// <summary>Factor for everything that glows, 0 to 31; in place of the material's.</summary>
    public float Intensity
    {
        readonly get => (lamps & intensityBits) / 256f;
        set => lamps = lamps & ~intensityBits | (ulong)Math.Clamp(value * 256, 0, intensityBits) | ownIntensity;
    }

    /// <summary>For <see cref="Pattern"/>: the pixels that its quarters leave out.</summary>
    public const int OtherPixels = 4;

    /// <summary>For <see cref="Pattern"/>: only what lies lower than a bumper over the origin of the copy, or beyond the clear way.</summary>
    public const int OnlyFoot = 4;

    /// <summary>
    /// Quarters of the pixels that are drawn, 1 to 3, for Shaders/pattern.frag. To be set at last: it takes the room of what only
    /// <see cref="Wear"/> asks for.
    /// </summary>
    public int Pattern { set => lamps |= (ulong)value << 13; }

    /// <summary>Round the copy of a mesh: centre and radius.</summary>
    public readonly Vector4 Ball(in Bounds mesh)
    {
        var centre = new Vector4(mesh.Centre, 1);
        float scale = MathF.Sqrt(Math.Max(x.X * x.X + y.X * y.X + z.X * z.X, Math.Max(
            x.Y * x.Y + y.Y * y.Y + z.Y * z.Y, x.Z * x.Z + y.Z * y.Z + z.Z * z.Z)));
        return new Vector4(
            Vector4.Dot(x, centre), Vector4.Dot(y, centre), Vector4.Dot(z, centre), mesh.Extents.Length() * scale);
    }

    /// <summary>A negative scale turns the triangles inside out.</summary>
    public readonly bool IsMirrored =>
        Vector3.Dot(Vector3.Cross(new Vector3(x.X, y.X, z.X), new Vector3(x.Y, y.Y, z.Y)), new Vector3(x.Z, y.Z, z.Z)) < 0;

    /// <summary>Ready for the graphics card, without a material.</summary>
    public readonly Placing Bare() => this with { lamps = lamps & (~freeBits | intensityBits) };

    /// <summary>Takes from the material what the copy has not set itself. Only then it may go to the graphics card.</summary>
    public void Wear(Material material)
    {
        if ((lamps & ownColor) == 0)
        {
            var shared = material.Color;
            color = Pack(shared with { A = shared.A * (color >> 24) / 255f });
        }

        if (!material.HasValues)
        {
            lamps &= ~freeBits | intensityBits;
            return;
        }

        if ((lamps & ownAlpha) == 0 && material.Has(ValueName.Alpha))
            color = color & 0xFFFFFF | Share((color >> 24) / 255f * material.GetFloat(ValueName.Alpha)) << 24;
        if ((lamps & ownIntensity) == 0 && material.Has(ValueName.Intensity))
            Intensity = material.GetFloat(ValueName.Intensity);

        lamps &= ~freeBits | intensityBits;
    }

    /// <summary>Only so much of its cover stays; after <see cref="Wear"/>.</summary>
    public void Fade(float share) => color = color & 0xFFFFFF | Share((color >> 24) / 255f * share) << 24;

    private static uint Pack(Color value) => Share(value.R) | Share(value.G) << 8 | Share(value.B) << 16 | Share(value.A) << 24;

    private static uint Share(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    private static Color Unpack(uint value) =>
        new((value & 255) / 255f, (value >> 8 & 255) / 255f, (value >> 16 & 255) / 255f, (value >> 24) / 255f);
}
