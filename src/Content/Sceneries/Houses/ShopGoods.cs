using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>What lies in a shop window. Metres from its lower left corner.</summary>
/// <param name="scale">Units of the canvas in one metre of height.</param>
internal sealed class ShopGoods(FacadeCanvas canvas, float left, float bottom, float width, float height, float scale)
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
