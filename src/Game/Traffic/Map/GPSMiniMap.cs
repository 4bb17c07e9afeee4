using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>The cars of the traffic on the map on which it lies.</summary>
public class GPSMiniMap : Widget
{
    private static readonly Vector2 trueSize = new(1.9f, 4.5f); // metres

    private ITownMap? map;

    public GPSMiniMap() => (TakesPointer, Live) = (false, true);

    /// <summary>Units; so small that it can still be seen. Where the map is nearer, cars grow to their true size.</summary>
    public Vector2 leastSize = new(6, 11);

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<ITownMap>(inactiveToo: true);
        if (map == null || TrafficManager.Instance?.activeTrafficCars is not { } cars)
            return;

        var shown = Vector2.Max(leastSize, trueSize * map.Scale);
        var seen = new Rect(0, 0, size.X, size.Y).Inset(-shown.Y);
        for (int i = 0; i < cars.Count; i++)
        {
            var car = cars[i].Transform;
            var place = size / 2 + map.Place(car.Position);
            if (!seen.Contains(place))
                continue;

            painter.Move(place, map.TurnOf(car));
            painter.Fill(new Rect(-shown.X / 2, -shown.Y / 2, shown.X, shown.Y), Color.White);
            painter.Back();
        }
    }
}
