using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>What lies in a shop window. Metres from its lower left corner.</summary>
/// <param name="scale">Units of the canvas in one metre of height.</param>
internal sealed class WindowGoods(FacadeCanvas canvas, float left, float bottom, float width, float height, float scale)
{
    private const float Cover = 0.36f;

    private static readonly int[] cloths = [0xB8473A, 0x35557F, 0xE8DFCF, 0xD9A441, 0x4F7A6A, 0x8A5A7A, 0x2E3238, 0xC98F8A];

    private static readonly int[] fruits = [0xD24A32, 0xE8A02E, 0x7FA23C, 0xE9D25A, 0x9B3B5A, 0xC9824A, 0x5F8A3A];

    private static readonly int[] spines = [0x8C3B34, 0x2F5F7E, 0xD8B25A, 0x3F6B4C, 0xE6DCCB, 0x5B4A6E, 0xB0683C, 0x39404A];

    /// <summary>Dressed figures, and a rail of clothes behind them.</summary>
    public void Fashion()
    {
        Fill(0.1f, 1.72f, width - 0.2f, 0.025f, 0x3A3A3C);
        for (float at = 0.18f; at < width - 0.25f; at += 0.11f)
            Fill(at, 1.72f - canvas.Chance.Range(0.55f, 0.8f), 0.09f, 0.75f, canvas.Chance.Pick<int>(cloths), 0.62f);
        Fill(0, 0, width, 0.12f, 0xD9CDB8);
        for (float at = 0.3f; at < width - 0.5f; at += canvas.Chance.Range(0.72f, 0.95f))
        {
            int top = canvas.Chance.Pick<int>(cloths), below = canvas.Chance.Pick<int>(cloths);
            const int skin = 0xE9DCCB;
            Fill(at + 0.15f, 1.62f, 0.14f, 0.2f, skin);
            Fill(at + 0.19f, 1.55f, 0.06f, 0.08f, skin);
            Fill(at + 0.04f, 1.0f, 0.08f, 0.5f, top, 0.85f);
            Fill(at + 0.32f, 1.0f, 0.08f, 0.5f, top, 0.85f);
            Fill(at + 0.1f, 0.95f, 0.24f, 0.6f, top);
            if (canvas.Chance.Happens(0.5f))
            {
                Fill(at + 0.07f, 0.5f, 0.3f, 0.48f, top, 0.94f);
                Fill(at + 0.14f, 0.12f, 0.06f, 0.4f, skin);
                Fill(at + 0.25f, 0.12f, 0.06f, 0.4f, skin);
                continue;
            }

            Fill(at + 0.1f, 0.12f, 0.11f, 0.85f, below);
            Fill(at + 0.23f, 0.12f, 0.11f, 0.85f, below, 0.9f);
        }
    }

    /// <summary>Crates full of fruit, and bread on shelves.</summary>
    public void Food()
    {
        for (float shelf = 1.15f; shelf < height - 0.5f; shelf += 0.4f)
        {
            Fill(0.08f, shelf, width - 0.16f, 0.03f, 0x7A5A3C);
            for (float at = 0.12f; at < width - 0.3f; at += 0.2f)
            {
                if (canvas.Chance.Happens(0.85f))
                    Fill(at, shelf + 0.03f, 0.16f, canvas.Chance.Range(0.1f, 0.22f),
                        canvas.Chance.Pick<int>([0xC98A4A, 0xB8743A, 0xE0B070, 0xA8623A]));
            }
        }

        for (int row = 0; row < 2; row++)
        {
            for (float at = 0.06f; at < width - 0.4f; at += 0.52f)
            {
                float foot = row * 0.46f + 0.06f;
                int fruit = canvas.Chance.Pick<int>(fruits);
                Fill(at, foot, 0.48f, 0.2f, 0xA67C4C);
                Fill(at, foot + 0.09f, 0.48f, 0.02f, 0x7A5A3C);
                for (int i = 0; i < 12; i++)
                    Fill(at + i % 6 * 0.08f, foot + 0.2f + i / 6 * 0.07f, 0.07f, 0.065f, fruit, canvas.Chance.Range(0.8f, 1.12f));
                Fill(at + 0.17f, foot + 0.05f, 0.14f, 0.1f, 0xF6F2E6);
            }
        }
    }

