using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Paints all walls. Takes a moment and may run on any thread.</summary>
internal static class FacadePictures
{
    /// <summary>One window or shop in 3 metres of wall.</summary>
    private const float Bay = 3, Floor = 3.2f;

    private static readonly Color frame = Color.Hex(0xF2F0EA), sky = Color.Hex(0x7C97AC), room = Color.Hex(0x2B3942);

    public static Picture Make()
    {
        var painters = new Func<FacadeCanvas>[]
        {
            Plaster, Brick, Office, Glass, French, () => Shop(6, isTall: false, goods => goods.Fashion()),
            () => Shop(7, isTall: true, goods => goods.Food()), Plain, FlatRoof, Tiles,
            Cottage,
            Metal, Gate, Entrance, Villa, Boards,
            () => Shop(17, isTall: false, goods => goods.Books()), () => Shop(18, isTall: true, goods => goods.Home()),
            () => Shop(19, isTall: false, goods => goods.Bikes()), () => Shop(20, isTall: false, goods => goods.Medicine()),
            () => Shop(21, isTall: false, goods => goods.Music()), () => Shop(22, isTall: true, goods => goods.Toys()),
            () => Shop(23, isTall: true, goods => goods.Cakes()), () => Shop(24, isTall: true, goods => goods.Bank())
        };
        var layers = new Picture[painters.Length];
        System.Threading.Tasks.Parallel.For(0, layers.Length, i => layers[i] = painters[i]().ToPicture());
        return Picture.Stack(layers);
    }

    /// <summary>For each of the four windows in a picture.</summary>
    private static void Each(Action<float, float, int> paint)
    {
        for (int i = 0; i < 4; i++)
            paint(i % 2 * Bay, i / 2 * Floor, i);
    }

    private static FacadeCanvas Plaster()
    {
        var canvas = new FacadeCanvas(0.88f, 1);
        Each((x, y, _) =>
        {
            canvas.Fill(x + 0.78f, y + 0.68f, 1.44f, 2.06f, 0.97f);
            canvas.Fill(x + 0.70f, y + 2.70f, 1.60f, 0.14f, 1);
            canvas.Shade(x + 0.70f, y + 2.66f, 1.60f, 0.04f, 0.7f);
            Window(canvas, x + 0.9f, y + 0.8f, 1.2f, 1.85f, columns: 2, transom: 0.68f);
            Sill(canvas, x + 0.72f, y + 0.66f, 1.56f);
        });
        for (int floor = 0; floor < 2; floor++)
        {
            canvas.Fill(0, floor * Floor, 6, 0.10f, 0.97f);
            canvas.Shade(0, floor * Floor - 0.05f, 6, 0.05f, 0.82f);
        }

        return canvas;
    }

    private static FacadeCanvas Brick()
    {
        const float course = 0.1f, length = 0.3f;
        var canvas = new FacadeCanvas(0.94f, 2, 0.02f);
        for (int row = 0; row < 64; row++)
        {
            for (int i = 0; i < 20; i++)
            {
                float light = canvas.Chance.Range(0.76f, 0.93f);
                float x = i * length + (row % 2 == 0 ? 0 : length / 2);
                canvas.Fill(x, row * course, length - 0.02f, course - 0.02f, new Color(light, light * 0.98f, light * 0.965f));
            }
        }

        Each((x, y, _) =>
        {
            canvas.Fill(x + 0.7f, y + 2.62f, 1.6f, 0.26f, 0.99f);
            canvas.Fill(x + 1.4f, y + 2.58f, 0.2f, 0.36f, 1);
            Window(canvas, x + 0.82f, y + 0.78f, 1.36f, 1.84f, columns: 2, transom: 0.5f);
            Sill(canvas, x + 0.66f, y + 0.64f, 1.68f);
        });
        return canvas;
    }

