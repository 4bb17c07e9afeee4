using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Items;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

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
            PaintVehicle(painter, new Rect((size.X - width) / 2, 0, width, size.Y), all.Z, isTractor: false);
            return;
        }

        float trailer = MathF.Min(pulled.Size.Z / all.Z, longestTrailer), tail = (trailer + gap) * size.Y;
        painter.Move(new Vector2(size.X / 2, tail), Fold);
        painter.Fill(new Rect(-width / 2, -tail, width, trailer * size.Y), body, radius: 6);
        painter.Fill(new Rect(-3, -gap * size.Y, 6, gap * size.Y), body);
        painter.Back();
        PaintVehicle(painter, new Rect((size.X - width) / 2, tail, width, size.Y - tail), known.cabBounds.Size.Z, isTractor: true);
    }

    /// <param name="length">Metres.</param>
    private static void PaintVehicle(Painter painter, Rect place, float length, bool isTractor)
    {
        switch (ItemsGroup<VehicleInfo>.GetItem(GameplaySettings.VehicleId.Value)?.vehicleType)
        {
            case VehicleInfo.VehicleType.Bus:
                PaintBus(painter, place);
                break;
            case VehicleInfo.VehicleType.Special:
                PaintLorry(painter, place, length, isTractor);
                break;
            default:
                PaintCar(painter, place);
                break;
        }
    }

    /// <summary>A windscreen as wide as the bus, and two hatches in its roof.</summary>
    private static void PaintBus(Painter painter, Rect bus)
    {
        painter.Fill(bus, body, radius: 7);
        painter.Fill(Part(bus, 0.06f, 0.9f, 0.88f, 0.06f), Palette.DeepInk, radius: 3);
        foreach (float hatch in (ReadOnlySpan<float>)[0.22f, 0.62f])
            painter.Fill(Part(bus, 0.3f, hatch, 0.4f, 0.12f), Palette.SoftText, radius: 3);
    }

    /// <summary>A cab, and behind it the load or the bare frame that carries a trailer.</summary>
    private static void PaintLorry(Painter painter, Rect lorry, float length, bool isTractor)
    {
        const float cabLength = 2.1f, gap = 0.03f;
        float cab = cabLength / length;
        painter.Fill(Part(lorry, 0, 1 - cab, 1, cab), body, radius: 7);
        painter.Fill(Part(lorry, 0.1f, 1 - 0.4f * cab, 0.8f, 0.25f * cab), Palette.DeepInk, radius: 3);
        painter.Fill(Part(lorry, isTractor ? 0.25f : 0, 0, isTractor ? 0.5f : 1, 1 - cab - gap), body, radius: 3);
    }

    /// <summary>In shares of the whole.</summary>
    private static Rect Part(Rect whole, float x, float y, float width, float height) =>
        new(whole.X + x * whole.Width, whole.Y + y * whole.Height, width * whole.Width, height * whole.Height);

    private static void PaintCar(Painter painter, Rect car)
    {
        var glass = Palette.DeepInk;
        painter.Fill(car, body, radius: car.Width * 0.3f);
        painter.Fill(new Rect(car.X + car.Width * 0.14f, car.Y + car.Height * 0.56f, car.Width * 0.72f, car.Height * 0.17f), glass, radius: 6);
        painter.Fill(new Rect(car.X + car.Width * 0.18f, car.Y + car.Height * 0.12f, car.Width * 0.64f, car.Height * 0.1f), glass, radius: 5);
    }
}
