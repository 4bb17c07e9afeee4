namespace Kerbline.Engine.Sound;

/// <summary>From where the world is heard in this frame. Without any listener: from the world's origin.</summary>
internal sealed class Ears
{
    private readonly List<Listener> listeners = [];
    private Listener? last;

    public Vector3 Position { get; private set; }

    public Vector3 Right { get; private set; } = Vector3.UnitX;

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity { get; private set; }

    public void Add(Listener listener)
    {
        listeners.Add(listener);
        Follow(0);
    }

    public void Remove(Listener listener)
    {
        listeners.Remove(listener);
        Follow(0);
    }

    /// <param name="delta">Seconds of game time since the last call.</param>
    public void Follow(float delta)
    {
        if (listeners.Count == 0)
            return;

        var present = listeners[^1];
        var position = present.Transform.Position;
        Velocity = present == last ? SpeedBetween(Position, position, delta) : Vector3.Zero;
        Position = position;
        Right = present.Transform.Right;
        last = present;
    }

    /// <summary>Zero for a jump: nothing in the game is faster than 100 m/s.</summary>
    public static Vector3 SpeedBetween(Vector3 before, Vector3 now, float delta)
    {
        if (delta <= 0)
            return Vector3.Zero;

        var speed = (now - before) / delta;
        return speed.LengthSquared() < 100 * 100 ? speed : Vector3.Zero;
    }
}