    private static FacadeCanvas Office()
    {
        var canvas = new FacadeCanvas(0.9f, 3, 0.015f);
        for (int floor = 0; floor < 2; floor++)
        {
            float y = floor * Floor + 0.85f;
            canvas.Fill(0, y, 6, 1.95f, room, sky, 1);
            for (int i = 0; i < 4; i++)
            {
                if (canvas.Chance.Happens(0.4f))
                    canvas.Fill(i * 1.5f, y + 1.95f - canvas.Chance.Range(0.5f, 1.5f), 1.5f, 1.5f, Color.Hex(0xC9C4B8), 0.4f);
                canvas.Fill(i * 1.5f - 0.05f, y, 0.1f, 1.95f, 0.45f);
            }

            canvas.Fill(0, y + 1.95f, 6, 1.25f, 0.92f);
            canvas.Shade(0, y + 1.85f, 6, 0.1f, 0.55f);
            canvas.Fill(0, y - 0.12f, 6, 0.12f, 1);
            canvas.Shade(0, y - 0.2f, 6, 0.08f, 0.8f);
        }

        return canvas;
    }

    private static FacadeCanvas Glass()
    {
        var canvas = new FacadeCanvas(0.42f, 4, 0.01f);
        for (int i = 0; i < 8; i++)
        {
            float x = i % 4 * 1.5f, y = i / 4 * Floor, light = canvas.Chance.Range(0.85f, 1.1f);
            canvas.Fill(x + 0.04f, y + 0.62f, 1.42f, 2.52f, Shaded(Color.Hex(0x4A6A80), light),
                Shaded(Color.Hex(0x7FA0B4), light), 1);
            canvas.Fill(x + 0.04f, y + 0.06f, 1.42f, 0.5f, Shaded(Color.Hex(0x38505F), light), 0.8f);
        }

        return canvas;
    }

    private static FacadeCanvas French()
    {
        var canvas = new FacadeCanvas(0.9f, 5);
        Each((x, y, i) =>
        {
            Window(canvas, x + 0.9f, y + 0.3f, 1.2f, 2.35f, columns: 2, transom: 0.76f);
            canvas.Fill(x + 0.76f, y + 2.65f, 1.48f, 0.12f, 1);
            canvas.Shade(x + 0.76f, y + 2.60f, 1.48f, 0.05f, 0.7f);
            if (i != 3)
            {
                Shutter(canvas, x + 0.32f, y + 0.3f);
                Shutter(canvas, x + 2.12f, y + 0.3f);
            }

            // A rail before the low window.
            for (float bar = 0.82f; bar < 2.2f; bar += 0.125f)
                canvas.Fill(x + bar, y + 0.28f, 0.025f, 0.85f, 0.16f);
            canvas.Fill(x + 0.78f, y + 1.1f, 1.44f, 0.05f, 0.14f);
            canvas.Fill(x + 0.74f, y + 0.16f, 1.52f, 0.12f, 1);
            canvas.Shade(x + 0.74f, y + 0.06f, 1.52f, 0.1f, 0.75f);
        });
        return canvas;
    }