    public void Books()
    {
        for (float shelf = 0.1f; shelf < height - 0.45f; shelf += 0.42f)
        {
            Fill(0.05f, shelf, width - 0.1f, 0.035f, 0x8A6A48);
            for (float at = 0.08f; at < width - 0.16f;)
            {
                float thick = canvas.Chance.Range(0.035f, 0.08f);
                if (canvas.Chance.Happens(0.1f))
                {
                    // One shows its front.
                    thick = 0.2f;
                    Fill(at + 0.02f, shelf + 0.035f, 0.18f, 0.28f, canvas.Chance.Pick<int>(spines), 1.15f);
                    Fill(at + 0.05f, shelf + 0.2f, 0.12f, 0.04f, 0xF4EEDF);
                }
                else
                {
                    Fill(at, shelf + 0.035f, thick, canvas.Chance.Range(0.22f, 0.32f), canvas.Chance.Pick<int>(spines));
                }

                at += thick + 0.008f;
            }
        }
    }

    /// <summary>A room as one might have it: chair, lamp, chest, pictures.</summary>
    public void Home()
    {
        Fill(0, 0, width, 0.14f, 0xB08A60);
        int cloth = canvas.Chance.Pick<int>(cloths);
        float chair = 0.12f;
        Fill(chair, 0.24f, 0.82f, 0.34f, cloth);
        Fill(chair + 0.06f, 0.5f, 0.7f, 0.5f, cloth, 0.88f);
        Fill(chair, 0.4f, 0.13f, 0.32f, cloth, 1.1f);
        Fill(chair + 0.69f, 0.4f, 0.13f, 0.32f, cloth, 1.1f);
        Fill(chair + 0.05f, 0.14f, 0.05f, 0.1f, 0x5A4534);
        Fill(chair + 0.72f, 0.14f, 0.05f, 0.1f, 0x5A4534);
        float lamp = chair + 1;
        Fill(lamp + 0.13f, 0.14f, 0.03f, 1.2f, 0x4A4036);
        Fill(lamp, 1.32f, 0.3f, 0.26f, 0xFFE2A4, 1.05f);
        float chest = lamp + 0.42f;
        if (chest < width - 0.6f)
        {
            float wide = MathF.Min(0.9f, width - chest - 0.1f);
            Fill(chest, 0.14f, wide, 0.62f, 0x8A6242);
            for (int drawer = 0; drawer < 3; drawer++)
                Fill(chest + 0.04f, 0.18f + drawer * 0.19f, wide - 0.08f, 0.16f, 0xA27850);
            Fill(chest + 0.12f, 0.76f, 0.14f, 0.26f, 0x4F7A8C);
            Fill(chest + 0.1f, 1, 0.18f, 0.16f, 0x6F9440);
        }

        for (float at = 0.2f; at < width - 0.5f; at += 0.62f)
        {
            Fill(at, 1.62f, 0.42f, 0.34f, 0x4A3A2C);
            Fill(at + 0.04f, 1.65f, 0.34f, 0.28f, canvas.Chance.Pick<int>(fruits), 0.85f);
        }
    }

    /// <summary>Bicycles in a row, and wheels on the wall.</summary>
    public void Bikes()
    {
        Fill(0, 0, width, 0.12f, 0x8A8F92);
        for (float at = 0.3f; at < width - 0.3f; at += 0.66f)
            Ring(at, 1.95f, 0.25f, 0x2A2C30);
        for (float at = 0.05f; at < width - 1.4f; at += 1.5f)
        {
            int paint = canvas.Chance.Pick<int>(cloths);
            Vector2 rear = new(at + 0.32f, 0.45f), front = new(at + 1.08f, 0.45f), pedals = new(at + 0.62f, 0.42f),
                saddle = new(at + 0.5f, 0.95f), head = new(at + 0.95f, 0.95f);
            Ring(rear.X, rear.Y, 0.31f, 0x1E2024);
            Ring(front.X, front.Y, 0.31f, 0x1E2024);
            foreach (var (from, to) in new[] { (rear, pedals), (rear, saddle), (pedals, saddle), (pedals, head), (saddle, head), (head, front) })
                Line(from, to, paint);
            Line(head, head + new Vector2(-0.03f, 0.12f), 0x3A3C40);
            Fill(head.X - 0.12f, head.Y + 0.11f, 0.2f, 0.035f, 0x1E2024);
            Fill(saddle.X - 0.12f, saddle.Y + 0.02f, 0.22f, 0.05f, 0x3A2A20);
        }
    }

