using System.Buffers;

namespace Kerbline.Engine.Drawing;

/// <summary>A growing list in memory that goes on to the next one: towns are made of hundreds of megabytes of them.</summary>
internal sealed class LentList<T> where T : unmanaged
{
    private T[] room = [];

    public int Count { get; private set; }

    /// <summary>Valid until more is added.</summary>
    public Span<T> Items => room.AsSpan(0, Count);

    public void Add(in T item)
    {
        if (Count == room.Length)
            Grow(Count + 1);

        room[Count++] = item;
    }

    public void Add(ReadOnlySpan<T> items)
    {
        if (Count + items.Length > room.Length)
            Grow(Count + items.Length);

        items.CopyTo(room.AsSpan(Count));
        Count += items.Length;
    }

    /// <summary>Only the first ones stay.</summary>
    public void Cut(int count) => Count = Math.Min(Count, count);

    /// <summary>Empties it and hands its memory on.</summary>
    public void Release()
    {
        if (room.Length > 0)
            ArrayPool<T>.Shared.Return(room);

        (room, Count) = ([], 0);
    }

    private void Grow(int least)
    {
        var larger = ArrayPool<T>.Shared.Rent(Math.Max(least, Math.Max(room.Length * 2, 16)));
        Items.CopyTo(larger);
        int count = Count;
        Release();
        (room, Count) = (larger, count);
    }
}
