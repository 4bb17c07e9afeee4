using System.Text;

namespace Kerbline.Contracts.Rooms;

/// <summary>What one player may send. Whoever goes beyond is not understood, and sent away when he goes on with it.</summary>
public static class WireLimits
{
    /// <summary>Bytes of one message.</summary>
    public const int Message = 64 * 1024;

    /// <summary>Characters.</summary>
    public const int Text = 256;

    /// <summary>Of a player or a room.</summary>
    public const int Properties = 64;

    /// <summary>Bytes of all of them together: rooms and players of real games need some hundred.</summary>
    public const int PropertyBytes = 3000;

    /// <summary>Unreadable ones before he is sent away.</summary>
    public const int Mistakes = 20;

    /// <summary>In one second, object states apart.</summary>
    public const int MessagesPerSecond = 500;

    /// <summary>In one second, object states apart. Others on a long way hear some hundred thousand; whoever cannot keep up is lost.</summary>
    public const int BytesPerSecond = 150_000;

    /// <summary>Object states in one second: a master moves some hundred objects, ten times each.</summary>
    public const int StatesPerSecond = 5000;

    /// <summary>Bytes of one object state.</summary>
    public const int State = 128;

    /// <summary>Metres from the origin.</summary>
    public const float Coordinate = 100_000;

    /// <summary>m/s.</summary>
    public const float Speed = 200;

    /// <summary>Radians a second.</summary>
    public const float Turning = 200;

    /// <summary>Whether all that a player or a room shares stays within these limits.</summary>
    /// <param name="change">What comes to them.</param>
    /// <param name="share">Only the half, or third, of what may be.</param>
    public static bool HaveRoom(IReadOnlyDictionary<string, object?> values, IReadOnlyDictionary<string, object?> change, int share)
    {
        int count = 0, bytes = 0;
        foreach (var (key, value) in values.Where(entry => !change.ContainsKey(entry.Key)).Concat(change.Where(entry => entry.Value != null)))
        {
            count++;
            bytes += Encoding.UTF8.GetByteCount(key) + (value is string text ? Encoding.UTF8.GetByteCount(text) : sizeof(long));
        }

        return count <= Properties / share && bytes <= PropertyBytes / share;
    }
}