    /// <summary>Small boxes and bottles on white shelves, under a green cross.</summary>
    public void Medicine()
    {
        Fill(0, 0, width, height, 0xDDE8E2, 0.9f);
        for (float shelf = 0.12f; shelf < 1.5f; shelf += 0.34f)
        {
            Fill(0.05f, shelf, width - 0.1f, 0.03f, 0xF6F8F6);
            for (float at = 0.09f; at < width - 0.2f; at += canvas.Chance.Range(0.1f, 0.17f))
            {
                bool isBottle = canvas.Chance.Happens(0.4f);
                float high = canvas.Chance.Range(0.12f, 0.2f);
                Fill(at, shelf + 0.03f, isBottle ? 0.06f : 0.09f, high, isBottle ? 0x8A5A2C : canvas.Chance.Pick<int>([0xF4F6F4, 0x5FA88A, 0x7FB0CC, 0xE8C4B8]));
                Fill(at, shelf + 0.03f + high * (isBottle ? 1 : 0.4f), isBottle ? 0.06f : 0.09f, 0.025f, isBottle ? 0xF4F6F4 : 0x2F7A5C);
            }
        }

        float middle = width / 2;
        Fill(middle - 0.08f, 1.62f, 0.16f, 0.48f, 0x2A9A52, 1.1f);
        Fill(middle - 0.24f, 1.78f, 0.48f, 0.16f, 0x2A9A52, 1.1f);
    }

    /// <summary>Guitars on the wall, drums below.</summary>
    public void Music()
    {
        Fill(0, 0, width, height, 0x4A3A34, 0.9f);
        for (float at = 0.3f; at < width - 0.15f; at += 0.5f)
        {
            int wood = canvas.Chance.Pick<int>([0xC9824A, 0x8C3B24, 0xE0B070, 0x24262A, 0xA8322C]);
            Disc(at, 1.1f, 0.19f, wood);
            Disc(at, 1.36f, 0.145f, wood);
            Disc(at, 1.24f, 0.055f, 0x1E1A18);
            Fill(at - 0.025f, 1.36f, 0.05f, 0.62f, 0x3A2A20);
            Fill(at - 0.045f, 1.96f, 0.09f, 0.15f, 0x5A4030);
            Fill(at - 0.07f, 1.0f, 0.14f, 0.03f, 0x2A201A);
        }

        for (float at = 0.1f; at < width - 0.5f; at += 0.72f)
        {
            int shell = canvas.Chance.Pick<int>(cloths);
            Fill(at, 0.1f, 0.52f, 0.42f, shell);
            Fill(at, 0.1f, 0.52f, 0.035f, 0xD9DCDE);
            Fill(at, 0.5f, 0.52f, 0.05f, 0xF4F1E8);
        }
    }

    /// <summary>Bears, bricks and a train.</summary>
    public void Toys()
    {
        Fill(0, 0, width, height, 0xF2E3B8, 0.9f);
        Fill(0, 0.82f, width, 0.04f, 0xC98A4A);
        for (float at = 0.28f; at < width - 0.2f; at += 0.56f)
        {
            int fur = canvas.Chance.Pick<int>([0xA8703C, 0x7A5234, 0xD9B48A, 0xE8E2D6]);
            Disc(at, 1.03f, 0.17f, fur);
            Disc(at, 1.3f, 0.125f, fur);
            Disc(at - 0.1f, 1.41f, 0.05f, fur);
            Disc(at + 0.1f, 1.41f, 0.05f, fur);
            Disc(at, 1.26f, 0.045f, 0xF0DCC0);
        }

        for (float at = 0.08f; at < width - 0.36f; at += 0.42f)
        {
            Fill(at, 0.16f, 0.34f, 0.26f, canvas.Chance.Pick<int>(cloths), 1.15f);
            Disc(at + 0.08f, 0.13f, 0.06f, 0x24262A);
            Disc(at + 0.26f, 0.13f, 0.06f, 0x24262A);
        }

        for (float at = 0.1f; at < width - 0.2f; at += 0.24f)
            Fill(at, 1.72f + canvas.Chance.Range(0, 0.3f), 0.19f, 0.19f, canvas.Chance.Pick<int>(fruits), 1.1f);
    }

