using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Together;

/// <summary>Moves a sign that lies over a thing of the world out from under the table of players. Add it after what places the sign.</summary>
public sealed class BesideTable : Element
{
    private const float gap = 8; // pixels

    /// <summary>Holds the table while there is one.</summary>
    public Area place = null!;

    protected override void LateFrame()
    {
        if (place.Transform.FindChild("Players/Table") is not { Object: { ActiveInScene: true } shown } || shown.Get<Area>() is not { } table)
            return;

        var (low, high) = Edges(table);
        var (from, to) = Edges(Area);
        if (from.X > high.X || to.X < low.X || from.Y > high.Y || to.Y < low.Y)
            return;

        bool goesLeft = low.X > Display.Width - high.X; // to the side with more room
        float way = goesLeft ? low.X - gap - to.X : high.X + gap - from.X;
        Transform.Position += new Vector3(way, 0, 0);
    }

    /// <summary>On the screen, in pixels from its lower left corner.</summary>
    internal static (Vector2 Low, Vector2 High) Edges(Area area)
    {
        Vector3 low = area.Transform.PointToWorld(new Vector3(area.Rect.Min, 0)), high = area.Transform.PointToWorld(new Vector3(area.Rect.Max, 0));
        return (new(low.X, low.Y), new(high.X, high.Y));
    }
}
