using Kerbline.Content.Look;
using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>Three slow shots: of a town's picture, or of a vehicle from its sides.</summary>
public sealed class ClipPicture : Sign
{
    private const float fade = 0.8f; // seconds from one shot to the next
    private const int vehicleHeight = 840;

    /// <summary>When a shot begins, how close it is at first and at last, and what it looks at: 0 left and below, 1 right and above.</summary>
    private static readonly (float Start, float From, float To, Vector2 First, Vector2 Last)[] shots =
    [
        (0, 1, 1.1f, new(0.5f, 0.5f), new(0.56f, 0.46f)),
        (7.5f, 1.75f, 1.6f, new(0.84f, 0.34f), new(0.62f, 0.4f)),
        (14, 1.32f, 1.16f, new(0.2f, 0.62f), new(0.5f, 0.5f)),
    ];

    private static readonly VehicleSide[] sides = [VehicleSide.Front, VehicleSide.Side, VehicleSide.Behind];

    private Picture? town;
    private Picture?[] vehicle = [];

    /// <summary>Seconds since its beginning.</summary>
    public float Time { get; set => Change(ref field, value); }

    internal void Show(OwnThing thing)
    {
        town = thing.WidePicture;
        vehicle = thing.Vehicle is { } shown && town == null ? [.. sides.Select(side => VehiclePictures.Of(shown.id, side, height: vehicleHeight))] : [];
        Redraw();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        int shot = Array.FindLastIndex(shots, shot => shot.Start <= Time);
        float age = Time - shots[shot].Start;
        if (shot > 0 && age < fade)
            Paint(painter, size, shot - 1);

        painter.Fade(shot == 0 ? 1 : Math.Min(age / fade, 1));
        Paint(painter, size, shot);
        painter.Back();
    }

    private void Paint(Painter painter, Vector2 size, int shot)
    {
        var (start, from, to, first, last) = shots[shot];
        float end = shot + 1 < shots.Length ? shots[shot + 1].Start + fade : ClipWindow.Length;
        float way = Math.Clamp((Time - start) / (end - start), 0, 1);
        if (town.Alive() is { } wide)
            PaintTown(painter, size, wide, Maths.Lerp(from, to, way), Vector2.Lerp(first, last, way));
        else
            PaintVehicle(painter, size, vehicle.ElementAtOrDefault(shot), way);
    }

    private static void PaintTown(Painter painter, Vector2 size, Picture picture, float closeness, Vector2 centre)
    {
        float scale = closeness * MathF.Max(size.X / picture.Width, size.Y / picture.Height);
        var whole = scale * new Vector2(picture.Width, picture.Height);
        painter.Clip(new Rect(0, 0, size.X, size.Y));
        painter.Picture(picture, new Rect((size.X - whole.X) * centre.X, (size.Y - whole.Y) * centre.Y, whole.X, whole.Y), Color.White);
        painter.Back();
    }

    /// <summary>It rolls past on a floor that fades into the dark.</summary>
    private static void PaintVehicle(Painter painter, Vector2 size, Picture? picture, float way)
    {
        painter.Gradient(new Rect(0, 0, size.X, size.Y), new(0, size.Y), Vector2.Zero, Color.Hex(0x4A6596), Color.Hex(0x101A2C));
        if (picture.Alive() == null)
            return;

        float width = size.X * 0.78f, height = width * picture!.Height / picture.Width;
        float left = size.X * 0.2f + Maths.Lerp(0.05f, -0.03f, way) * size.X;
        painter.Picture(picture, new Rect(left, (size.Y - height) / 2 + size.Y * 0.05f, width, height), Color.White);
    }
}
