using System.Buffers;
using System.Numerics;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Finds things that were met before by a number that equal ones share. It knows only their indexes: the caller compares the things.
/// Hands its memory on at the end.
/// </summary>
public readonly ref struct Twins
{
    private readonly int[] last, before;
    private readonly int mask;

    /// <param name="count">Of all things at most.</param>
    public Twins(int count)
    {
        int size = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(count, 1));
        mask = size - 1;
        last = ArrayPool<int>.Shared.Rent(size);
        before = ArrayPool<int>.Shared.Rent(Math.Max(count, 1));
        last.AsSpan(0, size).Clear();
    }

    /// <summary>The latest thing that may be equal; -1: none.</summary>
    public int Find(int number) => last[number & mask] - 1;

    /// <summary>The next one after it.</summary>
    public int FindNext(int index) => before[index] - 1;

    public void Add(int number, int index)
    {
        ref int place = ref last[number & mask];
        (before[index], place) = (place, index + 1);
    }

    public void Dispose()
    {
        ArrayPool<int>.Shared.Return(last);
        ArrayPool<int>.Shared.Return(before);
    }
}
