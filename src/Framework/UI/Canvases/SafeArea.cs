namespace Velmorin.UI;

/// <summary>Room that a canvas leaves at the edges of the screen, in units of the canvas.</summary>
/// <param name="Horizontal">Left, right.</param>
/// <param name="Vertical">Top, bottom.</param>
/// <param name="WasAdded">The screen is longer than the canvas was designed for.</param>
public readonly record struct SafeArea(Vector2 Horizontal, Vector2 Vertical, bool WasAdded)
{
    public Margins Margins => new(Horizontal.X, Vertical.Y, Horizontal.Y, Vertical.X);
}