    /// <summary>Cakes on stands before shelves of bread.</summary>
    public void Cakes()
    {
        for (float shelf = 1.2f; shelf < height - 0.45f; shelf += 0.36f)
        {
            Fill(0.05f, shelf, width - 0.1f, 0.03f, 0x7A5A3C);
            for (float at = 0.18f; at < width - 0.12f; at += 0.25f)
                Disc(at, shelf + 0.1f, 0.105f, canvas.Chance.Pick<int>([0xC98A4A, 0xB8743A, 0xE0B070]));
        }

        Fill(0, 0, width, 0.42f, 0xE8DCC4);
        for (float at = 0.1f; at < width - 0.45f; at += 0.56f)
        {
            int cream = canvas.Chance.Pick<int>([0xF6E8D8, 0xE8B4B8, 0x6A4028, 0xF2D98A]);
            Fill(at + 0.18f, 0.42f, 0.08f, 0.12f, 0xD9DCDE);
            Fill(at, 0.53f, 0.44f, 0.03f, 0xF4F6F6);
            Fill(at + 0.04f, 0.56f, 0.36f, 0.15f, cream, 0.85f);
            Fill(at + 0.04f, 0.69f, 0.36f, 0.04f, cream, 1.12f);
            Fill(at + 0.12f, 0.73f, 0.2f, 0.11f, cream);
            Disc(at + 0.22f, 0.87f, 0.035f, 0xC0282C);
        }
    }

    /// <summary>A counter with lamps, and a plant.</summary>
    public void Bank()
    {
        Fill(0, 0, width, height, 0x9FB0BC, 0.85f);
        Fill(0, 0, width, 0.1f, 0x6F757B);
        Fill(0.1f, 0.1f, width - 0.7f, 0.95f, 0x7A5234);
        Fill(0.05f, 1.05f, width - 0.6f, 0.06f, 0xE8E2D6);
        for (float at = 0.25f; at < width - 0.9f; at += 0.7f)
        {
            Fill(at + 0.1f, 1.11f, 0.03f, 0.26f, 0xC9A24A);
            Fill(at, 1.35f, 0.24f, 0.09f, 0x2F7A5C, 1.2f);
            Fill(at + 0.34f, 1.11f, 0.2f, 0.16f, 0x2B2D31);
        }

        Fill(width - 0.45f, 0.1f, 0.26f, 0.32f, 0xF4F1E8);
        for (int leaf = 0; leaf < 9; leaf++)
            Disc(width - 0.32f + canvas.Chance.Range(-0.15f, 0.15f), canvas.Chance.Range(0.5f, 1.15f), 0.09f, 0x3F7A44);
        Fill(0.2f, 1.75f, width - 0.5f, 0.3f, 0x1E2F45);
    }

    private void Disc(float x, float y, float radius, int color)
    {
        const float row = 0.02f;
        for (float at = -radius + row / 2; at < radius; at += row)
        {
            float half = MathF.Sqrt(radius * radius - at * at);
            Fill(x - half, y + at - row / 2, 2 * half, row, color);
        }
    }

    private void Ring(float x, float y, float radius, int color)
    {
        const int parts = 40;
        const float thick = 0.035f;
        for (int i = 0; i < parts; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / parts);
            Fill(x + cosine * radius - thick / 2, y + sine * radius - thick / 2, thick, thick, color);
        }
    }

    private void Line(Vector2 from, Vector2 to, int color)
    {
        const float thick = 0.035f;
        int parts = (int)MathF.Ceiling(Vector2.Distance(from, to) / (thick / 2));
        for (int i = 0; i <= parts; i++)
        {
            var at = Vector2.Lerp(from, to, (float)i / parts);
            Fill(at.X - thick / 2, at.Y - thick / 2, thick, thick, color);
        }
    }

    private void Fill(float x, float y, float wide, float high, int color, float light = 1)
    {
        wide = MathF.Min(wide, width - x);
        high = MathF.Min(high, height - y);
        if (wide <= 0 || high <= 0)
            return;

        var plain = Color.Hex(color);
        light *= 0.88f;
        canvas.Fill(left + x, (bottom + y) * scale, wide, high * scale, new Color(plain.R * light, plain.G * light, plain.B * light),
            Cover);
    }
}
