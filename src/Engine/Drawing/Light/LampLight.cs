using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// The light of all lamps, as one picture of the town from above that every shader reads. The two nearest beams that move are left
/// to the shaders themselves, so that they also light walls and cars.
/// </summary>
internal sealed class LampLight(GraphicsCard card)
{
    private const int size = 512;

    /// <summary>Metres that the picture covers; beyond, haze hides what is missing.</summary>
    private const float extent = 320;

    /// <summary>Light of a lamp on the ground right below it, and of a beam on the road as the shaders have it for the nearest two.</summary>
    private const float below = 2.3f, ahead = 0.45f;

    private readonly Canvas canvas = new(card, size, size, withDepth: false, InternalFormat.Rgba16f);
    private readonly ShaderProgram program = new(card.Gl, "scene+copy+lamp", "lamp");
    private readonly TriangleMesh square = DrawList.MakeSquare();
    private Placing[] copies = new Placing[128];

    public CardPicture Picture => canvas.Picture;

    public void Draw(in Viewpoint view, ReadOnlySpan<Lamp> lamps, float ground, ref SceneValues values)
    {
        const float texel = extent / size;
        var level = new Vector2(view.Forward.X, view.Forward.Z);
        var corner = new Vector2(view.Eye.X, view.Eye.Z) + level * (extent * 0.36f) - new Vector2(extent / 2);
        corner = new Vector2(MathF.Round(corner.X / texel), MathF.Round(corner.Y / texel)) * texel;
        values.LampMap = new Vector4(corner, 1 / extent, ground);

        var (first, second) = NearestBeams(view.Eye, lamps);
        SetBeam(first < 0 ? default : lamps[first], out values.BeamPlace0, out values.BeamAlong0, out values.BeamColor0);
        SetBeam(second < 0 ? default : lamps[second], out values.BeamPlace1, out values.BeamAlong1, out values.BeamColor1);

        if (copies.Length < lamps.Length)
            copies = new Placing[lamps.Length * 2];

        int count = 0;
        for (int i = 0; i < lamps.Length; i++)
        {
            if (i == first || i == second)
                continue;

            var place = new Vector2(lamps[i].Place.X, lamps[i].Place.Z) - corner;
            float reach = lamps[i].Range;
            if (place.X > -reach && place.Y > -reach && place.X < extent + reach && place.Y < extent + reach)
                copies[count++] = Paint(lamps[i]).Bare();
        }

        Draw(copies.AsSpan(0, count), values);
    }

    private void Draw(ReadOnlySpan<Placing> lamps, in SceneValues values)
    {
        var gl = card.Gl;
        canvas.Open();
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (lamps.Length > 0)
        {
            gl.Enable(EnableCap.Blend);
            gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
            card.SetScene(values);
            card.SetCopies(lamps);
            program.Use();
            card.Get(square).Draw(0, 6, 0, lamps.Length);
            gl.Disable(EnableCap.Blend);
        }

        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
    }

    private static (int First, int Second) NearestBeams(Vector3 eye, ReadOnlySpan<Lamp> lamps)
    {
        var (first, second) = (-1, -1);
        var (firstDistance, secondDistance) = (float.MaxValue, float.MaxValue);
        for (int i = 0; i < lamps.Length; i++)
        {
            if (lamps[i].IsFixed || lamps[i].Opening <= 0)
                continue;

            float distance = Vector3.DistanceSquared(eye, lamps[i].Place);
            if (distance < firstDistance)
            {
                (second, secondDistance) = (first, firstDistance);
                (first, firstDistance) = (i, distance);
            }
            else if (distance < secondDistance)
            {
                (second, secondDistance) = (i, distance);
            }
        }

        return (first, second);
    }

    private static void SetBeam(in Lamp lamp, out Vector4 place, out Vector4 along, out Vector4 color)
    {
        bool isOn = lamp.Opening > 0;
        place = new Vector4(lamp.Place, isOn ? 1 / lamp.Opening : 1);
        along = new Vector4(isOn ? lamp.Forward : Vector3.UnitZ, 0);
        color = new Vector4(lamp.Light, 0);
    }

    /// <summary>As the square that it lights, seen from above.</summary>
    private static Placing Paint(in Lamp lamp)
    {
        float reach = lamp.Range;
        var light = lamp.Light * (lamp.Opening > 0 ? ahead : below);
        float strongest = Math.Max(Math.Max(light.X, light.Y), Math.Max(light.Z, 0.0001f));
        light /= strongest;
        if (lamp.Opening <= 0)
        {
            return new Placing(Matrix4x4.CreateScale(reach) * Matrix4x4.CreateTranslation(lamp.Place))
            {
                Tint = new Color(light.X, light.Y, light.Z),
                Intensity = strongest,
            };
        }

        var forward = Vector3.Normalize(lamp.Forward with { Y = 0 } + new Vector3(0, 0, 1e-6f));
        var side = new Vector3(forward.Z, 0, -forward.X) * (reach * Math.Min(lamp.Opening, 1));
        var middle = lamp.Place + forward * (reach / 2);
        return new Placing(new Matrix4x4(
            side.X, 0, side.Z, 0, 0, 1, 0, 0, forward.X * reach / 2, 0, forward.Z * reach / 2, 0, middle.X, 0, middle.Z, 1))
        {
            Tint = new Color(light.X, light.Y, light.Z),
            Intensity = strongest,
            Glow = default(GlowLevels).With(GlowChannel.Own6, 1),
        };
    }
}
