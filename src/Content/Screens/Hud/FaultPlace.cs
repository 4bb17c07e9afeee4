using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Points back to where a fault happened that is told some way later.</summary>
public sealed class FaultPlace : Element
{
    private PlacePointer? pointer;

    public ComfortPointMessage message = null!;
    public DirectionArrow arrow = null!;
    public Label distance = null!;

    protected override void Frame()
    {
        pointer ??= new PlacePointer(arrow, distance);
        if (message.Message.Place is { } place)
            pointer.PointTo(place);
    }
}
