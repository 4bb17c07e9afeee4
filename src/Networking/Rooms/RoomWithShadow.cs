using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Rooms;

/// <summary>
/// A room for a player and his shadow, who does all that he did some seconds ago, one lane farther right. So the cars, names and points of
/// other players can be built and tested in one program.
/// </summary>
/// <param name="delay">Seconds.</param>
public sealed class RoomWithShadow(float delay) : RoomForOne
{
    private const int shadow = 2;

    /// <summary>Metres.</summary>
    private const float aside = 3.5f;

    private readonly Queue<(double At, Action Do)> later = new();
    private readonly WireWriter writer = new();

    /// <summary>He never counts as one who loads, or the match would wait for him.</summary>
    public override void SetProperty(int owner, string name, object? value)
    {
        base.SetProperty(owner, name, value);
        if (owner == OwnNumber && name is not ("#ColorIndex" or "#SpawnIndex"))
            Later(() => base.SetProperty(shadow, name, name == "#Name" ? "Shadow" : value));
    }

    public override void Call(int to, string method, params ReadOnlySpan<object?> arguments)
    {
        object?[] copies = new object?[arguments.Length];
        for (int i = 0; i < copies.Length; i++)
            copies[i] = Own(arguments[i]);

        if (method == "NetworkInstantiateInternal" && copies is [_, Vector3 place, Quaternion turn, int view])
        {
            if (view / 1000 != shadow)
                return; // things of the room are there once

            copies[1] = place + Vector3.Transform(new Vector3(aside, 0, 0), turn);
        }

        // Everybody may do this for himself; the rest is the master's.
        bool isAboutHim = copies is [_, int about, ..] && about / 1000 == shadow;
        if (method is "NetworkInstantiateInternal" or "RecivedInput" || method == "MessageRecived" && isAboutHim)
            Later(() => TellCall(shadow, method, copies));
    }

    public override void SendState(int view, byte group, ReadOnlySpan<byte> state)
    {
        if (view / 1000 != OwnNumber)
            return;

        var reader = new WireReader(state);
        var (time, place, turn, speed, turning) = (reader.Float(), reader.Vector(), reader.Turn(), reader.Vector(), reader.Vector());
        if (!reader.IsWhole)
            return;

        writer.Clear().Float(time + delay);
        writer.Vector(place + Vector3.Transform(new Vector3(aside, 0, 0), turn));
        writer.Turn(turn);
        writer.Vector(speed);
        writer.Vector(turning);
        byte[] copy = writer.Content.ToArray();
        Later(() => TellState(view + 1000, copy));
    }

    public override void Poll()
    {
        base.Poll();
        if (OwnNumber != 0 && Players.Count == 1)
            Join(new RoomMate(shadow));

        while (later.TryPeek(out var next) && next.At <= Clock.RealNow)
            later.Dequeue().Do();
    }

    private void Later(Action action) => later.Enqueue((Clock.RealNow + delay, action));

    /// <summary>Numbers of his own objects, and times.</summary>
    private object? Own(object? value) => value switch
    {
        int view when view / 1000 == OwnNumber => view + 1000,
        float time => time + delay,
        _ => value
    };
}
