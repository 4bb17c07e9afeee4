using System.Runtime.InteropServices;

namespace Kerbline.Engine.Drawing;

/// <summary>A <see cref="Vertex"/> as the graphics card keeps it: 28 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly struct PackedVertex
{
    /// <summary>Bit of the channel byte: see <see cref="Finish.Inside"/>.</summary>
    private const int inside = 64;

    private readonly Vector3 place;
    private readonly uint normal, color, finish;
    private readonly Half x, y;

    public PackedVertex(in Vertex vertex)
    {
        var look = vertex.Finish;
        place = vertex.Position;
        normal = Signed(vertex.Normal.X) | Signed(vertex.Normal.Y) << 8 | Signed(vertex.Normal.Z) << 16;
        color = Share(look.Color.R) | Share(look.Color.G) << 8 | Share(look.Color.B) << 16
            | Share(vertex.Daylight * look.Color.A) << 24;
        int last = look.Layer != 0 ? look.Layer : (int)look.Channel | (look.Inside ? inside : 0);
        finish = Share(look.Paint) | Share(look.Gloss) << 8 | Share(look.Glow) << 16 | (uint)(last & 255) << 24;
        (x, y) = ((Half)vertex.Place.X, (Half)vertex.Place.Y);
    }

    private static uint Share(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    private static uint Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
}
