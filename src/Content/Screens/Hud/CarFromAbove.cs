using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>A car as a bird sees it, its front upwards, with what it pulls, as far as that is turned.</summary>
public sealed class CarFromAbove : Sign
{
    private const float carWidth = 0.6f; // of the height

    private static readonly Color body = Color.Hex(0xC6D2E6);

    private GameManager? level;

    /// <summary>Degrees that the trailer is turned to the right of the car.</summary>
    private int Fold { get; set => Change(ref field, value); }

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Redraw;
    }

    protected override void Destroyed() => level.Alive()?.VehicleLoaded -= Redraw;

    protected override void Frame()
    {
        if (level.Alive() is not { Trailers: [{ IsAlive: true } trailer, ..] } known || known.Vehicle.Alive() is not { } car)
            return;

        const int step = 2; // each one paints it anew
        float turned = Maths.WrapAngle(trailer.Transform.Angles.Y - car.Transform.Angles.Y);
        Fold = step * (int)MathF.Round((PropertyKeys.InvertCamera.Value ? -turned : turned) / step);
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        const float trailer = 0.46f, gap = 0.05f; // of the height
        if (level.Alive() is not { Trailers: [_, ..] })
        {
            float wide = carWidth * size.Y;
            PaintCar(painter, new Rect((size.X - wide) / 2, 0, wide, size.Y));
            return;
        }

        float width = 0.7f * carWidth * size.Y, tail = (trailer + gap) * size.Y;
        painter.Move(new Vector2(size.X / 2, tail), Fold);
        painter.Fill(new Rect(-width / 2, -tail, width, trailer * size.Y), body, radius: 6);
        painter.Fill(new Rect(-3, -gap * size.Y, 6, gap * size.Y), body);
        painter.Back();
        PaintCar(painter, new Rect((size.X - width) / 2, tail, width, size.Y - tail));
    }

    private static void PaintCar(Painter painter, Rect car)
    {
        var glass = Palette.DeepInk;
        painter.Fill(car, body, radius: car.Width * 0.3f);
        painter.Fill(new Rect(car.X + car.Width * 0.14f, car.Y + car.Height * 0.56f, car.Width * 0.72f, car.Height * 0.17f), glass, radius: 6);
        painter.Fill(new Rect(car.X + car.Width * 0.18f, car.Y + car.Height * 0.12f, car.Width * 0.64f, car.Height * 0.1f), glass, radius: 5);
    }
}