    /// <summary>One shop of 6 x 4 metres.</summary>
    private static FacadeCanvas Shop(int seed, bool isTall, Action<WindowGoods> fill)
    {
        const float meters = FacadeCanvas.Height / 4;
        var canvas = new FacadeCanvas(0.84f, seed, 0.015f);
        float foot = isTall ? 0.65f : 0.3f, top = 2.95f;
        canvas.Fill(0, 0, 6, foot * meters, 0.5f);
        canvas.Fill(0, foot * meters, 6, 0.05f, 0.95f);
        if (isTall)
        {
            Display(0.2f, 2.1f, foot);
            Display(3.7f, 2.1f, foot);
            Door(2.5f);
        }
        else
        {
            Display(0.2f, 2.7f, foot);
            Display(4.15f, 1.65f, foot);
            Door(3.05f);
        }

        canvas.Fill(0, top * meters, 6, 0.15f, 1);
        canvas.Shade(0, top * meters - 0.1f, 6, 0.1f, 0.6f);
        canvas.Fill(0, 3.15f * meters, 6, 0.66f * meters, 0.82f);
        canvas.Shade(0.1f, 3.2f * meters, 5.8f, 0.03f, 0.75f);
        canvas.Shade(0.1f, 3.74f * meters, 5.8f, 0.03f, 0.75f);
        canvas.Fill(0, 3.85f * meters, 6, 0.15f * meters, 1);
        return canvas;

        void Display(float x, float width, float y)
        {
            canvas.Fill(x, y * meters, width, (top - y) * meters, Color.Hex(0xC4A878), Color.Hex(0x4A4C48), 0.62f);
            fill(new WindowGoods(canvas, x, y, width, top - y, meters));
            for (int lamp = 0; lamp < 3; lamp++)
                canvas.Fill(x + width * (lamp + 0.5f) / 3 - 0.06f, 2.55f * meters, 0.12f, 0.07f * meters, Color.Hex(0xFFE9B8),
                    0.2f);
            canvas.Shade(x, (top - 0.16f) * meters, width, 0.16f * meters, 0.55f);
            canvas.Fill(x + width / 2 - 0.03f, y * meters, 0.06f, (top - y) * meters, 0.93f);
            canvas.Fill(x - 0.06f, y * meters, 0.06f, (top - y) * meters, 0.95f);
            canvas.Fill(x + width, y * meters, 0.06f, (top - y) * meters, 0.95f);
            canvas.Fill(x, 2.42f * meters, width, 0.05f * meters, 0.93f);
        }

        void Door(float x)
        {
            canvas.Fill(x, 0.02f, 1, top * meters, 0.86f);
            canvas.Fill(x + 0.12f, 0.25f * meters, 0.76f, 2.05f * meters, Color.Hex(0x8E8468), Color.Hex(0x42474A), 0.7f);
            canvas.Fill(x + 0.12f, 2.42f * meters, 0.76f, 0.45f * meters, Color.Hex(0x4A5358), 0.8f);
            canvas.Fill(x + 0.76f, 1 * meters, 0.05f, 0.4f * meters, 0.25f);
        }
    }

    private static FacadeCanvas Plain()
    {
        var canvas = new FacadeCanvas(0.9f, 8, 0.035f);
        for (int i = 0; i < 4; i++)
            canvas.Shade(0, i * 1.6f, 6, 0.04f, 0.95f);
        // Rain has left its traces.
        for (int i = 0; i < 26; i++)
            canvas.Shade(canvas.Chance.Range(0, 6f), canvas.Chance.Range(0, 6f), canvas.Chance.Range(0.03f, 0.12f),
                canvas.Chance.Range(0.5f, 2.4f), 0.975f);
        return canvas;
    }

    private static FacadeCanvas FlatRoof()
    {
        var canvas = new FacadeCanvas(0.62f, 9, 0.15f);
        for (int i = 0; i < 2; i++)
            canvas.Shade(0, i * 3.2f, 6, 0.05f, 0.85f);
        return canvas;
    }

    private static FacadeCanvas Tiles()
    {
        const float width = 0.2f, height = 0.32f;
        var canvas = new FacadeCanvas(0.7f, 10, 0.02f);
        for (int row = 0; row < 20; row++)
        {
            for (int i = 0; i < 30; i++)
            {
                float light = canvas.Chance.Range(0.72f, 0.95f), x = i * width;
                for (int part = 0; part < 5; part++)
                    canvas.Fill(x + part * width / 5, row * height, width / 5, height,
                        light * (0.80f + 0.24f * MathF.Sin(MathF.PI * (part + 0.5f) / 5)));
                canvas.Shade(x, row * height, width, 0.06f, 0.6f);
            }
        }

        return canvas;
    }

