/// <summary>A place for a small sign, in pixels from the window's lower left.</summary>
/// <param name="x">Of its middle.</param>
/// <param name="y">Of its middle.</param>
/// <param name="iconSize">Below 1: the usual one.</param>
public readonly struct PMInteractiveIconPlace(int x, int y, int iconSize)
{
    public readonly int x = x, y = y, iconSize = iconSize;

    public int GetId() => x + 10000 * y;

    public Vector3 ToVector3() => new(x, y, 0);
}
