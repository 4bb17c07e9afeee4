using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.UI;

/// <summary>
/// Repeats the traffic light ahead in the cabin, on the bonnet and from above, where the real one may be out of sight, and everywhere at the
/// line, where it hangs behind the panels of the display.
/// </summary>
public class LightStateHUD : HudWindow
{
    /// <summary>The panel in use.</summary>
    public SceneObject? allLightsObject;
    public SceneObject? allLightsCabinObject;
    public SceneObject? allLightsBonnetObject;

    public SceneObject? redLigth;
    public SceneObject? yellowLight;
    public SceneObject? greenLight;

    public SceneObject? redLigthBonnet;
    public SceneObject? yellowLightBonnet;
    public SceneObject? greenLightBonnet;

    /// <summary>Beside the lamps of a lane from which one may turn right on red.</summary>
    public SceneObject? rightArrow;

    /// <summary>Fades while the light is farther away.</summary>
    public ElementGroup? content;

    /// <summary>Metres to the end of the lane from which the light matters.</summary>
    public float farthest = float.PositiveInfinity;

    /// <summary>The same for all other views; 0: never.</summary>
    public float farthestOutside;

    /// <summary>Metres from the line to the end of the lane. Whoever drives on behind it has done with the light; who waits there has not.</summary>
    public float behindLine;

    private CameraSettingsManager? cameras;
    private TrafficGPS? guide;

    private bool cabin;
    private TrafficCrossing? crossing;
    private CrossroadSide side;
    private TrafficLineGroup? currentGroup;
    private bool leadsRight;

    protected override void Initialize()
    {
        base.Initialize();
        cameras = CameraSettingsManager.Instance;
        cameras.CameraPositionChanged += HandleCameraChanged;
        HandleCameraChanged(cameras.currentPosition, cameras.currentType);
        guide = TrafficGPS.Instance;
        guide?.closestPointChanged += HandlePointChanged;
        HandlePointChanged(guide?.ClosestPoint);
    }

    protected override void Destroyed()
    {
        guide.Alive()?.closestPointChanged -= HandlePointChanged;
        cameras?.CameraPositionChanged -= HandleCameraChanged;
        base.Destroyed();
    }

    protected override void Frame()
    {
        base.Frame();
        if (crossing.Alive() is not { } lights)
            return;

        content?.Opacity = IsNear() ? 1 : 0;
        rightArrow?.Active = leadsRight && !PropertyKeys.InvertCamera.Value;
        var state = lights.lightsStates[(int)side];
        if (allLightsCabinObject is { ActiveInScene: true })
            Light(state, redLigth, yellowLight, greenLight);
        else
            Light(state, redLigthBonnet, yellowLightBonnet, greenLightBonnet);
    }

    private static void Light(LightState state, SceneObject? red, SceneObject? yellow, SceneObject? green)
    {
        red?.Active = state is LightState.Red or LightState.YellowAndRed;
        yellow?.Active = state is LightState.Yellow or LightState.YellowAndRed;
        green?.Active = state == LightState.Green;
    }

    private bool IsNear()
    {
        const float waiting = 2; // m/s
        float reach = cabin ? farthest : farthestOutside;
        if (float.IsInfinity(reach))
            return true;

        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle || currentGroup?.points is not [.., var end])
            return false;

        var way = end.cachedGlobalPosition - vehicle.Transform.Position;
        float left = Vector3.Dot(way, Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(end.cachedGlobalRotation)));
        return way.Length() < reach && left > (vehicle.Velocity < waiting ? 0 : behindLine);
    }

    private void HandlePointChanged(TrafficPointData? point)
    {
        crossing = null;
        if (point != null && TrafficManager.Instance?.trafficGroups is { } groups && point.groupId < groups.Count)
        {
            currentGroup = groups[point.groupId];
            if (currentGroup.crossing is { allwaysGreen: false } lights)
            {
                (crossing, side) = (lights, currentGroup.incomingSide);
                leadsRight = currentGroup.NextGroups.Any(static way => way.direction == Direction.Right);
            }
        }

        if (cameras != null)
            ShowFor(cameras.currentType);
    }

    private void HandleCameraChanged(RelativeCameraPosition position, CameraType type) => ShowFor(type);

    private void ShowFor(CameraType type)
    {
        cabin = true;
        if (type == CameraType.Cabin)
            Use(allLightsCabinObject);
        else if (cameras?.currentPosition is RelativeCameraPosition.Bonnet or RelativeCameraPosition.Center)
            Use(allLightsBonnetObject);
        else
            cabin = false;

        allLightsObject?.Active = (cabin || farthestOutside > 0) && crossing != null;
    }

    private void Use(SceneObject? panel)
    {
        allLightsObject?.Active = false;
        allLightsObject = panel;
    }
}