    private static FacadeCanvas Cottage()
    {
        var canvas = new FacadeCanvas(0.93f, 11);
        Each((x, y, _) =>
        {
            Window(canvas, x + 0.85f, y + 0.95f, 1.3f, 1.45f, columns: 2, transom: 0);
            Sill(canvas, x + 0.72f, y + 0.82f, 1.56f);
        });
        return canvas;
    }

    /// <summary>Ribbed walls of halls, with a band of windows on top.</summary>
    private static FacadeCanvas Metal()
    {
        var canvas = new FacadeCanvas(0.86f, 12, 0.01f);
        for (float x = 0; x < 6; x += 0.3f)
        {
            canvas.Shade(x, 0, 0.05f, 6.4f, 0.78f);
            canvas.Shade(x + 0.05f, 0, 0.06f, 6.4f, 1.1f);
        }

        canvas.Fill(0, 4.9f, 6, 0.95f, Color.Hex(0x3C4F5C), Color.Hex(0x8FA6B5), 0.9f);
        for (float x = 0; x < 6; x += 1.5f)
            canvas.Fill(x - 0.04f, 4.9f, 0.08f, 0.95f, 0.8f);
        canvas.Fill(0, 4.8f, 6, 0.1f, 0.95f);
        return canvas;
    }

    /// <summary>A roller gate in such a wall.</summary>
    private static FacadeCanvas Gate()
    {
        var canvas = Metal();
        canvas.Fill(0.75f, 0, 4.5f, 4.45f, 0.42f);
        for (float y = 0; y < 4.2f; y += 0.35f)
        {
            canvas.Fill(0.95f, y, 4.1f, 0.33f, 0.80f);
            canvas.Shade(0.95f, y, 4.1f, 0.05f, 0.82f);
        }

        canvas.Fill(0.95f, 1.75f, 4.1f, 0.33f, Color.Hex(0x51646F), 0.8f);
        for (float x = 0.95f; x < 5; x += 0.82f)
            canvas.Fill(x - 0.03f, 1.75f, 0.06f, 0.33f, 0.7f);
        return canvas;
    }

    /// <summary>Ground floor of a house without shops: a door between two windows.</summary>
    private static FacadeCanvas Entrance()
    {
        var canvas = new FacadeCanvas(0.9f, 14);
        for (int floor = 0; floor < 2; floor++)
        {
            float y = floor * Floor;
            canvas.Shade(0, y, 6, 0.55f, 0.8f);
            Window(canvas, 0.5f, y + 0.95f, 1.2f, 1.6f, columns: 2, transom: 0.68f);
            Sill(canvas, 0.4f, y + 0.82f, 1.4f);
            Window(canvas, 4.3f, y + 0.95f, 1.2f, 1.6f, columns: 2, transom: 0.68f);
            Sill(canvas, 4.2f, y + 0.82f, 1.4f);
            canvas.Fill(2.2f, y, 1.6f, 2.85f, 0.98f);
            canvas.Fill(2.4f, y, 1.2f, 2.15f, Color.Hex(0x5A4534), Color.Hex(0x6E5540));
            canvas.Fill(2.52f, y + 0.2f, 0.42f, 0.75f, Color.Hex(0x4C3A2C));
            canvas.Fill(3.06f, y + 0.2f, 0.42f, 0.75f, Color.Hex(0x4C3A2C));
            canvas.Fill(2.52f, y + 1.1f, 0.42f, 0.9f, room, 0.8f);
            canvas.Fill(3.06f, y + 1.1f, 0.42f, 0.9f, room, 0.8f);
            canvas.Fill(2.4f, y + 2.22f, 1.2f, 0.45f, room, sky, 0.9f);
        }

        return canvas;
    }

