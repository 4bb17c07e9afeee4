using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A car as a bird sees it, its front upwards, with what it pulls.</summary>
public sealed class CarFromAbove : Sign
{
    private static readonly Color body = Color.Hex(0xC6D2E6);

    private GameManager? level;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Redraw;
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Redraw;

    protected override void Paint(Painter painter, Vector2 size)
    {
        const float trailer = 0.46f, gap = 0.05f; // of the height
        if (level.Alive() is not { Trailers: [_, ..] })
        {
            PaintCar(painter, new Rect(0, 0, size.X, size.Y));
            return;
        }

        float width = 0.7f * size.X, left = (size.X - width) / 2;
        painter.Fill(new Rect(left, 0, width, trailer * size.Y), body, radius: 6);
        painter.Fill(new Rect(size.X / 2 - 3, trailer * size.Y, 6, gap * size.Y), body);
        PaintCar(painter, new Rect(left, (trailer + gap) * size.Y, width, (1 - trailer - gap) * size.Y));
    }

    private static void PaintCar(Painter painter, Rect car)
    {
        var glass = Palette.DeepInk;
        painter.Fill(car, body, radius: car.Width * 0.3f);
        painter.Fill(new Rect(car.X + car.Width * 0.14f, car.Y + car.Height * 0.56f, car.Width * 0.72f, car.Height * 0.17f), glass, radius: 6);
        painter.Fill(new Rect(car.X + car.Width * 0.18f, car.Y + car.Height * 0.12f, car.Width * 0.64f, car.Height * 0.1f), glass, radius: 5);
    }
}
