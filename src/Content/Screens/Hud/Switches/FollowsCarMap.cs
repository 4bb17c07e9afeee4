using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Makes room for a driver who looks at his own instruments: the switches leave them and take the corner of the small map, which goes where
/// the car has a map, and else rises over them. Fingers find everything at its usual place.
/// </summary>
public sealed class FollowsCarMap : Behaviour
{
    /// <summary>Units from the usual place of the switches to the corner.</summary>
    private const float way = 580;

    /// <summary>Of the switches, with a gap.</summary>
    private const float height = 108;

    private GameManager? level;

    /// <summary>Not needed beside the car's own.</summary>
    public SceneObject? map;

    /// <summary>Holds the switches; usually in the middle of the window.</summary>
    public Area? switches;

    /// <summary>Lies in the corner itself, and rises over the switches.</summary>
    public Area? neighbour;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.VehicleLoaded += Follow;
        CameraSettingsManager.Instance.CameraPositionChanged += Follow;
        InputDevices.LastChanged += Follow;
        Display.Resized += Follow;
        Follow();
    }

    protected override void Destroyed()
    {
        level.Alive()?.VehicleLoaded -= Follow;
        CameraSettingsManager.Instance.CameraPositionChanged -= Follow;
        InputDevices.LastChanged -= Follow;
        Display.Resized -= Follow;
    }

    private void Follow(RelativeCameraPosition position, CameraType type) => Follow();

    private void Follow(InputDevice device) => Follow();

    private void Follow()
    {
        bool isInside = CameraSettingsManager.Instance.currentType == CameraType.Cabin && InputDevices.Last != InputDevice.Touch;
        map?.Active = !isInside || !CarMap.IsSeen;
        neighbour?.Position = new Vector2(0, isInside ? height : 0);
        if (switches == null)
            return;

        switches.LowerAnchor = switches.UpperAnchor = switches.Pivot = new Vector2(isInside ? 0 : 0.5f, 0);
        switches.Position = new Vector2(isInside ? -way : 0, 0);
    }
}