    private static FacadeCanvas Villa()
    {
        var canvas = new FacadeCanvas(0.92f, 15);
        Each((x, y, i) =>
        {
            Window(canvas, x + 0.6f, y + 0.75f, 1.8f, 1.7f, columns: 3, transom: 0.72f);
            canvas.Fill(x + 0.5f, y + 2.45f, 2, 0.12f, 1);
            Sill(canvas, x + 0.5f, y + 0.62f, 2);
            if (i < 2)
                canvas.Fill(x + 0.55f, y + 0.45f, 1.9f, 0.2f,
                    Shaded(Color.Hex(canvas.Chance.Pick<int>([0x6F9440, 0xC0607A, 0xD8A548])), 0.9f));
        });
        return canvas;
    }

    /// <summary>Upright boards of barns and sheds.</summary>
    private static FacadeCanvas Boards()
    {
        var canvas = new FacadeCanvas(0.8f, 16, 0.04f);
        for (float x = 0; x < 5.99f; x += 0.2f)
        {
            canvas.Shade(x, 0, 0.2f, 6.4f, canvas.Chance.Range(0.86f, 1.08f));
            canvas.Shade(x, 0, 0.025f, 6.4f, 0.5f);
        }

        return canvas;
    }

    private static void Window(FacadeCanvas canvas, float x, float y, float width, float height, int columns, float transom)
    {
        const float bar = 0.06f;
        float light = canvas.Chance.Range(0.86f, 1.1f);
        canvas.Fill(x, y, width, height, frame, 0.3f);
        canvas.Fill(x + bar, y + bar, width - 2 * bar, height - 2 * bar, Shaded(room, light), Shaded(sky, light), 1);
        switch (canvas.Chance.Range(0, 5))
        {
            case 0: // curtains at both sides
                canvas.Fill(x + bar, y + bar, width * 0.2f, height - 2 * bar, Color.Hex(0xB9B2A4), Color.Hex(0xD9D2C4), 0.45f);
                canvas.Fill(x + width * 0.8f - bar, y + bar, width * 0.2f, height - 2 * bar, Color.Hex(0xB9B2A4),
                    Color.Hex(0xD9D2C4), 0.45f);
                break;
            case 1: // a blind
                canvas.Fill(x + bar, y + height * canvas.Chance.Range(0.5f, 0.8f), width - 2 * bar, height * 0.18f,
                    Color.Hex(0xCFC9BA), 0.5f);
                break;
            case 2: // plants
                canvas.Fill(x + width * 0.15f, y + bar, width * 0.35f, height * 0.2f, Color.Hex(0x47573F), 0.6f);
                break;
        }

        canvas.Shade(x, y + height - 0.12f, width, 0.12f, 0.55f);
        canvas.Shade(x, y, 0.07f, height, 0.75f);
        for (int i = 1; i < columns; i++)
            canvas.Fill(x + width * i / columns - bar / 2, y, bar, height, frame, 0.3f);
        if (transom > 0)
            canvas.Fill(x, y + height * transom, width, bar, frame, 0.3f);
    }

    private static void Sill(FacadeCanvas canvas, float x, float y, float width)
    {
        canvas.Fill(x, y, width, 0.13f, 0.99f);
        canvas.Shade(x, y - 0.09f, width, 0.09f, 0.72f);
        canvas.Shade(x + 0.05f, y - 0.5f, 0.06f, 0.42f, 0.95f);
        canvas.Shade(x + width - 0.11f, y - 0.6f, 0.06f, 0.5f, 0.95f);
    }

    private static void Shutter(FacadeCanvas canvas, float x, float y)
    {
        canvas.Fill(x, y, 0.54f, 2.35f, 0.62f);
        for (float slat = 0.08f; slat < 2.25f; slat += 0.11f)
            canvas.Shade(x + 0.06f, y + slat, 0.42f, 0.045f, 0.74f);
        canvas.Shade(x + 0.54f, y, 0.03f, 2.35f, 0.7f);
    }

    private static Color Shaded(Color color, float light) => new(color.R * light, color.G * light, color.B * light, color.A);
}
