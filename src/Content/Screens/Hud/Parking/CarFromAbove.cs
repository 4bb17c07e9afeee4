using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The vehicle as a bird sees it, its front upwards, with what it pulls, as long and as far turned as that is.</summary>
public sealed class CarFromAbove : Sign
{
    /// <summary>Of the height. Drawn so many times as wide as it is, so that it can be told from its lamps, but not wider than a car.</summary>
    private const float widened = 2.2f, carWidth = 0.6f;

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
        const float longestTrailer = 0.68f, gap = 0.05f; // of the height
        var known = level.Alive()?.VehicleSize;
        var all = known?.totalBounds.Size ?? Vector3.Zero;
        float width = size.Y * (all.Z > 0 ? MathF.Min(widened * all.X / all.Z, carWidth) : carWidth);
        if (known is not { trailersBounds: [var pulled, ..] })
        {
            PaintCar(painter, new Rect((size.X - width) / 2, 0, width, size.Y));
            return;
        }

        float trailer = MathF.Min(pulled.Size.Z / all.Z, longestTrailer), tail = (trailer + gap) * size.Y;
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
