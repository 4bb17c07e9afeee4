using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>A round sign. Where the player parks, his place itself stands on the small map instead, as large as his vehicle.</summary>
public sealed class SignFace : PointerFace
{
    private const float room = 0.5f; // metres round the vehicle

    /// <summary>On the rim of the radar there is only the sign.</summary>
    public bool isFar;

    public override void Paint(Painter painter, MRObjectDetectedOnRadar pointed, ITownMap map)
    {
        var kind = (pointed as MapMark)?.sign ?? MapSignKind.Vehicle;
        bool isEnd = kind == MapSignKind.Parking || kind == MapSignKind.Halt && pointed is not GateMark;
        if (isEnd && !isFar && map is GPSCameraPlayer { IsParking: true })
            PaintPlace(painter, map, pointed.Transform);
        else
            MapSign.Paint(painter, kind);
    }

    private static void PaintPlace(Painter painter, ITownMap map, Transform place)
    {
        if (GameManager.Instance?.VehicleSize is not { } vehicle)
            return;

        // The place is that of the car; its trailer stands behind it.
        var (whole, ahead) = (vehicle.totalBounds, (vehicle.totalBounds.Centre - vehicle.cabPosition).Z * map.Scale);
        var size = new Vector2(whole.Size.X + room, whole.Size.Z + room) * map.Scale;
        painter.Move(Vector2.Zero, map.TurnOf(place));
        painter.Fill(new Rect(-size.X / 2, ahead - size.Y / 2, size.X, size.Y), Palette.Go, 2);
        painter.Back();
    }
}
