using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Points back to where a fault happened that is told some way later.</summary>
public sealed class FaultPlace : Element
{
    public ComfortPointMessage message = null!;
    public DirectionArrow arrow = null!;
    public Label distance = null!;

    protected override void Frame()
    {
        if (message.Message.Place is not { } place || GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        var way = (place - vehicle.Transform.Position) with { Y = 0 };
        if (CameraSettingsManager.Instance.GetCurrentCamera() is { } eye)
        {
            float angle = MathF.Round(Maths.SignedAngle(eye.Transform.Forward with { Y = 0 }, way, Vector3.UnitY) / 3) * 3;
            arrow.Angle = eye.Mirrored ? -angle : angle;
        }

        DistanceUnit.Write(way.Length(), distance);
    }
}
