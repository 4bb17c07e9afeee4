using VirovovIror.Traffic;

namespace Kerbline.Content.Screens.Map;

/// <summary>Marks the place that the player tapped on the map, as long as he is led there.</summary>
public sealed class ChosenPlace : MapMark
{
    public ChosenPlace() => (sign, updateRadarPosition) = (MapSignKind.Chosen, true);

    public override bool IsShown => TrafficGPS.Instance?.Chosen != null;

    protected override void Frame()
    {
        if (TrafficGPS.Instance?.Chosen is { } place)
            Transform.Position = place;
    }
}
