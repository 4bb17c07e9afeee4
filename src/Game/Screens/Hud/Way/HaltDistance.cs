using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.UI;

/// <summary>The last metres to a place where one has to stop exactly: also how far one is beyond it, and has to go back.</summary>
public static class HaltDistance
{
    /// <summary>Metres along the way from which on it is measured from the vehicle itself.</summary>
    private const float near = 20;

    /// <summary>Metres off that nobody has to correct.</summary>
    private const float exact = 0.75f;

    /// <summary>
    /// Metres ahead of the vehicle, below 0 behind it; 0 as soon as a bus can open its doors. Null: the next place is no halt, or far away.
    /// </summary>
    /// <param name="way">Metres along the way to it.</param>
    public static float? Now(float way) =>
        way < near && WaypointManager.Instance?.ActiveWaypoint is { IsHalt: true } halt && GameManager.Instance?.Vehicle.Alive() is { } vehicle
            && Vector3.DistanceSquared(halt.Transform.Position, vehicle.Transform.Position) < near * near
            ? halt is BusStop { CanOpenDoors: true } ? 0
                : Vector3.Dot(halt.Transform.Position - vehicle.Transform.Position, vehicle.Transform.Forward)
            : null;

    /// <summary>No garbage, as this runs each frame.</summary>
    public static void Write(float metres, TextWidget label)
    {
        if (metres > exact)
        {
            DistanceUnit.Write(metres, label);
            return;
        }

        string words = Core.Locale.GetString(metres < -exact ? "distanceBack" : "nowLabel");
        int number = words.IndexOf("{0}", StringComparison.Ordinal);
        if (number < 0)
        {
            label.SetText(words.AsSpan());
            return;
        }

        Span<char> text = stackalloc char[64];
        words.AsSpan(0, number).CopyTo(text);
        int length = number + DistanceUnit.Write(-metres, text[number..]);
        var rest = words.AsSpan(number + 3);
        rest.CopyTo(text[length..]);
        label.SetText(text[..(length + rest.Length)]);
    }
}
