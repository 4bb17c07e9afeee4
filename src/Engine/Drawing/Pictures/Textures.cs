namespace Kerbline.Engine.Drawing;

/// <summary>The engine's own pictures, painted by numbers: ground, leaves, clouds. Rows from the bottom.</summary>
internal static class Textures
{
    public const int Size = 512, CloudWidth = 2048, CloudHeight = 512;

    /// <summary>8 x 8 m. Red: asphalt, green: slabs, blue: grass, cover: large soft patches that become puddles.</summary>
    public static byte[] Ground()
    {
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, row =>
        {
            for (int column = 0; column < Size; column++)
            {
                float x = (float)column / Size, y = (float)row / Size;
                float grain = Dice(column, row, 9);
                var pixel = pixels.AsSpan((row * Size + column) * 4, 4);
                pixel[0] = ToByte(Asphalt(x, y, grain));
                pixel[1] = ToByte(Slabs(x, y, grain));
                pixel[2] = ToByte(Grass(x, y, grain));
                pixel[3] = ToByte(Noise(x, y, 3, 7) * 0.65f + Noise(x, y, 7, 8) * 0.35f);
            }
        });
        return pixels;
    }

    /// <summary>2.4 x 2.4 m of foliage: pointed leaves, stamped one over the other from dark to light.</summary>
    public static byte[] Leaves()
    {
        const int count = 2600, reach = 22;
        var light = new float[Size * Size];
        Array.Fill(light, 0.20f);
        for (int leaf = 0; leaf < count; leaf++)
        {
            float centreX = Dice(leaf, 0, 12) * Size, centreY = Dice(leaf, 1, 12) * Size;
            var (sin, cos) = MathF.SinCos(Dice(leaf, 2, 12) * MathF.Tau);
            float length = 13 + Dice(leaf, 3, 12) * 7, width = length * 0.46f;
            float shade = 0.24f + 0.62f * leaf / count + 0.16f * Dice(leaf, 4, 12)
                + 0.14f * (Noise(centreX / Size, centreY / Size, 4, 36) - 0.5f);
            for (int y = -reach; y <= reach; y++)
            {
                for (int x = -reach; x <= reach; x++)
                {
                    float along = (x * cos + y * sin) / length, across = (y * cos - x * sin) / width;
                    float edge = 1 - along * along;
                    if (Math.Abs(across) > edge)
                        continue;

                    float half = across > 0 ? 1.04f : 0.90f, rim = Math.Abs(across) > edge - 0.2f ? 0.86f : 1;
                    light[Wrap((int)centreY + y, Size) * Size + Wrap((int)centreX + x, Size)] = shade * half * rim;
                }
            }
        }

        var pixels = new byte[Size * Size * 4];
        for (int i = 0; i < light.Length; i++)
            pixels.AsSpan(i * 4, 4).Fill(ToByte(light[i]));

        return pixels;
    }

    /// <summary>Over the dome of the sky: x all round, y by the angle above the horizon. Red: cover, green: light from the sun's side.</summary>
    public static byte[] Clouds(Vector3 toSun)
    {
        var pixels = new byte[CloudWidth * CloudHeight * 4];
        var towardsSun = new Vector2(toSun.X, toSun.Z);
        towardsSun = towardsSun.LengthSquared() > 0 ? Vector2.Normalize(towardsSun) * 0.16f : Vector2.Zero;
        Parallel.For(0, CloudHeight, row =>
        {
            float angle = (row + 0.5f) / CloudHeight * MathF.PI / 2;
            var (height, across) = MathF.SinCos(angle);
            float flat = across * 1.5f / (height + 0.16f);
            // Overhead they are nearest: smaller clouds with more in their edges. They thin out before the zenith, where all columns meet.
            float near = Math.Clamp((height - 0.35f) * 2.2f, 0, 1), soft = 0.11f - 0.045f * near;
            float low = Math.Clamp(height * 9, 0, 1), thinner = Math.Clamp((angle - 1.2f) * 1.1f, 0, 0.33f);
            for (int column = 0; column < CloudWidth; column++)
            {
                var (sin, cos) = MathF.SinCos((column + 0.5f) / CloudWidth * MathF.Tau);
                var place = new Vector2(cos, sin) * flat + new Vector2(40);
                float thick = Thick(place, near);
                float cover = Math.Clamp((thick - thinner - 0.515f) / soft, 0, 1);
                cover *= cover * (3 - 2 * cover) * low;
                float lit = cover > 0 ? 0.62f + (thick - Thick(place + towardsSun, near)) * 4.2f - (thick - 0.5f) * 0.9f : 0.6f;
                int i = (row * CloudWidth + column) * 4;
                pixels[i] = ToByte(cover);
                pixels[i + 1] = ToByte(lit);
                pixels[i + 3] = 255;
            }
        });
        return pixels;
    }

    private static float Asphalt(float x, float y, float grain)
    {
        float soft = Noise(x, y, 4, 1) * 0.6f + Noise(x, y, 8, 2) * 0.4f;
        float value = 0.40f + 0.22f * soft + (grain - 0.5f) * 0.15f;
        if (grain > 0.988f)
            value += 0.14f; // a light stone

        return value;
    }

    /// <summary>Clumps of a hand's width, blades between them, and paler patches.</summary>
    private static float Grass(float x, float y, float grain)
    {
        float patches = Noise(x, y, 6, 6) - 0.5f, clumps = Noise(x, y, 40, 5) - 0.5f, blades = Noise(x, y, 130, 14) - 0.5f;
        return 0.57f + 0.16f * patches + 0.22f * clumps + 0.42f * blades + 0.2f * (grain - 0.5f);
    }

    /// <summary>Half a metre each, every second row shifted.</summary>
    private static float Slabs(float x, float y, float grain)
    {
        const int across = 16;
        float alongX = x * across, alongY = y * across;
        int row = (int)alongY;
        alongX += (row & 1) * 0.5f;
        int column = (int)alongX;
        float insideX = alongX - column, insideY = alongY - row;
        float joint = Math.Min(Math.Min(insideX, 1 - insideX), Math.Min(insideY, 1 - insideY));
        return joint < 0.03f ? 0.36f : 0.46f + 0.10f * Dice(column % across, row, 4) + (grain - 0.5f) * 0.05f;
    }

    /// <param name="near">How much of a second, finer layer there is, 0 to 1.</param>
    private static float Thick(Vector2 place, float near)
    {
        float far = Billows(place);
        return near > 0 ? far + near * 0.62f * (Billows(place * 3.7f + new Vector2(11, 5)) - 0.484f) : far;
    }

    /// <summary>Five layers of noise that do not repeat.</summary>
    private static float Billows(Vector2 place)
    {
        float sum = 0, strength = 0.5f;
        for (int layer = 0; layer < 5; layer++)
        {
            sum += strength * Smooth(place.X, place.Y, 0, 20 + layer);
            place = place * 2.03f + new Vector2(7, 3);
            strength *= 0.5f;
        }

        return sum;
    }

    /// <param name="cells">Over the whole picture; it repeats without a seam.</param>
    private static float Noise(float x, float y, int cells, int seed) => Smooth(x * cells, y * cells, cells, seed);

    private static float Smooth(float x, float y, int period, int seed)
    {
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        float u = x - left, v = y - bottom;
        u *= u * (3 - 2 * u);
        v *= v * (3 - 2 * v);
        int right = left + 1, top = bottom + 1;
        if (period > 0)
            (left, right, bottom, top) = (Wrap(left, period), Wrap(right, period), Wrap(bottom, period), Wrap(top, period));

        float a = Dice(left, bottom, seed), b = Dice(right, bottom, seed), c = Dice(left, top, seed), d = Dice(right, top, seed);
        return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
    }

    /// <summary>Always the same number for the same place.</summary>
    private static float Dice(int x, int y, int seed)
    {
        uint mix = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        mix = (mix ^ mix >> 13) * 1274126177u;
        return ((mix ^ mix >> 16) & 0xFFFFFF) / 16777216f;
    }

    private static int Wrap(int value, int size) => (value % size + size) % size;

    private static byte ToByte(float value) => (byte)Math.Clamp((int)(value * 255 + 0.5f), 0, 255);
}
