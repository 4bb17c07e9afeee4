using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Shows in which direction a place lies from the car, as the driver sees it, and how far it is.</summary>
internal sealed class PlacePointer(DirectionArrow arrow, Label distance)
{
    private int shownMetres = -1;

    public void PointTo(Vector3 place)
    {
        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        var way = (place - vehicle.Transform.Position) with { Y = 0 };
        if (CameraSettingsManager.Instance.GetCurrentCamera() is { } eye)
            arrow.Angle = MathF.Round(Maths.SignedAngle(eye.Transform.Forward with { Y = 0 }, way, Vector3.UnitY) / 3) * 3;

        int metres = (int)MathF.Round(way.Length());
        if (metres == shownMetres)
            return;

        shownMetres = metres;
        Span<char> text = stackalloc char[12];
        text.TryWrite($"{metres} m", out int length);
        distance.SetText(text[..length]);
    }
}
